namespace Sevens.Engine;

/// <summary>Trigger callbacks for the colliders of its object or rigid body. Both sides of an overlap get them.</summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other) { }
    void OnTriggerStay(Collider other) { }
    void OnTriggerExit(Collider other) { }
}
