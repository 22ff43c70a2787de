namespace Sevens.Engine;

/// <summary>One player's input: named actions and axes, merged from keyboard, gamepads and on-screen controls.</summary>
public sealed class InputPlayer
{
    /// <summary>Seconds that a held key takes to ramp an axis from 0 to 1, imitating an analog stick.</summary>
    private const float SecondsToFullTilt = 0.1f;

    private readonly ControlsState controls;
    private readonly List<Joystick> joysticks = [];
    private readonly bool[] actionRows = [.. Bindings.Actions.Select(binding => binding.Layout == "Default")];
    private readonly bool[] axisRows = [.. Bindings.Axes.Select(_ => true)];
    private readonly ButtonSet onScreen = new(Bindings.ActionCount);
    private readonly float[] onScreenAxes = new float[Bindings.Axes.Length];
    private readonly bool[] ignored = new bool[Bindings.ActionCount]; // actions ignored until their button is released
    private readonly float[] keyAxes = new float[Bindings.Axes.Length];
    private readonly float[] axes = new float[Bindings.Axes.Length];
    private bool hasKeyboard;
    private bool usedKeyboard;
    private bool wasTouched;

    internal InputPlayer(ControlsState controls, int id, string name)
    {
        this.controls = controls;
        Id = id;
        Name = name;
        hasKeyboard = id == 0;
    }

    public int Id { get; }
    public string Name { get; }
    public IReadOnlyList<Joystick> Joysticks => joysticks;

    /// <summary>Only one player has the keyboard: setting this takes it from the others.</summary>
    public bool HasKeyboard
    {
        get => hasKeyboard;
        set
        {
            bool isNew = value && !hasKeyboard;
            if (isNew)
            {
                foreach (var player in controls.Players)
                    player.hasKeyboard = false;
            }

            hasKeyboard = value;
            if (isNew)
                IgnoreHeld();
        }
    }

    /// <summary>True if prompts should show keys: the player has no gamepad, or used the keyboard last.</summary>
    public bool UsesKeyboard => joysticks.Count == 0 || hasKeyboard && usedKeyboard;

    /// <summary>Any action except directions, so that a player who is still steering does not skip the replay.</summary>
    public bool AnyPressed
    {
        get
        {
            foreach (int action in Actions.Busy)
            {
                if (!Bindings.IsDirection[action] && Actions.Pressed(action))
                    return true;
            }

            return false;
        }
    }

    internal ButtonSet Actions { get; } = new(Bindings.ActionCount);

    /// <summary>True for one frame, and in exactly the first physics step after the press.</summary>
    public bool Pressed(string action) => Bindings.FindAction(action, out int number) && Actions.Pressed(number);

    public bool Held(string action) => Bindings.FindAction(action, out int number) && Actions.Held(number);

    public bool Released(string action) => Bindings.FindAction(action, out int number) && Actions.Released(number);

    /// <summary>-1 to 1, exactly 0 at rest.</summary>
    public float Axis(string name) => Bindings.FindAxis(name, out int number) ? axes[number] : 0;

    /// <summary>Presses or releases an on-screen (touch) button. Takes effect in the next frame.</summary>
    public void Press(string action, bool down)
    {
        if (Bindings.FindAction(action, out int number))
            onScreen.Set(number, down);
    }

    /// <summary>Sets an axis from an on-screen (touch) stick. The value stays until the next call.</summary>
    public void Tilt(string axis, float value)
    {
        if (Bindings.FindAxis(axis, out int number))
            onScreenAxes[number] = Math.Clamp(value, -1, 1);
    }

    /// <summary>
    /// Glyph name of the button bound to this action on the device in use, such as "pad_b" or "key_k". "move" gives the stick or
    /// the four movement keys.
    /// </summary>
    public string SignOf(string action)
    {
        if (action == "move")
            return UsesKeyboard ? ButtonSigns.OfMovement : "stick_left";
        for (int i = 0; i < actionRows.Length; i++)
        {
            var row = Bindings.Actions[i];
            if (!actionRows[i] || row.Action != action)
                continue;
            if (UsesKeyboard && row.Key == Key.Escape && action == "Options" && !controls.InPlay)
                continue; // in menus Escape is "Back"
            if (UsesKeyboard && row.Key is { } key)
                return ButtonSigns.Of(key);
            if (!UsesKeyboard && row.Button is { } button)
                return ButtonSigns.Of(joysticks[0].Kind, button);
        }

        return "";
    }

    /// <summary>Gives the gamepad to this player and takes it from its previous one.</summary>
    public void Assign(Joystick joystick)
    {
        joystick.Player?.Lose(joystick);
        joystick.Player = this;
        joysticks.Add(joystick);
        IgnoreHeld();
    }

