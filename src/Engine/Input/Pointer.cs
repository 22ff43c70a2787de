namespace Sevens.Engine;

/// <summary>Mouse and touch input, in pixels from the lower left corner.</summary>
public static class Pointer
{
    private static PointerState State => Game.Current.Controls.Pointer;

    /// <summary>Where the mouse is, or where the last finger was.</summary>
    public static Vector2 Position => State.Position;

    /// <summary>Active touches, plus the mouse while its left button is held. A lifted touch is listed for one more frame, as ended.</summary>
    public static ReadOnlySpan<Touch> Touches => State.Touches;

    /// <summary>Mouse wheel clicks in this frame; positive is scrolling up.</summary>
    public static float Wheel => State.Wheel;
}
