namespace Sevens.Presentation;

/// <summary>The score of the shoot-out, and its only record. Side 1 kicks first and is the home row.</summary>
public class penaltiesUI : Component
{
    /// <summary>The column of the pair of kicks that is being taken.</summary>
    public int actualGoal;

    public int homeTurns;
    public int awayTurns;
    public int homeScore;
    public int awayScore;

    /// <summary>Home has taken its five kicks.</summary>
    public bool MaxSuperated => homeTurns > 4;

    public bool SameTurns => homeTurns == awayTurns;

    public void Goal(int team, bool areGoal)
    {
        int goals = areGoal ? 1 : 0;
        if (team == 1)
        {
            homeScore += goals;
            homeTurns++;
            return;
        }

        awayScore += goals;
        awayTurns++;
        actualGoal = awayTurns > 4 ? 0 : actualGoal + 1;
    }
}
