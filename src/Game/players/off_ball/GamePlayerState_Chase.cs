namespace Sevens.Players;

/// <summary>Pressing AI: chases the ball carrier, or the loose ball, and tackles. Tuned in "content/Match/tuning.json".</summary>
public class GamePlayerState_Chase : GamePlayerState
{
    /// <summary>Chase timeouts in seconds: defenders, others, and the tutorial or a goalkeeper rush by button.</summary>
    private const float PatienceOfDefender = 6;
    private const float Patience = 3;
    private const float Endless = 999;

    /// <summary>Squared distance within which he always tackles or pushes.</summary>
    private const float SurelyTries = 4;

    /// <summary>Hysteresis: a chase starts only within this fraction of the squared give-up distance.</summary>
    private const float SetsOutWithin = 0.7f;

    /// <summary>Seconds between checks for a nearer team-mate who is chasing too.</summary>
    private const float LooksForMateEvery = 0.15f;

    /// <summary>By difficulty: seconds between two decisions.</summary>
    [Tuned] public float[] tickTime = [];

    /// <summary>
    /// Squared distance from his position at which he gives up; the second is for a defender whom the ball has passed.
    /// </summary>
    [Tuned] public float distanceSqrToNode = 400;

    [Tuned] public float distanceSqrToNodeDefenseBackWards = 490;

    /// <summary>Metres from the carrier, towards his own goal, at which he closes in.</summary>
    public float chaseOffsetDistance = 2;

    /// <summary>He holds that distance while more than these seconds remain until the next decision.</summary>
    public float tickTimeToMantainDistance = 1;

    /// <summary>
    /// Metres along x by which he aims past the carrier, and the rate at which that offset fades once he is close.
    /// </summary>
    [Tuned] public float offset;

    public float closingSpeed = 1;
    public string[] forwardAnimations = [];

    protected SceneObject objectToChase = null!;
    protected float timeCounter;

    /// <summary>The slot whose "gkrush" button sent him out, or -1.</summary>
    protected int buttonID;

    protected bool isBall;
    protected float tick;
    protected bool attack;
    protected bool gotClose;
    protected bool ignoreGoBack;
    protected bool isIA;
    protected float minDistToAttack;
    protected float closePlayerCounter;
    protected float closeMultiplier = 1;

    private readonly Func<Vector3> toChased;

    public GamePlayerState_Chase() => toChased = ChasePlayer;

    private bool IsKeeper => player.iidd == 0;

    private float TickTime => tickTime[(int)player.Difficulty];

    /// <summary>
    /// Check before entering this state, which would otherwise end at once. True in open play if no nearer team-mate is
    /// chasing and he is close enough to his position.
    /// </summary>
    public static bool IsNeeded(GamePlayer player, bool howeverFar) =>
        IsFree(player) && (howeverFar || !player.GetState<GamePlayerState_Chase>().IsTooFarFromPlace(player, SetsOutWithin));

    private static bool IsFree(GamePlayer player)
    {
        var manager = player.manager;
        if (manager.CurrentState is not GameManagerState_PlayOn)
            return false;
        var nearest = manager.GetClosetPlayerToPoint(player.team, manager.ball.Transform.Position);
        return player.iidd == 0 || nearest == player || nearest!.CurrentState is not GamePlayerState_Chase;
    }

    /// <param name="data">From <see cref="FSMData.Chase"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        isIA = manager.IsTeamIA(player.team);
        if (isIA)
            manager.ApplyPlayerToUI(player);
        closeMultiplier = 1;
        buttonID = data!.intData - 1;
        ignoreGoBack = data.boolData2;
        minDistToAttack = MathF.Max(player.iaDefenseShortAttackDistance, player.iaDefenseSlideTackleDistance);
        gotClose = buttonID >= 0 || manager.tutorial;
        timeCounter = gotClose ? Endless : player.isDefender && !IsKeeper ? PatienceOfDefender : Patience;
        tick = TickTime;
        if (!IsFree(player))
        {
            LeaveState();
            return;
        }

