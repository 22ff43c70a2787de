namespace Sevens.Menus;

/// <summary>
/// Moves the one focus of the menus for everybody who holds a device, and presses what has it. It rests in play and on panels that
/// read the devices themselves. Any change of the focus goes through <see cref="FindAndSelect"/>, which knows the rules.
/// </summary>
[CallOrder(-100)] // before a screen that reads the devices itself opens a panel: the same press must not choose something there
public sealed class NavigableButttonManager : Singleton<NavigableButttonManager>, IUIStart
{
    private static readonly (string Action, string Word, Direction Direction)[] moves =
    [
        ("UILeft", "left", Direction.Left), ("UIRight", "right", Direction.Right), ("UIUp", "up", Direction.Up), ("UIDown", "down", Direction.Down),
    ];

    private bool polls;
    private FocusBall? ball;

    /// <summary>Where the focus returns when the last pop-up closes.</summary>
    private Selectable? screenFocus;

    /// <summary>What all devices speak to.</summary>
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
        // It goes with each scene.
        if (!ball.Exists())
            ball = FocusBall.Make();
        if (!polls || Rests || MenuInput.IsBlocked)
            return;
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

    /// <summary>One rule for all: see <see cref="controllersManager.connectedCount"/>.</summary>
    private static int DeviceCount => Scenes.Find<controllersManager>()?.connectedCount ?? 1;

    private void Read(InputPlayer person, int id, Selectable current)
    {
        foreach (var (action, word, direction) in moves)
        {
            if (!person.Pressed(action))
                continue;
            if (!Answer(current, direction) && NeighbourOf(current, direction) is { } next)
                FindAndSelect(next, word, id);
            return;
        }

        if (person.Pressed("Select") && SofaFocusRules.MayPress(id))
            current.Click();
    }

    /// <summary>To some controls left and right mean something themselves.</summary>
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
        return link ?? Focus.Neighbour(from, direction, IsAccepted);
    }

    private static void FollowMouse()
    {
        if (Focus.Hovered is { } under && under != Focus.Current && IsAccepted(under))
            Focus.Current = under;
    }

    // ---- the request

    /// <summary>Gives a control the focus, if the screen allows it.</summary>
    /// <param name="word">The direction somebody went, or "none" for the first focus of a screen.</param>
    /// <param name="player">Whoever moved.</param>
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

    // ---- where it begins

    /// <summary>Puts the focus on the first control of the top pop-up or the screen.</summary>
    public void OnChargedMenu(EventData? data)
    {
        Focus.OwnNavigation = false;
        FindAndSelect(First(), "none", 0);
    }

    /// <summary>The same, as soon as the focused control is gone.</summary>
    public void UnSelect(EventData? data) => StartRoutine(DesSelecting(() => OnChargedMenu(null)));

    internal static IEnumerator<Wait> DesSelecting(Action choose)
    {
        yield return Wait.Until(static () => Focus.Current is not { Object.Shown: true });
        choose();
    }

    private void ChooseFirst()
    {
        var before = PopUpSelectButtonHandler.Top is { } top ? top.LastFocus : screenFocus;
        Focus.Current = CanBegin(before) ? before : null;
        if (Focus.Current == null)
            FindAndSelect(First(), "none", 0);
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
