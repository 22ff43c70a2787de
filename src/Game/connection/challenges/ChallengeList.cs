namespace Sevens.Connection;

/// <summary>
/// Keeps the eight challenge slots in step with the backend. A refresh sends the unsent halves, lists the matches, fetches those that have changed,
/// and sorts them in: a match keeps its slot, and a new one takes the first free slot of its side.
/// </summary>
internal sealed class ChallengeList(ConexionManager manager)
{
    /// <summary>The player's matches as they were seen last, also those without a slot.</summary>
    public readonly List<KvMatch> matches = [];

    /// <summary>Set by a push message, a failure and a change of account.</summary>
    public bool needsToUpdateMatches = true;

    // Callers who wait for the running refresh; null while none runs.
    private List<(Action? Ready, bool IsQuiet)>? waiting;

    private static TavrelBack Back => TavrelBack.Instance;
    private static ChallengeSingleton Store => ChallengeSingleton.GetInstance();

    public static bool IsValidMatch(KvMatch? match) => match is { CreatedBy: not null, ChallengedPlayer: not null };

    public int SecondsLeft(string? matchId) => matches.Find(match => match.MatchId == matchId)?.TurnTimeout?.SecondsRemaining ?? -1;

    public void AddMatchToList(KvMatch match)
    {
        if (!matches.Contains(match))
            Log.Info("new Match " + match.MatchId);
        KvCache.Put(matches, match, match.Equals);
    }

    /// <summary>Clears the list after a change of account.</summary>
    public void Forget()
    {
        matches.Clear();
        needsToUpdateMatches = true;
        waiting = null;
    }

    public void Dismiss(KvMatch match)
    {
        ChallengeBook.Current.Mark(ChallengeBook.Current.dismissed, match);
        Drop(match);
        needsToUpdateMatches |= matches.Exists(other => Store.IndexOf(other) < 0); // one that waited for a slot
    }

    private void Drop(KvMatch match)
    {
        Back.DeleteMatch(match.MatchId, false);
        matches.Remove(match);
    }

    // ---- refresh

    /// <param name="isQuiet">A background refresh: a failure shows no pop-up.</param>
    public void Refresh(Action? onReady, bool isQuiet = false)
    {
        Back.CrashLog($"ConexionManager::GetPlayerMatches - needsToUpdateMatches: {needsToUpdateMatches} - onReady: {onReady}");
        if (waiting != null)
        {
            waiting.Add((onReady, isQuiet));
            return;
        }

        if (!needsToUpdateMatches)
        {
            onReady?.Invoke();
            return;
        }

        // Cleared now, so that a push message that comes meanwhile sets it again.
        needsToUpdateMatches = false;
        var callers = waiting = [(onReady, isQuiet)];
        manager.Sender.SendAgain();
        Back.GetPlayerMatches(answer => FetchChanged(answer.Matches.FindAll(IsValidMatch), 0, listed => End(() => Sort(listed)), Fail), Fail);

        void Fail(KvError error)
        {
            if (waiting != callers)
                return;
            waiting = null;
            needsToUpdateMatches = true;
            if (!error.IsLostConnection())
                Back.CrashLog(ConnectionErrors.OtherError);
            if (callers.Exists(caller => !caller.IsQuiet) && Scenes.Find<ChallengeManager>() != null)
                manager.PopUps.RetryActionPopUp(error, () => callers.ForEach(caller => Refresh(caller.Ready)), goBack: LeaveScreen);
        }

        void End(Action sort)
        {
            if (waiting != callers)
                return;
            waiting = null;
            sort();
            Back.CrashLog("ConexionManager::GetPlayerMatches - success - calling onReady");
            callers.ForEach(caller => caller.Ready?.Invoke());
        }
    }

    private void LeaveScreen() => manager.Social.GoTo(nameof(ScreensUIID.screen_start));

