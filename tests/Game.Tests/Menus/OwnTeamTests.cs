using Sevens.Tests.Competitions;

namespace Sevens.Tests.Menus;

public sealed class OwnTeamTests
{
    [Theory]
    [InlineData("quick match")]
    [InlineData("league")]
    [InlineData("cup")]
    [InlineData("tour")]
    [InlineData("challenge")]
    public void After_a_sofa_match_each_mode_is_played_with_the_own_team(string mode)
    {
        using var career = new Career();
        var rival = ScriptableCountry.Load("Brasil");
        OwnTeam.Country = ScriptableCountry.Load("Dinamarca");
        (OwnTeam.ChosenKit, OwnTeam.Formation) = (1, 2);
        OwnTeam.SetCopyAsHome();
        var guests = matchData.Instance.homeTeam;
        (guests.country, guests.camiseta, guests.formation) = (rival, 0, 3);

        // The next rival comes from the country that has just played at home.
        ConexionManager.instance!.opponentInfo = new PlayerInfoAux { country = rival.shortName };
        ConexionManager.instance.LoadOpponent();
        GoToMatch(career, mode);

        var own = SimpleGameManager.Instance.team1;
        Assert.Equal(("Denmark", 1, 2), (own.country!.longName, own.camiseta, own.formation));
        Assert.Equal("Denmark", PlayerSaveData.Instance.GetCountry().longName);
        Assert.Empty(career.Menu.Errors);
    }

    private static void GoToMatch(Career career, string mode)
    {
        switch (mode)
        {
            case "quick match":
                QuickMatch.Begin();
                career.WaitForMatch();
                return;
            case "league": career.OpenLeague(); break;
            case "cup": career.OpenCup(); break;
            case "tour": career.OpenTour(); break;
            case "challenge":
                Preferences.SetInt("joinfb", 1);
                career.Menu.Choose("menu/challenges");
                career.Menu.Seconds(1);
                career.Menu.Choose("challenge/new");
                career.Menu.Seconds(1);
                career.KickOff();
                return;
        }

        career.GoToPanel();
        career.KickOff();
    }
}
