namespace Sevens.Engine;

/// <summary>How two materials agree; the stronger rule of the two wins.</summary>
public enum Combine { Average, Minimum, Multiply, Maximum }

/// <summary>What a surface does to whoever touches it. Shared: a change counts for every collider that has it.</summary>
public sealed class PhysicMaterial
{
    public static PhysicMaterial Default { get; } = new();

    public float StaticFriction { get; set; } = 0.6f;
    public float DynamicFriction { get; set; } = 0.6f;
    public float Bounciness { get; set; }
    public Combine FrictionCombine { get; set; }
    public Combine BounceCombine { get; set; }

    public PhysicMaterial Copy() => (PhysicMaterial)MemberwiseClone();
}
