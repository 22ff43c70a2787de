using static Sevens.Competitions.ChallengeState;

namespace Sevens.Competitions;

/// <summary>
/// The eight challenge slots: 0 to 3 sent, 4 to 7 received. A challenge is one match whose halves are played by two people at different times.
/// The slots are not saved: each run builds them from the backend's list and the match cache.
/// </summary>
public sealed partial class ChallengeSingleton
{
    public const int len = 8;
    public const int SlotsPerSide = len / 2;

    private static readonly GameSlot<ChallengeSingleton?> instance = new();

    private readonly ChallengeData[] challengeData = [.. Enumerable.Range(0, len).Select(_ => new ChallengeData())];

    // The challenge that was sent last, for the case that no slot was free for it.
    private ChallengeData lastWithoutSlot = new();

    public static ChallengeSingleton GetInstance() => instance.Value ??= new ChallengeSingleton();

    public static void SetInstanceNull() => instance.Value = null;

    /// <summary>The whole time that a rival has for his answer. The backend sets it.</summary>
    public static int SecondsToAnswer => TavrelBack.Instance.serverInfoData.challenge_timeout_minutes * 60;

    public ChallengeData[] ChallengeData => challengeData;
    public IEnumerable<ChallengeData> SentSlots => challengeData.Take(SlotsPerSide);
    public IEnumerable<ChallengeData> ReceivedSlots => challengeData.Skip(SlotsPerSide);

    /// <summary>A challenge was sent, and the pop-up that says so is still to come.</summary>
    public bool NewChallenge { get; set; }

    /// <summary>A result was recorded by id, and its pop-up is still to come.</summary>
    public bool ChallengeEnded { get; set; }

    /// <summary>The slot that was last sent, answered or clicked; -1 for none.</summary>
    public int LastIndex { get; set; }

    /// <summary>The received match that is being answered.</summary>
    public string CurrentMatchID { get; set; } = "";

    /// <summary>A first half is being played: a refresh leaves one sent slot free for it.</summary>
    public bool KeepsSlotFree { get; set; }

    /// <summary>A challenge waits for the player's answer, or he has not seen a result yet.</summary>
    public bool NeedsPlayer => challengeData.Any(static slot => slot.status == ChallengeStatus.received || !slot.xpCollected);

    // ---- slots

    /// <summary>The first free sent slot; -1 when all four are in use.</summary>
    public int GetFreeIndex() => Array.FindIndex(challengeData, 0, SlotsPerSide, IsFree);

    public ChallengeData GetLastChallengeData() => LastIndex >= 0 ? challengeData[LastIndex] : lastWithoutSlot;

    public bool IsPlayerOnList(string id) => challengeData.Any(slot => slot.match?.ChallengedPlayer?.hublineID == id || slot.match?.CreatedBy?.hublineID == id);

    /// <summary>The slot that holds the match; -1 for none. Unsent challenges have no id, so their state tells them apart.</summary>
    public int IndexOf(KvMatch match) => Array.FindIndex(challengeData, slot => match.Equals(slot.match)
        && (!match.IsUnsent() || slot.match!.StateDataJson == match.StateDataJson && Equals(slot.match.ChallengedPlayer, match.ChallengedPlayer)));

    /// <summary>The slot that the match has, else the first free one of its side; -1 when it has to wait.</summary>
    public int SlotFor(KvMatch match)
    {
        if (IndexOf(match) is >= 0 and var own)
            return own;
        if (!match.IsSent())
            return Array.FindIndex(challengeData, SlotsPerSide, IsFree);
        return KeepsSlotFree && SentSlots.Count(IsFree) < 2 ? -1 : GetFreeIndex();
    }

    /// <summary>Does nothing for -1.</summary>
    public void Free(int index)
    {
        if (index >= 0)
            challengeData[index] = new ChallengeData();
    }

    private static bool IsFree(ChallengeData slot) => slot.status == ChallengeStatus.none;

    public static ChallengeData CreateData(ChallengeStatus status, string country1, string country2, int score1, int score2, int seconds) => new()
    {
        status = status, country1 = country1, country2 = country2, score1 = score1, score2 = score2, Seconds = seconds,
        dateTime = TavrelBack.Instance.GetServerDateTimeNow(),
    };

    // ---- halves played on this device

    /// <summary>Sends the first half to the connection's opponent. Without a free slot it is sent all the same, and gets its row later.</summary>
    public void CreateChallenge(string country1, string country2, int score1, int score2)
    {
        if (ConexionManager.instance is not { opponentInfo: { } rival } connection)
            return;
        LastIndex = GetFreeIndex();
        NewChallenge = true;
        KeepsSlotFree = false;
        var slot = CreateData(ChallengeStatus.send, country1, country2, score1, score2, SecondsToAnswer);
        slot.challengedName = rival.displayName ?? "";
        slot.challengedLvl = rival.lvl;
        slot.challengedFbId = rival.fbId ?? "";
        slot.challengedSteamId = rival.steamId ?? "";
        slot.challengedQorId = rival.qorId ?? "";
        slot.matchID = "ID" + LastIndex;
        slot.match = new KvMatch { CreatedBy = TavrelBack.Instance.CurrentPlayer };
        if (LastIndex >= 0)
            challengeData[LastIndex] = slot;
        else
            lastWithoutSlot = slot;
        connection.CreateMatch(slot);
    }

