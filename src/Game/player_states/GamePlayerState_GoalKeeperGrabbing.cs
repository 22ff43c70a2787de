namespace Sevens.PlayerStates;

/// <summary>The goalkeeper with the ball in his hands. He must let it go in time, and at the edge of his area.</summary>
public class GamePlayerState_GoalKeeperGrabbing : GamePlayerState_Dribbling
{
    /// <summary>Seconds until he kicks it away.</summary>
    public float SHOOT_TIMER = 5.5f;

    public float speedMultiplierOnRelease = 1;

    protected float counterShoot;
    protected bool releaseBall;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    protected override bool IaReleaseBallCondition() => false;

    protected override FSMData ShootGoalkeeper(FSMData data) => data;

    protected override FSMData PassGoalkeeper(FSMData data) => data;

    protected override Vector3 IaMove() => Vector3.Zero;
}
