namespace Sevens.Presentation;

/// <summary>The summary after a half or a match, with one or two buttons. The opener supplies their callbacks.</summary>
public partial class endGameUI : MatchSummary
{
    /// <summary>How far the end button moves to stand in the middle without the other, in canvas units.</summary>
    private const float HalfRow = 210;

    /// <summary>How far the statistics sink to stand in the middle of their space without the coins below, in canvas units.</summary>
    private const float HalfCoins = 34;

    public Action? continueAction;
    public Action? endGameAction;

    /// <summary>The button for the rematch or the second half.</summary>
    public buttonMenu buttonContinue = null!;

    public buttonMenu buttonEnd = null!;

    // Goals of the shoot-out.
    public Label penaltiesHome = null!;
    public Label penaltiesAway = null!;

    // The sun behind the winner's coach.
    public Image sunHome = null!;
    public Image sunAway = null!;

    /// <summary>The rows of passes, shots, tackles and corners.</summary>
    public SceneObject statistics = null!;

    public SceneObject coins = null!;

    /// <summary>The winner's banner of the Nations Cup, hidden until <see cref="ShowYouWinWorldCup"/>.</summary>
    public SceneObject YouWinWorldCup = null!;

    /// <summary>The selected button: 0 continue, 1 end.</summary>
    [NotCopied]
    public int selected { get; private set; }

    [NotCopied]
    public bool ContinueDesactivated { get; private set; }

    public void setCallbacks(Action onContinue, Action onEnd)
    {
        continueAction = onContinue;
        endGameAction = onEnd;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        buttonContinue.Object.Get<Button>()!.Clicked.Add(Continue);
        buttonEnd.Object.Get<Button>()!.Clicked.Add(EndGame);
        Choose(selected);
        ShowWinner(SimpleGameManager.Instance);
        int earned = PlayerSaveData.Instance.addedCoins;
        coins.Active = earned > 0;
        coins.GetBelow<Label>()?.Text = $"+{earned}";
        if (earned == 0)
            ((RectTransform)statistics.Transform).AnchoredPosition -= new Vector2(0, HalfCoins);
    }

    private void ShowWinner(SimpleGameManager game)
    {
        var shootOut = game.GetPenaltiesMgr();
        int lead = game.score[1] != game.score[0] ? game.score[1] - game.score[0] : shootOut.homeScore - shootOut.awayScore;
        sunHome.Enabled = lead > 0;
        sunAway.Enabled = lead < 0;
        if (lead == 0)
            return;
        DTHome.Play(lead > 0 ? "cheer" : "sad");
        DTAway.Play(lead < 0 ? "cheer" : "sad");
    }

    public void Continue() => Close(continueAction);

    public void EndGame() => Close(endGameAction);

    /// <summary>Hides the continue button.</summary>
    public void QuitRematchButton() => OfferContinue(false);

    public void PutRematchButton() => OfferContinue(true);

    private void OfferContinue(bool isOffered)
    {
        if (isOffered == ContinueDesactivated)
            ((RectTransform)buttonEnd.Object.Transform).AnchoredPosition += new Vector2(isOffered ? HalfRow : -HalfRow, 0);
        buttonContinue.Object.Active = isOffered;
        ContinueDesactivated = !isOffered;
        Choose(isOffered ? 0 : 1);
    }

    public void setPenalties(int home, int away)
    {
        penaltiesHome.Text = $"({home})";
        penaltiesAway.Text = $"({away})";
    }

    protected override void Read(InputPlayer person)
    {
        if (!ContinueDesactivated && (person.Pressed("UILeft") || person.Pressed("UIUp")))
        {
            EventManager.TriggerEvent(GameEvents.UIPrevious);
            Choose(0);
        }
        else if (person.Pressed("UIRight") || person.Pressed("UIDown"))
        {
            EventManager.TriggerEvent(GameEvents.UINext);
            Choose(1);
        }
        else if (person.Pressed("Select"))
        {
            Close(selected == 0 ? continueAction : endGameAction);
        }
    }

    protected override void FollowMouse()
    {
        if (selected == 1 && IsUnderMouse(buttonContinue))
            Choose(0);
        else if (selected == 0 && IsUnderMouse(buttonEnd))
            Choose(1);
    }

    private void Choose(int button)
    {
        selected = button;
        var (chosen, other) = button == 0 ? (buttonContinue, buttonEnd) : (buttonEnd, buttonContinue);
        other.active();
        chosen.select();
    }
}