    /// <summary>Sends the second half of the received challenge that was being played.</summary>
    public void EndChallenge(string country1, string country2, int score1, int score2)
    {
        int index = Array.FindIndex(challengeData, slot => slot.matchID == CurrentMatchID);
        if (ConexionManager.instance is not { } connection || index < 0 || challengeData[index].match is not { } match)
            return;
        LastIndex = index;
        CurrentMatchID = "";
        var state = new ChallengeMatchData
        {
            scoreChallenger = score1, scoreChallenged = score2, countryChallenger = country1, countryChallenged = country2,
            challengerData = challengeData[index].challengerData!.ToJson(),
        }.Against(StrangerProfile.Clean(connection.Cloud.RefreshProfile()));
        connection.Sender.SendAnswer(match, state);
        CountResult(ParseChallengeData(match, index));
    }

    /// <summary>
    /// Adds a finished slot to the save's wins, draws or defeats: once for each match, on whichever machine, and not before the backend
    /// has taken the player's answer.
    /// </summary>
    public static void CountResult(ChallengeData slot)
    {
        var book = ChallengeBook.Current;
        if (!slot.IsFinished || slot.match == null || slot.match.HasUnsentAnswer() || book.counted.Contains(slot.match.Key()))
            return;
        if (slot.match.State == KvMatch.TimedOut && slot.match.IsFake() && !slot.match.IsSent())
            return; // no defeat: nobody has played it, and he may never have looked
        var counted = PlayerSaveData.Instance.countedChallenges;
        if (!counted.Contains(slot.match.Key()))
        {
            Log.Info($"Challenge {slot.matchID} is counted: {slot.status}");
            ChallengeBook.Keep(counted, slot.match);
            Count(slot.status == ChallengeStatus.win ? 1 : slot.status == ChallengeStatus.draw ? 0 : -1);
            ConexionManager.instance?.Save(); // friends see the figures in his profile
        }

        book.Mark(book.counted, slot.match); // last, or a game killed in between would never count it
    }

    /// <summary>Adds a win, draw or defeat to the save record.</summary>
    public static void Count(int lead)
    {
        if (lead > 0)
            PlayerSaveData.Instance.AddWin();
        else if (lead == 0)
            PlayerSaveData.Instance.AddDraw();
        else
            PlayerSaveData.Instance.AddLose();
    }

    // ---- matches of the backend

    /// <returns>The slot's new record; null when the match is outdated, and fills the slot once it has been fetched again.</returns>
    public ChallengeData? UpdateMatch(KvMatch match, int index)
    {
        if (index is < 0 or >= len)
            return null;
        if (!match.IsOutdated() && match.StateDataJson != "" || match.IsFake())
            return ParseChallengeData(match, index);
        ConexionManager.instance?.GetMatch(match.MatchId, answer => ParseChallengeData(answer.Match, index));
        return null;
    }

    public ChallengeData ParseChallengeData(KvMatch match, int index)
    {
        var state = match.ReadState();
        if (match.State == KvMatch.TimedOut)
            CompleteUnanswered(match, state);
        var challenger = StrangerProfile.Read(state.challengerData) ?? new PlayerInfoAux();
        challenger.hublineID = match.CreatedBy?.hublineID;
        challenger.displayName = StrangerProfile.Name(challenger.displayName, match.CreatedBy?.displayName);

        var status = ParseStatus(match.State, state.scoreChallenger, state.scoreChallenged, match.IsSent());
        int seconds = match.TurnTimeout?.SecondsRemaining ?? SecondsToAnswer;
        var slot = CreateData(status, state.countryChallenger, state.countryChallenged, state.scoreChallenger, state.scoreChallenged, seconds);
        slot.challengerName = challenger.displayName;
        slot.challengerData = challenger;
        slot.challengedName = state.challengedDisplayName;
        slot.challengedLvl = state.challengedLvl;
        slot.challengedFbId = state.challengedFbid;
        slot.challengedSteamId = state.challengedSteamId;
        slot.challengedQorId = state.challengedQorId;
        slot.match = match;
        slot.matchID = match.IsUnsent() ? "ID" + index : match.MatchId;
        slot.xpCollected = !slot.IsFinished || match.HasUnsentAnswer()
            || ChallengeBook.Current.credited.Contains(match.Key()) || PlayerSaveData.Instance.creditedChallenges.Contains(match.Key());
        return challengeData[index] = slot;
    }

    // Whoever did not answer has lost, but a made-up rival's half is drawn. The random numbers are seeded by the match, so both players see the
    // same result at every look.
    private static void CompleteUnanswered(KvMatch match, ChallengeMatchData state)
    {
        var dice = new Dice((uint)Ciphers.Hash(match.Key()));
        if (match.IsSentToNobody())
        {
            state.scoreChallenger += dice.Int(0, 3);
            state.scoreChallenged += dice.Int(0, 3);
        }
        else if (state.scoreChallenger <= state.scoreChallenged)
        {
            state.scoreChallenger = state.scoreChallenged + dice.Int(1, 3);
        }
    }

    /// <param name="local">The player at this device is the challenger.</param>
    public static ChallengeStatus ParseStatus(string state, int score1, int score2, bool local) => state switch
    {
        KvMatch.InProgress => local ? ChallengeStatus.send : ChallengeStatus.received,
        KvMatch.Completed or KvMatch.TimedOut when score1 == score2 => ChallengeStatus.draw,
        KvMatch.Completed or KvMatch.TimedOut => score1 > score2 == local ? ChallengeStatus.win : ChallengeStatus.lose,
        _ => ChallengeStatus.none,
    };
}
