namespace Sevens.PlayerStates;

/// <summary>A through ball: a pass into the space ahead of a team-mate, who runs on to it. Tuned in "content/Match/tuning.json".</summary>
public class GamePlayerState_DeepPass : GamePlayerState_Passing
{
    // Extra speed for each metre to the receiver, along and across the pitch.
    [Tuned] public float distanceStrMultiplierX;
    public float distanceStrMultiplierZ = 0.01f;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        discartPlayerPass = player.manager.GetPlayers(player.team)[0];
    }

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor)
    {
        var velocity = base.GetBallVelocityOnKick(chargeFactor);
        lastAutoAimPosition.X += centerOffset * player.courtSide;
        var way = lastAutoAimPosition - player.Transform.Position;
        velocity.X += MathF.Sign(velocity.X) * MathF.Abs(way.X) * distanceStrMultiplierX;
        velocity.Z += MathF.Sign(velocity.Z) * MathF.Abs(way.Z) * distanceStrMultiplierZ;
        return velocity;
    }

    protected override float WantedDistance(float charge, float nearest, float furthest) => float.Lerp(nearest, furthest, charge);

    protected override bool checkCenter(Vector3 target) => true;

    protected override bool IsLedAhead => true;

    protected override void TargetNextState(GamePlayer target)
    {
        HandOver(target, goAuto: false, ignoreBallDribbler: true);
        target.SetState<GamePlayerState_GoForwardAWhile>(null);
    }
}
