namespace Sevens.Engine;

/// <summary>
/// A collision between two solid colliders, seen from <c>Own</c>. The bounce has already been applied: read
/// <paramref name="Arrival"/> for the impact speed.
/// </summary>
/// <param name="Normal">Points away from the other collider.</param>
/// <param name="Arrival">The own body's velocity before the impact.</param>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, Vector3 Normal, Vector3 Arrival);
