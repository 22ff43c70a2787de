namespace Sevens.Engine;

/// <summary>Base of spheres and capsules: all points within a radius of a segment along y. A sphere's segment has length 0.</summary>
public abstract class RoundCollider : Collider
{
    public float Radius { get; set => Reshape(ref field, value); } = 0.5f;

    /// <summary>Radius in world units.</summary>
    internal float Thickness { get; private protected set; }

    /// <summary>Half the segment's length in world units.</summary>
    internal float HalfLine { get; private protected set; }

    internal override float Distance(Vector3 point, out Vector3 normal)
    {
        var way = point - Middle;
        if (HalfLine > 0)
            way -= AxisY * Math.Clamp(Vector3.Dot(way, AxisY), -HalfLine, HalfLine);
        float length = way.Length();
        normal = length > 1e-9f ? way / length : HalfLine > 0 ? AxisX : Vector3.UnitY;
        return length - Thickness;
    }

    private protected Bounds Around()
    {
        var half = Vector3.Abs(AxisY) * HalfLine + new Vector3(Thickness);
        return new Bounds(Middle - half, Middle + half);
    }
}
