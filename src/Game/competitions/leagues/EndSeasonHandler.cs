namespace Sevens.Competitions;

/// <summary>Swaps "Play" for the finish button after the last match day. That button pays the champion, deletes the season and shows the final board.</summary>
public sealed class EndSeasonHandler : Component
{
    private const float BoardSeconds = 8;

    public LigueManager ligueMan = null!;
    public CanvasGroup seasonContainer = null!;

    /// <summary>The next match with its "Play" button.</summary>
    public SceneObject nextMatch = null!;

    public SceneObject finishLeague = null!;

    /// <summary>Holds <see cref="winContainer"/>, <see cref="loseContainer"/> and what they share.</summary>
    public SceneObject board = null!;

    public SceneObject[] winContainer = [];
    public SceneObject[] loseContainer = [];

    /// <summary>The board's rows for the first places, each with "own", "flag", "name" and "points".</summary>
    public SceneObject[] podium = [];

    /// <summary>The player's place, on the lost board.</summary>
    public Label placeText = null!;

    private float timer;

    protected override void OnEnabled()
    {
        board.Active = false;
        ligueMan.Enabled = true;
        ShowButtons();
    }

    protected override void OnFrame()
    {
        ShowButtons();
        if (board.Active && MenuInput.Reaches(board)) // not while the shop is open over it
            BoardCounter();
    }

    private void BoardCounter()
    {
        timer += Time.Delta;
        if (timer >= BoardSeconds)
            Leave();
    }

    private void ShowButtons()
    {
        finishLeague.Active = ligueMan.IsSeassonEnded();
        nextMatch.Active = ligueMan.IsDataLoaded() && !ligueMan.IsSeassonEnded();
    }

    /// <summary>The prize is paid at once, so leaving the board early cannot lose it.</summary>
    public void OnEndSeasson()
    {
        if (!ligueMan.IsSeassonEnded())
            return;
        var table = ligueMan.GetSeassonData()!;
        if (table[0].numberId == 0)
            PayChampion();
        ligueMan.EraseData();
        ligueMan.Enabled = false; // or closing a pop-up would start a new season for free
        Show(table);
    }

    private void PayChampion()
    {
        string title = "season" + ligueMan.liguenumber;
        if (PlayerSaveData.Instance.UnlockSeason(title))
            CompetitionCard.NoteUnlocked(title);
        PlayerProgressData.EndSeason();
        CompetitionFile.OfLeague(ligueMan.liguenumber).NotePrize();
        Money.GiveBills(ligueMan.Prize);
        PlayerProgressData.Store();
        EventManager.TriggerEvent(GameEvents.SfxTournamentWin);
    }

    private void Show(List<LigueManager.TeamSeassonData> table)
    {
        int place = table.FindIndex(static row => row.numberId == 0) + 1;
        for (int i = 0; i < podium.Length; i++)
        {
            ScreenLayout.FindPlace(podium[i], "own").Object.Active = table[i].numberId == 0;
            ScreenLayout.Find<Image>(podium[i], "flag").Sprite = table[i].ShownCountry.uiFlag;
            ScreenLayout.Find<Label>(podium[i], "name").Text = table[i].ShownName;
            ScreenLayout.Find<Label>(podium[i], "points").Text = table[i].points.ToString();
        }

        placeText.Say("league/place", place.ToString(), table.Count.ToString());
        foreach (var part in winContainer)
            part.Active = place == 1;
        foreach (var part in loseContainer)
            part.Active = place != 1;
        board.Active = true;
        seasonContainer.Alpha = 0;
        timer = 0;
        ShaderUtils.ChangeShaderIfNeeded(board);
    }

    /// <summary>The board's button runs it before the time is up.</summary>
    public void Leave()
    {
        timer = 0;
        Object.Get<GoToScreenUI>()!.OnClick();
    }
}
