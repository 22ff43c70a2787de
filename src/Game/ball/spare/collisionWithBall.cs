namespace Sevens.Balls;

/// <summary>Damps the ball's speed at the start and end of a collision; for the inside of a goal frame.</summary>
public class collisionWithBall : Component, ICollisionListener
{
    public float ballVelocityMultiplier = 0.1f;

    void ICollisionListener.OnCollisionEnter(in Contact contact) => Damp(contact);

    void ICollisionListener.OnCollisionExit(in Contact contact) => Damp(contact);

    private void Damp(in Contact contact)
    {
        if (contact.Other.Body?.Object.Get<Ball>() is { } ball)
            ball.rb.Velocity *= ballVelocityMultiplier;
    }
}
