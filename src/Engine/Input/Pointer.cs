namespace Sevens.Engine;

/// <summary>The mouse and the fingers on the screen, in pixels from the lower left corner.</summary>
public static class Pointer
{
    private static PointerState State => Game.Current.Controls.Pointer;

    /// <summary>Where the mouse is, or where the last finger was.</summary>
    public static Vector2 Position => State.Position;

    /// <summary>Fingers on the screen, and the mouse while its left button is held. One that has gone is told once more, as ended.</summary>
    public static ReadOnlySpan<Touch> Touches => State.Touches;

    /// <summary>Clicks of the wheel in this frame, positive away from the person.</summary>
    public static float Wheel => State.Wheel;
}
