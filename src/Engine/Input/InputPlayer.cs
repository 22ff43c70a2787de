namespace Sevens.Engine;

/// <summary>A person's seat: named actions and axes, whatever device feeds them.</summary>
public sealed class InputPlayer
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public IReadOnlyList<Joystick> Joysticks { get; } = [];
    public bool HasKeyboard { get; set; }
    public bool AnyPressed => false;

    /// <summary>True for one frame, and in exactly the first physics step after the press.</summary>
    public bool Pressed(string action) => false;

    public bool Held(string action) => false;

    public bool Released(string action) => false;

    /// <summary>-1 to 1, exactly 0 at rest.</summary>
    public float Axis(string name) => 0;

    /// <summary>The joystick leaves its former player.</summary>
    public void Assign(Joystick joystick) { }

    public void EnableMap(string category, string layout, bool on) { }
}

/// <summary>A game controller.</summary>
public sealed class Joystick
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public bool AnyHeld => false;
    public Color? Light { get; set; }

    public void Rumble(float left, float right, float leftSeconds, float rightSeconds) { }

    public void StopRumble() { }

    /// <summary>Where a finger lies on its touch pad, 0 to 1.</summary>
    public bool Touch(int finger, out Vector2 at)
    {
        at = default;
        return false;
    }
}
