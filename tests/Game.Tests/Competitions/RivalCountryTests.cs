/*
 * Checks, for league, cup and tour, that a player who takes over the country of his next rival
 * meets him with that same country on both sides, but in different kits.
 */
namespace Sevens.Tests.Competitions;

public sealed class RivalCountryTests
{
    [Theory]
    [InlineData("league")]
    [InlineData("cup")]
    [InlineData("tour")]
    public void A_rival_keeps_his_country_when_the_player_changes_to_it_and_wears_another_kit(string mode)
    {
        using var career = new Career();
        career.Open(mode);
        // The league row with numberId 0 and the cup's team 0 are left out, so the list holds
        // rivals and no player.
        string[] countries = mode switch
        {
            "league" => [.. Scenes.Find<LigueManager>()!.GetSeassonData()!.Where(static row => row.numberId != 0).Select(static row => row.country)],
            "cup" => [.. Enumerable.Range(1, 7).Select(static team => Scenes.Find<TournamentManager>()!.GetPlayerInfoAux(team).country)],
            _ => [.. Scenes.Find<WorldTourManager>()!.countries.Select(static stop => stop.country.shortName)],
        };
        Assert.Distinct(countries);
        // The league is asked for its next match; cup and tour meet the first of the list.
        string rival = mode == "league" ? Scenes.Find<LigueManager>()!.GetNextMatch().country : countries[0];

        OwnTeam.Country = ScriptableCountry.Find(rival)!;
        career.Restart();
        career.Open(mode);
        career.GoToPanel();
        var match = career.KickOff();

        Assert.Equal((rival, rival), (match.team1.country!.shortName, match.team2.country!.shortName));
        Assert.NotEqual(match.team1.camiseta, match.team2.camiseta);
        Assert.Empty(career.Menu.Errors);
    }
}
