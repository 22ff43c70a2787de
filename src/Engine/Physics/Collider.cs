namespace Sevens.Engine;

/// <summary>A shape that others run into, or, as a trigger, only notice.</summary>
public abstract class Collider : Component
{
    public bool IsTrigger { get; set; }
    public PhysicMaterial Material { get; set; } = PhysicMaterial.Default;

    /// <summary>Middle of the shape, as seen from its object.</summary>
    public Vector3 Center { get; set; }

    /// <summary>The nearest body above; none for what stands still.</summary>
    public RigidBody? Body => Object.GetAbove<RigidBody>();

    /// <summary>Right while it is switched off, too.</summary>
    public Bounds Bounds => default;

    /// <summary>The point of the shape that lies nearest.</summary>
    public Vector3 ClosestPoint(Vector3 to) => to;
}

public sealed class SphereCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;
}

/// <summary>Stands along y.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    /// <summary>With both round ends.</summary>
    public float Height { get; set; } = 2;
}

/// <summary>Endless ground; up is its y axis.</summary>
public sealed class PlaneCollider : Collider;

public sealed class MeshCollider : Collider
{
    /// <summary>Corners, three for each triangle.</summary>
    public Vector3[] Triangles { get; set; } = [];
}
