namespace Sevens.PlayerStates;

/// <summary>Celebrates: with the captain's own cheer, or a run to the crowd, a wave, a dance.</summary>
public class GamePlayerState_GoalCheer : GamePlayerState
{
    /// <summary>Seconds until the camera follows a scorer.</summary>
    public float followCameraTime = 2;

    protected Action? onUpdate;

    /// <summary>Which celebration; -1 for the scorer of a goal, who chooses by chance.</summary>
    protected int forced;

    /// <param name="data">intData: which celebration.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave()
    {
        base.Leave();
        CancelCalls();
    }

    protected override void OnFrame() => onUpdate?.Invoke();

    protected override void OnPhysicsStep() => player.mover.Step(1);
}
