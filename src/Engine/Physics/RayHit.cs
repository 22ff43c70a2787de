namespace Sevens.Engine;

/// <param name="Normal">Away from the collider.</param>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
