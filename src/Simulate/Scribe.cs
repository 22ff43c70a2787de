namespace Sevens.Simulate;

/// <summary>Counts the match's events. A pass has arrived if a team-mate touches the ball next; a shot was on target if it is saved or scores.</summary>
public sealed class Scribe(Report report)
{
    /// <summary>Seconds after a kick-off in which a shot of its receiver makes a solo run.</summary>
    private const float SoloRunLasts = 7;

    private GamePlayer? passer;
    private GamePlayer? shooter;

    /// <summary>Metres from the goal of the last shot; null after the next pass.</summary>
    private float? shotDistance;

    // The last kick-off: who received it, and when it was played. His run ends with the next pass, shot or other man's touch.
    private bool awaitsKickOff;
    private GamePlayer? runner;
    private float kickOffTime;

    public void Hear(string name, EventData data)
    {
        FollowKickOff(name, data.gamePlayer);
        switch (name)
        {
            case GameEvents.Pass or GameEvents.Lobbing or GameEvents.Center:
                report.Passes++;
                shotDistance = null;
                passer = data.gamePlayer;
                break;
            case GameEvents.Shoot:
                report.Shots++;
                passer = null;
                shooter = data.gamePlayer;
                shotDistance = Vector3.Distance(shooter!.Transform.Position, shooter.goalPoint);
                break;
            case GameEvents.PlayerTouch:
                // The taker of a restart is set as last toucher of the dead ball; that ends no pass.
                if (SimpleGameManager.Instance.ball.CurrentState is BallState_OutOfBounds)
                    passer = shooter = null;
                else
                    EndFlight(data.gamePlayer!);
                break;
            case GameEvents.GoalkeeperClear:
                EndShot(isSaved: true);
                break;
            case GameEvents.Goal:
                CountGoal(data);
                EndShot(isSaved: false);
                break;
            case GameEvents.Tack or GameEvents.Tackle:
                report.Tackles++;
                break;
            case GameEvents.Foul:
                report.Fouls++;
                break;
            case GameEvents.Penalty:
                report.Penalties++;
                break;
            case GameEvents.Corner:
                report.Corners++;
                break;
            case GameEvents.Lateral:
                report.ThrowIns++;
                break;
            case GameEvents.GoalKick:
                report.GoalKicks++;
                break;
        }
    }

    private void FollowKickOff(string name, GamePlayer? man)
    {
        if (name == GameEvents.KickOff)
        {
            report.KickOffs++;
            awaitsKickOff = true;
            runner = null;
        }
        else if (name == GameEvents.Pass && awaitsKickOff)
        {
            awaitsKickOff = false;
            runner = man!.manager.players[man.team][^2];
            kickOffTime = Time.Now;
        }
        else if (name is GameEvents.Shoot or GameEvents.Pass or GameEvents.Lobbing or GameEvents.Center || name == GameEvents.PlayerTouch && IsOtherThanRunner(man!))
        {
            if (name == GameEvents.Shoot && man == runner && Time.Now - kickOffTime <= SoloRunLasts)
                report.SoloRuns++;
            runner = null;
        }
    }

    // The taker's own touch is reported just after his pass.
    private bool IsOtherThanRunner(GamePlayer man) => man != runner && Time.Now > kickOffTime;

    /// <param name="goal">intData is the side that scored.</param>
    private void CountGoal(EventData goal)
    {
        if (goal.gamePlayer is { iidd: 0 } keeper && keeper.team != goal.intData)
            report.KeeperOwnGoals++;
        if (shotDistance is { } distance)
            report.GoalDistances.Add(Math.Round(distance, 1));
        shotDistance = null;
    }

    private void EndFlight(GamePlayer toucher)
    {
        if (passer != null && passer.team == toucher.team)
            report.PassesArrived++;
        if (shooter != null && toucher.iidd == 0 && toucher.team != shooter.team)
            EndShot(isSaved: true);
        passer = shooter = null;
    }

    private void EndShot(bool isSaved)
    {
        if (shooter == null)
            return;
        report.ShotsOnTarget++;
        report.Saves += isSaved ? 1 : 0;
        shooter = null;
    }
}
