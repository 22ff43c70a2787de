namespace Sevens.Engine;

/// <summary>Hears of colliders that enter, stay in and leave the triggers of its object or body.</summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other) { }
    void OnTriggerStay(Collider other) { }
    void OnTriggerExit(Collider other) { }
}

/// <summary>Hears of solid colliders that its object or body runs into.</summary>
public interface ICollisionListener
{
    void OnCollisionEnter(in Contact contact) { }
    void OnCollisionStay(in Contact contact) { }
    void OnCollisionExit(in Contact contact) { }
}

/// <summary>Two solid colliders that touch, as the own side sees it.</summary>
/// <param name="Normal">Away from the other.</param>
/// <param name="Arrival">The own body's velocity before the impact.</param>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, Vector3 Normal, Vector3 Arrival);
