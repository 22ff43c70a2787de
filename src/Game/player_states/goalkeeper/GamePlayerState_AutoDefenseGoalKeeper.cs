namespace Sevens.PlayerStates;

/// <summary>
/// Goalkeeper AI without the ball: stands between ball and goal, collects slow balls, runs under high ones and decides
/// when to dive. It updates after the other states, so that both goalkeepers see a kick in the same step.
/// Tuned in "content/Match/tuning.json".
/// </summary>
[CallOrder(1)]
public class GamePlayerState_AutoDefenseGoalKeeper : GamePlayerState_AutoDefense
{
    /// <summary>Seconds between distance checks.</summary>
    private const float LookAroundEvery = 1;

    // Squared distances: to the ball, beyond which he uses the running animations; to his position, where he starts to
    // run back and where he has arrived.
    private const float FarFromBall = 550;
    private const float Strayed = 700;
    private const float BackHome = 300;

    /// <summary>Squared distances to his target: above the first he sprints; the second is the dead zone.</summary>
    private const float RunsFrom = 150;
    private const float StaysWithin = 0.5f;

    /// <summary>Seconds after his reaction time until he faces the ball again, if he did not dive.</summary>
    private const float Stunned = 0.75f;

    private const float GoalLine = 68.5f;

    /// <summary>Minimum look-ahead of a dive, in seconds.</summary>
    private const float ShortestDive = 0.1f;

    /// <summary>Largest |z| in metres at which he meets a high ball.</summary>
    private const float InsidePost = 6.1f;

    private static readonly string[] disappointments = ["Defeat", "Disappointed", "Yelling", "Dismissing", "Dismissing"];

    /// <summary>Maximum look-ahead of a dive, in seconds.</summary>
    [Tuned] public float timeToEngageBall;

    /// <summary>By difficulty: seconds until he reacts to a shot.</summary>
    [Tuned] public float[] reactionTime = [];

    // Squared ball speeds: below the first his reach is zero, above the second he dives, above the third he runs ahead
    // of the ball.
    [Tuned] public float throwDistanceRefOffset;
    [Tuned] public float throwAtSqrMagnitud;
    public float anticipationSpeed = 150;

    // Squared distances to the ball.
    public float throwSqrDistance = 150;
    public float maxThrowSqrDistance = 400;

    [Tuned] public float throwDistanceRefMultiplier;
    [Tuned] public float timeToDistanceAnticipateMultiplier;

    public string[] forwardFarAnimations = [];
    public string[] leftFarAnimations = [];
    public string[] rightFarAnimations = [];

    private readonly Func<Vector3> towardsBall;

    private bool looseBall;

    /// <summary>A shot came within his reaction time, so he has stopped tracking the ball.</summary>
    private bool react;

    /// <summary>He has already predicted the flight of this loose ball.</summary>
    private bool ballLooseCheck;

    private float tick2 = LookAroundEvery;

    public GamePlayerState_AutoDefenseGoalKeeper() => towardsBall = getBallDirection;

