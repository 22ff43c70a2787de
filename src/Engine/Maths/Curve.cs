namespace Sevens.Engine;

/// <summary>
/// A cubic Hermite curve through keyframes, for tuning values. It is constant before the first key and after the last. Keys
/// without slopes get ones that never overshoot; two such keys make a straight line.
/// </summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;
    private readonly (float In, float Out)[] slopes;

    public Curve(params CurveKey[] keys)
    {
        this.keys = [.. keys.OrderBy(key => key.Time)];
        slopes = new (float, float)[keys.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            float smooth = SmoothSlope(i);
            slopes[i] = (this.keys[i].SlopeIn ?? smooth, this.keys[i].SlopeOut ?? smooth);
        }
    }

    public Curve(params (float Time, float Value)[] points) : this([.. points.Select(point => new CurveKey(point.Time, point.Value))]) { }

    public IReadOnlyList<CurveKey> Keys => keys;

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0 || next == keys.Length)
            return keys[Math.Max(next - 1, 0)].Value;

        var from = keys[next - 1];
        var to = keys[next];
        float length = to.Time - from.Time;
        float t = (time - from.Time) / length;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value
            + (t3 - 2 * t2 + t) * length * slopes[next - 1].Out
            + (3 * t2 - 2 * t3) * to.Value
            + (t3 - t2) * length * slopes[next].In;
    }

    private float SmoothSlope(int i)
    {
        if (keys.Length < 2)
            return 0;
        float before = Steepness(Math.Max(i, 1));
        float after = Steepness(Math.Min(i + 1, keys.Length - 1));
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    private float Steepness(int i)
    {
        float length = keys[i].Time - keys[i - 1].Time;
        return length > 0 ? (keys[i].Value - keys[i - 1].Value) / length : 0;
    }
}

/// <summary>A keyframe of a <see cref="Curve"/>. A null slope is computed automatically.</summary>
public readonly record struct CurveKey(float Time, float Value, float? SlopeIn = null, float? SlopeOut = null);
