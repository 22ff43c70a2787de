namespace Sevens.Players;

/// <summary>
/// Plays what a person's body does. It picks the loop for the way he moves and faces, and touches the animator only when
/// the loop changes.
/// </summary>
public class AnimationDemo
{
    /// <summary>Length of a fade as a share of the loop that is left.</summary>
    public const float CROSSFADE = 0.1f;

    public Animator animator = null!;

    /// <summary>The way of moving whose loop plays; -1 to choose anew.</summary>
    public int lastState;

    public string lastAnimation = "";
    public Vector3 facingDirection = Vector3.UnitX;
    public bool needsUTurn;
    public bool needsSharpTurn;
    public bool turnSideRight;

    /// <summary>He faces where the ball is being turned to, not where he moves.</summary>
    public bool overrideDirection;

    protected Human human = null!;
    protected Transform transform = null!;

    // Loops by way of moving: stand, walk, jog, run.
    protected string[] animationForward = new string[4];
    protected string[] animationBackward = new string[4];
    protected string[] animationLeft = new string[4];
    protected string[] animationRight = new string[4];

    public void Awake(Transform model, Human owner)
    {
        transform = model;
        human = owner;
        animator = model.Object.Get<Animator>()!;
        facingDirection = Vector3.Zero;
    }

    public void setAnimations(string[] forward, string[] backward, string[] left, string[] right)
    {
        animationForward = forward;
        animationBackward = backward;
        animationLeft = left;
        animationRight = right;
    }

    public void ResetAnimationStates() => lastAnimation = "";

    public void ResetAnimationValues() { }

    // ---- moving

    /// <summary>Plays the loop that fits.</summary>
    /// <param name="lockLookDirection">Turns him so that his legs go with the movement.</param>
    /// <param name="animationAngle">Cosine from which a movement counts as forward.</param>
    /// <returns>True when he moves backwards or sideways.</returns>
    public bool UpdateMovement4(int movementState, Vector3 movementDirection, Vector3 lookingDirection, bool lockLookDirection, float animationAngle) => false;

    public void UpdateMovement(Vector3 movementDirection, Vector3 delayedDirection) { }

    public void UpdateInputMovement(Vector3 movement) { }

    public void setRunning(bool running) => animator.SetBool("Running", running);

    public bool getRunning() => animator.GetBool("Running");

    public void ResetMovement() { }

    /// <summary>Fades into the carrier's loop that fits how he moves.</summary>
    public void ForceConnectedAnimation() { }

    // ---- single actions

    public void GoIdle() => animator.FadeTo("idle");

    public void ForceAnimation(string state)
    {
        if (human.debug)
            Log.Info(" ForceAnimation" + state);
        animator.FadeTo(state);
    }

    /// <summary>The foot strikes, straight on or across the body.</summary>
    public void KickBall() { }

    public void SetTackling() => animator.FadeTo("Soccer Tackle");

    public void SetTurningAround()
    {
        animator.FadeTo("U Turn");
        facingDirection = Vector3.Zero;
    }

    public void SetTurningSharp() { }

    public void UpdateTurnSide(bool right) => turnSideRight = right;

    public bool IsTurning() => animator.HasTag("Turn");

    public void SetBallPosession(bool has) => animator.SetBool("HasBall", has);

    public void ModoAtk(bool attacking) => animator.SetBool("ModoAtaque", attacking);

    public void SetInjury(bool injured) => animator.SetBool("Injured", injured);

    /// <summary>11, 12 and 14 are falls, 15 a stolen ball.</summary>
    public void SetActionState(int state) => animator.SetInt("State", state);

    // ---- goalkeepers

    /// <summary>Plays a save unless one is under way.</summary>
    /// <returns>The chosen one in either case.</returns>
    public string SetSaving(bool right, string rightName, string leftName)
    {
        string name = right ? rightName : leftName;
        if (!animator.HasTag("Save"))
            animator.FadeTo(name);
        return name;
    }

    public string SetCenterMiddle() => Block("catch 4", 0.6f);

    public string SetCenterBlockingBack() => Block("Goalie Middle Backward", 0.7f);

    public string SetCenterBlocking() => Block("catch 2", 0.7f);

    public string SetCenterBlockingForward() => Block("catch 3", 0.7f);

    public string SetCenterMiddleBlockingForward() => Block("Goalie Middle Forward", 0.7f);

    public void SetNormalSpeed() => animator.Speed = 1;

    private string Block(string state, float speed)
    {
        animator.Speed = speed;
        animator.FadeTo(state, CROSSFADE, 0.12f);
        return state;
    }
}
