namespace Sevens.Engine;

/// <summary>Global physics settings and queries: gravity, layer collisions, ray casts and overlaps.</summary>
public static class Physics
{
    private static PhysicsWorld World => Game.Current.Physics;

    public static Vector3 Gravity { get => World.Gravity; set => World.Gravity = value; }

    /// <summary>Sets whether two layers collide. By default all do.</summary>
    public static void SetLayers(int a, int b, bool collide) => World.Layers.Set(a, b, collide);

    /// <summary>Turns collisions between two colliders off or on, even while they touch.</summary>
    public static void Ignore(Collider a, Collider b, bool ignore)
    {
        a.Ignore(b, ignore);
        b.Ignore(a, ignore);
    }

    /// <summary>Finds the nearest solid collider along a ray. Ignores triggers and colliders that contain the origin.</summary>
    /// <param name="mask">Bit mask of the layers to test.</param>
    public static bool Raycast(Vector3 from, Vector3 direction, float max, uint mask, out RayHit hit) => World.SphereCast(from, 0, direction, max, mask, out hit);

    public static bool SphereCast(Vector3 from, float radius, Vector3 direction, float max, uint mask, out RayHit hit) => World.SphereCast(from, radius, direction, max, mask, out hit);

    /// <summary>Adds every collider that overlaps the sphere, triggers included.</summary>
    public static void OverlapSphere(Vector3 center, float radius, uint mask, List<Collider> into) => World.OverlapSphere(center, radius, mask, into);
}
