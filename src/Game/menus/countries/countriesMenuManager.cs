namespace Sevens.Menus;

/// <summary>The list of countries for the selection menus. It also gives both teams a default country.</summary>
public class countriesMenuManager : Component
{
    private const int Groups = 8;

    /// <summary>Indexed by ID.</summary>
    public List<ScriptableCountry> countries = [];

    public ScriptableCountry defaultCountryAway = null!;

    // Pick a random country instead of the default.
    public bool randomAway;
    public bool randomHome;

    protected override void OnCreated()
    {
        countries = [.. ScriptableCountry.All.OrderBy(country => country.ID)];
        var settings = matchData.Instance;
        settings.awayTeam.country ??= randomAway ? Any() : defaultCountryAway;
        settings.homeTeam.country ??= randomHome ? Any() : PlayerSaveData.Instance.GetCountry();
    }

    private ScriptableCountry Any() => countries[Chance.Int(0, countries.Count)];

    public ScriptableCountry selectByID(int ID) => countries[ID];

    public ScriptableCountry selectByContinentAndCountry(int continent, int slot) => selectByID(countriesUtilities.convert(continent, slot));

    public int countriesCount(int continent) => countries.Count(country => (int)country.continent == continent);

    public int getMaxID() => countries.Count;

    /// <summary>Draws the cup's groups at random.</summary>
    /// <param name="own">The player's country, placed first in the first group.</param>
    public void initializeCountriesWorldCup(ScriptableCountry own)
    {
        var pot = countries.FindAll(country => country != own);
        var groups = new worldCupData.array1d[Groups];
        for (int i = 0; i < Groups; i++)
        {
            groups[i] = new worldCupData.array1d();
            for (int place = 0; place < groups[i].row.Length; place++)
                groups[i].row[place] = new worldCupData.countryState { country = i == 0 && place == 0 ? own : Draw(pot) };
        }

        worldCupData.Instance.Begin(groups);
    }

    private static ScriptableCountry Draw(List<ScriptableCountry> pot)
    {
        int ball = Chance.Int(0, pot.Count);
        var drawn = pot[ball];
        pot.RemoveAt(ball);
        return drawn;
    }
}
