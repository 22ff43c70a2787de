namespace Sevens.Players;

/// <summary>
/// Moves a person by setting his body's velocity, once a physics step. It does not know where to: the current state
/// installs where he wants to go, where he faces, how he moves and how that looks.
/// </summary>
public sealed class GamePlayerMover
{
    // How he moves, as the movement methods answer it.
    public const int IDLE = 0;
    public const int WALK = 1;
    public const int JOG = 2;
    public const int RUN = 3;

    public readonly Human player;

    /// <summary>Where he wants to go. It is asked once in each physics step, so it may count time.</summary>
    public Func<Vector3> MoveFunction;

    /// <summary>Turns him, given the direction.</summary>
    public Action<Vector3> facingMethod;

    /// <summary>Sets the velocity from direction and speed factor, and tells how he moves then.</summary>
    public Func<Vector3, float, int> movementMethod;

    /// <summary>Plays what fits.</summary>
    public Action AnimationMethod;

    public Vector3 movementDir;
    public int movementState;

    /// <summary>The legs go backwards or sideways.</summary>
    public bool notWalkingForward;

    /// <summary>Where a turning carrier is on his way to.</summary>
    public Vector3 processedDir;

    public bool turnSideRight;
    public float speedFactor = 1;
    public bool tired;
    public bool isRunning;
    public bool isJogging;
    public bool isWalking;

    /// <summary>False holds him in place although he moves his legs.</summary>
    public bool dontBrake = true;

    public GamePlayerMover(Human player)
    {
        this.player = player;
        MoveFunction = InputMove;
        facingMethod = static _ => { };
        movementMethod = static (_, _) => IDLE;
        AnimationMethod = static () => { };
        SetFacingMovDirection();
        SetMovementMethod(0);
        SetAnimationMethod(0);
    }

    /// <summary>One physics step: ask where to, turn, move.</summary>
    /// <param name="modifier">Factor on the speed.</param>
    public void Step(float modifier)
    {
        movementDir = MoveFunction();
        facingMethod(movementDir);
        movementState = movementMethod(movementDir, modifier);
    }

    public void UpdateAnimation() => AnimationMethod();

    // ---- ways to move

    /// <param name="code">-1 stands, 0 and 2 run where he wants to, 1 runs where he faces, as with the ball. Others change nothing.</param>
    public void SetMovementMethod(int code) { }

    /// <param name="code">-1 plays nothing; 0 and 3 leave his facing alone, 0 also begins afresh; others turn him with his legs.</param>
    public void SetAnimationMethod(int code) { }

    public void SetFacingMovDirection() { }

    public void SetFacingInputDirection() { }

    public void SetFacingBall() { }

    /// <summary>Turns bit by bit, as with the ball.</summary>
    public void SetFacingDelayedDirection() { }

    public void SetFacingNothing() { }

    // ---- where to

    /// <summary>Along the stick.</summary>
    public Vector3 InputMove() => new(50 * player.PlayerInput.GetAxis("Move Horizontal"), 0, 50 * player.PlayerInput.GetAxis("Move Vertical"));

    public Vector3 FollowBallMove() => (player.manager.ball.Transform.Position - player.Transform.Position).Flat();

    // ---- running, tired, standing

    /// <summary>Who is tired does not run.</summary>
    public void SetRunning(bool running) { }

    public void SetTired(bool isTired) { }

    public void SetJogging(bool jogging) { }

    public void SetWalking(bool walking) { }

    /// <param name="isIA">He runs without being asked to.</param>
    public void UpdateRunning(bool isIA) { }

    /// <summary>Stops him until a state tells him to move again.</summary>
    public void StopMovement() { }

    // ---- turns with the ball

    public void resetPrevDir() { }

    public void UpdateMovDir() { }

    /// <summary>Notices sharp turns of the stick.</summary>
    public void GetDotPelota() { }
}
