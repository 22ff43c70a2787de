namespace Sevens.Players;

/// <summary>Runs at the ball for some seconds, or until a loose ball has been taken. Its relatives go elsewhere.</summary>
public class GamePlayerState_GoToBallAWhile : GamePlayerState
{
    /// <summary>Shortest duration.</summary>
    public float autoTime = 1;

    public string[] forwardAnimations = [];

    protected float currentTime;
    protected bool ia;

    /// <summary>Nobody had the ball at some moment since he set out.</summary>
    protected bool looseAlready;

    /// <param name="data">floatData: seconds.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave()
    {
        base.Leave();
        player.mover.MoveFunction = player.mover.InputMove;
    }

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() => player.mover.Step(1);

    protected virtual void GoNextState() { }

    protected virtual Vector3 getBallDirection() => (ball.Transform.Position - player.Transform.Position).Flat();
}
