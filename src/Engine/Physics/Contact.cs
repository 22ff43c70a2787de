namespace Sevens.Engine;

/// <summary>
/// Two solid colliders that touch, as the own side sees it.
/// Bodies have bounced already: whoever wants to know how hard it was reads <paramref name="Arrival"/>.
/// </summary>
/// <param name="Normal">Away from the other.</param>
/// <param name="Arrival">The own body's velocity before the impact.</param>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, Vector3 Normal, Vector3 Arrival);
