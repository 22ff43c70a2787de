namespace Sevens.Tutorial;

/// <summary>
/// The ball carrier of the lessons. A person can move, run and dodge, but not kick; the computer only dribbles towards the goal it attacks.
/// Tuned in "content/Match/tuning.json".
/// </summary>
public class GamePlayerState_TutorialDribbling : GamePlayerState
{
    /// <summary>Cosine between the old and the new direction below which the computer turns gradually.</summary>
    private const float SharpTurn = 0.15f;

    public float speedMultiplier = 0.5f;
    public string[] forwardAnimations = [];

    /// <summary>Above 0 the computer moves towards the goal, at 0 it stands.</summary>
    [Tuned]
    public float iaFrontMoving;

    /// <summary>Stretches the sideways part of a movement that points backwards.</summary>
    public float iaBackwardsHelperZ = 50;

    /// <summary>Share of a sharp turn made per second.</summary>
    public float iaMoveInterpolation = 23;

    /// <summary>The way from the computer's carrier to his target, as of the last step.</summary>
    protected Vector3 iaLastMovement;

    protected Vector3 lastDirection;

    /// <summary>Reads the person's buttons once a frame; null for the computer.</summary>
    protected Action<bool>? decitionAction;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        bool isComputer = manager.IsTeamIA(player.team);
        player.AddToGround();
        player.animationDemo.overrideDirection = true;
        player.animationDemo.SetBallPosession(true);
        lastDirection = Vector3.Zero;
        player.mover.MoveFunction = isComputer ? IaMove : player.mover.InputMove;
        decitionAction = isComputer ? null : DodgeOrRun;
        if (!isComputer)
            manager.SwitchPlayerTo(player, manager.GetTeamInputID(player.team, 0), goAuto: true, ignoreBallDribbler: false);

        player.hasball = true;
        player.mover.UpdateRunning(isComputer);
        player.AdjustPosition();
        player.SetAnimationMethod(1, 0, player.mover.SetFacingDelayedDirection, forwardAnimations, forwardAnimations, forwardAnimations, forwardAnimations);
        manager.ApplyPlayerToUI(player);
    }

    public override void Leave()
    {
        base.Leave();
        player.hasball = false;
        player.animationDemo.overrideDirection = false;
        player.animationDemo.SetBallPosession(false);
        player.mover.resetPrevDir();
        player.mover.SetMovementMethod(0);
    }

    public override bool CanBeSwitchTo() => false;

    protected override void OnFrame()
    {
        player.mover.GetDotPelota();
        player.mover.UpdateAnimation();
        decitionAction?.Invoke(false);
    }

    protected override void OnPhysicsStep()
    {
        player.mover.Step(speedMultiplier);
        player.UpdateRunningBar();
    }

    private void DodgeOrRun(bool isGrabbing)
    {
        if (!player.PlayerInput.GetButtonDown("jump"))
            player.PlayerRunInput();
        else if (player.mover.isRunning)
            player.TryToDodge();
        else
            player.TryToDodgeAir();
    }

    /// <summary>The computer's direction: towards the middle of the goal line.</summary>
    protected virtual Vector3 IaMove()
    {
        var at = player.Transform.Position.Flat();
        iaLastMovement = new Vector3(player.goalPoint.X, 0, 0) - at;
        var wanted = iaLastMovement.Normalized() * iaFrontMoving;
        if (wanted.X * player.courtSide < 0)
        {
            wanted.Z *= iaBackwardsHelperZ;
            Log.Info("dribbling backwards " + wanted);
        }

        wanted = wanted.Normalized();
        if (lastDirection == Vector3.Zero || Vector3.Dot(wanted, lastDirection) >= SharpTurn)
            return lastDirection = wanted;

        // A sharp turn bends towards the pitch's long axis.
        var inwards = new Vector3(0, 0, -MathF.Sign(at.Z));
        return lastDirection = Vectors.Slerp(player.modelTransform.Forward.Flat(), wanted + inwards, Time.Step * iaMoveInterpolation).Normalized();
    }
}
