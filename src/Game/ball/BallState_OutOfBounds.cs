namespace Sevens.Balls;

/// <summary>Out of play, or waiting for a restart. Whoever stopped play places it.</summary>
public class BallState_OutOfBounds : BallState
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        ball.rb.IsKinematic = false;
    }
}
