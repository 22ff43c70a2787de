namespace Sevens.Menus;

/// <summary>
/// Focus navigation for the menus: any player moves the one focus and presses the focused control. It is suspended
/// during play and on panels that poll input themselves. Change the focus through <see cref="FindAndSelect"/>.
/// </summary>
[CallOrder(-100)] // update before polled screens, so that the press that opens a panel does not also act in it
public sealed partial class NavigableButttonManager : Singleton<NavigableButttonManager>, IUIStart
{
    private static readonly (string Action, string Word, Direction Direction)[] moves =
    [
        ("UILeft", "left", Direction.Left), ("UIRight", "right", Direction.Right), ("UIUp", "up", Direction.Up), ("UIDown", "down", Direction.Down),
    ];

    /// <summary>Most real seconds between the presses of a double press.</summary>
    private const float DoublePress = 0.25f;

    private bool polls;
    private FocusBall? ball;

    private (int Seat, Selectable Control, float Time)? lastPress;

    /// <summary>Where the focus returns when the last pop-up closes.</summary>
    private Selectable? screenFocus;

    private bool hadPopUp;

    /// <summary>The focused control.</summary>
    public Selectable? selectedButton => Focus.Current;

    private static bool IsPopUpOpen => PopUpSelectButtonHandler.Top != null;

    private static bool Rests => Controls.InPlay || !IsPopUpOpen && Scenes.Find<ReadsDevices>() != null;

    protected override void OnFirstFrame()
    {
        Focus.OwnNavigation = false;
        Enable(true);
    }

    public void OnMenuReady() { }

    public void Enable(bool on) => polls = on;

    protected override void OnFrame()
    {
        // The focus ball is destroyed with each scene.
        if (!ball.Exists())
            ball = FocusBall.Make();
        if (!polls || MenuInput.IsBlocked)
            return;
        if (Rests)
        {
            ReturnFromPopUp();
            return;
        }

        hadPopUp = IsPopUpOpen;
        if (Focus.Current is not { IsUsable: true } || IsOutsidePopUp(Focus.Current))
            ChooseFirst();
        FollowMouse();
        int count = DeviceCount;
        for (int id = 0; id < count && Focus.Current is { IsUsable: true } current; id++)
            Read(Controls.Player(id), id, current);
    }

    protected override void OnLateFrame()
    {
        if (!CanBegin(Focus.Current))
            return;
        if (PopUpSelectButtonHandler.Top is { } top)
            top.LastFocus = Focus.Current;
        else
            screenFocus = Focus.Current;
    }

    /// <summary>Number of seats to poll; see <see cref="controllersManager.connectedCount"/>.</summary>
    private static int DeviceCount => Scenes.Find<controllersManager>()?.connectedCount ?? 1;

    private void Read(InputPlayer person, int id, Selectable current)
    {
        foreach (var (action, word, direction) in moves)
        {
            if (!person.Pressed(action))
                continue;
            lastPress = null;
            bool isAnswered = Answer(current, direction);
            if (!isAnswered && NeighbourOf(current, direction) is { } next)
                FindAndSelect(next, word, id);
            if (isAnswered || Focus.Current != current)
                MenuInput.Sound(action);
            return;
        }

        if (!person.Pressed("Select") || !SofaFocusRules.MayPress(id) || IsStrayDoublePress(id, current))
            return;
        lastPress = (id, current, Time.RealNow);
        MenuInput.Sound("Select");
        current.Click();
    }

    /// <summary>The second press of a double press must not act on what has just appeared. The engine has the same rule for the mouse.</summary>
    private bool IsStrayDoublePress(int seat, Selectable current) =>
        lastPress is { } last && last.Seat == seat && last.Control != current && Time.RealNow - last.Time < DoublePress;

    /// <summary>Lets sliders and option rows consume a direction. True if the control did.</summary>
    private static bool Answer(Selectable control, Direction direction)
    {
        if (direction is Direction.Up or Direction.Down || control.Object.Get<ChoiceRow>() is not { } row)
            return control.Move(direction);
        row.Step(direction == Direction.Left ? -1 : 1);
        return true;
    }

