using System.Runtime.Intrinsics;

namespace Sevens.Engine;

/// <summary>An axis-aligned bounding box.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>An inverted box that contains nothing; the starting value for <see cref="With"/>.</summary>
    public static Bounds Empty => new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public bool Overlaps(in Bounds other) =>
        !Vector128.GreaterThanAny(Min.AsVector128(), other.Max.AsVector128()) && !Vector128.GreaterThanAny(other.Min.AsVector128(), Max.AsVector128());

    /// <summary>The union of both boxes.</summary>
    public Bounds With(in Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Bounds Moved(Vector3 way) => new(Min + way, Max + way);

    /// <summary>The box that covers this one along a whole displacement.</summary>
    public Bounds Swept(Vector3 way) => new(Vector3.Min(Min, Min + way), Vector3.Max(Max, Max + way));

    /// <summary>Expanded by this margin on every side.</summary>
    public Bounds Grown(float by) => new(Min - new Vector3(by), Max + new Vector3(by));
}