    // Fetching an ended match also tells the backend that it need not be listed again.
    private void FetchChanged(List<KvMatch> listed, int from, Action<List<KvMatch>> onDone, Action<KvError> onFailure)
    {
        int index = listed.FindIndex(from, match => match.IsOutdated() && !match.IsFake());
        if (index < 0)
        {
            onDone(listed);
            return;
        }

        Fetch(listed[index].MatchId, answer =>
        {
            listed[index] = answer.Match;
            FetchChanged(listed, index + 1, onDone, onFailure);
        }, error =>
        {
            if (!error.IsRefusal)
            {
                onFailure(error);
                return;
            }

            // The backend no longer knows it.
            if (listed[index].MatchId != Store.CurrentMatchID)
                Store.Free(Store.IndexOf(listed[index]));
            Drop(listed[index]);
            listed.RemoveAt(index);
            FetchChanged(listed, index, onDone, onFailure);
        });
    }

    public void Fetch(string matchId, Action<KvGetMatchResponse> onUpdated, Action<KvError>? onFailure)
    {
        BackLogger.Log("[ConexionManager] - GetMatch");
        Back.GetMatch(matchId, answer =>
        {
            BackLogger.Log("[ConexionManager] - GetMatch success: " + answer.Match);
            onUpdated(answer);
        }, error =>
        {
            error.Report("[ConexionManager] - GetMatch error: ");
            onFailure?.Invoke(error);
        });
    }

    /// <summary>Fills the slots with the matches that this device knows, for whoever needs them before the first refresh.</summary>
    public void FillFromCache() => Place(Back.GetCachedMatches().FindAll(IsValidMatch));

    private void Sort(List<KvMatch> listed)
    {
        Place(listed);
        manager.Fakes.Update();
        if (manager.showChallengeAlert)
            manager.onUpdateMatches(1);
    }

    private void Place(List<KvMatch> listed)
    {
        var book = ChallengeBook.Current;
        foreach (var half in book.unsent.ToArray())
            AddUnsent(half, listed);
        foreach (var match in listed)
        {
            if (book.dismissed.Contains(match.Key()))
                Drop(match);
            else
                Place(match);
        }
    }

    // The rows show what the player has played, whether the backend has it or not.
    private void AddUnsent(UnsentHalf half, List<KvMatch> listed)
    {
        if (listed.Find(half.IsIn) is { } taken)
        {
            ChallengeBook.Current.unsent.Remove(half);
            ChallengeBook.Current.Save();
            OnHalfTaken(half, taken);
        }
        else if (!half.IsAnswer)
        {
            listed.Add(half.AsMatch());
        }
        else if (listed.Find(match => match.MatchId == half.matchId) is { State: not KvMatch.Completed } answered)
        {
            answered.State = KvMatch.Completed;
            answered.StateDataJson = half.state;
        }
    }

    private void Place(KvMatch match, int index = -1)
    {
        if (!match.IsUnsent())
            AddMatchToList(match);
        index = index >= 0 ? index : Store.SlotFor(match);
        if (index >= 0)
            Store.ParseChallengeData(match, index);
    }

    // ---- answers to sent halves

    public void OnHalfTaken(UnsentHalf half, KvMatch match)
    {
        if (ChallengeBook.Current.dismissed.Contains(match.Key()))
            Drop(match);
        else
            Place(match, half.IsAnswer ? -1 : Store.IndexOf(half.AsMatch()));
        if (Store.IndexOf(match) is >= 0 and var index)
            ChallengeSingleton.CountResult(Store.ChallengeData[index]);
        Scenes.Find<ChallengeManager>()?.OnMenuReady(); // an answer gives its experience now
    }

    /// <summary>A refused challenge was never sent. A refused answer came too late: its row shows how the match has ended without it.</summary>
    public void OnHalfRefused(UnsentHalf half)
    {
        Store.Free(Store.IndexOf(half.IsAnswer ? new KvMatch { MatchId = half.matchId } : half.AsMatch()));
        Scenes.Find<ChallengeManager>()?.RefreshChallenges();
        if (half.IsAnswer)
            Refresh(() => Scenes.Find<ChallengeManager>()?.OnMenuReady(), isQuiet: true);
    }
}
