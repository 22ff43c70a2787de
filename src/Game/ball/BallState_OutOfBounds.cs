namespace Sevens.Balls;

/// <summary>Out of play, or waiting for a restart. Whoever stopped play places it; until then it flies on.</summary>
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
