namespace Sevens.Presentation;

/// <summary>Shifts a camera's viewport by the screen's aspect ratio, to leave room for the UI beside it.</summary>
public class CameraResize : Component
{
    /// <summary>Maps the aspect ratio to the viewport's left edge, 0 to 1.</summary>
    public Curve curve = null!;

    protected override void OnFirstFrame()
    {
        var screen = Game.Current.Platform.ScreenSize;
        Object.Get<Camera>()!.Viewport = new Rect(curve.At(screen.X / screen.Y), 0, 1, 1);
    }
}
