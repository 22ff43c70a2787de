namespace Sevens.Presentation;

// The sound of the ball being touched during a dribble.
public partial class GameSoundManager
{
    /// <summary>Seconds between position checks, and minimum seconds between two touch sounds.</summary>
    private const float LookInterval = 0.1f;

    private const float TouchInterval = 0.5f;

    /// <summary>
    /// Metres run between touch sounds. They go by distance because the ball rarely leaves the foot visibly.
    /// </summary>
    private const float TouchDistance = 3;

    private SoundSource runningSource = null!;

    /// <summary>The carrier's position at the last check; zero if there was none.</summary>
    private Vector3 lastPlayerPosition;

    private float runningCounter;
    private float runningStackCounter;
    private float runSinceTouch;

    private void FollowDribbler()
    {
        runningStackCounter += Time.Delta;
        if (Match.ball.Dribbler is { } carrier && carrier.Exists() && carrier.iidd > 0)
            Follow(carrier);
        else if (runningSource.IsPlaying)
            FallSilent();
    }

    private void FallSilent()
    {
        runningSource.Stop();
        lastPlayerPosition = Vector3.Zero;
    }

    private void Follow(GamePlayer carrier)
    {
        var position = carrier.Transform.Position;
        AreCloseToGoal = MathF.Abs(carrier.goalPoint.X - position.X) < CloseToGoal;
        if (lastPlayerPosition == Vector3.Zero)
        {
            lastPlayerPosition = position;
            runningCounter = 0.5f;
        }
        else if (runningCounter < 0)
        {
            runningCounter = LookInterval;
            Look(carrier, position);
        }

        runningCounter -= Time.Delta;
    }

    private void Look(GamePlayer carrier, Vector3 position)
    {
        float moved = Vector3.DistanceSquared(lastPlayerPosition, position);
        if (moved <= 0.1f)
        {
            runningSource.Stop();
            return;
        }

        lastPlayerPosition = position;
        runSinceTouch += MathF.Sqrt(moved);
        playRunning(Match.ball, carrier);
    }

    private void playRunning(Ball ball, GamePlayer carrier)
    {
        if (!IsSoundOn)
            return;
        float distance = (carrier.Transform.Position - ball.Transform.Position).Flat().LengthSquared();
        bool isSeen = MathF.Abs(distance - ball.lastDribblingDistance) > 0.5f;
        if (runningStackCounter > TouchInterval && (runSinceTouch > TouchDistance || (isSeen && distance > ball.lastDribblingDistance)))
        {
            runningStackCounter = 0;
            runSinceTouch = 0;
            pool.Need(carrier.mover.isRunning ? "fast run" : carrier.mover.isJogging ? "run" : "walk")?.PlayOn(runningSource);
        }

        if (isSeen)
            ball.lastDribblingDistance = distance;
    }
}
