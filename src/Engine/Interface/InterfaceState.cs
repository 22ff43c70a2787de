namespace Sevens.Engine;

/// <summary>UI state of the running game: focus, pointer routing, debug panels and the canvas painter.</summary>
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

    /// <summary>Builds the UI draw list, which is valid until the next call.</summary>
    public CanvasDrawList Paint()
    {
        FollowScreen();
        return painter.Paint(ScreenSize);
    }

    /// <summary>Clears the glyph atlas. Glyphs still in use are rasterized again.</summary>
    public void ClearGlyphs() => painter.ClearGlyphs();

    // Refreshes the button glyphs in texts when the last used input device changes.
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
