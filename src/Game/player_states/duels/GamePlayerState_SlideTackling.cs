namespace Sevens.PlayerStates;

/// <summary>The slide tackle. Touching the ball first is fair; touching the opponent first may be a foul. Tuned in "content/Match/tuning.json".</summary>
public class GamePlayerState_SlideTackling : GamePlayerState
{
    /// <summary>Seconds before the animator's tag is tested; the slide animation must have begun.</summary>
    private const float SurelyBegun = 0.4f;

    /// <summary>Seconds after which he gets up again. An opponent who then runs into him neither falls nor loses the ball, and it is no foul.</summary>
    private const float GetsUpAfter = 0.6f;

    /// <summary>Factor on the victim's velocity when he is knocked down.</summary>
    private const float FallenMan = 0.1f;

    /// <summary>Added to his current speed, in m/s.</summary>
    public float speed = 2;

    /// <summary>Added while the tackle power-up runs.</summary>
    public float plusSpeed = 5;

    /// <summary>Factor on the speed, applied every <c>tick</c> seconds.</summary>
    [Tuned] public float brakeMultiplier;

    public float tick = 0.1f;
    public float brakeOnHit = 0.5f;

    /// <summary>Seconds until his leg is stretched out. Before, he wins the ball only if it runs into his body.</summary>
    [Tuned] public float stretchTime;

    private float extraSpeed;
    private float timeToStartColliding;
    private bool touchTheBall;
    private Vector3 direction;
    private float totalSpeed;
    private float timeCounter;
    private float timeToStretch;

    /// <summary>A goalkeeper's scoop. It knocks down anyone in the way, including team-mates.</summary>
    private bool scoop;

    private bool IsInPlay => player.manager.tutorial || player.manager.CurrentState is GameManagerState_PlayOn;

    /// <param name="data">From <see cref="FSMData.Slide"/>; null for an outfield player.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        touchTheBall = false;
        scoop = data is { boolData: true };
        if (!player.manager.tutorial)
            ChooseExtraSpeed();
        if (scoop)
            player.animator.FadeTo("Scoop");
        else
            player.animationDemo.SetTackling();

