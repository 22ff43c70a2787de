namespace Sevens.Engine;

/// <summary>A capsule along the local y axis.</summary>
public sealed class CapsuleCollider : RoundCollider
{
    /// <summary>Total height, including both caps.</summary>
    public float Height { get; set => SetShape(ref field, value); } = 2;

    private protected override Bounds ComputeBounds(Vector3 scale)
    {
        WorldRadius = Radius * MathF.Max(scale.X, scale.Z);
        HalfSegment = MathF.Max(0, Height * scale.Y / 2 - WorldRadius);
        return SegmentBounds();
    }
}
