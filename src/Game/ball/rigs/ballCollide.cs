namespace Sevens.Balls;

/// <summary>Writes down what the ball on which it sits runs into.</summary>
public class ballCollide : Component, ICollisionListener, ITriggerListener
{
    void ICollisionListener.OnCollisionEnter(in Contact contact) => Log.Info("collilder con pelota: " + contact.Other.Object.Name);

    void ITriggerListener.OnTriggerEnter(Collider other) => Log.Info("trigger con pelota: " + other.Object.Name);
}
