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
    public void simulatePartido(countryState country1, countryState country2) { }

    /// <summary>Adds a result to a country's record.</summary>
    public void setCountryGoals(ScriptableCountry country, int win, int looses, int draw, int goals) { }

    /// <returns>Places in the group from first to fourth.</returns>
    public int[] calculate(countryState[] group) => [0, 1, 2, 3];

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
    }
}
