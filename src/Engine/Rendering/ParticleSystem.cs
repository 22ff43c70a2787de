namespace Sevens.Engine;

/// <summary>
/// Small pictures that fly, turn and fade: grass, dust, sparks. Each flies on its own from the moment it is born, so nothing is computed until somebody looks.
/// </summary>
public sealed class ParticleSystem : FlatRenderer
{
    private Particle[] particles = [];
    private int next;
    private double started;
    private int born;

    public Sprite? Sprite { get; set; }

    /// <summary>The picture holds so many side by side; each particle shows one of them.</summary>
    public int Frames { get; set; } = 1;

    /// <summary>How many it gives off, over <see cref="Duration"/> seconds or all at once.</summary>
    public int Count { get; set; } = 8;

    public float Duration { get; set; }

    /// <summary>Begins again after each duration, until it is stopped.</summary>
    public bool Loop { get; set; }

    /// <summary>Begins by itself whenever it is shown.</summary>
    public bool PlaysAtOnce { get; set; }

    // ---- each particle draws from these ranges (x to y)

    public Vector2 Life { get; set; } = new(0.4f, 0.8f);
    public Vector2 Size { get; set; } = new(0.1f, 0.2f);

    /// <summary>At the end of its life, compared with the beginning.</summary>
    public float Growth { get; set; } = 1;

    public Vector2 Speed { get; set; } = new(1, 2);

    /// <summary>They leave along the object's z, up to so many degrees aside; 180 is every direction.</summary>
    public float Spread { get; set; } = 25;

    /// <summary>Where they begin, around the object.</summary>
    public Vector3 Room { get; set; }

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    public float Gravity { get; set; }

    /// <summary>Share of its speed that the air takes in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Colours go from <see cref="FlatRenderer.Color"/> to this one, and fade in the last third.</summary>
    public Color EndColor { get; set; } = Color.White;

    /// <summary>Each particle takes one of these in place of the colour: confetti.</summary>
    public Color[] Colors { get; set; } = [];

    [NotCopied]
    public bool IsPlaying { get; private set; }

    /// <summary>Starts every system on this object and below; one that runs begins anew.</summary>
    public void Play() => ForAllBelow(Object, static system => system.Begin());

    /// <summary>Gives off no more; what flies fades.</summary>
    public void Stop() => ForAllBelow(Object, static system => system.IsPlaying = false);

    protected override void OnEnabled()
    {
        if (PlaysAtOnce)
            Begin();
    }

    protected override void OnDisabled()
    {
        IsPlaying = false;
        Array.Clear(particles);
    }

    protected override void OnLateFrame()
    {
        if (!IsPlaying)
            return;
        double age = Game.Current.Clock.GameNow - started;
        int due = Duration <= 0 ? Count : (int)Math.Min(Count * (age / Duration), Loop ? int.MaxValue : Count);
        while (born < due)
        {
            GiveBirth();
            born++;
        }

        if (!Loop && born >= Count)
            IsPlaying = false;
    }

    private static void ForAllBelow(SceneObject at, Action<ParticleSystem> act)
    {
        foreach (var component in at.Components)
        {
            if (component is ParticleSystem system)
                act(system);
        }

        for (int i = 0; i < at.Transform.ChildCount; i++)
            ForAllBelow(at.Transform.ChildAt(i).Object, act);
    }

    private void Begin()
    {
        // Room for all that can be alive together.
        int most = Duration > 0 ? (int)(Count * Math.Min(Loop ? float.MaxValue : 1, Life.Y / Duration)) + 2 : Count;
        if (particles.Length < most)
            particles = new Particle[most];
        Array.Clear(particles);
        (IsPlaying, started, born, next) = (true, Game.Current.Clock.GameNow, 0, 0);
    }

    private void GiveBirth()
    {
        var dice = Chance.Show;
        var place = Transform.LocalToWorld;
        float aside = Spread * MathF.Sqrt(dice.Float(0, 1)) * Vectors.ToRadians, around = dice.Float(0, 2 * MathF.PI);
        var direction = new Vector3(MathF.Sin(aside) * MathF.Cos(around), MathF.Sin(aside) * MathF.Sin(around), MathF.Cos(aside));
        var offset = new Vector3(dice.Float(-1, 1), dice.Float(-1, 1), dice.Float(-1, 1)) * Room / 2;
        particles[next] = new Particle
        {
            Birth = Game.Current.Clock.GameNow,
            Life = dice.Float(Life.X, Life.Y),
            Place = Vector3.Transform(offset, place),
            Speed = Vector3.TransformNormal(direction, place) * dice.Float(Speed.X, Speed.Y),
            Size = dice.Float(Size.X, Size.Y),
            Turn = dice.Float(0, 360),
            Spin = dice.Float(Spin.X, Spin.Y),
            Frame = dice.Int(0, Frames),
            Color = Colors.Length > 0 ? Colors[dice.Int(0, Colors.Length)] : null,
        };
        next = (next + 1) % particles.Length;
    }

    internal override void Lay(FlatList list, in View view)
    {
        if (Sprite == null)
            return;
        double now = Game.Current.Clock.GameNow;
        bool begun = false;
        foreach (ref readonly var particle in particles.AsSpan())
        {
            float age = (float)(now - particle.Birth), share = age / particle.Life;
            if (particle.Life == 0 || age < 0 || share >= 1)
                continue;
            if (!begun)
                list.Begin(Sprite.Texture, IsLight ? FlatKind.Light : FlatKind.Picture, Order, Vector3.Distance(Transform.Position, view.Eye));
            begun = true;
            Lay(list, view, particle, age, share);
        }
    }

    private void Lay(FlatList list, in View view, in Particle particle, float age, float share)
    {
        // The way of something that loses a share of its speed every moment.
        float way = Drag > 0 ? (1 - MathF.Exp(-Drag * age)) / Drag : age;
        var at = particle.Place + particle.Speed * way + new Vector3(0, Gravity * age * age / 2, 0);
        float half = particle.Size * float.Lerp(1, Growth, share) / 2;
        var (sine, cosine) = MathF.SinCos((particle.Turn + particle.Spin * age) * Vectors.ToRadians);
        Vector3 right = (view.Right * cosine + view.Up * sine) * half, up = (view.Up * cosine - view.Right * sine) * half;
        var color = particle.Color ?? Color.Lerp(Color, EndColor, share);
        var uv = Sprite!.Uv;
        uv = new Rect(uv.X + uv.Width / Frames * particle.Frame, uv.Y, uv.Width / Frames, uv.Height);
        list.Add(at - right - up, at + right - up, at + right + up, at - right + up, uv, color.Faded(color.A * Math.Min(1, (1 - share) * 3)));
    }

    private struct Particle
    {
        public double Birth;
        public float Life, Size, Turn, Spin;
        public Vector3 Place, Speed;
        public int Frame;
        public Color? Color;
    }
}
