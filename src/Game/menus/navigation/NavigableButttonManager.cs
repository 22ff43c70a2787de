namespace Sevens.Menus;

/// <summary>
/// Moves the one focus of the menus for everybody who holds a device, and presses what has it. It rests in play and on panels that
/// read the devices themselves. Any change of the focus goes through <see cref="FindAndSelect"/>, which knows the rules.
/// </summary>
[CallOrder(-100)] // before a screen that reads the devices itself opens a panel: the same press must not choose something there
public sealed class NavigableButttonManager : Singleton<NavigableButttonManager>
{
    private static readonly (string Action, string Word, Direction Direction)[] moves =
    [
        ("UILeft", "left", Direction.Left), ("UIRight", "right", Direction.Right), ("UIUp", "up", Direction.Up), ("UIDown", "down", Direction.Down),
    ];

    private bool polls;
    private FocusBall? ball;

    /// <summary>What all devices speak to.</summary>
    public Selectable? selectedButton => Focus.Current;

    private static bool IsPopUpOpen => Scenes.Find<PopUpSelectButtonHandler>() != null;

    private static bool Rests => Controls.InPlay || !IsPopUpOpen && Scenes.Find<ReadsDevices>() != null;

    protected override void OnFirstFrame()
    {
        Focus.OwnNavigation = false;
        Enable(true);
    }

    public void Enable(bool on) => polls = on;

    protected override void OnFrame()
    {
        // It goes with each scene.
        if (!ball.Exists())
            ball = FocusBall.Make();
        if (!polls || Rests || transitionVideoManager.Instance.playing)
            return;
        if (Focus.Current is not { IsUsable: true } || IsOutsidePopUp(Focus.Current))
            ChooseFirst();
        FollowMouse();
        int count = DeviceCount;
        for (int id = 0; id < count && Focus.Current is { IsUsable: true } current; id++)
            Read(Controls.Player(id), id, current);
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

        if (person.Pressed("Select"))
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

    private static Selectable? NeighbourOf(Selectable from, Direction direction)
    {
        var links = from.Object.Get<NavigateSelectable>();
        var link = direction switch
        {
            Direction.Left => links?.left,
            Direction.Right => links?.right,
            Direction.Up => links?.up,
            _ => links?.down,
        };
        return link ?? Focus.Neighbour(from, direction);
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
        Focus.Current = target;
        target.Object.Get<ScrolleableSelectable>()?.Scroll();
        if (word != "none")
            EventManager.TriggerEvent(GameEvents.MoveSelection);
    }

    /// <summary>A pop-up keeps the focus as long as it is shown.</summary>
    private static bool IsAccepted(Selectable target) => target.Object.Get<NoNavigableButton>() == null && !IsOutsidePopUp(target);

    private static bool IsOutsidePopUp(Selectable control) => IsPopUpOpen && control.Object.GetAbove<PopUpSelectButtonHandler>() == null;

    // ---- where it begins

    private void ChooseFirst()
    {
        Focus.Current = null;
        FindAndSelect(First(), "none", 0);
    }

    /// <summary>Of a pop-up, else of the screen that was opened last.</summary>
    private static Selectable? First()
    {
        if (Scenes.Find<PopUpSelectButtonHandler>() is { } popUp)
            return popUp.Select;
        if (Scenes.Find<SelectOnLoad>()?.Object.Get<Selectable>() is { IsUsable: true } wanted)
            return wanted;
        var screens = new List<ScreenLayout>();
        Scenes.FindAll(screens);
        return screens.FindLast(static screen => screen.First is { IsUsable: true })?.First;
    }
}
