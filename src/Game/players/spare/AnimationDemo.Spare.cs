namespace Sevens.Players;

// Operations of the animation driver that the game does not use.
public partial class AnimationDemo
{
    /// <summary>Degrees by which the model snaps round at the start of a sharp turn.</summary>
    private const float SharpTurnBegins = 10;

    /// <summary>Written by <see cref="UpdateAnimationState"/>.</summary>
    public string CurrentStateName { get; set; } = "";

    /// <summary>A free text for callers; it has no effect.</summary>
    private string currentAnimState = "";

    /// <summary>0 standing to 3 running, as <see cref="setAnimRunSpeed"/> last set it. It does not change the animation.</summary>
    public int Speed { get; private set; }

    public void SetCurrentState(string state) => currentAnimState = state;

    public string GetCurrentState() => currentAnimState;

    /// <summary>Cross-fades to a state, in step with the current stride.</summary>
    public void SetAnimation(string state) => animator.FadeTo(state, CROSSFADE, animationCounter);

    public bool IsNotAnimation(string state) => state != lastAnimation;

    /// <summary>The clip that is playing, or "".</summary>
    public string GetAnimationName() => animator.ClipCount == 0 ? "" : animator.ClipName;

    /// <summary>Cosine between the movement and the way to the ball.</summary>
    public float GetDotAngleGK() => Vector3.Dot(human.mover.movementDir.Normalized(), (human.manager.ball.Transform.Position - transform.Position).Normalized());

    public void ResetAnimationDemo() => animationCounter = 0;

    public void ResetState() => SetActionState(0);

    /// <summary>Clears "Walking" only, not "HasBall".</summary>
    public void ResetBallPosession() => animator.SetBool("Walking", false);

    public void LeaveAttackMode() => ModoAtk(false);

    public void removeInjuryNow() => SetInjury(false);

    public void setSpeed(int speed) => Speed = speed;

    public void setSpeedToNone() => setSpeed(GamePlayerMover.IDLE);

    public void setSpeedToWalk() => setSpeed(GamePlayerMover.WALK);

    public void setSpeedToJog() => setSpeed(GamePlayerMover.JOG);

    public void setSpeedToRun() => setSpeed(GamePlayerMover.RUN);

    // Entry points for animator behaviours and animation events; they have no effect.
    public void PreventRotation() { }

    public void AllowRotation() { }

    public void apply180() { }

    public void removeInjury() { }

    public void SetTurningSharp()
    {
        animator.FadeTo(turnSideRight ? "Turn to R" : "Turn to L");
        transform.EulerAngles += new Vector3(0, turnSideRight ? SharpTurnBegins : -SharpTurnBegins, 0);
        facingDirection = Vector3.Zero;
    }

    public string SetCenterMiddleBlockingForward() => Block("Goalie Middle Forward", 0.7f);
}
