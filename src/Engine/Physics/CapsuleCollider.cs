namespace Sevens.Engine;

/// <summary>A capsule along the local y axis.</summary>
public sealed class CapsuleCollider : RoundCollider
{
    /// <summary>Total height, including both caps.</summary>
    public float Height { get; set => Reshape(ref field, value); } = 2;

    private protected override Bounds Measure(Vector3 scale)
    {
        Thickness = Radius * MathF.Max(scale.X, scale.Z);
        HalfLine = MathF.Max(0, Height * scale.Y / 2 - Thickness);
        return Around();
    }
}
