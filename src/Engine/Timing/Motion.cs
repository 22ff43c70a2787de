namespace Sevens.Engine;

/// <summary>What a tween does to its target: 0 is the start, 1 the end of the way.</summary>
internal abstract class Motion
{
    public abstract bool IsAlive { get; }

    /// <summary>Notes where the target is now. Once only, so that the way back ends there.</summary>
    public abstract void Begin();

    public abstract void Apply(float share);
}

/// <param name="life">The tween ends with it.</param>
internal sealed class Change<TTarget, TValue>(
    TTarget target, IMortal? life, Func<TTarget, TValue> read, Action<TTarget, TValue> write, TValue to, Func<TValue, TValue, float, TValue> blend) : Motion
{
    private TValue from = default!;

    public override bool IsAlive => life is null or { IsAlive: true };

    public override void Begin() => from = read(target);

    public override void Apply(float share) => write(target, blend(from, to, share));
}

internal sealed class TurnMotion(Transform target, Vector3 by) : Motion
{
    private Quaternion from;

    public override bool IsAlive => target.Object.IsAlive;

    public override void Begin() => from = target.LocalRotation;

    public override void Apply(float share) => target.LocalRotation = from * Vectors.FromAngles(by * share);
}

/// <summary>Runs through points in a smooth line and at an even speed, however far apart they lie.</summary>
internal sealed class PathMotion(Transform target, IReadOnlyList<Vector3> points) : Motion
{
    private const int PiecesBetweenPoints = 16;

    private readonly Vector3[] line = new Vector3[points.Count * PiecesBetweenPoints + 1];
    private readonly float[] lengths = new float[points.Count * PiecesBetweenPoints + 1];

    public override bool IsAlive => target.Object.IsAlive;

    public override void Begin()
    {
        Vector3[] all = [target.Position, .. points];
        for (int i = 0; i < line.Length; i++)
        {
            var (from, t) = (i / PiecesBetweenPoints, (float)(i % PiecesBetweenPoints) / PiecesBetweenPoints);
            line[i] = Smooth(all[Math.Max(from - 1, 0)], all[from], all[Math.Min(from + 1, all.Length - 1)], all[Math.Min(from + 2, all.Length - 1)], t);
            lengths[i] = i == 0 ? 0 : lengths[i - 1] + Vector3.Distance(line[i - 1], line[i]);
        }
    }

    public override void Apply(float share)
    {
        float way = share * lengths[^1];
        int next = 1;
        while (next < line.Length - 1 && lengths[next] < way)
            next++;
        float piece = lengths[next] - lengths[next - 1];
        target.Position = Vector3.Lerp(line[next - 1], line[next], piece > 0 ? (way - lengths[next - 1]) / piece : 1);
    }

    private static Vector3 Smooth(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t) =>
        from + t / 2 * (to - before + t * (2 * before - 5 * from + 4 * to - after + t * (3 * (from - to) + after - before)));
}

/// <summary>One tween after the other. Each starts from where the one before has left its target.</summary>
internal sealed class ChainMotion : Motion
{
    private readonly Tween[] parts;
    private readonly float[] starts;
    private float position;
    private int current;

    public ChainMotion(Tween[] parts)
    {
        this.parts = parts;
        starts = new float[parts.Length];
        foreach (var part in parts)
            part.Stop(); // from now on the chain moves it
        for (int i = 0; i < parts.Length; i++)
        {
            starts[i] = Length;
            Length += parts[i].Length;
        }
    }

    public float Length { get; }

    public override bool IsAlive => Array.Exists(parts, static part => part.IsAlive);

    public override void Begin() { }

    public override void Apply(float share)
    {
        float before = position;
        position = share * Length;
        if (position < before)
            GoBack();
        else
            GoOn(isEnd: share >= 1);
    }

    private void GoOn(bool isEnd)
    {
        for (; current < parts.Length; current++)
        {
            var part = parts[current];
            bool arrives = isEnd || position >= starts[current] + part.Length;
            part.Seek(arrives ? part.Length : position - starts[current]);
            if (!arrives)
                return;
            part.Arrive();
        }
    }

    private void GoBack()
    {
        current = Math.Min(current, parts.Length - 1);
        while (current > 0 && position <= starts[current])
            parts[current--].Seek(0, isBackwards: true);
        parts[current].Seek(position - starts[current], isBackwards: true);
    }
}
