namespace Sevens.Players;

// Operations of the mover that no state uses.
public sealed partial class GamePlayerMover
{
    /// <summary>The move function that <see cref="StopMovement"/> replaced.</summary>
    public Func<Vector3>? PrevFunction { get; private set; }

    /// <summary>Game time noted by <see cref="PreInvokeStart"/>, or -1.</summary>
    public float timeToCall = -1;

    /// <summary>Undoes <see cref="StopMovement"/>.</summary>
    public void StartMovement()
    {
        MoveFunction = PrevFunction ?? MoveFunction;
        timeToCall = -1;
    }

    public void PreInvokeStart(float seconds) => timeToCall = Time.Now + seconds;

    /// <returns>2 running, 1 jogging, else 0.</returns>
    public int GetMovementSpeed() => isRunning ? 2 : isJogging ? 1 : 0;

    public void NormalRunningMethod() => speedFactor = isRunning ? player.runFactor : 1;

    /// <returns>1 if the target lies to the right of the forward direction, -1 to the left, else 0.</returns>
    public static int AngleDir(Vector3 fwd, Vector3 targetDir, Vector3 up) => MathF.Sign(Vector3.Dot(Vector3.Cross(fwd, targetDir), up));
}
