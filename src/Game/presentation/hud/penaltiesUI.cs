namespace Sevens.Presentation;

/// <summary>The shoot-out's scoreboard, which also stores its score. Side 1 kicks first and is the home row.</summary>
public class penaltiesUI : Component
{
    // ---- set by the scene

    public Image homePlate = null!;
    public Image awayPlate = null!;
    public Image homeFlag = null!;
    public Image awayFlag = null!;
    public Label homeName = null!;
    public Label awayName = null!;
    public Label homePointsText = null!;
    public Label awayPointsText = null!;

    /// <summary>The marks of five kicks, from left to right.</summary>
    public Image[] homeGoalsSprites = [];

    public Image[] awayGoalsSprites = [];

    /// <summary>HUD parts that are hidden while the board is shown.</summary>
    public SceneObject[] covered = [];

    public Sprite onGoalPenaltyImg = null!;
    public Sprite onNoGoalPenaltyImg = null!;
    public Sprite emptyPenaltyImg = null!;

    // ---- the score

    public int homeTurns;
    public int awayTurns;
    public int homeScore;
    public int awayScore;

    /// <summary>Home has taken its five kicks.</summary>
    public bool MaxSuperated => homeTurns > 4;

    public bool SameTurns => homeTurns == awayTurns;

    protected override void OnFirstFrame()
    {
        var game = SimpleGameManager.Instance;
        HUDManager.Show(game.team1, game.team2, homePlate, homeFlag, homeName);
        HUDManager.Show(game.team2, game.team1, awayPlate, awayFlag, awayName);
        foreach (var thing in covered)
            thing.Active = false;
        ShowPoints();
        Clear();
        Announce(team: 1);
    }

    /// <param name="team">The kicking side.</param>
    public void Goal(int team, bool areGoal)
    {
        Show(NextMark(team), areGoal ? onGoalPenaltyImg : onNoGoalPenaltyImg, Color.White, 1);
        int goals = areGoal ? 1 : 0;
        if (team == 1)
        {
            homeScore += goals;
            homeTurns++;
        }
        else
        {
            awayScore += goals;
            awayTurns++;
        }

        ShowPoints();
    }

    /// <summary>Highlights the mark of the kick that is taken next. In sudden death it clears the board first, once for each round.</summary>
    /// <param name="team">The kicking side.</param>
    public void Announce(int team)
    {
        if (team == 1 && MaxSuperated)
            Clear();
        Show(NextMark(team), emptyPenaltyImg, Style.Color("sun"), 0.75f);
    }

    private Image NextMark(int team)
    {
        var (row, turns) = team == 1 ? (homeGoalsSprites, homeTurns) : (awayGoalsSprites, awayTurns);
        return row[turns < 5 ? turns : 0];
    }

    private void Clear()
    {
        foreach (var mark in homeGoalsSprites.Concat(awayGoalsSprites))
            Show(mark, emptyPenaltyImg, Style.Color("stone"), 0.4f);
    }

    private static void Show(Image mark, Sprite sprite, Color tint, float size)
    {
        mark.Sprite = sprite;
        mark.Color = tint;
        mark.Transform.LocalScale = new Vector3(size);
    }

    private void ShowPoints()
    {
        homePointsText.Text = homeScore.ToString();
        awayPointsText.Text = awayScore.ToString();
    }
}