    internal static Selectable? NeighbourOf(Selectable from, Direction direction)
    {
        var links = from.Object.Get<NavigateSelectable>();
        var link = direction switch
        {
            Direction.Left => links?.left,
            Direction.Right => links?.right,
            Direction.Up => links?.up,
            _ => links?.down,
        };
        return link ?? Focus.Neighbour(from, direction, target => IsAccepted(target) && !EnteredSideways.Forbids(from, target, direction) && !GridFocus.LeavesRow(from, target, direction));
    }

    private static void FollowMouse()
    {
        if (Focus.Hovered is { } under && under != Focus.Current && IsAccepted(under))
            Focus.Current = under;
    }

    // ---- changing the focus

    /// <summary>Gives a control a screen's initial focus, without a sound. In a grid or strip the focus goes to the entry in use.</summary>
    public static void BeginAt(Selectable? target) => Instance.FindAndSelect(target, "none", 0);

    /// <summary>Gives a control the focus, if the screen allows it.</summary>
    /// <param name="word">
    /// Why it moves: "left", "right", "up" or "down" for a press; "none" for an initial focus; "child", "parent" or "back" into and out of a
    /// <see cref="ScrollSelectable"/>; "recursive" for a move that <see cref="GridFocus"/> has redirected already.
    /// </param>
    /// <param name="player">The seat that moved the focus.</param>
    public void FindAndSelect(Selectable? target, string word, int player)
    {
        if (!target.Exists() || !IsAccepted(target))
            return;
        if (word == "left" && Scenes.Find<PlayerProgressButton>() is { } door && Focus.Current == door.button
            && Scenes.Find<BackButtonHandler>()?.Back is { } back && CanBegin(back))
        {
            FindAndSelect(back, "selectBack", 0);
            return;
        }

        if (Scenes.Find<SettingsManager>() is { ShowsCredits: true } || SofaFocusRules.KeepFocus(word, player))
            return;

        if (GridFocus.Redirect(Focus.Current, target, word) is var (other, otherWord))
        {
            FindAndSelect(other, otherWord, 0);
            return;
        }

        Focus.Current?.Object.Get<HighlightSelectable>()?.highlightOff();
        Focus.Current = target;
        (target.Object.Get<HighlightSelectable>() ?? target.Object.Add<HighlightSelectable>()).highlightOn();
        target.Object.Get<ScrolleableSelectable>()?.Scroll();
        if (target.Object.Get<ScrollSelectable>() != null)
            EventManager.TriggerEvent(GameEvents.MoveSelectionLower);
        else if (word is not ("none" or "recursive" or "back"))
            EventManager.TriggerEvent(GameEvents.MoveSelection);
    }

    /// <summary>The top pop-up keeps the focus as long as it is open.</summary>
    private static bool IsAccepted(Selectable target) => target.Object.Get<NoNavigableButton>() == null && !IsOutsidePopUp(target);

    private static bool IsOutsidePopUp(Selectable control) =>
        PopUpSelectButtonHandler.Top is { } top && control.Object.GetAbove<PopUpSelectButtonHandler>() != top;

    // ---- initial focus

    private void ChooseFirst()
    {
        var before = PopUpSelectButtonHandler.Top is { } top ? top.LastFocus : screenFocus;
        Focus.Current = CanBegin(before) ? before : null;
        if (Focus.Current == null)
            FindAndSelect(First(), "none", 0);
    }

    /// <summary>A screen that polls input itself does not hear that a pop-up over it has closed.</summary>
    private void ReturnFromPopUp()
    {
        if (hadPopUp && Focus.Current is not { IsUsable: true } && CanBegin(screenFocus))
            Focus.Current = screenFocus;
        hadPopUp = false;
    }

    private static bool CanBegin(Selectable? control) => control is { IsUsable: true } && IsAccepted(control);

    /// <summary>The pop-up's own choice, else a marked control, else the first of the newest screen file, else any in the menu.</summary>
    private static Selectable? First()
    {
        if (PopUpSelectButtonHandler.Top?.Select is { } wanted && CanBegin(wanted))
            return wanted;
        return Scenes.FindAll<SelectOnLoad>().Select(static mark => mark.Object.Get<Selectable>()).FirstOrDefault(CanBegin)
            ?? Scenes.FindAll<ScreenLayout>().Select(static screen => screen.First).LastOrDefault(CanBegin)
            ?? (LoadMultipleScenes.Current != null ? Scenes.FindAll<Selectable>().Find(CanBegin) : null);
    }
}
