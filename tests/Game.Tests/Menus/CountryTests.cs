/*
 * Checks the menus and the choice of kits against all countries in the game's data, so a new
 * country or a changed colour is tested without new cases. The constructor resets the game and
 * registers the football types before it reads the list. The kit tests let KitChoice pick and then
 * compare the colours by Difference, each with its own limit.
 */
namespace Sevens.Tests.Menus;

public sealed class CountryTests
{
    private readonly IReadOnlyList<ScriptableCountry> countries;

    public CountryTests()
    {
        Game.Reset();
        Football.Register();
        countries = ScriptableCountry.All;
    }

    [Fact]
    public void Menus_find_each_country_in_one_place()
    {
        var menu = new SceneObject("menu").Add<countriesMenuManager>(menu => menu.defaultCountryAway = countries[1]);
        // The number of countries on each of the five continents, 52 together. Adding a country
        // means changing one of them.
        Assert.Equal([7, 15, 6, 23, 1], Enumerable.Range(0, 5).Select(menu.countriesCount));
        foreach (var country in countries)
        {
            int continent = countriesUtilities.getContinentByID(country.ID), slot = countriesUtilities.getCountryByContinent(country.ID);
            Assert.Equal((int)country.continent, continent);
            // Goes from the ID to continent and slot and back through the menu, which has to end
            // at the same object.
            Assert.Same(country, menu.selectByContinentAndCountry(continent, slot));
        }
    }

    [Fact]
    public void A_World_Cup_invites_nobody_twice()
    {
        var menu = new SceneObject("menu").Add<countriesMenuManager>(menu => menu.defaultCountryAway = countries[1]);
        menu.initializeCountriesWorldCup(countries[20]);
        var invited = worldCupData.Instance.countries.SelectMany(group => group.row).Select(state => state.country).ToList();
        // The chosen country has to stand first in the first group.
        Assert.Same(countries[20], invited[0]);
        Assert.Equal(32, invited.Distinct().Count());
    }

    [Fact]
    public void Nobody_looks_like_an_opponent()
    {
        foreach (var home in countries)
        {
            foreach (var away in countries)
            {
                for (int kit = 0; kit < 4; kit++)
                {
                    matchData.Team host = new() { country = home, camiseta = kit }, guest = new() { country = away, camiseta = kit };
                    // The guest may be given another kit here, so his shades are read only
                    // afterwards, with the new number.
                    KitChoice.TellApart(host, guest);
                    Color[] one = home.kitShades[kit], other = away.kitShades[guest.camiseta];
                    // The second shade counts half. Distances of 0.2 and 0.3 give 0.2 + 0.15 =
                    // 0.35 and pass; with equal first shades the second ones must differ by more
                    // than 0.6.
                    Assert.True(Difference(one[0], other[0]) + Difference(one[1], other[1]) / 2 > 0.3f, $"{home.longName} in kit {kit} looks like {away.longName} in kit {guest.camiseta}.");
                }
            }
        }
    }

    [Theory]
    [InlineData("EstadioNieve", "#e8f0fa")]
    [InlineData("EstadioMediodia", "#56a538")]
    public void Nobody_sinks_into_the_ground(string stadium, string ground)
    {
        var place = Resources.Need<ScriptableStadium>("Stadiums/" + stadium);
        foreach (var country in countries)
        {
            int kit = KitChoice.SeenIn(place, country);
            // Only the first shade of the kit is compared with the ground.
            Assert.True(Difference(country.kitShades[kit][0], Color.Parse(ground)) > 0.3f, $"{country.longName} in kit {kit} is hardly seen in {stadium}.");
        }
    }

    [Fact]
    public void A_computers_side_leaves_its_dark_green_kit_at_home()
    {
        matchData.Team person = new() { country = ScriptableCountry.Load("Dinamarca") };
        matchData.Team computer = new() { country = countries.Single(static country => country.longName == "Italy"), camiseta = 1 };
        KitChoice.DressComputer(person, computer, Resources.Need<ScriptableStadium>("Stadiums/EstadioMediodia"));
        Assert.NotEqual(1, computer.camiseta);
    }

    [Theory]
    [InlineData("#e0222e")]
    [InlineData("#f7f6f1")]
    public void Nobody_plays_in_the_colour_of_either_half_of_a_halved_shirt(string half)
    {
        var halved = ScriptableCountry.Load("Dinamarca");
        foreach (var country in countries)
        {
            matchData.Team host = new() { country = halved }, guest = new() { country = country };
            KitChoice.TellApart(host, guest);
            // The halved shirt is tested once for each of its two colours, and the guest's first
            // shade has to keep away from both.
            Assert.True(Difference(country.kitShades[guest.camiseta][0], Color.Parse(half)) > 0.25f, $"{country.longName} plays in kit {guest.camiseta}.");
        }
    }

    [Fact]
    public void Who_answers_a_challenge_keeps_his_kit_against_his_own_country()
    {
        var match = TestMatch.InOpenPlay(settings: static data =>
        {
            data.gameMode = matchData.GameMode.challengeReceive;
            // With the same country on both sides the kits would clash, so one side has to change.
            // The kit chosen for homeTeam turns up in team2 and has to stay; team1 gives way.
            data.homeTeam.country = data.awayTeam.country = ScriptableCountry.Load("Dinamarca");
            data.homeTeam.camiseta = 1;
        });
        Assert.Equal(1, match.Manager.team2.camiseta);
        Assert.NotEqual(1, match.Manager.team1.camiseta);
    }

    [Fact]
    public void The_referee_never_wears_black_beside_a_dark_side()
    {
        // Pairs each country with the next in the list, not with all others; the last one is never
        // host.
        foreach (var (home, away) in countries.Zip(countries.Skip(1)))
        {
            matchData.Team host = new() { country = home, camiseta = 1 }, guest = new() { country = away };
            // Only dark hosts are checked. A first shade of (0.2, 0.2, 0.2) lies about 0.35 from
            // black and counts as dark.
            if (Difference(home.kitShades[1][0], Color.Black) < 0.45f)
                Assert.NotEqual("black", KitChoice.RefereeKit(host, guest));
        }
    }

    /// <summary>
    /// Straight distance between two colours in red, green and blue, without alpha. Equal colours
    /// give 0; 0.3 apart in red and 0.4 in green gives 0.5.
    /// </summary>
    private static float Difference(Color a, Color b) => Vector3.Distance(new Vector3(a.R, a.G, a.B), new Vector3(b.R, b.G, b.B));
}
