namespace Sevens.Engine;

/// <param name="Normal">Surface normal at the hit point.</param>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
