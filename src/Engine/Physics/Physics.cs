namespace Sevens.Engine;

/// <summary>The laws of the world, and questions about it.</summary>
public static class Physics
{
    private static PhysicsWorld World => Game.Current.Physics;

    public static Vector3 Gravity { get => World.Gravity; set => World.Gravity = value; }

    /// <summary>Whether things on these layers notice each other. At first all do.</summary>
    public static void SetLayers(int a, int b, bool collide) => World.Layers.Set(a, b, collide);

    /// <summary>Lets two colliders pass through each other, or no longer; a touching pair too.</summary>
    public static void Ignore(Collider a, Collider b, bool ignore)
    {
        a.Ignore(b, ignore);
        b.Ignore(a, ignore);
    }

    /// <summary>Finds the nearest solid on the way; one that holds the start does not count, nor does a trigger.</summary>
    /// <param name="mask">One bit for each layer that counts.</param>
    public static bool Raycast(Vector3 from, Vector3 direction, float max, uint mask, out RayHit hit) => World.SphereCast(from, 0, direction, max, mask, out hit);

    public static bool SphereCast(Vector3 from, float radius, Vector3 direction, float max, uint mask, out RayHit hit) => World.SphereCast(from, radius, direction, max, mask, out hit);

    /// <summary>Adds every collider that reaches into the sphere, triggers included.</summary>
    public static void OverlapSphere(Vector3 center, float radius, uint mask, List<Collider> into) => World.OverlapSphere(center, radius, mask, into);
}
