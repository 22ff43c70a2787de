namespace Sevens.Balls;

/// <summary>Bends the flight of the ball on which it sits by the first person's stick, once.</summary>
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
        ball.SetState<BallState_Loose>(new FSMData(across * (side * torqueMultiplier * stick.Length())) { boolData = true });
    }
}