    private float ReactionTime => reactionTime[(int)player.Difficulty];

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        looseBall = react = ballLooseCheck = false;
        player.mover.SetRunning(true);
        GoToWaypoint();
        if (player.manager.CurrentState is GameManagerState_Goal && IsNearerMyGoal(ball.Transform.Position.X))
            ShowDisappointment();
    }

    private bool IsNearerMyGoal(float x) => (x - player.Transform.Position.X) * player.courtSide < 0;

    private void ShowDisappointment()
    {
        player.animator.FadeTo(disappointments[Chance.Int(0, disappointments.Length)]);
        player.rb.Velocity = Vector3.Zero;
        player.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("defeat", then: player.GoAuto));
    }

    protected override void OnFrame()
    {
        player.LookAtBall();
        base.OnFrame();
        tick2 -= Time.Delta;
        if (tick2 >= 0)
            return;
        tick2 = LookAroundEvery;
        var place = player.Transform.Position;
        if (Vector3.DistanceSquared(place, ball.Transform.Position) < FarFromBall)
            AnimationMethod();
        else
            player.SetAnimationMethod(0, 0, player.mover.SetFacingBall, forwardFarAnimations, backwardsAnimations, leftFarAnimations, rightFarAnimations);
        if (Vector3.DistanceSquared(place, player.initialDefPosition) > Strayed)
            player.SetState<GamePlayerState_GoToPosition>(FSMData.Position(player.initialDefPosition, arrival: BackHome, ignoresCarriedBall: true, then: player.GoAuto));
    }

    protected override void OnPhysicsStep()
    {
        // In the step of a kick looseTime is 0: his prediction is reset below and made again in the next step.
        if (ball.CurrentState is BallState_Loose && player.manager.looseTime > 0)
        {
            looseBall = true;
            WatchLooseBall();
            return;
        }

        player.mover.Step(1);
        var carrier = ball.Dribbler;
        if (carrier.Exists() && carrier.team == player.team)
            player.SetState<GamePlayerState_AutoAttack>(null);
        else if (attack && carrier.Exists() && Vector3.DistanceSquared(player.initialDefPosition, ball.Transform.Position) < chaseDistance)
            player.SetState<GamePlayerState_Chase>(FSMData.Chase(carrier, mayTackle: attack));
        else
            KeepPlace();
    }

    private void KeepPlace()
    {
        if (looseBall)
            AnimationMethod();
        looseBall = ballLooseCheck = false;
        if (ball.CurrentState is BallState_OutOfBounds)
            player.mover.MoveFunction = StandStill;
        else
            GoToWaypoint();
    }

    // ---- a loose ball

    private void WatchLooseBall()
    {
        if (react && player.manager.looseTime > ReactionTime + Stunned)
        {
            react = false;
            player.mover.SetFacingBall();
        }

        float distance = Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position);
        float speed = ball.rb.Velocity.LengthSquared();
        if (!ballLooseCheck && distance > throwSqrDistance)
        {
            ballLooseCheck = true;
            if (ball.rb.Velocity.Y > 0 && !CheckAnticipation())
                GoToWaypoint();
        }
        else if (distance >= MathF.Min(Reach(speed), maxThrowSqrDistance) || !IsInMyArea(ball.Transform.Position))
        {
            base.OnPhysicsStep();
        }
        else if (speed > throwAtSqrMagnitud)
        {
            player.mover.Step(1);
            MeetShot();
        }
        else
        {
            player.mover.MoveFunction = towardsBall;
            player.mover.SetFacingBall();
            player.mover.Step(1);
        }
    }

    /// <summary>The squared distance at which he reacts to a ball; it grows with the ball's speed.</summary>
    private float Reach(float sqrSpeed) => throwDistanceRefMultiplier * throwDistanceRefMultiplier * (sqrSpeed - throwDistanceRefOffset);

    private bool IsInMyArea(Vector3 point) => player.manager.IsOnArea(point, right: player.courtSide == -1, center: false);

    private void MeetShot()
    {
        player.mover.SetFacingNothing();
        if (player.manager.looseTime <= ReactionTime)
        {
            react = true;
            return;
        }

        if (ball.LastPlayerTouched.Exists())
            player.LookAtPoint(ball.LastPlayerTouched.Transform.Position);
        if (ball.rb.Velocity.X * player.courtSide >= 0)
            return;

        // Limit the look-ahead to when the ball is level with him, so that he never dives backwards.
        float untilLevel = (player.Transform.Position.X - ball.Transform.Position.X) / ball.rb.Velocity.X;
        float time = Math.Clamp(untilLevel, ShortestDive, timeToEngageBall);

        // The prediction ignores the ground, so clamp the height.
        var point = ball.getPositionToTime(time);
        point.Y = MathF.Max(point.Y, ball.initialPosition.Y);
        if (IsInMyArea(point))
            player.SetState<GamePlayerState_Saving>(FSMData.Save(point, time));
    }

    protected override void CheckClearBall() { }

    // ---- high balls

    /// <summary>Runs to the landing point of a ball that flies towards his goal.</summary>
    /// <returns>False if the landing point is out of his reach.</returns>
    private bool CheckAnticipation()
    {
        float time = ball.GetTimeToPosition(0);

        // Include air drag, which shortens a long shot noticeably.
        float drag = ball.wasShoot ? ball.GetState<BallState_Loose>().shootDrag : ball.currentDrag;
        var landing = Ball.PositionToTime(ball.Transform.Position, ball.rb.Velocity, ball.GetCurrentGravity(), drag, time);
        if (Vector3.DistanceSquared(landing, player.initialDefPosition) >= time * timeToDistanceAnticipateMultiplier)
            return false;
        if (ball.rb.Velocity.X * player.courtSide >= 0)
            return true;

        if (landing.X * player.courtSide < -GoalLine)
            landing = WhereItCrossesGoalLine(landing);
        landing.Z = Math.Clamp(landing.Z, -InsidePost, InsidePost);
        if ((landing - player.Transform.Position).Flat().LengthSquared() >= 0.1f)
        {
            player.SetState<GamePlayerState_GoalkeeperAnticipate>(FSMData.HighBall(landing, throwDistanceRefMultiplier));
        }

        return true;
    }

    private Vector3 WhereItCrossesGoalLine(Vector3 landing)
    {
        float line = -GoalLine * player.courtSide;
        var from = ball.Transform.Position;
        return Vector3.Lerp(from, landing, (line - from.X) / (landing.X - from.X)).Flat();
    }

    // ---- steering

    /// <summary>The vector to a slow ball; a faster one is intercepted ahead of its position.</summary>
    protected override Vector3 getBallDirection()
    {
        var velocity = ball.rb.Velocity;
        if (velocity.LengthSquared() <= anticipationSpeed)
            return base.getBallDirection();
        var way = ball.Transform.Position - player.Transform.Position;
        float lead = MathF.Abs(way.X) * way.LengthSquared() * 0.01f;
        return way.Flat() + velocity.Flat().Normalized() * lead;
    }

    /// <summary>The vector to his point between ball and goal, after a reaction delay.</summary>
    protected override Vector3 getWaipointDirection()
    {
        Vector3 home = player.initialDefPosition, place = player.Transform.Position, target = ball.Transform.Position;
        var way = new Vector3(float.Lerp(home.X, target.X, interpolationX) - place.X, 0, float.Lerp(home.Z, target.Z, interpolationZ) - place.Z);
        float distance = way.LengthSquared();
        player.mover.SetRunning(distance > RunsFrom);
        counterToReactionMove -= Time.Delta;
        if (distance < StaysWithin)
            counterToReactionMove = reactionToMoveTime;
        return counterToReactionMove > 0 ? Vector3.Zero : way;
    }
}
