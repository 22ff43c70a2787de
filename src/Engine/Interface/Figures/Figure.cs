namespace Sevens.Engine;

/// <summary>
/// An animated 2D cut-out figure, such as the coach. On a canvas it draws itself; in the 3D world it needs a
/// <see cref="FigureRenderer"/> on the same object.
/// </summary>
public sealed class Figure : Graphic
{
    private const string DefaultSkin = "default";

    private FigureShape? shape;
    private FigureAnimation? animation;
    private string animationName = "";
    private Matrix3x2[] places = [];
    private PosedPart[] posed = [];
    private double time;

    public FigureShape? Shape
    {
        get => shape;
        set
        {
            shape = value;
            ChoosePicture();
            places = new Matrix3x2[shape?.Parts.Length ?? 0];
            posed = new PosedPart[places.Length];
            if (shape != null)
                Play(shape.Animation(Animation) == null ? shape.Animations.First() : Animation, Loops);
        }
    }

    /// <summary>Name of an alternative atlas texture in the shape's folder, with the same layout.</summary>
    public string Skin
    {
        get;
        set
        {
            field = value;
            ChoosePicture();
        }
    } = DefaultSkin;

    internal Texture? Picture { get; private set; }

    /// <summary>Name of the current animation; setting it restarts playback.</summary>
    public string Animation { get => animationName; set => Play(value, Loops); }

    public bool Loops { get; set; } = true;

    /// <summary>Playback speed factor; 0 freezes it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Uses unscaled time, so it keeps playing while the game is paused.</summary>
    public bool RealTime { get; set; }

    /// <summary>Seconds since the animation began, across loops.</summary>
    [NotCopied]
    public float AnimationTime { get => (float)time; set => time = value; }

    /// <summary>Duration of one play-through in seconds.</summary>
    public float AnimationLength => animation == null ? 0 : animation.Frames / shape!.FramesPerSecond;

    /// <summary>True after one play-through. A non-looping animation then holds its last frame.</summary>
    public bool IsCompleted => time >= AnimationLength;

    /// <summary>Plays an animation from its start. An unknown name is logged once and ignored.</summary>
    public void Play(string name, bool loops = true)
    {
        if (shape == null)
            return;
        if (shape.Animation(name) is { } found)
        {
            animation = found;
            animationName = name;
            Loops = loops;
            time = 0;
        }
        else
        {
            Log.Once($"{this} knows no \"{name}\", only {string.Join(", ", shape.Animations)}.");
        }
    }

    private void ChoosePicture() => Picture = Skin == DefaultSkin ? shape?.Picture : shape?.TextureOf(Skin);

    protected override void OnFrame() => time += (RealTime ? Time.RealDelta : Time.Delta) * Speed;

    // Scales the figure to fit the rectangle, centred and with its aspect ratio kept.
    internal override void Draw(CanvasPainter painter)
    {
        if (shape == null)
            return;
        var area = Place.Area;
        float scale = MathF.Min(area.Width / shape.Size.X, area.Height / shape.Size.Y);
        foreach (var part in Pose())
            painter.Add(Picture!, area.Center + part.Corner * scale, part.Across * scale, part.Up * scale, part.Uv, Color);
    }

    /// <summary>The parts visible in the current frame, back to front.</summary>
    internal ReadOnlySpan<PosedPart> Pose()
    {
        if (shape == null || animation == null)
            return [];
        float frame = (float)time * shape.FramesPerSecond;
        frame = Loops ? frame % animation.Frames : MathF.Min(frame, animation.Frames);
        foreach (int part in shape.Order)
        {
            var move = animation.Move(part, shape.Parts[part].Joint, frame);
            places[part] = shape.Parts[part].Parent < 0 ? move : move * places[shape.Parts[part].Parent];
        }

        int seen = 0;
        for (int i = 0; i < shape.Parts.Length; i++)
        {
            if (shape.Parts[i].Slot == null || animation.Shows(i, frame))
                posed[seen++] = Posed(shape.Parts[i], places[i]);
        }

        return posed.AsSpan(0, seen);
    }

    private PosedPart Posed(FigurePart part, Matrix3x2 place)
    {
        var corner = Vector2.Transform(part.At + new Vector2(0, part.Box.Height), place) - shape!.Size / 2;
        var across = Vector2.TransformNormal(new Vector2(part.Box.Width, 0), place);
        var up = Vector2.TransformNormal(new Vector2(0, -part.Box.Height), place);
        var uv = new Rect(part.Box.X / Picture!.Width, part.Box.Y / Picture.Height, part.Box.Width / Picture.Width, part.Box.Height / Picture.Height);
        return new PosedPart(Upwards(corner), Upwards(across), Upwards(up), uv);
    }

    private static Vector2 Upwards(Vector2 way) => way with { Y = -way.Y };
}

/// <summary>A part's quad: lower left corner and two edge vectors, in pixels from the figure's centre, y up.</summary>
internal readonly record struct PosedPart(Vector2 Corner, Vector2 Across, Vector2 Up, Rect Uv);