        attack = data.boolData;
        isBall = !data.gamePlayerData.Exists();
        objectToChase = isBall ? ball.Object : data.gamePlayerData!.Object;
        player.SetAnimationMethod(0, 1, forwardAnimations);
        player.mover.MoveFunction = toChased;
    }

    public override void Leave()
    {
        base.Leave();
        if (IAManager.Instance.chaser == player)
            IAManager.Instance.chaser = null;
    }

    protected override void OnFrame()
    {
        player.mover.UpdateAnimation();
        timeCounter -= Time.Delta;
        bool isStillThere = isBall ? ball.CurrentState is BallState_Loose : ball.CurrentState is BallState_Dribbling;
        if (timeCounter < 0 || !isStillThere)
            LeaveState();
    }

    protected void LeaveState() => player.GoDefend();

    protected override void OnPhysicsStep()
    {
        if (!isBall && ball.CurrentState is BallState_Loose)
        {
            LeaveState();
            return;
        }

        player.mover.Step(1);

        // At a jog he would follow a carrier who runs in circles until the end.
        player.mover.SetRunning(IsBeyond(player, objectToChase.Transform.Position) || !isBall && IAManager.Instance.IsBallHogged);
        tick -= Time.Delta;
        if (buttonID >= 0 && player.manager.gameInput[buttonID]?.GetButton("gkrush") != true)
        {
            LeaveState();
        }
        else if (tick >= 0)
        {
            LookBack();
        }
        else
        {
            tick = TickTime;
            float distance = Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position);
            if (attack && distance < minDistToAttack && ball.Dribbler.Exists())
                Attack(ball.Dribbler, distance);
        }
    }

    /// <summary>True if he is further up the pitch than the point, so that he must sprint back.</summary>
    private bool IsBeyond(GamePlayer player, Vector3 point) => (player.Transform.Position.X - point.X) * player.courtSide > offset;

    // ---- near the carrier

    private void Attack(GamePlayer carrier, float distance)
    {
        // On a human's team, AI outfielders do not tackle.
        if (!IsKeeper && !isIA)
        {
            LeaveState();
            return;
        }

        player.AimAtCarrier(carrier, distance);
        bool isAtOwnGoal = player.manager.IsOnArea(player.Transform.Position, right: player.team == 1, center: true);
        if (distance < player.iaDefenseShortAttackDistance && buttonID == -1 && (distance < SurelyTries || Chance.Float(0, 1) < 0.5f))
            PushOrTackle(isAtOwnGoal);
        else if (IsKeeper && distance < player.iaDefenseSlideTackleDistance && player.iaDefensePushOrTackle > 0)
            Slide(isAtOwnGoal);
    }

    private void PushOrTackle(bool isAtOwnGoal)
    {
        float drawn = Chance.Float(0, 1);
        if (IsKeeper || !isAtOwnGoal && drawn < player.iaDefensePushOrTackle && player.staminaMeter > player.pushHitStamina)
            player.TryToPushHit();
        else
            player.SetState<GamePlayerState_Tackle>(null);
    }

    /// <summary>Only goalkeepers slide from this state; near their own goal it is a scoop.</summary>
    private void Slide(bool isAtOwnGoal)
    {
        var way = player.mover.FollowBallMove().Normalized();
        if (Vector3.Dot(player.facingDirection, way) < 0)
            player.facingDirection = way;
        player.SetState<GamePlayerState_SlideTackling>(FSMData.Slide(scoops: isAtOwnGoal));
    }

    // ---- between decisions: reasons to give up

    private void LookBack()
    {
        if (IsKeeper)
            return;
        if (!ignoreGoBack && IsTooFarFromPlace(player, 1))
        {
            player.SetState<GamePlayerState_GoDefenseNode>(null);
            return;
        }

        closePlayerCounter -= Time.Delta;
        if (closePlayerCounter >= 0)
            return;
        closePlayerCounter = LooksForMateEvery;
        var manager = player.manager;
        var nearest = manager.GetClosetPlayerToPoint(player.team, ball.Transform.Position, manager.GetPlayers(player.team)[0]);
        if (nearest != player && nearest!.CurrentState is GamePlayerState_Chase)
            LeaveState();
    }

    // Takes the footballer as a parameter because the field is null until the first Enter.
    private bool IsTooFarFromPlace(GamePlayer player, float share)
    {
        if (player.iidd == 0 || player.manager.tutorial)
            return false;
        float leash = player.isDefender && IsBeyond(player, player.manager.ball.Transform.Position) ? distanceSqrToNodeDefenseBackWards : distanceSqrToNode;
        return Vector3.DistanceSquared(player.Transform.Position, player.initialDefPosition) > leash * share;
    }

    // ---- steering

    protected Vector3 ChasePlayer()
    {
        var target = objectToChase.Transform.Position.Flat();
        var place = player.Transform.Position.Flat();
        var aside = new Vector3(offset * player.courtSide * closeMultiplier, 0, 0);
        float keepsAway = IsKeeper ? 0 : tickTimeToMantainDistance;
        if (!isBall && tick > keepsAway && !gotClose)
            aside = chaseOffsetDistance * (new Vector3(-player.goalPoint.X, 0, 0) - target).Normalized();
        else if (gotClose)
            closeMultiplier = MathF.Max(0, closeMultiplier - Time.Delta * closingSpeed);
        else
            gotClose = Vector3.DistanceSquared(place, target) < chaseOffsetDistance * chaseOffsetDistance;
        return target + aside - place;
    }
}
