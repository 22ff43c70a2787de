namespace Sevens.Competitions;

/// <summary>One row of the challenge screen: it shows a slot, counts its time down, and answers or dismisses it on a click.</summary>
public sealed class ChallengeState : Component
{
    /// <summary>From the view of the player at this device.</summary>
    public enum ChallengeStatus { none, send, received, win, draw, lose }

    public const int XpForWin = 3;

    private const int XpForDraw = 1;

    public int matchIndex;
    public ChallengeManager manager = null!;

    // The opponent.
    public Image avatarLeft = null!, lvlImage = null!;
    public Label nameLeft = null!;

    /// <summary>What a free slot shows, and what every other one does.</summary>
    public SceneObject empty = null!, resultObject = null!;

    /// <summary>The clock of an open challenge, and the markers of a sent and a received one.</summary>
    public SceneObject enviadoRecibido = null!, enviado = null!, recibido = null!;

    public SceneObject win = null!, draw = null!, lose = null!;
    public Label info = null!, resultText = null!, timer = null!;
    public Image timerMask = null!;

    /// <summary>Flags of the challenger and of the challenged player.</summary>
    public Image localFlag = null!, awayFlag = null!;

    private bool isCountingDown;
    private int shownSeconds;
    private string? shownOpponent;

    private static ChallengeSingleton Store => ChallengeSingleton.GetInstance();

    private ChallengeData Slot => Store.ChallengeData[matchIndex];

    /// <summary>The player at this device is the challenger.</summary>
    private bool localPlayer => matchIndex < ChallengeSingleton.SlotsPerSide;

    /// <summary>Experience for a finished slot. A sent challenge that nobody answered counts like a win, whatever its result.</summary>
    public static int XpOf(ChallengeData slot) => slot switch
    {
        { match: { State: KvMatch.TimedOut } match } when match.IsSent() => XpForWin,
        { status: ChallengeStatus.win } => XpForWin,
        { status: ChallengeStatus.draw } => XpForDraw,
        _ => 0,
    };

    // ---- showing

    /// <summary>Draws the slot, and counts its result if it is finished.</summary>
    public void UpdateStatus()
    {
        var slot = Slot;
        var status = slot.status;
        Object.Get<Button>()!.Interactable = resultObject.Active = status != ChallengeStatus.none;
        empty.Active = status == ChallengeStatus.none;
        enviadoRecibido.Active = slot.IsOpen;
        enviado.Active = status == ChallengeStatus.send;
        recibido.Active = status == ChallengeStatus.received;
        win.Active = status == ChallengeStatus.win;
        draw.Active = status == ChallengeStatus.draw;
        lose.Active = status == ChallengeStatus.lose;

        // The clock of an unsent challenge starts when the backend has taken it.
        isCountingDown = slot.IsOpen && slot.match?.IsUnsent() == false;
        if (status == ChallengeStatus.none)
            return;

        ShowOpponent(localPlayer ? slot.ChallengedProfile() : slot.challengerData!);
        resultText.Text = $"{slot.score1} - {slot.score2}";
        localFlag.Sprite = ProfileView.Flag(slot.country1);
        awayFlag.Sprite = ProfileView.Flag(slot.country2);
        if (slot.status == ChallengeStatus.received)
            awayFlag.Sprite = PlayerSaveData.Instance.GetCountry().LargeFlag; // he may have changed his country since, and will play for the new one
        info.Key = InfoOf(slot);
        info.Object.Active = info.Key != null;
        shownSeconds = -1;
        SetTimer(isCountingDown ? slot.Seconds : ChallengeSingleton.SecondsToAnswer);
        ChallengeSingleton.CountResult(slot);
    }

    private string? InfoOf(ChallengeData slot) => slot switch
    {
        { match: { } match } when match.IsUnsent() || match.HasUnsentAnswer() => "challenge/unsent",
        { IsOpen: true } => localPlayer ? "challenge/waiting" : "challenge/answer",
        { match: { } match } when match.IsForfeit() => LateKey(localPlayer),
        _ => null,
    };

    /// <summary>Text for a challenge that ended because its second half was not played in time.</summary>
    public static string LateKey(bool isSent) => isSent ? "challenge/late" : "challenge/missed";

