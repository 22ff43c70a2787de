namespace Sevens.Competitions;

/// <summary>The league table: one row per team. If the player's row is out of view, the list scrolls to it after a pause.</summary>
public sealed class LigueToolHandler : ToolHandler
{
    /// <summary>Units that stay in view above the player's row.</summary>
    private const float ScrollMargin = 75;

    public LigueManager ligue = null!;
    public Label matchDayText = null!;
    public Color ownFontColor;

    /// <summary>Seconds between filling the rows and scrolling.</summary>
    public float timeToTeamPosition = 1;

    /// <summary>The longest scroll, in seconds.</summary>
    public float scroolTime = 2;

    /// <summary>Share of the remaining distance covered per second.</summary>
    public float autoScrollSpeed = 5;

    /// <summary>Height of the player's row in the content, plus the margin; negative downwards.</summary>
    private float teamPosition;

    private float timeCounter;

    // A running season is shown at once, so that the screen slides in with its rows filled.
    protected override void OnEnabled()
    {
        ligue.TryLoad();
        ReStart();
    }

    /// <summary>Does nothing: <see cref="ReStart"/> builds the rows.</summary>
    protected override void OnFirstFrame() { }

    public void ReStart()
    {
        ClearAll();
        matchDayText.Text = "";
        onUpdate = Fill;
        Fill();
    }

    private void Fill()
    {
        if (ligue.GetSeassonData() is not { } table)
            return;
        Start();
        ligue.Season.ShowMatchDay(matchDayText);
        for (int i = 0; i < instantiateButtons.Count; i++)
        {
            instantiateButtons[i].Object.Get<SeasonComponentHandler>()!.Show(i + 1, table[i], ownFontColor);
            if (table[i].numberId == 0)
                teamPosition = instantiateButtons[i].AnchoredPosition.Y + ScrollMargin;
        }

        timeCounter = timeToTeamPosition;
        onUpdate = Pause;
    }

    private void Pause()
    {
        if ((timeCounter -= Time.Delta) < 0)
        {
            timeCounter = scroolTime;
            onUpdate = Scroll;
        }
    }

    private void Scroll()
    {
        float distance = -teamPosition - localRec!.AnchoredPosition.Y;
        if (MathF.Abs(distance) <= 1 || (timeCounter -= Time.Delta) < 0)
            onUpdate = null;
        else
            localRec.AnchoredPosition += new Vector2(0, distance * Time.Delta * autoScrollSpeed);
    }
}
