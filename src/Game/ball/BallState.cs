namespace Sevens.Balls;

/// <summary>Base class of the ball's states, which handle its collisions and its look.</summary>
public abstract class BallState : State
{
    protected Ball ball = null!;

    protected override void OnCreated() => ball = Object.GetAbove<Ball>()!;

    public override void Leave()
    {
        base.Leave();
        ball.Transform.LocalScale = new Vector3(ball.initialYZoom);
    }

    public virtual void OnBallCollisionEnter(in Contact contact) { }

    public virtual void OnBallTriggerEnter(Collider other) { }

    /// <summary>Updates the ball's visual spin and squash.</summary>
    protected override void OnPhysicsStep()
    {
        var velocity = ball.rb.Velocity;
        if (velocity.LengthSquared() > 1)
            ball.RotateModel(velocity.Flat(), ball.rotationSpeed, useMinRotation: true);
        ball.Squash(velocity);
    }

    /// <summary>Ends the shot or cross in flight, if any. Called on contact.</summary>
    public void CheckShoot()
    {
        if (!ball.wasShoot && !ball.wasCenter)
            return;
        ball.wasShoot = ball.wasCenter = false;
        ball.StopTrail();
        ball.SetGravity(true);
        ball.onShootUpdate = Ball.NoFlight;
    }
}
