namespace Sevens.Competitions;

/// <summary>
/// Books the results in the save record in their competition: on the result screen's "Next", or at the next start if the game was closed
/// before. The competition's file is written first, then the save record without the result. If the game is killed between the two, the
/// league's day, the cup's stage or the stored half shows that the result is booked already.
/// </summary>
internal static class ResultBook
{
    private static PlayerSaveData Record => PlayerSaveData.Instance;

    private static ChallengeSingleton Challenges => ChallengeSingleton.GetInstance();

    public static void Book()
    {
        BookMatches();
        BookTourAndHalves();
    }

    /// <summary>Leagues and cups lie on this machine, so they need no account.</summary>
    public static void BookMatches()
    {
        CompetitionFile.Settle();
        foreach (var result in Record.unbooked.FindAll(static result => !IsReplayed(result) && result.mode is matchData.GameMode.seasson or matchData.GameMode.tournament))
        {
            if (result.mode == matchData.GameMode.seasson ? RecordMatchDay(result) : PlayStage(result))
                Close(result);
        }
    }

    /// <summary>
    /// The tour and the halves of the logged-in account. Call it after a log-in, which may replace the save record, and before a challenge's row
    /// can be shown, or it would offer the half again.
    /// </summary>
    public static void BookTourAndHalves()
    {
        foreach (var result in Record.unbooked.FindAll(static result => result.mode == matchData.GameMode.worldtour))
        {
            // He may have beaten this stop on another machine meanwhile.
            if (result.Lead > 0 && result.round == Record.worldTourProgress + 1)
                Record.worldTourProgress++;
            Record.unbooked.Remove(result);
            PlayerProgressData.Store();
        }

        if (ConexionManager.instance is not { } connection)
            return;
        var halves = Record.unbooked.FindAll(static result => !IsReplayed(result) && result.IsHalf && result.account == MatchResult.CurrentAccount);
        if (halves.Count > 0 && connection.Challenges.matches.Count == 0)
            connection.Challenges.FillFromCache();
        foreach (var half in halves)
        {
            connection.opponentInfo = half.rival;
            connection.fbFriendChallenge = half.isFriend;
            matchData.Instance.challengeID = half.competition;
            if (half.mode == matchData.GameMode.challenge)
                Send(half, connection);
            else
                Answer(half, connection);
        }
    }

    /// <summary>Its rematch is running, and may replace it. A late log-in books results in the middle of a match.</summary>
    private static bool IsReplayed(MatchResult result) =>
        matchData.Instance is { rematching: true } settings && settings.result == result && Scenes.Find<SimpleGameManager>() != null;

    private static void Close(MatchResult result)
    {
        Record.unbooked.Remove(result);
        Record.Save();
    }

    // ---- league and cup: false if the file could not be opened or written, so that the result waits for the next start

    private static bool RecordMatchDay(MatchResult result)
    {
        if (Array.Find(CompetitionLists.Leagues, league => league.screen == result.competition) is not { } league)
            return true;
        var manager = LigueManager.AddPassive(new SceneObject("ligue"));
        manager.liguenumber = int.Parse(league.seasonJsonName);
        manager.teams = league.teams;
        if (manager.TryLoad() && manager.Season.matchDay == result.round)
        {
            manager.SimulateMatchs(result.OwnGoals, result.RivalGoals);
            manager.SaveData();
        }

        manager.Object.Destroy();
        return CompetitionFile.OfLeague(manager.liguenumber).IsOnDisk;
    }

    private static bool PlayStage(MatchResult result)
    {
        if (Array.Find(CompetitionLists.Cups, cup => cup.screen == result.competition) is not { } cup)
            return true;
        var file = CompetitionFile.OfCup(cup.tournamentJsonName);
        if (file.Load(text => TournamentData.Parse(text, cup.teams)) is { HasMatchToPlay: true } bracket && bracket.matchInstance == result.round)
        {
            bracket.PlayStage(result.OwnGoals, result.RivalGoals, result.shootOut[0], result.shootOut[1]);
            file.Save(bracket);
        }

        return file.IsOnDisk;
    }

    // ---- the halves of challenges

    private static void Send(MatchResult half, ConexionManager connection)
    {
        var book = ChallengeBook.Current;
        if (book.lastSent != half.date)
        {
            book.lastSent = half.date;
            Challenges.CreateChallenge(OwnTeam.Country.shortName, RivalCountry(half), half.goals[0], half.goals[1]);
            book.Save(); // a made-up match has not done so
            Notify(connection, "Push Notification You were challenged");
        }

        Close(half);
    }

    private static void Answer(MatchResult half, ConexionManager connection)
    {
        var match = Array.Find(Challenges.ChallengeData, slot => slot.matchID == half.competition)?.match
            ?? connection.Challenges.matches.Find(match => match.MatchId == half.competition);

        // If the game was killed before the save record was written, that lacks this result, though the match may be marked as counted, or gone from
        // the cache. The cloud's copy, which may have replaced the record since, has it.
        var counted = ChallengeBook.Current.counted;
        if (match != null)
            counted.Remove(match.Key());
        else if (counted.FindLast(key => ChallengeMatches.IsKeyOf(key, half.competition)) is not { } key || !Record.countedChallenges.Contains(key))
            ChallengeSingleton.Count(half.Lead);
        if (match is { State: not KvMatch.Completed })
        {
            Notify(connection, "Push Notification Challenge Finished");
            if (Challenges.IndexOf(match) < 0)
                Challenges.ParseChallengeData(match, ChallengeSingleton.len - 1); // a start gives the four rows to any received challenges
            Challenges.CurrentMatchID = half.competition;
            Challenges.EndChallenge(RivalCountry(half), OwnTeam.Country.shortName, half.goals[0], half.goals[1]);
        }

        Close(half);
    }

    private static string RivalCountry(MatchResult half) => ScriptableCountry.FindOrFirst(half.rival?.country).shortName;

    private static void Notify(ConexionManager connection, string textKeys) => connection.SendLocalizedPushNotification(textKeys + " Title", textKeys + " Message");
}
