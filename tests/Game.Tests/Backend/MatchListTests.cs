/*
 * Checks what the match list returns once backend, cache and made-up matches are put together. The
 * constructor logs a player in and creates a rival, whose requests go straight to the backend, so
 * the game learns of them only through its next list. The answers depend on earlier calls: a list
 * updates the cache, and the next one is judged against it, so the number and order of List calls
 * in a test matter.
 */
using Sevens.Service;
using static Sevens.Tests.TestBackend;

namespace Sevens.Tests.Backend;

public sealed class MatchListTests
{
    private readonly KvPlayer me;
    private readonly Stranger rival;

    public MatchListTests()
    {
        Game.Reset();
        me = LogIn();
        rival = NewStranger();
    }

    private static TavrelBack Facade => TavrelBack.Instance;

    [Fact]
    public void A_match_is_outdated_and_new_exactly_when_its_turn_has_moved()
    {
        Assert.False(List().NewMatches);
        string id = Send("""{"scoreChallenger":2}""");
        var sent = List();
        // A match that the player has just created himself counts neither as new nor as outdated,
        // and the turn is the rival's.
        Assert.Equal((false, false, false), (sent.NewMatches, sent.Matches.Single().IsOutdated(), sent.Matches[0].CanSubmitTurn));

        rival.Ask(new SubmitTurnRequest(id, """{"scoreChallenger":3}""", true, "{}"));
        var answered = List();

        Assert.Equal((true, true, me, 3), (answered.NewMatches, answered.Matches.Single().IsOutdated(), answered.Matches[0].CreatedBy,
            new ChallengeMatchData(answered.Matches[0]).scoreChallenger));
        // The list has also written the new state to the cache, so a match rebuilt from there
        // shows 3 and no longer the 2 that was sent.
        Assert.Equal(3, new ChallengeMatchData(new KvMatch(KvCacheMatch.GetCachedMatches().Matches.Single())).scoreChallenger);
    }

    [Fact]
    public void Made_up_matches_follow_the_backends_and_another_accounts_only_count()
    {
        // This match exists only in the cache. It has the logged-in player on one side, so it is
        // listed, after those of the backend.
        Facade.CacheMatch(new KvMatch { MatchId = "fake1", CreatedBy = new KvPlayer("", "local-01", "", ""), ChallengedPlayer = me });
        string id = Send("{}");
        Assert.Equal([id, "fake1"], List().Matches.Select(match => match.MatchId));
        Assert.False(List().NewMatches);

        Facade.CacheMatch(new KvMatch { MatchId = "another's", CreatedBy = new KvPlayer("", "a", "", ""), ChallengedPlayer = new KvPlayer("", "b", "", "") });

        // Neither player of the last match is logged in, so the list stays at two, yet its
        // presence sets NewMatches. The tuple calls List twice from left to right, so the flag
        // still holds on the second call.
        Assert.Equal((2, true), (List().Matches.Count, List().NewMatches));
    }

    /// <summary>
    /// A text where a number belongs, then half of a surrogate pair as a value and as a property
    /// name. The last two are well-formed escapes that cannot be turned into a valid string.
    /// </summary>
    [Theory]
    [InlineData("""{"scoreChallenger":"one"}""")]
    [InlineData("""{"challengedDisplayName":"\ud800"}""")]
    [InlineData("""{"\uDC00":1}""")]
    public void A_state_that_cannot_be_read_costs_only_its_own_match(string state)
    {
        // Both matches start out readable and known; the rival then replaces the state of the
        // second one.
        string good = Send("{}"), spoiled = Send("""{"scoreChallenger":1}""");
        rival.Ask(new SubmitTurnRequest(spoiled, state));
        // Two more unreadable states: one in a match the game has not seen yet and one in a match
        // that is only in the cache. Neither may keep the good match from being listed.
        string open = rival.Ask(new CreateMatchRequest("CHALLENGE", me.hublineID, "[no JSON")).Id;
        Facade.CacheMatch(new KvMatch { MatchId = "fake1", CreatedBy = me, ChallengedPlayer = me, StateDataJson = "{" });

        Assert.Equal(good, List().Matches.Single().MatchId);
        Assert.True(Fail<KvGetMatchResponse, KvGetMatchError>((success, error) => Facade.GetMatch(open, success, error)).IsRefusal);
        // The unreadable matches are gone from the cache too, so they cannot spoil a later list.
        Assert.Equal(good, KvCacheMatch.GetCachedMatches().Matches.Single().MatchId);
    }

    [Fact]
    public void A_challenge_that_runs_out_while_the_list_is_under_way_is_dropped_only_if_it_is_new()
    {
        string known = Send("{}");
        rival.Ask(new CreateMatchRequest("CHALLENGE", me.hublineID, "{}"));

        // Half a second short of 12 hours, so both challenges are still open when the list is
        // asked for and run out on the way. The one he already knew stays; the rival's, not listed
        // before, is dropped.
        Facade.MoveServiceClock(TimeSpan.FromHours(12) - TimeSpan.FromSeconds(0.5));

        Assert.Equal(known, List().Matches.Single().MatchId);
    }

    [Fact]
    public void A_challenge_that_came_and_ran_out_while_he_was_away_is_no_defeat()
    {
        var calls = new List<string>();
        // Collects the name of each backend operation, so that the extra requests behind a list
        // can be counted.
        Facade.Faults.Witness = calls.Add;
        string seen = rival.Ask(new CreateMatchRequest("CHALLENGE", me.hublineID, "{}")).Id;
        // This list makes the first challenge known to the game; the nine that follow are created
        // without his seeing them.
        List();
        for (int i = 0; i < 9; i++)
            NewStranger().Ask(new CreateMatchRequest("CHALLENGE", me.hublineID, "{}"));
        Facade.MoveServiceClock(TimeSpan.FromDays(2));

        var left = List().Matches.Single();
        Assert.Equal((seen, KvMatch.TimedOut), (left.MatchId, left.State)); // this one he let run out himself
        // One request for each of the nine unknown challenges, and none for the one that he had
        // seen.
        Assert.Equal(9, calls.Count(call => call == "GetMatch"));
        calls.Clear();

        List();
        Assert.DoesNotContain("GetMatch", calls); // the backend no longer lists them
    }

    /// <summary>
    /// Challenges the rival from the logged-in player and waits for the answer, so the match exists
    /// on the backend when the id is returned.
    /// </summary>
    private string Send(string state) =>
        Succeed<KvCreateMatchResponse, KvCreateMatchError>((success, error) => Facade.CreateMatch(rival.Id, state, success, error)).Match.MatchId;

    /// <summary>
    /// Not a plain read: waiting for the list lets the game run, and the answer changes the cache
    /// that the next list is compared with.
    /// </summary>
    private static KvGetPlayerMatchesResponse List() => Succeed<KvGetPlayerMatchesResponse, KvGetPlayerMatchesError>(Facade.GetPlayerMatches);
}
