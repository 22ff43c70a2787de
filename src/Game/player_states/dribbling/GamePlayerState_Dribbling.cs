namespace Sevens.PlayerStates;

/// <summary>
/// The man with the ball at his feet. A person steers him; the computer runs for goal, keeps clear of opponents and decides now and
/// then whether to keep the ball, pass, lob or shoot.
/// </summary>
public partial class GamePlayerState_Dribbling : GamePlayerState
{
    /// <summary>Seconds between two looks at the opponents around a person's man.</summary>
    private const float LookAround = 0.2f;

    /// <summary>Metres behind him beyond which an opponent is no threat.</summary>
    private const float FurthestBehind = 50;

    /// <summary>Squared distance within which he dodges a push.</summary>
    private const float PushReach = 9;

    public float speedMultiplier = 0.5f;

    /// <summary>Squared radius in which opponents threaten him.</summary>
    [Tuned] public float iaAggroDistSqr;

    public string[] forwardAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    /// <summary>Opponents who threaten him, as he last saw them.</summary>
    protected readonly List<GamePlayer> enemyList = [];

    /// <summary>The per-frame decision of person or computer; its argument says whether he holds the ball in his hands.</summary>
    protected Action<bool>? decitionAction;

    /// <summary>Where he last wanted to go.</summary>
    protected Vector3 lastDirection;

    /// <summary>His previous state was a U-turn.</summary>
    protected bool uTurn;

    /// <summary>No person played for his side when he got the ball.</summary>
    protected bool isComputer;

    private readonly Func<Vector3> getInput, iaMove, iaMoveDirectPoint, iaTurnToTeammate;
    private readonly Action<bool> humanInput, computerInput, passOnFront;
    private float tickHelper;
    private bool evades;
    private float evasionChance;

    public GamePlayerState_Dribbling()
    {
        getInput = () => lastDirection = player.mover.InputMove();
        iaMove = IaMove;
        iaMoveDirectPoint = IaMoveDirectPoint;
        iaTurnToTeammate = () => WayTo(gp!).Flat().Normalized();
        humanInput = HumanInput;
        computerInput = iaInput;
        passOnFront = IAPassOnFront;
    }

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        isComputer = manager.IsTeamIA(player.team);
        manager.activateTouchButton(attack: !isComputer, jumpButton: !isComputer, switchButtonAttack: false);
        OnPowerUpSpeed(manager.powerupsManager?.IsPowerUpActive<PowerUp_Speed>(player.team) == true);
        player.AddToGround();
        player.animationDemo.overrideDirection = true;
        player.animationDemo.SetBallPosession(true);
        uTurn = false;
        lastDirection = Vector3.Zero;
        if (isComputer)
            BeginAsComputer();
        else
            BeginAsPerson();

        player.hasball = true;
        player.mover.UpdateRunning(isComputer);
        player.AdjustPosition();
        player.SetAnimationMethod(1, 0, player.mover.SetFacingDelayedDirection, forwardAnimations, forwardAnimations, leftAnimations, rightAnimations);
        manager.ApplyPlayerToUI(player);
    }

    private void BeginAsPerson()
    {
        // The simplified controls dodge for the captain.
        var manager = player.manager;
        ActivateEvasion(manager.easyMobileControllers && player.iidd == matchData.Instance.playerToCustomize, 1);
        player.mover.MoveFunction = getInput;
        decitionAction = manager.tutorial ? player.PlayerDribbleTutorialInput : humanInput;
        manager.SwitchPlayerTo(player, manager.GetTeamInputID(player.team, 0), goAuto: true, ignoreBallDribbler: false);
    }

    public override void Leave()
    {
        base.Leave();
        player.hasball = false;
        player.animationDemo.overrideDirection = false;
        player.animationDemo.SetBallPosession(false);
        player.mover.resetPrevDir();
        player.mover.SetMovementMethod(0);
        player.StopPlayerTrail();
    }

    protected override void OnFrame()
    {
        if (ball.Dribbler != player)
        {
            player.GoOn();
            return;
        }

        player.mover.UpdateAnimation();
        decitionAction!(false);

        // A kick decided upon just now goes before a turn.
        if (Enabled && Vector3.Dot(lastDirection.Normalized(), player.facingDirection.Normalized()) < -player.animationDotAngle)
            TurnAbout();
    }

    // The computer does not turn twice in a row: it would spin before a defender.
    private void TurnAbout()
    {
        if (uTurn)
            forcePass = true;
        else
            player.SetState<GamePlayerState_DribblingUTurn>(null);
    }

    protected override void OnPhysicsStep()
    {
        player.mover.Step(speedMultiplier);
        player.UpdateRunningBar();
    }

    public override bool CanBeSwitchTo() => false;

    public override void OnPlayStopped() => player.GoOn();

    public override void OnControlChanged()
    {
        if (isComputer != player.manager.IsTeamIA(player.team) || !isComputer && player.PlayerInput is Input_AI)
            Restart();
    }

    /// <summary>Enters this state again, so that it chooses anew between person and computer.</summary>
    protected virtual void Restart() => player.GoDribbling();

    public override void OnPowerUpSpeed(bool active)
    {
        if (active)
            player.StartPlayerTrail();
        else
            player.StopPlayerTrail();
    }

    // ---- a person

    protected void HumanInput(bool isGrabbing)
    {
        tickHelper -= Time.Delta;
        if (tickHelper < 0)
        {
            tickHelper = LookAround;
            FindThreats();
            Evade();
        }

        if (Enabled)
            player.PlayerDribbleInput(false);
    }

    // ---- opponents

    protected void FindThreats() => player.manager.GetClosetPlayersToPoint(
        player.Transform.Position, player.otherteam, toLeft: player.team == 1, -player.courtSide * FurthestBehind, iaAggroDistSqr * tempAggroMultiplier, enemyList);

    /// <summary>Whether he dodges challenges by himself, and how often.</summary>
    public void ActivateEvasion(bool active, float chance) => (evades, evasionChance) = (active, chance);

    /// <summary>Jumps or spins past whoever tackles or pushes him just now.</summary>
    protected void Evade()
    {
        if (!evades || enemyList.Count == 0 || Chance.Float(0, 1) >= evasionChance)
            return;
        foreach (var enemy in enemyList)
        {
            bool slides = enemy.CurrentState is GamePlayerState_SlideTackling;
            if (!slides && (enemy.CurrentState is not GamePlayerState_TryToHit || WayTo(enemy).LengthSquared() >= PushReach))
                continue;
            if (Chance.Float(0, 1) < 0.5f || slides && player.iidd == matchData.Instance.playerToCustomize)
                player.TryToDodgeAir();
            else
                player.TryToDodge();
            return;
        }
    }

    protected Vector3 WayTo(GamePlayer other) => other.Transform.Position - player.Transform.Position;
}
