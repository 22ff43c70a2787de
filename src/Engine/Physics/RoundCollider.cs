namespace Sevens.Engine;

/// <summary>Base of spheres and capsules: all points within a radius of a segment along y. A sphere's segment has length 0.</summary>
public abstract class RoundCollider : Collider
{
    public float Radius { get; set => SetShape(ref field, value); } = 0.5f;

    /// <summary>Radius in world units.</summary>
    internal float WorldRadius { get; private protected set; }

    /// <summary>Half the segment's length in world units.</summary>
    internal float HalfSegment { get; private protected set; }

    internal override float Distance(Vector3 point, out Vector3 normal)
    {
        var offset = point - WorldCenter;
        if (HalfSegment > 0)
            offset -= AxisY * Math.Clamp(Vector3.Dot(offset, AxisY), -HalfSegment, HalfSegment);
        float length = offset.Length();
        normal = length > 1e-9f ? offset / length : HalfSegment > 0 ? AxisX : Vector3.UnitY;
        return length - WorldRadius;
    }

    private protected Bounds SegmentBounds()
    {
        var half = Vector3.Abs(AxisY) * HalfSegment + new Vector3(WorldRadius);
        return new Bounds(WorldCenter - half, WorldCenter + half);
    }
}
