namespace Sevens.Simulate;

/// <summary>Presses buttons on the run's device. Someone with a mouse plays the matches on the keyboard.</summary>
public sealed class Hands(WanderSession session, Options options, WanderReport report, Dice dice)
{
    /// <summary>The menu actions, with their pad button and key.</summary>
    private static readonly Dictionary<string, (PadButton Button, Key Key)> menuActions = new()
    {
        ["Select"] = (PadButton.South, Key.Enter), ["Back"] = (PadButton.East, Key.Escape), ["Options"] = (PadButton.Menu, Key.Tab),
        ["UINorth"] = (PadButton.North, Key.Y), ["UIWest"] = (PadButton.West, Key.X),
        ["Previous"] = (PadButton.LeftShoulder, Key.Q), ["Next"] = (PadButton.RightShoulder, Key.E),
        ["PageUp"] = (PadButton.LeftTrigger, Key.PageUp), ["PageDown"] = (PadButton.RightTrigger, Key.PageDown),
        ["Up"] = (PadButton.Up, Key.Up), ["Down"] = (PadButton.Down, Key.Down), ["Left"] = (PadButton.Left, Key.Left), ["Right"] = (PadButton.Right, Key.Right),
    };

    private static readonly (PadButton Button, Key Key)[] playButtons =
    [
        (PadButton.South, Key.J), (PadButton.East, Key.K), (PadButton.West, Key.L), (PadButton.North, Key.I),
        (PadButton.RightShoulder, Key.Space), (PadButton.LeftShoulder, Key.Q), (PadButton.RightTrigger, Key.Shift), (PadButton.LeftTrigger, Key.E),
    ];

    /// <summary>What leads to a sofa match, drawn at random.</summary>
    private static readonly string[] sofaActions = ["Left", "Right", "Down", "Down", "Down", "Select", "Select"];

    /// <summary>The most moves of the focus on the way to one control.</summary>
    private const int LongestWalk = 25;

    private const int LongestField = 64;

    /// <summary>Pixels between the points at which a line of hints is searched.</summary>
    private const float HintScanStep = 24;

    private bool UsesMouse => options.Device == Options.InputDevice.mouse;

    /// <summary>The menu action of the last press; null if that was anything else.</summary>
    public string? LastAction { get; private set; }

    /// <summary>The menu actions within reach: all for pad and keys, the clickable hints for the mouse.</summary>
    public IEnumerable<string> Actions => UsesMouse ? Hints().Keys : menuActions.Keys;

    /// <summary>The controls within reach: those that the mouse can hit, or those that moves of the focus lead to.</summary>
    public IEnumerable<Selectable> Targets => UsesMouse
        ? WanderSession.Shown<Selectable>().Where(static it => it is { IsUsable: true, Transform: RectTransform } && HitTest.At(CenterOf(it))?.GetAbove<Selectable>() == it)
        : FirstMoves().Keys;

    public void Do(string action)
    {
        session.Trace(action);
        if (UsesMouse)
            Click(Hints()[action]);
        else
            Press(menuActions[action]);
        LastAction = action;
    }

    /// <summary>Clicks the control, or walks to it and presses it.</summary>
    public void Use(Selectable control)
    {
        session.Trace($"\"{control.Object.Name}\"");
        if (UsesMouse)
        {
            Click(CenterOf(control));
            return;
        }

        // A screen may move the focus by rules of its own; he gives up when he goes in a circle.
        var visited = new HashSet<Selectable?>();
        while (visited.Count < LongestWalk && visited.Add(Focus.Current) && FirstMoves(control).TryGetValue(control, out var direction))
        {
            Press(menuActions[direction?.ToString() ?? "Select"]);
            if (direction == null)
                return;
        }
    }

    /// <summary>A press that aims at nothing: a drag, a click or a turn of the wheel anywhere, a typed letter, any button.</summary>
    public void Fumble()
    {
        session.Trace("fumbles");
        if (!UsesMouse)
        {
            if (Controls.IsTyping && session.Pad == null)
                Controls.Devices.Type(((char)dice.Int(' ', '~')).ToString());
            Press(menuActions.Values.ElementAt(dice.Int(0, menuActions.Count)));
            return;
        }

        var pixel = Game.Current.Platform.ScreenSize * new Vector2(dice.Float(0, 1), dice.Float(0, 1));
        var draggable = WanderSession.Shown<Component>().FindAll(static it => it is IPointerListener or ScrollView or Slider);
        if (draggable.Count > 0 && dice.Int(0, 2) == 0)
        {
            Drag(CenterOf(draggable[dice.Int(0, draggable.Count)]), pixel);
            return;
        }

        Controls.Devices.MouseMove(pixel);
        Controls.Devices.MouseWheel(dice.Int(-6, 4));
        Click(pixel);
    }

