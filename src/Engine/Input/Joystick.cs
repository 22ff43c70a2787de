namespace Sevens.Engine;

/// <summary>A gamepad slot. A reconnected or replacement gamepad reuses the same object and <see cref="Id"/>.</summary>
public sealed class Joystick
{
    /// <summary>
    /// Stick dead zone, as a fraction of full deflection. Worn sticks neither centre exactly nor reach 1, hence <c>FullTilt</c>
    /// too.
    /// </summary>
    private const float DeadZone = 0.2f;

    private const float FullTilt = 0.95f;

    // Thresholds at which a stick or trigger counts as a pressed or released button; the gap is hysteresis.
    private const float PressedAt = 0.5f;
    private const float ReleasedAt = 0.4f;

    private readonly float[] axes = new float[Enum.GetValues<PadAxis>().Length];
    private readonly Dictionary<int, Vector2> fingers = [];
    private readonly RumbleMotors motors;
    private Color? light;

    internal Joystick(int id)
    {
        Id = id;
        motors = new RumbleMotors(id);
    }

    public int Id { get; }

    /// <summary>Contains "XInput" or "Sony DualShock" when it is of that kind.</summary>
    public string Name { get; private set; } = "";

    public string Type => "Joystick";
    public PadKind Kind { get; private set; }

    public bool AnyHeld => Buttons.AnyHeld(upTo: (int)PadButton.Other);
    public bool AnyPressed => Buttons.AnyPressed(upTo: (int)PadButton.Other);

    /// <summary>A button was pressed, or the left stick pushed past halfway. One that drifts, or on which the gamepad lies, does not count.</summary>
    public bool IsPickedUp => Buttons.AnyPressed();

    /// <summary>Colour of its light bar, if it has one.</summary>
    public Color? Light
    {
        get => light;
        set
        {
            if (light == value)
                return;
            light = value;
            ShowLight();
        }
    }

    internal ButtonSet Buttons { get; } = new(Enum.GetValues<PadButton>().Length);
    internal string Model { get; private set; } = "";
    internal string Serial { get; private set; } = "";
    internal bool IsConnected { get; private set; }

    /// <summary>It surely is the gamepad that had this slot before: no other has its model and serial number.</summary>
    public bool IsRecognised { get; internal set; }

    /// <summary>The owning player; kept while the gamepad is disconnected.</summary>
    internal InputPlayer? Player { get; set; }

    /// <summary>Starts vibration. Motor strengths are 0 to 1; durations are real seconds.</summary>
    public void Rumble(float left, float right, float leftSeconds = float.PositiveInfinity, float rightSeconds = float.PositiveInfinity)
    {
        if (IsConnected)
            motors.Run(left, right, leftSeconds, rightSeconds);
    }

    /// <summary>Where a finger lies on its touch pad, 0 to 1 from the lower left.</summary>
    public bool Touch(int finger, out Vector2 at) => fingers.TryGetValue(finger, out at);

    internal bool Is(string name, string serial) => Model == name && Serial == serial;

    internal void Connect(string name, PadKind kind, string serial)
    {
        string kindName = kind switch { PadKind.XInput => "XInput", PadKind.DualShock => "Sony DualShock", _ => "" };
        Name = name.Contains(kindName) ? name : $"{kindName} ({name})";
        Kind = kind;
        Model = name;
        Serial = serial;
        IsConnected = true;
        ShowLight();
    }

    internal void Disconnect()
    {
        IsConnected = false;
        Array.Clear(axes);
        fingers.Clear();
        Buttons.Clear();
    }

    internal void SetAxis(PadAxis axis, float value)
    {
        axes[(int)axis] = value;
        switch (axis)
        {
            case PadAxis.LeftX:
                Press(PadButton.StickLeft, -value);
                Press(PadButton.StickRight, value);
                break;
            case PadAxis.LeftY:
                Press(PadButton.StickDown, -value);
                Press(PadButton.StickUp, value);
                break;
            case PadAxis.LeftTrigger:
                Press(PadButton.LeftTrigger, value);
                break;
            case PadAxis.RightTrigger:
                Press(PadButton.RightTrigger, value);
                break;
        }
    }

    internal void SetFinger(int finger, Vector2? at)
    {
        if (at is { } place)
            fingers[finger] = place;
        else
            fingers.Remove(finger);
    }

    internal bool IsTouched => !Buttons.IsQuiet || Stick(PadAxis.LeftX, PadAxis.LeftY) != default || Stick(PadAxis.RightX, PadAxis.RightY) != default;

    internal float Axis(PadAxis axis) => axis switch
    {
        PadAxis.LeftX => Stick(PadAxis.LeftX, PadAxis.LeftY).X,
        PadAxis.LeftY => Stick(PadAxis.LeftX, PadAxis.LeftY).Y,
        PadAxis.RightX => Stick(PadAxis.RightX, PadAxis.RightY).X,
        PadAxis.RightY => Stick(PadAxis.RightX, PadAxis.RightY).Y,
        _ => axes[(int)axis],
    };

    internal void BeginFrame()
    {
        Buttons.BeginFrame();
        motors.Update();
    }

    private void Press(PadButton button, float value)
    {
        if (value > PressedAt)
            Buttons.Set((int)button, true);
        else if (value < ReleasedAt)
            Buttons.Set((int)button, false);
    }

    // Radial dead zone: one per axis would snap the stick to horizontal and vertical.
    private Vector2 Stick(PadAxis x, PadAxis y)
    {
        var raw = new Vector2(axes[(int)x], axes[(int)y]);
        float tilt = raw.Length();
        return tilt <= DeadZone ? Vector2.Zero : raw / tilt * Math.Min((tilt - DeadZone) / (FullTilt - DeadZone), 1);
    }

    private void ShowLight()
    {
        if (IsConnected && light is { } color)
            Game.Current.Platform.SetLight(Id, color);
    }
}
