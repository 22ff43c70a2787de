namespace Sevens.Presentation;

/// <summary>Moves a camera's picture aside on screens of another shape, so that what stands beside it keeps its room.</summary>
public class CameraResize : Component
{
    /// <summary>From the screen's width / height to the left edge of the picture, 0 to 1.</summary>
    public Curve curve = null!;

    protected override void OnFirstFrame()
    {
        var screen = Game.Current.Platform.ScreenSize;
        Object.Get<Camera>()!.Viewport = new Rect(curve.At(screen.X / screen.Y), 0, 1, 1);
    }
}
