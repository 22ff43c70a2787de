/*
 * Checks the arithmetic and the texts that matches rely on, without logging in: remaining turn
 * time, merging with the cache, the server clock and displayed names. Matches are built by hand,
 * put in the cache and read back, and the clock is moved by setting a reference time and playing
 * frames.
 */
namespace Sevens.Tests.Backend;

public class KvMatchTests
{
    private readonly KvPlayer ana = new("ana", "1", "", "Ana"), eva = new("eva", "2", "", "Eva_Lion_123456");

    public KvMatchTests() => Game.Reset();

    [Fact]
    public void A_remembered_match_goes_on_counting_down_and_tells_whether_it_has_moved_on()
    {
        var now = TavrelBack.Instance.GetServerDateTimeNow();
        // Created 90 seconds ago with 60 for the turn, so the time ran out 30 seconds ago. The
        // copy read back from the cache must therefore say -30, not the 60 given here.
        KvCacheMatch.CacheMatch(new KvMatch
        {
            MatchId = "m1", State = KvMatch.InProgress, DateCreated = now.AddSeconds(-90), TurnTimeout = new KvTimeout(60, now.AddSeconds(-30)), TurnNumber = 1,
            CreatedBy = ana, ChallengedPlayer = eva, StateDataJson = "{\"scoreChallenger\":2}",
        });

        var known = KvCacheMatch.GetCachedMatches().Matches.Single();
        var match = new KvMatch(known);
        Assert.Equal((-30, true, "Eva Lion"), (match.TurnTimeout!.SecondsRemaining, match.IsOutdated(), match.ChallengedPlayer!.displayName));

        var fresh = new KvMatch { MatchId = "m1", TurnNumber = 1, CreatedBy = ana, ChallengedPlayer = eva };
        // With the same turn number the merge reports no change, but it fills in the state that
        // the fresh match lacks. Only the higher turn number makes it report that the match has
        // moved on.
        Assert.False(fresh.TryMergeWithCache(known));
        Assert.Equal("{\"scoreChallenger\":2}", fresh.StateDataJson);
        fresh.TurnNumber = 2;
        Assert.True(fresh.TryMergeWithCache(known));
    }

    [Fact]
    public void Time_runs_by_the_servers_clock_also_in_the_pause()
    {
        // 1,000,000 ms are 1000 seconds, or 00:16:40.
        TavrelBack.Instance.MarkReferenceTime(1_000_000);
        var timeout = new KvTimeout(60, DateTime.MinValue);
        Time.Scale = 0;
        // 25 frames of 0.06 make 1.5 seconds despite the time scale of 0. The clock then reads
        // 16:41.5, which is 16:41 after taking off the half second, and of the 60 seconds 58.5 are
        // left, shown as 59.
        for (int i = 0; i < 25; i++)
            Game.AdvanceFrame(0.06);

        Assert.Equal((59, new DateTime(1970, 1, 1, 0, 16, 41)), (timeout.SecondsRemaining, TavrelBack.Instance.GetServerDateTimeNow().AddSeconds(-0.5)));
    }

    /// <summary>
    /// A last part of six digits is dropped, but one of five stays. Without spaces the underscores
    /// remain. An empty or null name gives way to the first substitute, and an empty first one to
    /// the second.
    /// </summary>
    [Theory]
    [InlineData("Brave_Lion_123456", "", "", true, "Brave Lion")]
    [InlineData("Brave_Lion_123456", "", "", false, "Brave_Lion")]
    [InlineData("Brave_Lion_12345", "", "", true, "Brave Lion 12345")]
    [InlineData("", "", "Guest", true, "Guest")]
    [InlineData(null, "Ana", "Guest", true, "Ana")]
    public void Names_are_shown_without_their_numbers(string? name, string first, string second, bool spaces, string shown) =>
        Assert.Equal(shown, TavrelBack.GetPrettyDisplayName(name, first, second, spaces));
}
