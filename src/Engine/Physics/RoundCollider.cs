namespace Sevens.Engine;

/// <summary>All points within a radius of a line along y; for a sphere the line has no length.</summary>
public abstract class RoundCollider : Collider
{
    public float Radius { get; set => Reshape(ref field, value); } = 0.5f;

    /// <summary>Radius in the world.</summary>
    internal float Thickness { get; private protected set; }

    /// <summary>From the middle to an end of the line, in the world.</summary>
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
