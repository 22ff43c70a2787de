namespace Sevens.Connection;

/// <summary>
/// The connection's questions and messages. They have a canvas of their own, because they open on the loading screen as well as over the menu.
/// The newest one is shown; those below it wait. During a match all of them wait, since nobody could answer.
/// </summary>
internal sealed class ConnectionPopUps : Component
{
    /// <summary>Over the loading screen, under the focus ball.</summary>
    private const int Order = 950;

    private readonly List<Question> questions = [];
    private MenuPiece? popUp;

    /// <summary>The text key of the shown message; null while none is shown.</summary>
    public string? Shown => popUp == null ? null : questions[^1].Message;

    private bool HasTurn => questions.Count > 0 && Scenes.Find<SimpleGameManager>() == null;

    /// <param name="error">Null for a failure that is not the backend's.</param>
    /// <param name="goBack">What the other button does; without it, it quits the game.</param>
    public void RetryActionPopUp(KvError? error, Action retry, Action? goBack = null) =>
        Open(new Question(MessageFor(error?.ErrorDescription), "Retry", retry, goBack == null ? "Exit" : "menu/back", goBack ?? Game.Quit) { IsRetry = true });

    public void ThereIsNoInternetPopup() => Tell("No Internet connection");

    public void TellFailure(string errorDescription) => Open(new Question(MessageFor(errorDescription), "ok") { Detail = StrangerProfile.Sentence(errorDescription) });

    public void Tell(string messageKey) => Open(new Question(messageKey, "ok"));

    /// <param name="value">For the {0} of the question.</param>
    public void Ask(string questionKey, string value, Action<bool> answered) =>
        Open(new Question(questionKey, "Yes", () => answered(true), "menu/back", () => answered(false)) { Value = value });

    /// <summary>It never closes: this version may not play any more.</summary>
    public void AskForUpdate()
    {
        string store = ConexionManager.STORE_URL;
        Open(new Question("update game", "ok", store == "" ? Game.Quit : () => Game.Current.Platform.OpenAddress(store), Back: Game.Quit) { Stays = true });
    }

    private static string MessageFor(string? errorDescription) => ConnectionErrors.ThereIsNoInternet(errorDescription) ? "No Internet connection" : "connection/failed";

    private void Open(Question question)
    {
        questions.Remove(question);
        questions.Add(question);
        if (HasTurn)
            Show();
    }

    private void Answer(Question question, Action? action)
    {
        if (!question.Stays)
        {
            questions.Remove(question);
            Show();
        }

        if (question.IsRetry)
            LoadMultipleScenes.Current?.ClosePopUp();
        action?.Invoke();
    }

    private void Show()
    {
        Controls.LetGo();
        popUp?.Root.Destroy();
        popUp = HasTurn ? Build(questions[^1]) : null;
        popUp?.Root.Active = true;
        NavigableButttonManager.Instance.Enable(true);
    }

    private MenuPiece Build(Question question)
    {
        var piece = new MenuPiece("Connection pop-up", isPopUp: true);
        piece.Root.Transform.SetParent(Transform);
        piece.Canvas.Order = Order;
        piece.Layout("connection_question");
        var message = piece.Find<Label>("message");
        var detail = piece.Find<Label>("detail");
        message.Say(question.Message, question.Value);
        if (question.IsRetry && TavrelBack.Instance.ServerName is { } server)
            detail.Say("connection/server", server);
        else if (question.Message == "connection/failed")
            detail.Text = question.Detail;

        var yes = piece.Find<Button>("yes");
        var no = piece.Find<Button>("no");
        yes.Object.GetBelow<Label>(hidden: true)!.Key = question.Yes;
        yes.Clicked.Add(() => Answer(question, question.Action));
        no.Object.GetBelow<Label>(hidden: true)!.Key = question.No ?? "Exit";
        no.Clicked.Add(() => Answer(question, question.Back));
        no.Object.Active = question.No != null;
        if (question.No == null)
        {
            ((RectTransform)yes.Transform).AnchoredPosition = (((RectTransform)yes.Transform).AnchoredPosition + ((RectTransform)no.Transform).AnchoredPosition) / 2;
            var label = yes.Object.GetBelow<Label>(hidden: true)!;
            var place = (RectTransform)label.Transform;
            label.Align = new Vector2(0.5f);
            place.AnchoredPosition = place.AnchoredPosition with { X = 0 };
        }

        piece.Back(() => Answer(question, question.Back));
        piece.Find<Label>("hints").Text = $"<sprite=Select>  <text=menu/choose>     <sprite=Back>  <text={question.No ?? (question.Stays ? "Exit" : "menu/back")}>";
        return piece;
    }

    // A pop-up that the menu opens later is drawn below this one, and must not take its input.
    protected override void OnFrame()
    {
        if (HasTurn != (popUp != null))
            Show();
        if (popUp?.Root.Get<PopUpSelectButtonHandler>() is { } marker && PopUpSelectButtonHandler.Top != marker)
        {
            marker.Enabled = false;
            marker.Enabled = true;
        }
    }

    /// <summary>The texts are keys.</summary>
    private sealed record Question(string Message, string Yes, Action? Action = null, string? No = null, Action? Back = null)
    {
        public string Value { get; init; } = "";
        public string Detail { get; init; } = "";

        /// <summary>It names the server, and its answer closes the menu's top pop-up, too.</summary>
        public bool IsRetry { get; init; }

        public bool Stays { get; init; }
    }
}
