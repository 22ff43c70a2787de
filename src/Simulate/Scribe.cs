namespace Sevens.Simulate;

/// <summary>Counts what the match tells. A pass has arrived, and a shot was on target, when the next one at the ball is who he should be.</summary>
public sealed class Scribe(Report report)
{
    private GamePlayer? passer;
    private GamePlayer? shooter;

    public void Hear(string name, EventData data)
    {
        switch (name)
        {
            case GameEvents.Pass or GameEvents.Lobbing or GameEvents.Center:
                report.Passes++;
                passer = data.gamePlayer;
                break;
            case GameEvents.Shoot:
                report.Shots++;
                (passer, shooter) = (null, data.gamePlayer);
                break;
            case GameEvents.PlayerTouch:
                // Whoever restarts play has "touched" a ball that is out.
                if (SimpleGameManager.Instance.ball.CurrentState is BallState_OutOfBounds)
                    passer = shooter = null;
                else
                    EndFlight(data.gamePlayer!);
                break;
            case GameEvents.GoalkeeperClear:
                EndShot(isSaved: true);
                break;
            case GameEvents.Goal:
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
