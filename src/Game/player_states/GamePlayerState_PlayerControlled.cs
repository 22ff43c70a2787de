namespace Sevens.PlayerStates;

/// <summary>A human-controlled footballer without the ball. What the buttons do depends on who has the ball.</summary>
public class GamePlayerState_PlayerControlled : GamePlayerState
{
    /// <summary>Squared distance from the ball within which he cannot move before the kick-off.</summary>
    private const float TakesKickOff = 50;

    /// <summary>Squared distance from a dead ball within which "push" is ignored.</summary>
    private const float PushesFrom = 20;

    /// <summary>Ball height in metres above which the stick no longer snaps to the ball.</summary>
    private const float BallInTheAir = 1;

    /// <summary>Cosine between stick and ball direction from which the stick snaps to the ball.</summary>
    private const float MeansTheBall = 0.4f;

    // Who wants to move, but has come less than so many metres per step for so many seconds, runs into something. Then he stands,
    // or he would run on the spot.
    private const float HeldUpBelow = 0.02f;
    private const float HeldUpAfter = 0.15f;

    public string[] forwardAnimations = [];

    private Vector3 lastPlace;
    private float heldUpFor;

    private readonly Func<Vector3> moveFunction, waitForKickOff;

    public GamePlayerState_PlayerControlled()
    {
        moveFunction = GetBallDirection;
        waitForKickOff = () => IsBystander || player.manager.CurrentState is GameManagerState_InitialKick ? Vector3.Zero : GetBallDirection();
    }

    /// <summary>Nobody moves during the intro, as at the first kick-off everybody stands where he is, nor off the pitch during a shoot-out.</summary>
    private bool IsBystander => IsIntro || IsShootOut;

    private bool IsIntro => player.manager.CurrentState is GameManagerState_Delay or GameManagerState_Intro;

    private bool IsShootOut => player.manager.CurrentState is GameManagerState_PenaltiesOn or GameManagerState_PenalTransition or GameManagerState_PenalTopDown;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        var phase = manager.CurrentState;
        bool isOurBall = ball.LastPlayerTouched.Exists() && ball.LastPlayerTouched.team == player.team;

        OnPowerUpSpeed(manager.powerupsManager?.IsPowerUpActive<PowerUp_Speed>(player.team) == true);
        if (!IsShootOut)
            manager.activateTouchButton(attack: isOurBall, jumpButton: false, switchButtonAttack: true);
        player.animationDemo.setRunning(false);
        player.animationDemo.SetBallPosession(false);
        if (ball.LastPlayerTouched == player && ball.CurrentState is BallState_Dribbling && phase is GameManagerState_PlayOn or GameManagerState_PenaltiesOn)
        {
            player.GoDribbling();
            return;
        }

        player.animationDemo.GoIdle();
        player.enableAreaColliders(true);
        if (ball.LastPlayerTouched.Exists())
            player.animationDemo.ModoAtk(isOurBall);
        player.SetAnimationMethod(2, 2, forwardAnimations);
        player.mover.dontBrake = true;
        bool takesKickOff = phase is GameManagerState_InitialKick && Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) < TakesKickOff;
        player.mover.MoveFunction = takesKickOff || IsBystander ? waitForKickOff : moveFunction;
        manager.ApplyPlayerToUI(player);
        player.AddToGround();
        outsideIndicator.Of(player.PlayerInput)?.setPlayer(player.Object);
    }

    public override void Leave()
    {
        player.mover.SetTired(false);
        DisableHudPointer();
        player.StopPlayerTrail();
        base.Leave();
    }

    protected override void OnFrame()
    {
        player.mover.UpdateAnimation();
        if (IsIntro)
            return; // the button that skips it is no push
        bool waitsForKickOff = player.manager.CurrentState is GameManagerState_InitialKick;

        // The ball is already loose during the kick-off run-up, so the kick buttons are ignored.
        if (waitsForKickOff)
            player.PlayerRunInput();
        else if (ball.CurrentState is BallState_Loose)
            LooseInput();
        else if (ball.Dribbler.Exists())
            CarriedInput(ball.Dribbler);
        else if (player.PlayerInput.GetButtonDown("push") && Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) > PushesFrom)
            player.TryToPushHit();
        else
            player.PlayerRunInput();

        // A late press of "change" would take away the man whom the cross is meant for.
        if (!player.AwaitsCross || ball.rb.Velocity.Y <= 0)
            player.OnSwitchInput(dontGoAuto: waitsForKickOff, force: false);
    }

    // For a moment after an opponent loses the ball, the buttons keep their defensive meaning.
    private void LooseInput()
    {
        var toucher = ball.LastPlayerTouched;
        if (toucher.Exists() && toucher.team != player.team && !player.manager.CanUseLooseInput())
            player.OnNotTeamPossession();
        else
            player.OnLooseInput(forceShowBar: false, buttonDown: true, cannotCancel: false);
    }

    private void CarriedInput(GamePlayer carrier)
    {
        if (carrier.team == player.team)
            player.PlayerRunInput();
        else
            player.OnNotTeamPossession();
    }

    protected override void OnPhysicsStep()
    {
        // A frame can have several physics steps, and the jog gait clears isRunning, so set it again.
        player.mover.isRunning |= player.WantsToRun && !player.mover.tired;
        player.mover.Step(1);
        if (IsHeldUp())
            player.mover.movementState = GamePlayerMover.IDLE;
        player.UpdateRunningBar();
    }

    private bool IsHeldUp()
    {
        var place = player.Transform.Position;
        bool comesOn = player.mover.movementState == GamePlayerMover.IDLE || Vector3.Distance(place, lastPlace) > HeldUpBelow;
        heldUpFor = comesOn ? 0 : heldUpFor + Time.Delta;
        lastPlace = place;
        return heldUpFor > HeldUpAfter;
    }

    public override void OnPowerUpSpeed(bool active)
    {
        if (active)
            player.StartPlayerTrail();
        else
            player.StopPlayerTrail();
    }

    public void DisableHudPointer() => outsideIndicator.Of(player.PlayerInput)?.unSetPlayer();

    /// <summary>The stick's direction, snapped to a ball on the ground if it points roughly there.</summary>
    protected virtual Vector3 GetBallDirection()
    {
        var stick = player.mover.InputMove();
        if (stick == Vector3.Zero || ball.Transform.Position.Y > BallInTheAir)
            return stick;
        var way = player.mover.FollowBallMove().Normalized();
        return Vector3.Dot(way, stick.Normalized()) > MeansTheBall ? way : stick;
    }
}
