namespace Sevens.Tests.Competitions;

public sealed class RivalCountryTests
{
    [Fact]
    public void A_league_rival_from_the_country_that_the_player_changes_to_plays_for_another()
    {
        using var career = new Career();
        career.OpenLeague();
        string file = DataFiles.Read("ligue1.json")!;
        ChangeTo(Scenes.Find<LigueManager>()!.GetNextMatch().country);
        career.Restart();
        career.OpenLeague();
        Assert.Equal(file, DataFiles.Read("ligue1.json"));
        var league = Scenes.Find<LigueManager>()!;
        var table = league.GetSeassonData()!.ToDictionary(static row => row.numberId, static row => row.ShownCountry);
        Assert.Equal(8, table.Values.Distinct().Count());
        AssertMeets(career, table[league.Pairings()[0].B]);
    }

    [Fact]
    public void A_cup_rival_from_the_country_that_the_player_changes_to_plays_for_another()
    {
        using var career = new Career();
        career.OpenCup();
        ChangeTo(Scenes.Find<TournamentManager>()!.GetPlayerInfoAux(1).country);
        career.Restart();
        career.OpenCup();
        var cup = Scenes.Find<TournamentManager>()!;
        string[] countries = [.. Enumerable.Range(0, 8).Select(team => cup.GetPlayerInfoAux(team).country)];
        Assert.Equal(8, countries.Distinct().Count());
        AssertMeets(career, ScriptableCountry.Find(countries[1])!);
    }

    [Fact]
    public void In_his_own_country_the_player_meets_a_guest_on_the_tour()
    {
        using var career = new Career();
        ChangeTo("den");
        career.OpenTour();
        Assert.Contains("Home match! Guest: Germany", career.Menu.ShownTexts);
        AssertMeets(career, ScriptableCountry.Load("Alemania"));
    }

    private static void ChangeTo(string shortName) => OwnTeam.Country = ScriptableCountry.Find(shortName)!;

    private static void AssertMeets(Career career, ScriptableCountry rival)
    {
        career.GoToPanel();
        Assert.Equal(rival.LargeFlag.Texture, career.Menu.Find<Image>("right flag").Sprite!.Texture);
        string name = career.Menu.Find<Label>("right name").Text;
        var match = career.KickOff();
        Assert.Equal(name, match.players[1][matchData.Instance.playerToCustomize].playerName);
        Assert.Equal((OwnTeam.Country, rival), (match.team1.country, match.team2.country));
        Assert.NotSame(match.team1.country, match.team2.country);
        career.Whistle(1, 0);
        Assert.Same(rival, matchData.Instance.awayTeam.country);
        Assert.Empty(career.Menu.Errors);
    }
}
