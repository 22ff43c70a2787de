namespace Sevens.Balls;

/// <summary>Tells everybody that the ball hit a post.</summary>
public class GoalPost : Component, ICollisionListener
{
    void ICollisionListener.OnCollisionEnter(in Contact contact)
    {
        if (contact.Other.Object.Tag == "Ball")
            EventManager.TriggerEvent(GameEvents.GoalPost, vector3Data: contact.Other.Body!.Velocity);
    }
}
