namespace Sevens.App;

/// <summary>Handed to the builder of a menu piece or pop-up: a canvas that slides in and out, and helpers that wire its buttons.</summary>
public sealed class MenuPiece
{
    private const float SecondsIn = 0.25f, SecondsOut = 0.1f, SlideUnits = 70;

    // Invisible, but not 0: a canvas group at alpha 0 takes no focus, and pieces ask for it as soon as they are shown.
    private const float Clear = 0.001f;

    private readonly PopUpSelectButtonHandler? popUp;
    private BackButtonHandler? back;

    internal MenuPiece(string name, bool isPopUp)
    {
        // Hidden until the flow has moved it into its container, so no hook runs while the menu loads.
        Root = new SceneObject(name) { Active = false };
        Canvas = Canvas.Make("Canvas", order: 1, Root);
        Content = RectTransform.Make("Content", Canvas.Object).Fill().Object;
        Content.Add<CanvasGroup>();
        Content.Add<Animator>(animator =>
        {
            animator.Controller = Movement(isPopUp ? 0 : SlideUnits);
            animator.RealTime = true;
        });
        Root.Add<AnimatorHandler>(handler =>
        {
            handler.animators = [Content.Add<AnimatorCallbackHandler>()];
            handler.transition = [Content.Add<CustomTransitions>(static slide => slide.speed = slide.distanceToLeave / SecondsIn)];
        });

        if (!isPopUp)
            return;
        popUp = Root.Add<PopUpSelectButtonHandler>();
        Back(static () => LoadMultipleScenes.Current?.ClosePopUp());
    }

    /// <summary>The place for the piece's own components.</summary>
    public SceneObject Root { get; }

    public Canvas Canvas { get; }

    /// <summary>Fills the canvas and holds everything visible.</summary>
    public SceneObject Content { get; }

    /// <summary>Builds "content/Screens/FILE.json" in the piece and makes its "hints" clickable.</summary>
    public ScreenLayout Layout(string file)
    {
        var screen = ScreenLayout.Build(file, Content);
        HintBar.AddTo(screen.Object);
        return screen;
    }

    public T Find<T>(string name) where T : Component => ScreenLayout.Find<T>(Content, name);

    public SceneObject Place(string name) => FindPlace(name).Object;

    public RectTransform FindPlace(string name) => ScreenLayout.FindPlace(Content, name);

    // ---- buttons

    /// <summary>Makes the button change the screen.</summary>
    /// <param name="mode">The game mode that the button chooses; null leaves the mode as it is.</param>
    public GoToScreenUI LeadTo(Button button, ScreensUIID screen, matchData.GameMode? mode = null)
    {
        var change = button.Object.Add<GoToScreenUI>(change =>
        {
            change.gotoScreen = screen.ToString();
            change.setGameMode = mode != null;
            change.nextGameMode = mode ?? change.nextGameMode;
        });
        button.Clicked.Bind(change, static change => change.OnClick());
        return change;
    }

    public GoToScreenUI LeadTo(string button, ScreensUIID screen, matchData.GameMode? mode = null) => LeadTo(Find<Button>(button), screen, mode);

    /// <summary>Makes the button open a pop-up.</summary>
    public void Open(Button button, PopUpUIID name) =>
        button.Clicked.Bind(button.Object.Add<PopUp>(door => door.openPopUp = name.ToString()), static door => door.OnClick());

    public void Open(string button, PopUpUIID name) => Open(Find<Button>(button), name);

    /// <summary>Makes the button close the top pop-up.</summary>
    public void Close(Button button) => button.Clicked.Bind(button.Object.Add<PopUp>(), static door => door.ClosePopUp());

    public void Close(string button) => Close(Find<Button>(button));

    // ---- "Back" and other input actions

    /// <summary>"Back" presses this button. A later call replaces an earlier one.</summary>
    public Button Back(Button button)
    {
        if (popUp != null)
            return popUp.Back = button;
        back ??= Root.Add<BackButtonHandler>();
        return back.Back = button;
    }

    /// <summary>"Back" runs this action, through an invisible button.</summary>
    public Button Back(Action action)
    {
        var button = Back(UnseenButton());
        button.Clicked.Add(action);
        return button;
    }

    public Button Back(ScreensUIID screen) => Back(LeadTo(UnseenButton(), screen).Object.Get<Button>()!);

    /// <summary>Runs an action when somebody presses a menu input, such as "UINorth", while the piece has the input.</summary>
    /// <param name="page">The shortcut works only while this part of the piece is shown.</param>
    public void On(string inputAction, Action action, SceneObject? page = null) =>
        (page ?? Root).Add<MenuShortcut>(shortcut =>
        {
            shortcut.inputAction = inputAction;
            shortcut.action = action;
        });

    private Button UnseenButton()
    {
        var holder = new SceneObject("Back", Root);
        holder.Add<NoNavigableButton>();
        return holder.Add<Button>();
    }

    private static AnimatorController Movement(float slide) => new()
    {
        Name = "menu piece",
        States =
        [
            new AnimatorState { Name = "rest", Loop = true, Length = 1 },
            State(new PropertyClip("in", slide > 0 ? SecondsIn : SecondsOut).Fade("", (0, Clear), (SecondsOut, 1))
                .Move("", (0, new Vector2(0, slide)), (SecondsIn, Vector2.Zero)), then: "shown"),
            State(new PropertyClip("out", SecondsOut).Fade("", (0, 1), (SecondsOut, Clear)), then: "gone"),

            // These two set the exact end values, wherever the last frame of a movement fell.
            State(new PropertyClip("shown", 0.01f).Fade("", (0, 1)).Move("", (0, Vector2.Zero)), then: "rest"),
            State(new PropertyClip("gone", 0.01f).Fade("", (0, Clear)), then: null),
        ],
    };

    private static AnimatorState State(PropertyClip clip, string? then) => new() { Name = clip.Name, Properties = clip, End = then, Fade = 0 };
}
