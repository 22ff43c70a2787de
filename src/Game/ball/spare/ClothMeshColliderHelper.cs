namespace Sevens.Balls;

/// <summary>Keeps a net's mesh collider in the net's shape in every physics step, and stops the ball from rising or falling while it touches.</summary>
public class ClothMeshColliderHelper : Component, ICollisionListener
{
    protected override void OnPhysicsStep() => NetCollider.CopyShape(Object);

    void ICollisionListener.OnCollisionEnter(in Contact contact) => Hold(contact.Other);

    void ICollisionListener.OnCollisionStay(in Contact contact) => Hold(contact.Other);

    void ICollisionListener.OnCollisionExit(in Contact contact) => Hold(contact.Other);

    private static void Hold(Collider other)
    {
        if (other.Object.Tag == "Ball")
            other.Body!.Velocity = other.Body.Velocity.Flat();
    }
}
