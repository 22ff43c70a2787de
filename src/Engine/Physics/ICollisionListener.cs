namespace Sevens.Engine;

/// <summary>Collision callbacks for the solid colliders of its object or rigid body.</summary>
public interface ICollisionListener
{
    void OnCollisionEnter(in Contact contact) { }
    void OnCollisionStay(in Contact contact) { }
    void OnCollisionExit(in Contact contact) { }
}
