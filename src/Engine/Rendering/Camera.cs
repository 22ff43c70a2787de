namespace Sevens.Engine;

/// <summary>
/// Looks along its own z axis. An object with a disabled camera stays active.
/// Its questions are answered from where it truly is; it is drawn a little behind, between two physics steps.
/// </summary>
public sealed class Camera : Component
{
    private const float WidestScreen = 16 / 9f;

    private Texture? target;

    /// <summary>Vertical, degrees. On screens narrower than 16:9 it grows, so that the width of a 16:9 picture stays in view.</summary>
    public float FieldOfView { get; set; } = 60;

    public bool Orthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees. It grows like the field of view.</summary>
    public float OrthographicSize { get; set; } = 5;

    /// <summary>What is nearer is not seen.</summary>
    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 900;

    /// <summary>Part of the screen, 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>One bit for each layer that it sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>Cameras of a higher order draw over the others.</summary>
    public int Order { get; set; }

    /// <summary>Behind everything; none for the sky.</summary>
    public Color? Background { get; set; }

    /// <summary>Leaves the pictures of cameras below it as they are where it sees nothing.</summary>
    public bool IsOverlay { get; set; }

    /// <summary>Draws there instead of on the screen: in every frame while it is enabled, else when <see cref="Draw"/> asks for it.</summary>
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

    /// <summary>Draws into the target at once, so that its pixels can be copied. Without a window they stay clear.</summary>
    public void Draw()
    {
        if (Target != null)
            Game.Current.Platform.DrawOffScreen(this);
    }

    /// <summary>Where a point of the world is seen: from (0, 0) at the lower left to (1, 1); z is its distance, negative behind the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var view = CurrentView;
        var at = Vector4.Transform(point, view.ToScreen);
        return new Vector3(at.X / at.W / 2 + 0.5f, at.Y / at.W / 2 + 0.5f, Vector3.Dot(point - view.Eye, view.Forward));
    }

    /// <summary>From the camera through a point of its picture.</summary>
    public (Vector3 From, Vector3 Direction) RayThrough(Vector2 viewportPoint)
    {
        var view = CurrentView;
        var aside = (viewportPoint.X * 2 - 1) * view.HalfWidth * view.Right + (viewportPoint.Y * 2 - 1) * view.HalfHeight * view.Up;
        return Orthographic ? (view.Eye + aside, view.Forward) : (view.Eye, Vector3.Normalize(view.Forward + aside));
    }

    /// <summary>Whether the box reaches into the space between its six planes.</summary>
    public bool Sees(Bounds box) => CurrentView.Frustum.Meets(box);

    private View CurrentView => new(this, Transform.LocalToWorld, PictureSize);

    /// <summary>In pixels.</summary>
    internal Vector2 PictureSize => Target != null ? new Vector2(Target.Width, Target.Height) : Game.Current.Platform.ScreenSize * Viewport.Size;

    /// <summary>How much more it shows on screens that are too narrow.</summary>
    internal float Widening
    {
        get
        {
            var screen = Game.Current.Platform.ScreenSize;
            return Target != null ? 1 : Math.Max(1, WidestScreen * screen.Y / Math.Max(1, screen.X));
        }
    }
}
