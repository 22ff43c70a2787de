namespace Sevens.Balls;

/// <summary>
/// A test rig on the ball: relaunches it once as a shot, with a swerve vector from player 1's stick.
/// <see cref="BallState_Loose"/> does not use that vector.
/// </summary>
public class ballcomba : Component
{
    public float torqueMultiplier;

    private bool redirected;

    protected override void OnPhysicsStep()
    {
        if (redirected)
            return;
        redirected = true;
        var ball = Object.Get<Ball>()!;
        var stick = new Vector3(Controls.Player(0).Axis("Move Horizontal"), 0, Controls.Player(0).Axis("Move Vertical"));
        var across = new Vector3(ball.rb.Velocity.Z, 0, -ball.rb.Velocity.X).Normalized();
        float side = MathF.Sign(Vector3.Dot(across, stick));
        var data = FSMData.Flight(isShot: true);
        data.vector3Data = across * (side * torqueMultiplier * stick.Length());
        ball.SetState<BallState_Loose>(data);
    }
}
