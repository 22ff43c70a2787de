namespace Sevens.Engine;

/// <summary>All that the running game knows of its canvases beyond their objects.</summary>
internal sealed class InterfaceState
{
    private readonly CanvasPainter painter = new();
    private Vector2 screenSize;
    private Joystick? deviceInTexts;

    public FocusState Focus { get; } = new();
    public PointerRouter Pointers { get; } = new();
    public DebugPanels Debug { get; } = new();

    public Vector2 ScreenSize
    {
        get
        {
            if (screenSize == Vector2.Zero)
                screenSize = Game.Current.Platform.ScreenSize;
            return screenSize;
        }
    }

    public void BeginFrame()
    {
        FollowScreen();
        FollowDevices();
        Pointers.Run();
        Focus.Run();
    }

    /// <summary>What all canvases look like now; good until the next call.</summary>
    public CanvasPicture Paint()
    {
        FollowScreen();
        return painter.Paint(ScreenSize);
    }

    /// <summary>Those that are still needed are drawn anew.</summary>
    public void ForgetLetters() => painter.ForgetLetters();

    // Pictures of buttons in texts are those of the device in somebody's hands.
    private void FollowDevices()
    {
        var player = Controls.LastUsed;
        var device = player.UsesKeyboard ? null : player.Joysticks[0];
        if (device == deviceInTexts)
            return;
        deviceInTexts = device;
        TextPictures.Refresh();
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
