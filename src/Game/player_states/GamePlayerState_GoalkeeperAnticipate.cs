namespace Sevens.PlayerStates;

/// <summary>The goalkeeper runs under a high ball and clears it when an opponent would be there too.</summary>
public class GamePlayerState_GoalkeeperAnticipate : GamePlayerState
{
    /// <summary>Seconds between two decisions.</summary>
    public float tick = 0.7f;

    /// <summary>Squared: he clears only when he is so near the place.</summary>
    public float clearDistanceSqr = 300;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected Vector3 destiny;
    protected float throwDistanceRefMultiplier;
    protected float tickCounter;

    /// <param name="data">vector3Data: where the ball will come down; floatData: from so many seconds of its flight on he gives up.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() => player.mover.Step(1);

    protected virtual Vector3 getBallDirection() => Vector3.Zero;
}
