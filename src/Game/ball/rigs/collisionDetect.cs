namespace Sevens.Balls;

/// <summary>Whatever it sits on takes most of the speed out of the match's ball.</summary>
public class collisionDetect : Component, ICollisionListener
{
    void ICollisionListener.OnCollisionEnter(in Contact contact)
    {
        var ball = SimpleGameManager.Instance.ball;
        if (contact.Other != ball.ownCollider)
            return;
        ball.rb.Velocity *= 0.1f;
        Log.Info(" sqr " + ball.rb.Velocity.LengthSquared());
    }
}
