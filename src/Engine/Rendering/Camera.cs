namespace Sevens.Engine;

/// <summary>
/// A camera looking along its local z axis. Queries use its true transform; rendering uses the one interpolated between physics
/// steps.
/// </summary>
public sealed class Camera : Component
{
    private const float WidestScreen = 16 / 9f;

    private Texture? target;

    /// <summary>Vertical, degrees. On screens narrower than 16:9 it grows, so that the width of a 16:9 picture stays in view.</summary>
    public float FieldOfView { get; set; } = 60;

    public bool Orthographic { get; set; }

    /// <summary>Half the view height of an orthographic camera, in metres. Grows on narrow screens like the field of view.</summary>
    public float OrthographicSize { get; set; } = 5;

    /// <summary>Distance of the near clip plane, in metres.</summary>
    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 900;

    /// <summary>Part of the screen, 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Culling mask: one bit per visible layer.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>Cameras of a higher order draw over the others.</summary>
    public int Order { get; set; }

    /// <summary>Clear colour; null draws the sky.</summary>
    public Color? Background { get; set; }

    /// <summary>Draws over lower cameras without clearing their colour.</summary>
    public bool IsOverlay { get; set; }

    /// <summary>
    /// Render texture to draw into instead of the screen: every frame while the camera is enabled, otherwise only on
    /// <see cref="Draw"/>.
    /// </summary>
    public Texture? Target
    {
        get => target;
        set
        {
            target = value;
            if (target != null)
                target.IsTarget = true;
        }
    }

    /// <summary>Renders into the target now, so that its pixels can be read. Headless, they stay transparent.</summary>
    public void Draw()
    {
        if (Target != null)
            Game.Current.Platform.DrawOffScreen(this);
    }

    /// <summary>
    /// Projects a world point to the viewport, from (0, 0) at the lower left to (1, 1). Z is its depth, negative behind the
    /// camera.
    /// </summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var view = CurrentView;
        var at = Vector4.Transform(point, view.ViewProjection);
        return new Vector3(at.X / at.W / 2 + 0.5f, at.Y / at.W / 2 + 0.5f, Vector3.Dot(point - view.Eye, view.Forward));
    }

    /// <summary>The world ray through a viewport point.</summary>
    public (Vector3 From, Vector3 Direction) RayThrough(Vector2 viewportPoint)
    {
        var view = CurrentView;
        var aside = (viewportPoint.X * 2 - 1) * view.HalfWidth * view.Right + (viewportPoint.Y * 2 - 1) * view.HalfHeight * view.Up;
        return Orthographic ? (view.Eye + aside, view.Forward) : (view.Eye, Vector3.Normalize(view.Forward + aside));
    }

    /// <summary>Whether the box intersects the view frustum.</summary>
    public bool Sees(Bounds box) => CurrentView.Frustum.Intersects(box);

    private View CurrentView => new(this, Transform.LocalToWorld, PictureSize);

    /// <summary>Size of the viewport or render target in pixels.</summary>
    internal Vector2 PictureSize => Target != null ? new Vector2(Target.Width, Target.Height) : Game.Current.Platform.ScreenSize * Viewport.Size;

    /// <summary>Factor by which the view grows on screens narrower than 16:9.</summary>
    internal float Widening
    {
        get
        {
            var screen = Game.Current.Platform.ScreenSize;
            return Target != null ? 1 : Math.Max(1, WidestScreen * screen.Y / Math.Max(1, screen.X));
        }
    }
}