        timeToStartColliding = SurelyBegun;
        timeCounter = tick;
        timeToStretch = scoop ? 0 : stretchTime;
        totalSpeed = speed + player.rb.Velocity.Length() + extraSpeed;
        player.enableAreaColliders(false);
        EventManager.TriggerEvent(GameEvents.Tackle, player);
        direction = ChooseDirection();
        player.LookAlong(direction);
    }

    private void ChooseExtraSpeed()
    {
        var settings = matchData.Instance;
        extraSpeed = 0;
        if (player.manager.powerupsManager!.IsPowerUpActive<PowerUp_Tackle>(player.team))
        {
            extraSpeed = plusSpeed;
            player.StartSuperTackleFx();
        }
        else if (player.iidd == settings.playerToCustomize)
        {
            int own = settings.gameMode == matchData.GameMode.challengeReceive ? 1 : 0;
            var save = PlayerSaveData.Instance;
            extraSpeed = save.GetTackleSpeed(player.manager.ClubOf(player.team) == own ? save.tackle : settings.items[1].statsTackle);
        }
    }

    private Vector3 ChooseDirection()
    {
        var gesture = player.PlayerInput.gesture;
        bool isSwiped = gesture.gestureIsSwipe && !player.manager.easyMobileControllers;
        return isSwiped ? gesture.swipeDirection : player.facingDirection.Normalized();
    }

    public override void Leave()
    {
        base.Leave();
        player.StopSuperTackleFx();
        player.enableTackleCollider(false);
        player.enableAreaColliders(true);
        player.animator.FadeTo("Standing Idle (1)");
    }

    protected override void OnFrame()
    {
        timeToStartColliding -= Time.Delta;
        player.OnSwitchInput(dontGoAuto: true, force: false); // before he gets up: then the computer knows that he is its man
        if (timeToStartColliding < 0 && !player.animator.HasTag("tackle"))
            GetUp();
    }

    private void GetUp()
    {
        if (ball.Dribbler != player)
        {
            player.GoOnFromDuel();
        }
        else if (scoop)
        {
            player.SetState<GamePlayerState_GoalKeeperGrabbing>(null);
            player.enableBlockColliders(false);
            player.enableAreaColliders(false);
        }
        else
        {
            player.GoDribbling();
        }
    }

    protected override void OnPhysicsStep()
    {
        player.rb.Velocity = direction * totalSpeed;
        timeToStretch -= Time.Delta;
        if (timeToStretch < 0)
            player.enableTackleCollider(true);
        for (timeCounter -= Time.Delta; timeCounter <= 0; timeCounter += tick)
            totalSpeed *= brakeMultiplier;
    }

    public override bool CanBeSwitchTo() => false;

    // The slide goes on, but wins no ball and is no foul.
    public override void OnPlayStopped() => touchTheBall = true;

    // ---- trigger callbacks. If ball and opponent are touched in one step, the ball is reported first.

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (touchTheBall)
            return;
        if (other.Object.Tag == "Ball")
            MeetBall();
        else if (other.Object.Tag == "ReceiveDamage" && IsInPlay && timeToStartColliding > SurelyBegun - GetsUpAfter)
            MeetMan(other.Object.Get<GamePlayerCollider>()!.player!);
    }

    private void MeetBall()
    {
        touchTheBall = true;
        var carrier = ball.Dribbler;
        if (!IsInPlay || !carrier.Exists() || carrier == player || !CanStealBall(carrier))
            return;
        EventManager.TriggerEvent(GameEvents.SlideTackle, player);
        TakeBall();
    }

    private void TakeBall()
    {
        var loser = ball.LastPlayerTouched!;
        ball.Dribbler = player;
        ball.LastPlayerTouched = player;
        player.manager.OnBallStole(player, loser);
    }

    private void MeetMan(GamePlayer victim)
    {
        var manager = player.manager;
        totalSpeed *= brakeOnHit;
        if (manager.injured)
            victim.Injured = true;
        if (!scoop && !CanStealBall(victim))
            return;

        if (victim.CurrentState is GamePlayerState_Dribbling or GamePlayerState_TutorialDribbling)
            Rob();
        KnockDown(victim);
        if (victim.team != player.team)
            JudgeFoul(victim);
    }

    private void Rob()
    {
        var manager = player.manager;
        EventManager.TriggerEvent(GameEvents.SlideTackle, player);
        if (!manager.IsTeamIA(player.team))
            EventManager.TriggerEvent(GameEvents.FoulVibration, player);
        ball.BreakLoose();
        manager.activateTouchButton(attack: false, jumpButton: false, switchButtonAttack: false);
        touchTheBall = true;
        TakeBall();
    }

    private void KnockDown(GamePlayer victim)
    {
        victim.enableAreaColliders(false);
        if (victim.CurrentState is not GamePlayerState_Hit)
            victim.SetState<GamePlayerState_Hit>(FSMData.Blow(player.facingDirection));
        victim.shootingBarBackground.Active = false;
        victim.rb.Velocity *= FallenMan;
    }

    private void JudgeFoul(GamePlayer victim)
    {
        var manager = player.manager;
        bool inArea = manager.IsOnArea(victim.Transform.Position, right: player.team != 0, center: false);
        bool isPenaltyAnyway = manager.onlyPenalty && inArea && (player.iidd > 0 || manager.goalkeeperPenalty);
        if (!manager.foulEnable && !isPenaltyAnyway)
            return;
        if (inArea)
            manager.OnPenalty(victim);
        else
            manager.OnFreeKick(victim.Transform.Position, victim.team);
        EventManager.TriggerEvent(inArea ? GameEvents.Penalty : GameEvents.Foul, player);
    }

    /// <summary>False for a team-mate, a jumping opponent or a protected goalkeeper.</summary>
    private bool CanStealBall(GamePlayer victim)
    {
        if (victim.team == player.team)
            return false;
        if (victim.CurrentState is GamePlayerState_DodgeAir && (player.iidd > 0 || player.manager.canDodgeGoalKeeper))
            return false;
        return player.manager.CheckGoalkeeperHit(victim);
    }
}
