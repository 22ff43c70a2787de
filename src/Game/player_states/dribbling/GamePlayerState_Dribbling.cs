namespace Sevens.PlayerStates;

/// <summary>
/// The ball carrier. A human steers him; the AI runs at the goal, avoids opponents and periodically decides whether to
/// pass, lob or shoot. Tuned in "content/Match/tuning.json".
/// </summary>
public partial class GamePlayerState_Dribbling : GamePlayerState
{
    /// <summary>Seconds between threat searches for a human's automatic dodge.</summary>
    private const float LookAround = 0.2f;

    /// <summary>Metres behind him beyond which an opponent is no threat.</summary>
    private const float FurthestBehind = 50;

    /// <summary>Squared distance within which he dodges a push.</summary>
    private const float PushReach = 9;

    /// <summary>
    /// Metres that he keeps from his own goal line. When he gets the ball there, his person often still holds the stick that way, and he would
    /// carry it into his own goal.
    /// </summary>
    private const float BeforeHisGoal = 1;

    public float speedMultiplier = 0.5f;

    /// <summary>Squared radius in which opponents threaten him.</summary>
    [Tuned] public float iaAggroDistSqr;

    public string[] forwardAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    /// <summary>Threatening opponents, cached from the last search.</summary>
    protected readonly List<GamePlayer> enemyList = [];

    /// <summary>The per-frame decision, human or AI. Its argument is true if he holds the ball in his hands.</summary>
    protected Action<bool>? decitionAction;

    /// <summary>The last movement direction requested.</summary>
    protected Vector3 lastDirection;

    /// <summary>His previous state was a U-turn.</summary>
    protected bool uTurn;

    /// <summary>His side had no human when he got the ball.</summary>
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
        // With the simplified controls the captain dodges automatically.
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

        // Skip the U-turn if the decision above has just started a kick.
        if (Enabled && Vector3.Dot(lastDirection.Normalized(), player.facingDirection.Normalized()) < -player.animationDotAngle)
            TurnAbout();
    }

    // The AI passes instead of making a second U-turn in a row, or it would spin in front of a defender.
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
        if (player.Transform.Position.X * player.courtSide < 0)
            player.mover.StayWithin(player.manager.courtBoundsTopRight.Position.X - BeforeHisGoal, GamePlayerMover.FarthestZ);
        player.UpdateRunningBar();
    }

    public override bool CanBeSwitchTo() => false;

    public override void OnPlayStopped() => player.GoOn();

    public override void OnControlChanged()
    {
        if (isComputer != player.manager.IsTeamIA(player.team) || !isComputer && player.PlayerInput is Input_AI)
            Restart();
    }

    /// <summary>Re-enters this state, so that it chooses again between human and AI.</summary>
    protected virtual void Restart() => player.GoDribbling();

    public override void OnPowerUpSpeed(bool active)
    {
        if (active)
            player.StartPlayerTrail();
        else
            player.StopPlayerTrail();
    }

    // ---- human input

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

    /// <summary>Sets whether he dodges tackles automatically, and with what probability.</summary>
    public void ActivateEvasion(bool active, float chance)
    {
        evades = active;
        evasionChance = chance;
    }

    /// <summary>Automatic dodge: jumps or spins if an opponent is sliding or pushing.</summary>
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
