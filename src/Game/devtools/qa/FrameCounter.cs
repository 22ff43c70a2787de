namespace Sevens.DevTools;

/// <summary>An overlay in the lower right corner that counts the frames.</summary>
public sealed class FrameCounter : Component
{
    public const int fontSize = 24;

    private int frameCount;

    /// <summary>Pixels that stay free at the right edge.</summary>
    private int safeZone;

    private static Vector2 Screen => Game.Current.Platform.ScreenSize;

    internal static void Make() => new SceneObject("Frame counter").Add<FrameCounter>().Object.KeepAcrossScenes();

    protected override void OnFirstFrame() => safeZone = (int)(Screen.X * 0.05f);

    protected override void OnFrame() => frameCount++;

    protected override void OnDebugGui()
    {
        DebugGui.FontSize = fontSize;
        DebugGui.Color = Color.White;
        DebugGui.Align = Vector2.One;
        var area = new Rect(Screen.X - 200, Screen.Y - 100, 200 - safeZone, DebugGui.LineHeight + 16);
        DebugGui.Box(area, "frame");
        DebugGui.Align = Vector2.Zero;
        DebugGui.Label(area, frameCount.ToString());
    }
}
