namespace Sevens.Presentation;

// What it remembers: a ring for each footballer and one for the ball. The same place in all rings is the same moment.
public partial class replayManager
{
    /// <summary>Faster than this nothing moves: it was put there.</summary>
    private const float FastestBall = 80;

    private const float FastestMan = 25;

    private readonly List<PlayerStates> playerRecords = [];
    private BallRecord[] ballRecords = [];

    /// <summary>The place of the next moment.</summary>
    private int lastRecord;

    private int count;

    /// <summary>The last moment before a set piece; -1 when it is forgotten.</summary>
    private int interruptedIdx = -1;

    private int Newest => Before(lastRecord);

    /// <summary>Steps do not add up exactly.</summary>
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
        (lastRecord, count, interruptedIdx) = (0, 0, -1);
    }

    private void OnInterrupt(EventData data) => interruptedIdx = count == 0 ? -1 : Newest;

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

    /// <summary>The oldest moment, or the first in which everybody has found his place after a set piece.</summary>
    private int FirstToShow()
    {
        int length = MaxRecords + 1;
        if (interruptedIdx < 0)
            return (lastRecord - count + length) % length;
        int since = (Newest - interruptedIdx + length) % length;
        return (interruptedIdx + Math.Min(since, (int)MathF.Ceiling(AfterInterruption / recordInterval))) % length;
    }

    // ---- back to what was

    private void PutAt(int moment)
    {
        var ball = gameManager.ball;
        ball.SetPosition(ballRecords[moment].position);
        foreach (var (player, moments) in playerRecords)
        {
            if (player.Exists())
                player.Transform.Position = moments[moment].position;
        }
    }

    /// <summary>Everybody looks and moves as he did then.</summary>
    private void Show(int moment)
    {
        freeze.Stop(MatchFreeze.Reason.Replay); // somebody may have woken up meanwhile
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

    private void Lead(RigidBody body, Vector3 from, Vector3 to, float share, float fastest)
    {
        var velocity = (to - from) / recordInterval;
        if (velocity.LengthSquared() > fastest * fastest)
        {
            body.Transform.Position = to;
            return;
        }

        body.Velocity = velocity; // the nets want to know it
        body.MovePosition(Vector3.Lerp(from, to, share));
    }

    private sealed record PlayerStates(GamePlayer player, positionAndState[] playerStates);

    /// <param name="stateHashname">What his animator played, and how far it was.</param>
    private readonly record struct positionAndState(Vector3 position, Quaternion rotation, int stateHashname, float animTime);

    private readonly record struct BallRecord(Vector3 position, Quaternion rotation);
}
