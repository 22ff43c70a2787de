namespace Sevens.Competitions;

/// <summary>
/// The offline World Cup: eight groups, then the bracket. It lives in memory only. The player's country is the first of the first group.
/// </summary>
public sealed class worldCupData : Singleton<worldCupData>
{
    /// <summary>The player's next match.</summary>
    public enum cupState { primerPartido, segundoPartido, tercerPartido, octavos, cuartos, semifinal, final, end }

    /// <summary>This cup is over.</summary>
    public bool Lose;

    /// <summary>The last knockout match that was won: goals for and against, then those of the shoot-out.</summary>
    public int[] lastPlayerScore = new int[4];

    public array1d[] countries = [];

    /// <summary>Of the player's last group match; none after a draw.</summary>
    public ScriptableCountry? lastWinner;

    /// <summary>Plays a match between two computer teams.</summary>
    public void simulatePartido(countryState country1, countryState country2)
    {
        int goals1 = Chance.Int(0, 6), goals2 = Chance.Int(0, 6);
        country1.Add(goals1, goals2);
        country2.Add(goals2, goals1);
    }

    /// <summary>Adds a result to a country's record.</summary>
    public void setCountryGoals(ScriptableCountry country, int win, int looses, int draw, int goals)
    {
        foreach (var group in countries)
        {
            foreach (var state in group.row)
            {
                if (state.country != country)
                    continue;
                state.win += win;
                state.looses += looses;
                state.draw += draw;
                state.goals += goals;
            }
        }
    }

    /// <summary>
    /// Ranks a group by points, then goals. Goals are compared once between neighbours, from the top down,
    /// so of three with equal points the one with most goals need not come first.
    /// </summary>
    /// <returns>Places in the group from first to fourth.</returns>
    public int[] calculate(countryState[] group)
    {
        var places = new List<int>();
        for (int place = 0; place < group.Length; place++)
        {
            places.Add(BestOfRest(group, places));
            if (place == 0)
                continue;
            var (above, below) = (group[places[place - 1]], group[places[place]]);
            if (above.Points == below.Points && above.goals < below.goals)
                (places[place - 1], places[place]) = (places[place], places[place - 1]);
        }

        return [.. places];
    }

    // Of equals the last one.
    private static int BestOfRest(countryState[] group, List<int> placed)
    {
        int best = -1;
        for (int i = 0; i < group.Length; i++)
        {
            if (!placed.Contains(i) && (best < 0 || group[i].Points >= group[best].Points))
                best = i;
        }

        return best;
    }

    /// <summary>A group.</summary>
    public sealed class array1d
    {
        public countryState[] row = new countryState[4];
    }

    /// <summary>A country in its group.</summary>
    public sealed class countryState
    {
        public ScriptableCountry country = null!;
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
