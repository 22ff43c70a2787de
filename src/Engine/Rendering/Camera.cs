namespace Sevens.Engine;

/// <summary>Looks along its own z axis. An object with a disabled camera stays active.</summary>
public sealed class Camera : Component
{
    /// <summary>Vertical, degrees. On screens narrower than 16:9 it grows, so that the width of a 16:9 picture stays in view.</summary>
    public float FieldOfView { get; set; } = 60;

    public bool Orthographic { get; set; }

    /// <summary>Part of the screen, 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>One bit for each layer that it sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;
}
