namespace Sevens.Engine;

/// <summary>Stands along y.</summary>
public sealed class CapsuleCollider : RoundCollider
{
    /// <summary>With both round ends.</summary>
    public float Height { get; set => Reshape(ref field, value); } = 2;

    private protected override Bounds Measure(Vector3 scale)
    {
        Thickness = Radius * MathF.Max(scale.X, scale.Z);
        HalfLine = MathF.Max(0, Height * scale.Y / 2 - Thickness);
        return Around();
    }
}