    private void ShowOpponent(PlayerInfoAux opponent)
    {
        nameLeft.ShowName(opponent.displayName);
        lvlImage.Sprite = Divisions.Badge(opponent.lvl);

        // The picture may be a download.
        if (shownOpponent == opponent.displayName + opponent.fbId)
            return;
        shownOpponent = opponent.displayName + opponent.fbId;
        avatarLeft.Color = Color.Clear;
        AvatarLoader.UpdateAvatar(opponent, avatarLeft, "", setImgColorVectorOne: true, addMaskComponent: true);
    }

    public void SetTimer(int seconds)
    {
        seconds = Math.Max(0, seconds);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        timer.Text = $"{seconds / 3600:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}";
        timerMask.Fill = Math.Min(1, seconds / (float)ChallengeSingleton.SecondsToAnswer);
    }

    // ---- time running out

    protected override void OnFrame()
    {
        if (!isCountingDown || Slot is not { IsOpen: true, match: { } match } slot)
            return;
        int seconds = match.TurnTimeout?.SecondsRemaining ?? slot.Seconds;
        SetTimer(seconds);
        if (seconds > 0 || !MenuInput.Reaches(Object))
            return;

        // The answer may have come in the last moments: ask before a result is made up.
        isCountingDown = false;
        if (match.IsFake())
            Expire(match);
        else
            ConexionManager.instance?.GetMatch(match.MatchId, answer => Expire(answer.Match));
    }

    private void Expire(KvMatch match)
    {
        if (Store.IndexOf(match) != matchIndex || !Slot.IsOpen || match.MatchId == Store.CurrentMatchID)
            return;
        if (match is { State: KvMatch.InProgress } && match.IsSent() && !match.IsFake())
            return; // he may be playing his half: the backend waits for it, and tells of the end
        if (match.State != KvMatch.Completed)
            TavrelBack.Instance.SetMatchTimedOut(match);
        ConexionManager.instance?.Challenges.AddMatchToList(match);
        Store.UpdateMatch(match, matchIndex);
        if (!IsAlive || !Object.Shown)
            return;
        if (!localPlayer && match.State == KvMatch.TimedOut)
            OpenPopUpLocal(PopUpUIID.popupChallengeFinishAway);
        manager.OnMenuReady();
    }

    // ---- crediting

    /// <summary>Credits a finished slot, once.</summary>
    /// <returns>It has opened the result pop-up.</returns>
    public bool UpdateXP()
    {
        if (Slot is not { xpCollected: false, match: { } match } slot)
            return false;
        var book = ChallengeBook.Current;
        slot.xpCollected = true;
        book.waitingXp += XpOf(slot);
        book.Mark(book.credited, match);
        ChallengeBook.Keep(PlayerSaveData.Instance.creditedChallenges, match);
        PlayerProgressData.Store();
        if (localPlayer)
            OpenPopUpLocal(PopUpUIID.popupChallengeFinish);
        return localPlayer; // whoever has answered saw the result after his match
    }

    private void OpenPopUpLocal(PopUpUIID name)
    {
        UpdateStatus();
        ChallengePopUps.ShowResult(name, Slot);
    }

    // ---- clicks

    public void OnClick()
    {
        if (Slot.status == ChallengeStatus.received)
            OnChallengeReceiveClick();
        else if (!Slot.xpCollected)
            manager.OnMenuReady();
        else if (Slot.IsSettled)
            ClearState();
    }

    /// <summary>Sets up the second half, which starts from the first half's score.</summary>
    public void OnChallengeReceiveClick()
    {
        var slot = Slot;
        var settings = matchData.Instance;
        var connection = ConexionManager.instance!;
        Log.Info("OnChallengeReceiveClick " + slot.matchID);
        Store.LastIndex = matchIndex;
        Store.CurrentMatchID = slot.matchID;
        settings.challengeID = slot.matchID;
        settings.partialResultHome = slot.score1;
        settings.partialResultAway = slot.score2;
        connection.opponentInfo = slot.challengerData;
        connection.opponentInfo!.country = slot.country1;
        connection.LoadOpponent();
        manager.GoToVersus(matchData.GameMode.challengeReceive);
    }

    /// <summary>Dismisses a finished challenge for good.</summary>
    public void ClearState()
    {
        var match = Slot.match!;
        Log.Info($"Challenge {match.MatchId} is dismissed: {Slot.status}");
        Store.Free(matchIndex);
        ConexionManager.instance!.DeleteMatch(match);
        manager.RefreshChallenges();
        manager.RefreshAll();
    }
}
