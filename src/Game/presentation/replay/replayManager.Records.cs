namespace Sevens.Presentation;

// Replay snapshots: a ring buffer for each footballer and one for the ball, all with the same index.
public partial class replayManager
{
    /// <summary>Speeds in m/s above which a change of position is a teleport and is not interpolated.</summary>
    private const float FastestBall = 80;

    private const float FastestMan = 25;

    private readonly List<PlayerStates> playerRecords = [];
    private BallRecord[] ballRecords = [];

    /// <summary>Index of the next snapshot.</summary>
    private int lastRecord;

    private int count;

    /// <summary>Index of the last snapshot before a set piece; -1 if there is none in the buffer.</summary>
    private int interruptedIdx = -1;

    /// <summary>Index of the first snapshot after the last goal.</summary>
    private int goalIdx;

    private int Newest => Before(lastRecord);

    /// <summary>True when the snapshot interval is over, with half a step of tolerance for rounding.</summary>
    private bool IsMomentOver => ticCounter >= recordInterval - Time.Delta / 2;

    private int Next(int place) => place == MaxRecords ? 0 : place + 1;

    private int Before(int place) => place == 0 ? MaxRecords : place - 1;

    private void MakeRings()
    {
        playerRecords.Clear();
        for (int side = 0; side < 2; side++)
        {
            foreach (var player in gameManager.GetPlayers(side))
            {
                if (player.Exists())
                    playerRecords.Add(new PlayerStates(player, new positionAndState[MaxRecords + 1]));
            }
        }

        ballRecords = new BallRecord[MaxRecords + 1];
        lastRecord = 0;
        count = 0;
        interruptedIdx = -1;
    }

    private void OnInterrupt(EventData data) => interruptedIdx = count == 0 ? -1 : Newest;

    private void OnGoal(EventData data) => goalIdx = lastRecord;

    private bool IsJustBeforeGoal(int moment)
    {
        int length = MaxRecords + 1, left = (goalIdx - moment + length) % length;
        return left > 0 && left * recordInterval <= SlowBeforeGoal;
    }

    private void Record()
    {
        if (noRecord)
            return;
        ticCounter += Time.Delta;
        if (!IsMomentOver)
            return;
        ticCounter = 0;
        foreach (var (player, moments) in playerRecords)
        {
            if (player.Exists())
                moments[lastRecord] = new positionAndState(player.Transform.Position, player.modelTransform.Rotation, player.animator.StateId, player.animator.Progress);
        }

        var ball = gameManager.ball;
        ballRecords[lastRecord] = new BallRecord(ball.Transform.Position, ball.model.Rotation);
        if (lastRecord == interruptedIdx)
            interruptedIdx = -1;
        lastRecord = Next(lastRecord);
        count = Math.Min(count + 1, MaxRecords + 1);
    }

    /// <summary>The snapshot at which the replay starts: the oldest, or the first after a set piece's repositioning.</summary>
    private int FirstToShow()
    {
        int length = MaxRecords + 1;
        if (interruptedIdx < 0)
            return (lastRecord - count + length) % length;
        int since = (Newest - interruptedIdx + length) % length;
        return (interruptedIdx + Math.Min(since, (int)MathF.Ceiling(AfterInterruption / recordInterval))) % length;
    }

    // ---- playback

    private void PutAt(int moment)
    {
        var ball = gameManager.ball;
        ball.SetPosition(ballRecords[moment].position);
        focus.Position = SmoothedBall(moment, 0);
        foreach (var (player, moments) in playerRecords)
        {
            if (player.Exists())
                player.Transform.Position = moments[moment].position;
        }
    }

    /// <summary>Restores the rotations and animation states of a snapshot.</summary>
    private void Show(int moment)
    {
        freeze.Stop(MatchFreeze.Reason.Replay); // also freeze states entered since the last snapshot
        gameManager.ball.model.Rotation = ballRecords[moment].rotation;
        foreach (var (player, moments) in playerRecords)
        {
            if (!player.Exists())
                continue;
            player.modelTransform.Rotation = moments[moment].rotation;
            player.animator.FadeTo(moments[moment].stateHashname, startAt: moments[moment].animTime);
        }
    }

    private void LeadBetween(int from, int to, float share)
    {
        Lead(gameManager.ball.rb, ballRecords[from].position, ballRecords[to].position, share, FastestBall);
        foreach (var (player, moments) in playerRecords)
        {
            if (player.Exists())
                Lead(player.rb, moments[from].position, moments[to].position, share, FastestMan);
        }
    }

    /// <summary>The ball's weighted mean position around a moment. It never lags behind, since a replay knows what comes.</summary>
    private Vector3 SmoothedBall(int moment, float share)
    {
        int length = MaxRecords + 1, reach = (int)MathF.Ceiling(CameraSmoothing / recordInterval);
        int sinceOldest = (moment - lastRecord + count + length) % length, untilNewest = (Newest - moment + length) % length;
        var sum = Vector4.Zero;
        for (int i = -reach; i <= reach + 1; i++)
        {
            float weight = MathF.Max(0, CameraSmoothing - MathF.Abs(i - share) * recordInterval);
            int at = (moment + Math.Clamp(i, -sinceOldest, untilNewest) + length) % length;
            sum += weight * new Vector4(ballRecords[at].position, 1);
        }

        return sum.AsVector3() / sum.W;
    }

    private void Lead(RigidBody body, Vector3 from, Vector3 to, float share, float fastest)
    {
        var velocity = (to - from) / recordInterval;
        if (velocity.LengthSquared() > fastest * fastest)
        {
            body.Transform.Position = to;
            return;
        }

        body.Velocity = velocity; // the net simulation reads the velocity
        body.MovePosition(Vector3.Lerp(from, to, share));
    }

    private sealed record PlayerStates(GamePlayer player, positionAndState[] playerStates);

    /// <param name="stateHashname">The animator's state id; <c>animTime</c> is its progress.</param>
    private readonly record struct positionAndState(Vector3 position, Quaternion rotation, int stateHashname, float animTime);

    private readonly record struct BallRecord(Vector3 position, Quaternion rotation);
}
