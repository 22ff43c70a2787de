namespace Sevens.PlayerStates;

/// <summary>The goalkeeper runs under a high ball and clears it when an opponent would be there too.</summary>
public class GamePlayerState_GoalkeeperAnticipate : GamePlayerState
{
    // Squared distances to the landing point: he stops within the first and slows down within the second.
    private const float Arrived = 0.11f;
    private const float NearlyThere = 1.1f;

    /// <summary>An opponent contests the ball if his squared distance exceeds the goalkeeper's by less than this.</summary>
    private const float InTheRace = 50;

    /// <summary>Metres above his head that the ball must be for a punch.</summary>
    private const float OverHead = 0.2f;

    /// <summary>A falling ball below this height in metres counts as landed.</summary>
    private const float Down = 0.5f;

    /// <summary>Seconds between two decisions.</summary>
    public float tick = 0.7f;

    /// <summary>Squared distance to the landing point within which he may punch.</summary>
    public float clearDistanceSqr = 300;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    private readonly Func<Vector3> moveToDestiny;
    private Vector3 destiny;
    private float throwDistanceRefMultiplier;
    private float tickCounter;

    public GamePlayerState_GoalkeeperAnticipate() => moveToDestiny = getBallDirection;

    /// <param name="data">From <see cref="FSMData.HighBall"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        tickCounter = 0;
        player.enableAreaColliders(true);
        if (data!.vector3Data != Vector3.Zero)
            destiny = data.vector3Data;
        throwDistanceRefMultiplier = data.floatData;
        player.mover.MoveFunction = moveToDestiny;
        player.mover.SetRunning(true);
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);
    }

    protected override void OnFrame()
    {
        tickCounter -= Time.Delta;
        player.mover.UpdateAnimation();
        bool decides = tickCounter < 0;
        if (decides)
            tickCounter = tick;
        if (decides && player.manager.IsOnArea(destiny, right: player.courtSide == -1, center: false))
        {
            if (MustClear())
                player.SetState<GamePlayerState_GoalKeeperClear>(FSMData.Shot());
        }
        else if (IsOver())
        {
            player.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        }
    }

    private bool MustClear()
    {
        var opponent = player.manager.GetClosetPlayerToPoint(player.otherteam, destiny)!;
        float mine = Vector3.DistanceSquared(player.Transform.Position, destiny);
        return Vector3.DistanceSquared(opponent.Transform.Position, destiny) < mine + InTheRace && mine < clearDistanceSqr
            && ball.Transform.Position.Y > player.playerHeight + OverHead;
    }

    private bool IsOver()
    {
        var place = ball.Transform.Position;
        var velocity = ball.rb.Velocity;
        return Vector3.DistanceSquared(player.Transform.Position, place) < velocity.LengthSquared() * throwDistanceRefMultiplier * throwDistanceRefMultiplier
            || place.Y < Down && velocity.Y < 0
            || ball.Dribbler.Exists() && ball.Dribbler.CurrentState is GamePlayerState_Dribbling;
    }

    protected override void OnPhysicsStep() => player.mover.Step(1);

    public override void OnPlayStopped() => player.GoOn();

    protected virtual Vector3 getBallDirection()
    {
        var way = (destiny - player.Transform.Position).Flat();
        float distance = way.LengthSquared();
        if (distance < Arrived)
        {
            player.LookAtBall();
            return Vector3.Zero;
        }

        if (distance >= NearlyThere)
            return way;
        player.mover.SetRunning(false);
        return way * 0.3f;
    }
}
