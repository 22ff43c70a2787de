namespace Sevens.Engine;

/// <summary>
/// Friction and bounciness of a collider; may be changed at any time. Each collider starts with its own instance; changing a
/// shared one affects all its users.
/// </summary>
public sealed class PhysicMaterial
{
    public float StaticFriction { get; set; } = 0.6f;
    public float DynamicFriction { get; set; } = 0.6f;
    public float Bounciness { get; set; }
    public Combine FrictionCombine { get; set; }
    public Combine BounceCombine { get; set; }

    /// <summary>Combined restitution: the fraction of the impact speed that is kept in a bounce.</summary>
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
