namespace Sevens.Engine;

/// <summary>
/// Billboard particles such as grass, dust and sparks. A particle's position is a function of its age, so nothing is simulated
/// between draws.
/// </summary>
public sealed class ParticleSystem : FlatRenderer
{
    private Particle[] particles = [];
    private int next;
    private double started;
    private int emitted;

    public Sprite? Sprite { get; set; }

    /// <summary>Number of variants side by side in the sprite; each particle picks one at random.</summary>
    public int Frames { get; set; } = 1;

    /// <summary>Number of particles emitted over <see cref="Duration"/> seconds, or in one burst if that is 0.</summary>
    public int Count { get; set; } = 8;

    public float Duration { get; set; }

    /// <summary>Keeps emitting at the same rate until stopped.</summary>
    public bool Loop { get; set; }

    /// <summary>Starts playing whenever it is enabled.</summary>
    public bool PlaysAtOnce { get; set; }

    // ---- each particle gets a random value from these ranges (x is the minimum, y the maximum)

    public Vector2 Life { get; set; } = new(0.4f, 0.8f);
    public Vector2 Size { get; set; } = new(0.1f, 0.2f);

    /// <summary>Size at the end of a particle's life, as a factor of its initial size.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>Largest size on the screen, as a share of its height. Particles nearer to the camera are drawn smaller.</summary>
    public float MaxScreenSize { get; set; } = 1;

    public Vector2 Speed { get; set; } = new(1, 2);

    /// <summary>Half angle of the emission cone around local z, in degrees; 180 is every direction.</summary>
    public float Spread { get; set; } = 25;

    /// <summary>Size of the emission box, centred on the object.</summary>
    public Vector3 Room { get; set; }

    /// <summary>Rotation speed in degrees per second.</summary>
    public Vector2 Spin { get; set; }

    public float Gravity { get; set; }

    /// <summary>Air resistance: exponential decay rate of the speed, per second.</summary>
    public float Drag { get; set; }

    /// <summary>Particles blend from <see cref="FlatRenderer.Color"/> to this colour, and fade out in the last third of their life.</summary>
    public Color EndColor { get; set; } = Color.White;

    /// <summary>If not empty, each particle gets a random one of these colours instead, as for confetti.</summary>
    public Color[] Colors { get; set; } = [];

    [NotCopied]
    public bool IsPlaying { get; private set; }

    /// <summary>Starts or restarts every particle system on this object and its descendants.</summary>
    public void Play() => ForAllBelow(Object, static system => system.Begin());

    /// <summary>Stops emitting; live particles finish their life.</summary>
    public void Stop() => ForAllBelow(Object, static system => system.IsPlaying = false);

    /// <summary>Stops, and removes the live particles at once.</summary>
    public void Clear() => ForAllBelow(Object, static system => system.OnDisabled());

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
        while (emitted < due)
        {
            Emit();
            emitted++;
        }

        if (!Loop && emitted >= Count)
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
        // Capacity: the most particles that can be alive at once.
        int most = Duration > 0 ? (int)(Count * Math.Min(Loop ? float.MaxValue : 1, Life.Y / Duration)) + 2 : Count;
        if (particles.Length < most)
            particles = new Particle[most];
        Array.Clear(particles);
        IsPlaying = true;
        started = Game.Current.Clock.GameNow;
        emitted = 0;
        next = 0;
    }

    private void Emit()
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

    internal override void AddQuads(FlatList list, in View view)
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
            AddQuads(list, view, particle, age, share);
        }
    }

    private void AddQuads(FlatList list, in View view, in Particle particle, float age, float share)
    {
        // Distance per unit of initial speed, under exponential drag.
        float way = Drag > 0 ? (1 - MathF.Exp(-Drag * age)) / Drag : age;
        var at = particle.Place + particle.Speed * way + new Vector3(0, Gravity * age * age / 2, 0);
        float half = MathF.Min(particle.Size * float.Lerp(1, Growth, share) / 2, MaxScreenSize * view.HalfHeightAt(at));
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
