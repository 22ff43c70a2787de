namespace Sevens.Competitions;

/// <summary>
/// The Nations Cup: eight groups of four, then a bracket of sixteen. It lives in memory only. The player's country is entry 0 of group A;
/// his results come from the end of his matches, all others are drawn at random here.
/// </summary>
public sealed partial class worldCupData : Singleton<worldCupData>
{
    /// <summary>The player's next match.</summary>
    public enum cupState { primerPartido, segundoPartido, tercerPartido, octavos, cuartos, semifinal, final, end }

    /// <summary>A computer team scores fewer goals than this.</summary>
    private const int GoalLimit = 6;

    /// <summary>The pairs of entries that meet on each of the three match days.</summary>
    private static readonly (int, int)[][] matchDays = [[(0, 1), (2, 3)], [(0, 2), (1, 3)], [(0, 3), (1, 2)]];

    /// <summary>This cup is over: the board begins a new one when it opens.</summary>
    public bool Lose;

    /// <summary>The last knockout match that the player won: goals for and against, then those of the shoot-out.</summary>
    public int[] lastPlayerScore = new int[4];

    /// <summary>The groups A to H; empty before the first cup.</summary>
    public array1d[] countries = [];

    /// <summary>The winner of the player's last group match; null after a draw.</summary>
    public ScriptableCountry? lastWinner;

    /// <summary>The stage up to which the other teams' results have been drawn.</summary>
    private cupState settledStage;

    public countryState Player => countries[0].row[0];

    public cupState Stage => Player.instancia;

    public bool IsGroupStage => Stage <= cupState.tercerPartido;

    /// <summary>Whom the player meets next; null for a champion.</summary>
    public ScriptableCountry? NextRival => IsGroupStage ? countries[0].row[(int)Stage + 1].country : PlayerSlot is { } slot ? CountryInSlot(slot ^ 1) : null;

    /// <summary>Starts a cup with these groups, and forgets everything of the last one.</summary>
    public void Begin(array1d[] groups)
    {
        countries = groups;
        Lose = false;
        lastWinner = null;
        settledStage = cupState.primerPartido;
        ClearBracket();
    }

    /// <summary>Draws the other teams' results of the round that the player has just played. Calling it again changes nothing.</summary>
    public void CatchUp()
    {
        if (settledStage == Stage)
            return;
        settledStage = Stage;
        switch (Stage)
        {
            case <= cupState.octavos: SimulateMatchDay((int)Stage - 1); break;
            case cupState.cuartos: simulateOctavos(); break;
            case cupState.semifinal: simulateCuartos(); break;
            case cupState.final: simulateSemifinal(); break;
        }
    }

    // ---- the player's results

    /// <summary>Records the player's match. He leaves the cup after a lost knockout match, or as third or fourth of his group.</summary>
    public GameManagerState_End.Aftermath Take(MatchResult result)
    {
        bool isGroup = IsGroupStage;
        Lose = !(isGroup ? EndGroupMatch(result) : EndKnockout(result));
        return new(Lose ? MenuScene.MainMenu : NationsCupScenes.Board, isGroup && result.HomeLead == 0, Lose ? board => CupFarewell.AddTo(board, isGroup) : null);
    }

    /// <returns>Whether he is still in the cup; so does <see cref="EndKnockout"/>.</returns>
    private bool EndGroupMatch(MatchResult result)
    {
        var group = countries[0].row;
        var rival = NextRival!;
        int own = result.goals[0];
        int other = result.goals[1];
        Player.Add(own, other);
        setCountryGoals(rival, win: own < other ? 1 : 0, looses: own > other ? 1 : 0, draw: own == other ? 1 : 0, other);
        lastWinner = own > other ? Player.country : own < other ? rival : null;
        if (Player.instancia++ != cupState.tercerPartido)
            return true;
        simulatePartido(group[1], group[2]);
        return Array.IndexOf(calculate(group), 0) < 2;
    }

    private bool EndKnockout(MatchResult result)
    {
        if (result.HomeLead <= 0)
            return false;
        lastPlayerScore = [.. result.goals, .. result.shootOut];
        if (PlayerSlot is { } slot and >= FinalSlot)
            UpdatePlayerGoals(slot);
        Player.instancia++;
        if (Stage == cupState.end)
            PlayerProgressData.WinCup();
        return true;
    }

    // ---- groups

    private void SimulateMatchDay(int day)
    {
        foreach (var group in countries)
        {
            // In group A the first pair is the player's match, and the end of his third match has drawn the last one.
            int played = group != countries[0] ? 0 : day < 2 ? 1 : 2;
            foreach (var (one, two) in matchDays[day].Skip(played))
                simulatePartido(group.row[one], group.row[two]);
        }
    }

    /// <summary>Draws the result of a group match between two computer teams.</summary>
    public void simulatePartido(countryState country1, countryState country2)
    {
        int goals1 = Chance.Int(0, GoalLimit), goals2 = Chance.Int(0, GoalLimit);
        country1.Add(goals1, goals2);
        country2.Add(goals2, goals1);
    }

    /// <summary>Adds a result to a country's record.</summary>
    public void setCountryGoals(ScriptableCountry country, int win, int looses, int draw, int goals)
    {
        foreach (var state in countries.SelectMany(group => group.row).Where(state => state.country == country))
        {
            state.win += win;
            state.looses += looses;
            state.draw += draw;
            state.goals += goals;
        }
    }

    /// <summary>Ranks a group by points, then goals scored; of equals the later entry is ahead.</summary>
    /// <returns>The entries' indexes from first to fourth.</returns>
    public int[] calculate(countryState[] group) => [.. Enumerable.Range(0, group.Length).OrderByDescending(i => (group[i].Points, group[i].goals, i))];

    public int calculateFirst(countryState[] row) => calculate(row)[0];

    public int calculateSecond(countryState[] row) => calculate(row)[1];

    public int calculateThird(countryState[] row) => calculate(row)[2];

    public int calculateFourth(countryState[] row) => calculate(row)[3];

    /// <summary>A group.</summary>
    public sealed class array1d
    {
        public countryState[] row = new countryState[4];
    }

    /// <summary>A country in its group.</summary>
    public sealed class countryState
    {
        public ScriptableCountry country = null!;

        /// <summary>Only the player's entry advances.</summary>
        public cupState instancia;

        public int looses;
        public int win;
        public int draw;
        public int goals;

        public int Points => 3 * win + draw;

        public void Add(int scored, int conceded)
        {
            win += scored > conceded ? 1 : 0;
            draw += scored == conceded ? 1 : 0;
            looses += scored < conceded ? 1 : 0;
            goals += scored;
        }
    }
}
