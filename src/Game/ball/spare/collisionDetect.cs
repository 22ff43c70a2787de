namespace Sevens.Balls;

/// <summary>Cuts the match ball's speed to a tenth when it hits this object.</summary>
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
