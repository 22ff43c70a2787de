namespace Sevens.Engine;

/// <summary>
/// A ribbon along its object's recent path. Lowering <see cref="Seconds"/> shortens it at once. Call <see cref="Clear"/> after a
/// teleport, or it draws the jump.
/// </summary>
public sealed class Trail : FlatRenderer
{
    private const int MostPoints = 128;
    private const float ShortestPart = 0.02f;

    private readonly Vector3[] places = new Vector3[MostPoints];
    private readonly double[] times = new double[MostPoints];
    private int newest;
    private int count;

    /// <summary>How long a point of the trail stays visible.</summary>
    public float Seconds { get; set; } = 0.5f;

    public float Width { get; set; } = 0.3f;

    /// <summary>Colour at the tail, where the alpha always fades to 0.</summary>
    public Color EndColor { get; set; } = Color.White;

    public bool Emitting { get; set; } = true;

    /// <summary>Texture stretched from head to tail; null for plain colour.</summary>
    public Texture? Picture { get; set; }

    public void Clear() => count = 0;

    protected override void OnDisabled() => Clear();

    protected override void OnLateFrame()
    {
        var at = Transform.Position;
        if (!Emitting || count > 0 && Vector3.DistanceSquared(at, places[newest]) < ShortestPart * ShortestPart)
            return;
        newest = (newest + 1) % MostPoints;
        count = Math.Min(count + 1, MostPoints);
        places[newest] = at;
        times[newest] = Game.Current.Clock.GameNow;
    }

    internal override void AddQuads(FlatList list, in View view)
    {
        if (count == 0 || Seconds <= 0)
            return;

        // Rendering lags one physics step behind, so points newer than that would lie ahead of the drawn object.
        var clock = Game.Current.Clock;
        double now = clock.GameNow - clock.Step;
        var head = Emitting ? Transform.Drawn.Translation : places[newest];
        float headAge = Emitting ? 0 : (float)Math.Max(0, now - times[newest]);

        // Fade over the trail's actual length, even while it is still shorter than Seconds.
        float length = (float)Math.Min(Seconds, now - times[(newest - count + 1 + MostPoints) % MostPoints]);
        list.Begin(Picture, IsLight ? FlatKind.Light : FlatKind.Picture, Order, Vector3.Distance(head, view.Eye));
        var headSide = Vector3.Zero;
        for (int i = 0; i < count && headAge < Seconds; i++)
        {
            int point = (newest - i + MostPoints) % MostPoints;
            float age = (float)(now - times[point]);
            if (age <= headAge)
                continue;
            var end = places[point];
            if (age > Seconds)
            {
                end = Vector3.Lerp(head, end, (Seconds - headAge) / (age - headAge));
                age = Seconds;
            }

            var side = Vector3.Cross(end - head, view.Eye - head).Normalized() * Width / 2;
            if (headSide == Vector3.Zero)
                headSide = side;
            AddPart(list.AddEmpty(), head, headSide, headAge / length, end, side, age / length);
            head = end;
            headSide = side;
            headAge = age;
        }
    }

    private void AddPart(Span<FlatVertex> part, Vector3 head, Vector3 headSide, float headShare, Vector3 end, Vector3 side, float share)
    {
        uint headColor = ColorAt(headShare), endColor = ColorAt(share);
        headSide *= 1 - headShare;
        side *= 1 - share;
        part[0] = new FlatVertex(end - side, new Vector2(share, 1), endColor);
        part[1] = new FlatVertex(head - headSide, new Vector2(headShare, 1), headColor);
        part[2] = new FlatVertex(head + headSide, new Vector2(headShare, 0), headColor);
        part[3] = new FlatVertex(end + side, new Vector2(share, 0), endColor);
    }

    private uint ColorAt(float share) => Color.Lerp(Color, EndColor, share).Faded(Color.A * (1 - share)).Packed;
}
