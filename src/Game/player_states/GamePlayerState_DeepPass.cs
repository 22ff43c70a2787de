namespace Sevens.PlayerStates;

/// <summary>A pass into the space before a team-mate, who runs on to meet it.</summary>
public class GamePlayerState_DeepPass : GamePlayerState_Passing
{
    // Extra speed for each metre to the receiver, along and across the pitch.
    public float distanceStrMultiplierX = 0.01f;
    public float distanceStrMultiplierZ = 0.01f;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor) => base.GetBallVelocityOnKick(chargeFactor);

    protected override bool checkCenter(Vector3 target) => true;

    protected override void TargetNextState(GamePlayer target) { }
}