    /// <summary>
    /// Ignores held buttons until they are pressed again. Otherwise changing the device's player or the input map would repeat a
    /// press.
    /// </summary>
    public void IgnoreHeld()
    {
        for (int i = 0; i < actionRows.Length; i++)
            ignored[Bindings.ActionOfRow[i]] |= actionRows[i] && !Actions.Held(Bindings.ActionOfRow[i]) && IsHeld(Bindings.Actions[i]);
        wasTouched = true; // forces an update next frame, so that their release is noticed
    }

    /// <summary>Undoes <see cref="IgnoreHeld"/>: a button that is held now counts as pressed in the next frame.</summary>
    public void CountHeld() => Array.Clear(ignored);

    /// <param name="category">"Menu" and "Default" have the layout "Default"; "Game" has "Type2" too.</param>
    public void EnableMap(string category, string layout, bool on)
    {
        for (int i = 0; i < actionRows.Length; i++)
        {
            if (Bindings.Actions[i].Category == category && Bindings.Actions[i].Layout == layout)
                actionRows[i] = on;
        }

        for (int i = 0; i < axisRows.Length; i++)
        {
            if (Bindings.Axes[i].Category == category && layout == "Default")
                axisRows[i] = on;
        }
    }

    internal void Lose(Joystick joystick) => joysticks.Remove(joystick);

    internal void Forget(string action)
    {
        if (Bindings.FindAction(action, out int number))
            Actions.Forget(number);
    }

    internal void LetGo()
    {
        for (int action = 0; action < ignored.Length; action++)
        {
            ignored[action] |= Actions.Held(action);
            Actions.Forget(action);
        }
    }

    internal void CenterAxes() => Array.Clear(axes);

    internal void BeginFrame()
    {
        bool isTouched = IsTouched();
        if (!isTouched && !wasTouched)
            return;
        wasTouched = isTouched;
        onScreen.BeginFrame();
        TrackDevice();
        ReadActions();
        for (int i = 0; i < axes.Length; i++)
            axes[i] = axisRows[i] ? ReadAxis(i) : 0;
    }

    private bool IsTouched()
    {
        if (hasKeyboard && (!controls.Keyboard.IsQuiet || controls.Pointer.Wheel != 0))
            return true;
        foreach (var joystick in joysticks)
        {
            if (joystick.IsTouched)
                return true;
        }

        return !Actions.IsQuiet || !onScreen.IsQuiet || onScreenAxes.AsSpan().ContainsAnyExcept(0f);
    }

    private void TrackDevice()
    {
        if (hasKeyboard && controls.AnyKeyHeld)
            usedKeyboard = true;
        foreach (var joystick in joysticks)
            usedKeyboard &= !joystick.AnyHeld && !joystick.IsPickedUp;
    }

    private void ReadActions()
    {
        Span<bool> held = stackalloc bool[Bindings.ActionCount];
        foreach (int action in onScreen.Busy)
            held[action] = onScreen.Held(action);
        for (int i = 0; i < actionRows.Length; i++)
        {
            if (actionRows[i])
                held[Bindings.ActionOfRow[i]] |= IsHeld(Bindings.Actions[i]);
        }

        for (int i = 0; i < held.Length; i++)
        {
            ignored[i] &= held[i];
            Actions.Set(i, held[i] && !ignored[i]);
        }

        Actions.BeginFrame();
    }

    private bool IsHeld(ActionBinding row)
    {
        if (hasKeyboard && row.Key is { } key && controls.KeyTriggers(key, row.Action))
            return true;
        if (row.Button is { } button)
        {
            foreach (var joystick in joysticks)
            {
                if (joystick.Buttons.Held((int)button))
                    return true;
            }
        }

        return false;
    }

    // The device with the largest deflection wins.
    private float ReadAxis(int axis)
    {
        var row = Bindings.Axes[axis];
        float value = onScreenAxes[axis];
        if (hasKeyboard)
        {
            keyAxes[axis] = ReadKeys(row, keyAxes[axis]);
            value = LargerOf(value, keyAxes[axis]);
            if (row.MouseWheel)
                value = LargerOf(value, Math.Clamp(controls.Pointer.Wheel, -1, 1));
        }

        foreach (var joystick in joysticks)
            value = LargerOf(value, joystick.Axis(row.Stick));
        return value;
    }

    private float ReadKeys(AxisBinding row, float before)
    {
        int direction = (AnyHeld(row.More) ? 1 : 0) - (AnyHeld(row.Less) ? 1 : 0);
        if (direction == 0)
            return 0;
        float tilt = before * direction > 0 ? Math.Abs(before) : 0;
        return direction * Math.Min(tilt + Time.RealDelta / SecondsToFullTilt, 1);
    }

    private bool AnyHeld(Key[] keys)
    {
        foreach (var key in keys)
        {
            if (controls.KeyTriggers(key, ""))
                return true;
        }

        return false;
    }

    private static float LargerOf(float a, float b) => Math.Abs(b) > Math.Abs(a) ? b : a;
}
