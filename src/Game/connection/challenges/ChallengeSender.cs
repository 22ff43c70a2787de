namespace Sevens.Connection;

/// <summary>
/// Sends played halves. A half is stored before it is sent, and sent again at each refresh until the backend takes or refuses it,
/// so neither a failure nor the end of the program loses it.
/// </summary>
internal sealed class ChallengeSender(ConexionManager manager)
{
    private static TavrelBack Back => TavrelBack.Instance;

    /// <summary>Of four sent challenges the first and the last are played out on the device, unless they go to a friend.</summary>
    /// <param name="slot">Filled with the first half's score.</param>
    public void SendChallenge(ChallengeData slot)
    {
        BackLogger.Log("[ConexionManager] - CreateMatch");
        var rival = manager.opponentInfo!;
        var settings = matchData.Instance;
        var store = ChallengeSingleton.GetInstance();
        var profile = manager.Cloud.RefreshProfile();
        int sendedChallenges = store.SentSlots.Count(sent => sent.match != null);
        if (!manager.fbFriendChallenge && sendedChallenges is 1 or ChallengeSingleton.SlotsPerSide && store.SentSlots.Contains(slot))
        {
            slot.match = manager.Fakes.CreateFakeChallengeMatch(receive: false, rival, slot.score1, slot.score2)!;
            settings.challengeID = slot.matchID = slot.match.MatchId;
            manager.Challenges.AddMatchToList(slot.match);
        }
        else
        {
            var state = new ChallengeMatchData
            {
                scoreChallenger = slot.score1, scoreChallenged = slot.score2, countryChallenger = slot.country1, countryChallenged = slot.country2,
                challengerData = profile.ToJson(),
            }.Against(rival);
            var half = new UnsentHalf { rivalId = rival.hublineID!, state = state.ToJson() };
            slot.match = half.AsMatch();
            settings.challengeID = "";
            StoreAndSend(half);
        }

        LogResult(KvAnalytics.EVENT_CHALLENGE_SENT, slot.score1, slot.score2);
    }

    /// <summary>The second half ends the match. A fake match ends in the cache.</summary>
    public void SendAnswer(KvMatch match, ChallengeMatchData state)
    {
        match.State = KvMatch.Completed;
        match.StateDataJson = state.ToJson();
        if (match.IsFake())
            Back.CacheMatch(match);
        else
            StoreAndSend(new UnsentHalf { matchId = match.MatchId, state = match.StateDataJson });
        LogResult(KvAnalytics.EVENT_CHALLENGE_REPLIED, state.scoreChallenged, state.scoreChallenger);
    }

    /// <summary>Sends every stored half. The backend answers in order, so a list that is asked for next holds those that it took.</summary>
    public void SendAgain()
    {
        foreach (var half in ChallengeBook.Current.unsent.ToArray())
            Send(half);
    }

    private void StoreAndSend(UnsentHalf half)
    {
        ChallengeBook.Current.unsent.Add(half);
        ChallengeBook.Current.Save();
        Send(half);
    }

    private void Send(UnsentHalf half)
    {
        var book = ChallengeBook.Current;
        if (half.IsAnswer)
            Back.SubmitTurn(half.matchId, half.state, true, answer => OnTaken(answer.UpdatedMatch), OnError);
        else
            Back.CreateMatch(half.rivalId, half.state, answer => OnTaken(answer.Match), OnError);

        void OnTaken(KvMatch match)
        {
            if (!Settle())
                return;
            BackLogger.Log($"[ConexionManager] - {Operation()} success: {match}");
            if (matchData.Instance.challengeID == "")
                matchData.Instance.challengeID = match.MatchId;
            manager.Challenges.OnHalfTaken(half, match);
        }

        void OnError(KvError error)
        {
            error.Report($"[ConexionManager] - {Operation()} error: ");
            manager.Challenges.needsToUpdateMatches = true;
            if (!error.IsRefusal || !Settle())
                return;
            manager.Challenges.OnHalfRefused(half);
            manager.PopUps.Tell(half.IsAnswer ? "challenge/answer refused" : "challenge/refused");
        }

        // False when an earlier try has settled it, or another account is logged in by now.
        bool Settle()
        {
            bool wasOpen = book.unsent.Remove(half);
            book.Save();
            return wasOpen && book == ChallengeBook.Current;
        }

        string Operation() => half.IsAnswer ? "SubmitTurn" : "CreateMatch";
    }

    private static void LogResult(string analyticsEvent, int own, int other) => Back.AnalyticsLogEvent(analyticsEvent,
        new KvEventParameter(KvAnalytics.PARAM_MATCH_RESULT, own > other ? "win" : own < other ? "lose" : "draw"),
        new KvEventParameter(KvAnalytics.PARAM_SCORE_PLAYER, own),
        new KvEventParameter(KvAnalytics.PARAM_SCORE_OPPONENT, other));

    /// <summary>Hands the facade a push message in the opponent's language.</summary>
    public void NotifyOpponent(string titleKey, string messageKey)
    {
        string matchId = matchData.Instance.challengeID ?? "";
        BackLogger.Log("SendLocalizedPushNotification - challengeID: " + matchId);
        if (new KvMatch { MatchId = matchId }.IsFake())
        {
            BackLogger.Log("Ignoring push notification for fake challenge");
            return;
        }

        if (manager.opponentInfo is not { } rival)
            return;
        string language = Texts.Languages.Contains(rival.language) ? rival.language : Texts.Language;
        Back.SendPushNotification(rival, Text(titleKey), Text(messageKey), new KvPushNotificationPayloadData { match_id = matchId });

        string Text(string key) => Texts.Get(key, language).Replace("XXX", manager.dataCustomization.displayName);
    }
}