    /// <summary>Enters and confirms one of two words that pass as name and as password, so that he can register and sign in again.</summary>
    public void TypeWord()
    {
        string word = "Wanderer" + dice.Int(0, 2);
        session.Trace("types " + word);
        Controls.Devices.Type(new string('\b', LongestField) + word);
        session.Steps(2);
        Press(menuActions["Select"]);
    }

    /// <summary>He or a friend presses: a sofa match starts only when two people have a side and a team.</summary>
    public void ChooseOnSofa() => session.AsAnybody(dice, () =>
    {
        string action = sofaActions[dice.Int(0, sofaActions.Length)];
        session.Trace("on the sofa: " + action);
        Press(menuActions[action]);
    });

    // ---- in a match

    /// <summary>Runs in some direction for a moment and presses one button.</summary>
    public void Play()
    {
        var (x, y) = (dice.Int(-1, 2), dice.Int(-1, 2));
        Steer(x, y);
        Press(playButtons[dice.Int(0, playButtons.Length)], heldSteps: dice.Int(1, 10));
        session.Seconds(dice.Float(0.3f, 1.5f));
        Steer(0, 0);
    }

    public void Pause()
    {
        session.Trace("pause");
        Press((PadButton.Menu, Key.Escape));
    }

    private void Steer(int x, int y)
    {
        if (session.Pad is { } pad)
        {
            Controls.Devices.Tilt(pad, PadAxis.LeftX, x);
            Controls.Devices.Tilt(pad, PadAxis.LeftY, y);
            return;
        }

        foreach (var (key, isHeld) in new[] { (Key.A, x < 0), (Key.D, x > 0), (Key.S, y < 0), (Key.W, y > 0) })
            Hold(key, isHeld);
    }

    // ---- devices

    private void Click(Vector2 pixel)
    {
        Controls.Devices.MouseMove(pixel);
        session.Steps(1);
        Press((default, Key.MouseLeft));
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        report.Presses++;
        LastAction = null;
        Controls.Devices.MouseMove(from);
        session.Steps(1);
        Hold(Key.MouseLeft, true);
        session.Steps(2);
        Controls.Devices.MouseMove(to);
        session.Steps(2);
        Hold(Key.MouseLeft, false);
        session.Steps(2);
    }

    private void Press((PadButton Button, Key Key) input, int heldSteps = 1)
    {
        report.Presses++;
        LastAction = null;
        Set(true);
        session.Steps(heldSteps);
        Set(false);
        session.Steps(2);

        void Set(bool isHeld)
        {
            if (session.Pad is not { } pad)
                Hold(input.Key, isHeld);
            else if (isHeld)
                Controls.Devices.ButtonDown(pad, input.Button);
            else
                Controls.Devices.ButtonUp(pad, input.Button);
        }
    }

    private static void Hold(Key key, bool isHeld)
    {
        if (isHeld)
            Controls.Devices.KeyDown(key);
        else
            Controls.Devices.KeyUp(key);
    }

    private static Vector2 CenterOf(Component it) => ((RectTransform)it.Transform).ScreenCenter;

    /// <summary>For each control that the focus can reach, the first move towards it; null for the focused one.</summary>
    /// <param name="goal">The search ends there. Without it all controls are searched, which is slow on a large grid.</param>
    private static OrderedDictionary<Selectable, Direction?> FirstMoves(Selectable? goal = null)
    {
        var moves = new OrderedDictionary<Selectable, Direction?>();
        if (!Game.Current.Quitting && Focus.Current is { IsUsable: true, Transform: RectTransform } start)
            moves[start] = null;
        for (int i = 0; i < moves.Count && (goal == null || !moves.ContainsKey(goal)); i++)
        {
            var (at, firstMove) = moves.GetAt(i);
            bool usesSideways = at is Slider || at.Object.Get<ChoiceRow>() != null;
            foreach (var direction in usesSideways ? [Direction.Up, Direction.Down] : Enum.GetValues<Direction>())
            {
                if (NavigableButttonManager.NeighbourOf(at, direction) is { IsUsable: true } next)
                    moves.TryAdd(next, firstMove ?? direction);
            }
        }

        return moves;
    }

    /// <summary>A pixel for each action that a shown line of hints offers.</summary>
    private static OrderedDictionary<string, Vector2> Hints()
    {
        var hints = new OrderedDictionary<string, Vector2>();
        foreach (var bar in WanderSession.Shown<HintBar>())
        {
            for (var pixel = CenterOf(bar) with { X = 0 }; pixel.X < Game.Current.Platform.ScreenSize.X; pixel.X += HintScanStep)
            {
                if (bar.Object.Get<Label>()!.PictureBefore(pixel) is { } action && Controls.IsAction(action) && !hints.ContainsKey(action) && HitTest.At(pixel) == bar.Object)
                    hints[action] = pixel;
            }
        }

        return hints;
    }
}
