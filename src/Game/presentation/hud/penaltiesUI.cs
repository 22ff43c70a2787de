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

    /// <summary>The column of the current round.</summary>
    public int actualGoal;

    public int homeTurns;
    public int awayTurns;
    public int homeScore;
    public int awayScore;

    /// <summary>Home has taken its five kicks.</summary>
    public bool MaxSuperated => homeTurns > 4;

    public bool SameTurns => homeTurns == awayTurns;

    private IEnumerable<Image> Marks => homeGoalsSprites.Concat(awayGoalsSprites);

    protected override void OnFirstFrame()
    {
        var game = SimpleGameManager.Instance;
        HUDManager.Show(game.team1, game.team2, homePlate, homeFlag, homeName);
        HUDManager.Show(game.team2, game.team1, awayPlate, awayFlag, awayName);
        foreach (var thing in covered)
            thing.Active = false;
        ShowPoints();
        Clear();
    }

    /// <param name="team">The kicking side.</param>
    public void Goal(int team, bool areGoal)
    {
        int goals = areGoal ? 1 : 0;
        var mark = areGoal ? onGoalPenaltyImg : onNoGoalPenaltyImg;
        if (team == 1)
        {
            homeScore += goals;
            homeTurns++;
            Show(homeGoalsSprites[actualGoal], mark, Color.White, 1);
            ShowNext(awayGoalsSprites[actualGoal]);
        }
        else
        {
            awayScore += goals;
            awayTurns++;
            Show(awayGoalsSprites[actualGoal], mark, Color.White, 1);
            GoOn();
        }

        ShowPoints();
    }

    /// <summary>The shoot-out is decided, so no mark announces another kick.</summary>
    public void End()
    {
        foreach (var mark in Marks.Where(mark => mark.Sprite == emptyPenaltyImg))
            ShowEmpty(mark);
    }

    /// <summary>Starts the next round. In sudden death the board is cleared for each round.</summary>
    private void GoOn()
    {
        if (awayTurns > 4)
        {
            actualGoal = 0;
            Clear();
            return;
        }

        actualGoal++;
        ShowNext(homeGoalsSprites[actualGoal]);
    }

    private void Clear()
    {
        foreach (var mark in Marks)
            ShowEmpty(mark);

        ShowNext(homeGoalsSprites[0]);
    }

    private void ShowEmpty(Image mark) => Show(mark, emptyPenaltyImg, Style.Color("stone"), 0.4f);

    private void ShowNext(Image mark) => Show(mark, emptyPenaltyImg, Style.Color("sun"), 0.75f);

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
