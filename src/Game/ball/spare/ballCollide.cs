namespace Sevens.Balls;

/// <summary>A debugging aid on the ball: logs its collisions and triggers.</summary>
public class ballCollide : Component, ICollisionListener, ITriggerListener
{
    void ICollisionListener.OnCollisionEnter(in Contact contact) => Log.Info("collilder con pelota: " + contact.Other.Object.Name);

    void ITriggerListener.OnTriggerEnter(Collider other) => Log.Info("trigger con pelota: " + other.Object.Name);
}
