/*
 * Waits for the week number and last week's table, then updates the winner plate and, if the board
 * has not been shown yet in this week, opens it. WRankingMenu starts showWeekWinner when the
 * screen opens and again when the week ends. The week last shown is kept in the preferences, so
 * the board stays away on later visits.
 */
namespace Sevens.Competitions;

/// <summary>Shows last week's first three countries, once for each ranking week, and its winner on a plate at every visit.</summary>
public sealed class WeekPodium : Component
{
    private const string ShownWeekKey = "RankingLastWinnerWeekShowed";

    public MenuDialog board = null!;
    public SceneObject winnerPlate = null!;
    public countriesMenuManager countriesMan = null!;

    public IEnumerator<Wait> showWeekWinner()
    {
        var service = rankingOnline.Instance;
        var preferences = PrefsContainer.Instance;

        // Read before any waiting: the player may choose this week's country meanwhile.
        int ownCountry = preferences.GetInt(WRankingMenu.CountryKey, rankingOnline.NoCountry);
        yield return Wait.For(StartRoutine(service.getWeekNumber()));
        yield return Wait.For(StartRoutine(service.GetLastScores()));
        if (service.LastWinners is not { } winners)
            yield break; // the next visit asks again
        winnerPlate.Active = winners.Length > 0;
        if (winnerPlate.Active)
            countriesMan.selectByID(winners[0]).ShowOn(ScreenLayout.Find<Image>(winnerPlate, "winner flag"), ScreenLayout.Find<Label>(winnerPlate, "winner"));
        // While the week is unknown IsThisWeek is true for any number, so no board opens and 0 is
        // never stored. With 41 stored and week 42 reported, the board opens.
        if (service.IsThisWeek(preferences.GetInt(ShownWeekKey, 0)))
            yield break;
        if (winners.Length > 0)
            Show(winners, hasWon: winners[0] == ownCountry);
        // Stored even when nobody had points, so that week is settled as well.
        preferences.SetInt(ShownWeekKey, service.weekNumber);
    }

    /// <summary>
    /// Needs at least one winner; steps without a country are hidden.
    /// </summary>
    private void Show(int[] winners, bool hasWon)
    {
        string winner = countriesMan.selectByID(winners[0]).TranslatedName;
        board.screen.Find<Label>("title").Say(hasWon ? "You win with" : "ranking/last winner", winner);
        for (int place = 0; place < 3; place++)
        {
            var step = ScreenLayout.FindPlace(board.Object, $"place {place + 1}").Object;
            step.Active = place < winners.Length;
            if (step.Active)
                countriesMan.selectByID(winners[place]).ShowOn(ScreenLayout.Find<Image>(step, "flag"), ScreenLayout.Find<Label>(step, "country"));
        }

        board.Open();
    }
}
