namespace Sevens.Engine;

/// <summary>
/// What a surface does to whoever touches it, changeable at any time.
/// Every collider begins with one of its own; given to several, a change counts for all of them.
/// </summary>
public sealed class PhysicMaterial
{
    public float StaticFriction { get; set; } = 0.6f;
    public float DynamicFriction { get; set; } = 0.6f;
    public float Bounciness { get; set; }
    public Combine FrictionCombine { get; set; }
    public Combine BounceCombine { get; set; }

    public PhysicMaterial Copy() => (PhysicMaterial)MemberwiseClone();

    /// <summary>The share of the speed that comes back when things of these materials meet.</summary>
    internal static float BouncinessOf(PhysicMaterial a, PhysicMaterial b) => Mix(a.Bounciness, b.Bounciness, a.BounceCombine, b.BounceCombine);

    internal static float StaticFrictionOf(PhysicMaterial a, PhysicMaterial b) => Mix(a.StaticFriction, b.StaticFriction, a.FrictionCombine, b.FrictionCombine);

    internal static float DynamicFrictionOf(PhysicMaterial a, PhysicMaterial b) => Mix(a.DynamicFriction, b.DynamicFriction, a.FrictionCombine, b.FrictionCombine);

    private static float Mix(float a, float b, Combine ruleOfA, Combine ruleOfB) => (ruleOfA > ruleOfB ? ruleOfA : ruleOfB) switch
    {
        Combine.Average => (a + b) / 2,
        Combine.Minimum => MathF.Min(a, b),
        Combine.Multiply => a * b,
        _ => MathF.Max(a, b),
    };
}
