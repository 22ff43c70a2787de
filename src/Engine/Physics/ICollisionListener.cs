namespace Sevens.Engine;

/// <summary>Hears of solid colliders that its object or body runs into.</summary>
public interface ICollisionListener
{
    void OnCollisionEnter(in Contact contact) { }
    void OnCollisionStay(in Contact contact) { }
    void OnCollisionExit(in Contact contact) { }
}
