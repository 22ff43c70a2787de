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
            case "pass" or "lobbing" or "center":
                report.Passes++;
                passer = data.gamePlayer;
                break;
            case "shoot":
                report.Shots++;
                (passer, shooter) = (null, data.gamePlayer);
                break;
            case "playertouch":
                // Whoever restarts play has "touched" a ball that is out.
                if (SimpleGameManager.Instance.ball.CurrentState is BallState_OutOfBounds)
                    passer = shooter = null;
                else
                    EndFlight(data.gamePlayer!);
                break;
            case "goalkeeperclear":
                EndShot(isSaved: true);
                break;
            case "goal":
                EndShot(isSaved: false);
                break;
            case "tack" or "tackle":
                report.Tackles++;
                break;
            case "foul":
                report.Fouls++;
                break;
            case "penalty":
                report.Penalties++;
                break;
            case "corner":
                report.Corners++;
                break;
            case "lateral":
                report.ThrowIns++;
                break;
            case "goalkick":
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
