namespace Sevens.Tests.Backend;
public sealed class FacadeTests
{
    [Fact]
    public void Smoke()
    {
        Game.Reset();
        var me = TestBackend.LogIn();
        var f = TavrelBack.Instance;
        var page = TestBackend.Succeed<KvGetActivePlayersResponse, KvGetActivePlayersError>(f.GetActivePlayers);
        Assert.Equal(20, page.Players.Count);
        var m = TestBackend.Succeed<KvCreateMatchResponse, KvCreateMatchError>((s, e) => f.CreateMatch(page.Players[0].HublineID, new ChallengeMatchData().ToJson(), s, e));
        f.MoveServiceClock(TimeSpan.FromMinutes(11));
        Assert.Equal("COMPLETED", TestBackend.Succeed<KvGetPlayerMatchesResponse, KvGetPlayerMatchesError>(f.GetPlayerMatches).Matches.Single().State);
        TestBackend.Succeed<KvSetPlayerDataResponse, KvSetPlayerDataError>((s, e) => f.SetPlayerData(new("Progress", "x"), s, e));
        Assert.Equal("x", TestBackend.Succeed<KvGetPlayerDataResponse, KvGetPlayerDataError>((s, e) => f.GetPlayerData(["Progress"], s, e)).Values[0].JsonValue);
    }
}
