namespace Sevens.Engine;

/// <summary>All that the running game knows of its canvases beyond their objects.</summary>
internal sealed class InterfaceState
{
    private readonly CanvasPainter painter = new();
    private Vector2 screenSize;

    public FocusState Focus { get; } = new();

    public Vector2 ScreenSize
    {
        get
        {
            if (screenSize == Vector2.Zero)
                screenSize = Game.Current.Platform.ScreenSize;
            return screenSize;
        }
    }

    public void BeginFrame() => FollowScreen();

    /// <summary>What all canvases look like now; good until the next call.</summary>
    public CanvasPicture Paint()
    {
        FollowScreen();
        return painter.Paint(ScreenSize);
    }

    private void FollowScreen()
    {
        var size = Game.Current.Platform.ScreenSize;
        if (size == screenSize || size.X < 1 || size.Y < 1) // a minimised window has no size
            return;
        screenSize = size;
        foreach (var canvas in Game.Current.Objects.OfKind(typeof(Canvas)))
            canvas.Transform.Invalidate();
    }
}
