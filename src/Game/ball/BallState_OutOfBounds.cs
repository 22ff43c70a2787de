namespace Sevens.Balls;

/// <summary>The ball is out of play or waiting for a restart. It keeps flying until the match places it.</summary>
public class BallState_OutOfBounds : BallState
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        ball.rb.IsKinematic = false;
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        ball.onShootUpdate();
    }
}
