namespace Sevens.Balls;

/// <summary>Raises the GoalPost event when the ball hits a post.</summary>
public class GoalPost : Component, ICollisionListener
{
    void ICollisionListener.OnCollisionEnter(in Contact contact)
    {
        if (contact.Other.Object.Tag == "Ball")
            EventManager.TriggerEvent(GameEvents.GoalPost, vector3Data: contact.Other.Body!.Velocity);
    }
}
