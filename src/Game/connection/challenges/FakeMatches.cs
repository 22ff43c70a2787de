namespace Sevens.Connection;

/// <summary>
/// Challenges that exist only in this device's match cache, under the names of players from the board: a received one whenever the player has none,
/// and sent ones that are answered with random goals once all four sent slots are full.
/// </summary>
internal sealed class FakeMatches(ConexionManager manager)
{
    // A received challenge looks as if it had been sent a moment ago.
    private const int MostSecondsAgo = 199;

    private static TavrelBack Back => TavrelBack.Instance;
    private static ChallengeSingleton Store => ChallengeSingleton.GetInstance();

    /// <summary>The slots must have been refreshed once: before that they all look free.</summary>
    public void Update()
    {
        if (Store.ReceivedSlots.All(slot => slot.match == null) && CreateFakeChallengeMatch(receive: true, null, 0, 0) is { } received)
        {
            manager.Challenges.AddMatchToList(received);
            Store.UpdateMatch(received, ChallengeSingleton.SlotsPerSide);
        }

        if (Store.SentSlots.All(slot => slot.match != null) && Store.SentSlots.FirstOrDefault(slot => slot.match!.IsFake())?.match is { State: KvMatch.InProgress } sent)
        {
            ResolveFakeMatch(sent);
            Store.UpdateMatch(sent, Store.IndexOf(sent));
        }

        Scenes.Find<ChallengeManager>()?.RefreshChallenges();
    }

    /// <param name="otherPlayer">Null takes the next one from the opponents queue.</param>
    /// <returns>Null when the queue has nobody left.</returns>
    public KvMatch? CreateFakeChallengeMatch(bool receive, PlayerInfoAux? otherPlayer, int localScore, int awayScore)
    {
        if ((otherPlayer ?? NextChallenger()) is not { } other || !receive && otherPlayer == null)
            return null;
        var player = Back.CurrentPlayer!;
        var profile = manager.Cloud.RefreshProfile();
        var fakePlayer = new KvPlayer("FAKE USER", other.hublineID ?? "FAKE ID", "", "");
        var state = receive
            ? new ChallengeMatchData
            {
                scoreChallenger = Chance.Int(0, 4), scoreChallenged = Chance.Int(0, 2), countryChallenger = other.country, countryChallenged = profile.country,
                challengerData = other.ToJson(), challengedDisplayName = player.displayName, challengedLvl = profile.lvl,
            }
            : new ChallengeMatchData
            {
                scoreChallenger = localScore, scoreChallenged = awayScore, countryChallenger = profile.country, countryChallenged = other.country,
                challengerData = profile.ToJson(),
            }.Against(other);

        var now = Back.GetServerDateTimeNow();
        int seconds = ChallengeSingleton.SecondsToAnswer - (receive ? Chance.Int(0, MostSecondsAgo + 1) : 0);
        var match = new KvMatch
        {
            MatchId = FreeId(), State = KvMatch.InProgress, TurnNumber = receive ? 1 : 0, CanSubmitTurn = true, DateCreated = now, StateDataJson = state.ToJson(),
            CreatedBy = receive ? fakePlayer : player, ChallengedPlayer = receive ? player : fakePlayer,
            TurnTimeout = new KvTimeout(seconds, now.AddSeconds(seconds)), WaitingTimeout = new KvTimeout(seconds, now.AddSeconds(seconds)),
        };
        Back.CacheMatch(match);
        return match;
    }

    /// <summary>Makes up the opponent's answer.</summary>
    public void ResolveFakeMatch(KvMatch match)
    {
        var state = match.ReadState();
        state.scoreChallenged += Chance.Int(0, 3);
        state.scoreChallenger += Chance.Int(0, 2);
        match.State = KvMatch.Completed;
        match.StateDataJson = state.ToJson();
        Back.CacheMatch(match);
    }

    private PlayerInfoAux? NextChallenger()
    {
        while (manager.Rivals.opponentsCache.GetOpponent() is { } next)
        {
            if (!Store.IsPlayerOnList(next.hublineID!) && next.hublineID != Back.CurrentPlayer!.hublineID)
                return next;
        }

        return null;
    }

    // The cache may hold fakes that have no slot, also those of another account.
    private static string FreeId()
    {
        var taken = Store.ChallengeData.Select(slot => slot.matchID).Concat(KvCacheMatch.GetCachedMatches().Matches.Select(match => match.MatchId)).ToHashSet();
        int number = 1;
        while (taken.Contains("fake" + number))
            number++;
        return "fake" + number;
    }
}
