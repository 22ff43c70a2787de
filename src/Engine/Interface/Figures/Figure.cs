namespace Sevens.Engine;

/// <summary>A flat figure that moves on a canvas, such as a coach who shouts from the line.</summary>
public sealed class Figure : Graphic
{
    private const string DefaultSkin = "default";

    private FigureShape? shape;
    private Texture? picture;
    private FigureAnimation? animation;
    private string animationName = "";
    private Matrix3x2[] places = [];
    private double time;

    public FigureShape? Shape
    {
        get => shape;
        set
        {
            shape = value;
            ChoosePicture();
            places = new Matrix3x2[shape?.Parts.Length ?? 0];
            if (shape != null)
                Play(shape.Animation(Animation) == null ? shape.Animations.First() : Animation, Loops);
        }
    }

    /// <summary>The name of another picture beside that of the shape, with the same parts at the same places.</summary>
    public string Skin
    {
        get;
        set
        {
            field = value;
            ChoosePicture();
        }
    } = DefaultSkin;

    /// <summary>The name of what it does now.</summary>
    public string Animation { get => animationName; set => Play(value, Loops); }

    public bool Loops { get; set; } = true;

    /// <summary>How fast its time passes; 0 holds it still.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>Seconds since the animation began; loops count on.</summary>
    [NotCopied]
    public float AnimationTime { get => (float)time; set => time = value; }

    /// <summary>Seconds that the animation takes once.</summary>
    public float AnimationLength => animation == null ? 0 : animation.Frames / shape!.FramesPerSecond;

    /// <summary>It has been through once; a single one then stays in its last frame.</summary>
    public bool IsCompleted => time >= AnimationLength;

    /// <summary>From its beginning. A name that the shape does not have logs once and changes nothing.</summary>
    public void Play(string name, bool loops = true)
    {
        if (shape == null)
            return;
        if (shape.Animation(name) is { } found)
            (animation, animationName, Loops, time) = (found, name, loops, 0);
        else
            Log.Once($"{this} knows no \"{name}\", only {string.Join(", ", shape.Animations)}.");
    }

    private void ChoosePicture() => picture = Skin == DefaultSkin ? shape?.Picture : shape?.TextureOf(Skin);

    protected override void OnFrame() => time += (RealTime ? Time.RealDelta : Time.Delta) * Speed;

    internal override void Draw(CanvasPainter painter)
    {
        if (shape == null || animation == null)
            return;
        float frame = (float)time * shape.FramesPerSecond;
        frame = Loops ? frame % animation.Frames : MathF.Min(frame, animation.Frames);
        foreach (int part in shape.Order)
        {
            var move = animation.Move(part, shape.Parts[part].Joint, frame);
            places[part] = shape.Parts[part].Parent < 0 ? move : move * places[shape.Parts[part].Parent];
        }

        for (int i = 0; i < shape.Parts.Length; i++)
        {
            if (shape.Parts[i].Slot == null || animation.Shows(i, frame))
                Draw(painter, shape.Parts[i], places[i]);
        }
    }

    // The whole figure fits into the rectangle, upright in its middle.
    private void Draw(CanvasPainter painter, FigurePart part, Matrix3x2 place)
    {
        var area = Place.Area;
        float scale = MathF.Min(area.Width / shape!.Size.X, area.Height / shape.Size.Y);
        var (corner, up, across) = (part.At + new Vector2(0, part.Box.Height), new Vector2(0, -part.Box.Height), new Vector2(part.Box.Width, 0));
        var at = (Vector2.Transform(corner, place) - shape.Size / 2) * scale;
        var uv = new Rect(part.Box.X / picture!.Width, part.Box.Y / picture.Height, part.Box.Width / picture.Width, part.Box.Height / picture.Height);
        painter.Add(picture, area.Center + Upwards(at), Upwards(Vector2.TransformNormal(across, place)) * scale, Upwards(Vector2.TransformNormal(up, place)) * scale, uv, Color);
    }

    private static Vector2 Upwards(Vector2 way) => way with { Y = -way.Y };
}
