/*
 * Checks the match set-up that menus and match scene share through matchData.Instance: what it
 * writes to the save data and how long it lasts.
 */
namespace Sevens.Tests.Match;

public class matchDataTests
{
    private readonly ScriptableCountry argentina = new() { shortName = "arg" };
    private readonly ScriptableCountry peru = new() { shortName = "per" };

    /// <summary>
    /// xUnit builds a new object for each test, so every test starts from a fresh set-up.
    /// </summary>
    public matchDataTests() => Game.Reset();

    [Fact]
    public void Only_the_home_sides_country_becomes_the_players_own()
    {
        var match = matchData.Instance;
        match.homeTeam.Country = argentina;
        match.awayTeam.Country = peru;
        Assert.Equal("arg", PlayerSaveData.Instance.country);

        PlayerSaveData.Instance.country = "per";
        match.awayTeam.Country = argentina;

        Assert.Equal("arg", PlayerSaveData.Instance.country);
    }

    [Fact]
    public void The_set_up_reaches_the_match_scene_and_ends_with_the_game()
    {
        // An empty scene is enough here, as only the change of scene matters, not the pitch.
        Scenes.Register("match", _ => { });
        matchData.Instance.seassonDay = 3;
        Scenes.Load("match");
        Game.AdvanceStep();
        Game.AdvanceStep();
        Assert.Equal(3, matchData.Instance.seassonDay);

        Game.Reset();

        Assert.Equal(0, matchData.Instance.seassonDay);
    }
}
