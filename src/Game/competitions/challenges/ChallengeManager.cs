namespace Sevens.Competitions;

/// <summary>Runs the challenge screen: refreshes the eight rows, shows results one after the other, and hands their experience to the bar.</summary>
public sealed class ChallengeManager : Component, IUIStart
{
    private const float SecondsAfterPush = 60, SecondsAfterChange = 3;

    /// <summary>Row i shows slot i.</summary>
    public ChallengeState[] challenges = [];

    public ChallengeButtonPlayHandler playButton = null!;
    public ExperienceBarHandler experienceBar = null!;
    public ScreenLayout layout = null!;

    private ConexionManager? conexionManager;
    private bool hasPlacedFocus;

    /// <summary>The slots are known. Before that they all look free.</summary>
    public bool IsRefreshed { get; private set; }

    /// <summary>Results, experience or a new level are still to be shown.</summary>
    public bool HasNews => !IsRefreshed || Store.NewChallenge || Store.ChallengeData.Any(static slot => !slot.xpCollected)
        || ChallengeBook.Current.waitingXp > 0 || experienceBar.IsFilling;

    private static ChallengeSingleton Store => ChallengeSingleton.GetInstance();

    protected override void OnCreated()
    {
        conexionManager = ConexionManager.instance;
        conexionManager?.onUpdateMatches += OnUpdateMatches;
        TavrelBack.Instance.onMessaggeReceive += DelayRefresh;
    }

    protected override void OnDestroyed()
    {
        conexionManager?.onUpdateMatches = (conexionManager.onUpdateMatches - OnUpdateMatches)!;
        TavrelBack.Instance.onMessaggeReceive = (TavrelBack.Instance.onMessaggeReceive - DelayRefresh)!;
    }

    protected override void OnEnabled()
    {
        // Back on this screen, no half is being played.
        Store.KeepsSlotFree = false;
        Store.CurrentMatchID = "";
        IsRefreshed = false;
        hasPlacedFocus = false;
        RefreshChallenges();
        RefreshAll();
        if (TavrelBack.Instance.FBIsLoggedIn())
            conexionManager?.Friends.FBGetFriends(); // somebody may have signed in since the start
    }

    public void RefreshAll() => conexionManager?.GetPlayerMatches(() =>
    {
        IsRefreshed = true;
        OnMenuReady();
    });

    private void DelayRefresh() => CallLater(SecondsAfterPush, RefreshAll);

    private void OnUpdateMatches(int _)
    {
        if (Object.Shown)
            CallLater(SecondsAfterChange, OnMenuReady);
    }

    /// <summary>Redraws the rows and the button.</summary>
    public void RefreshChallenges()
    {
        foreach (var row in challenges)
            row.UpdateStatus();
        playButton.CheckPlayButton();

        // The focus starts on a challenge that waits for an answer, else on "New challenge", else on a row that can be dismissed.
        var slots = Store.ChallengeData;
        int waiting = Array.FindIndex(slots, slot => slot.status == ChallengeState.ChallengeStatus.received);
        int first = waiting >= 0 ? waiting : Store.GetFreeIndex() >= 0 ? -1 : Math.Max(0, Array.FindIndex(slots, slot => slot.IsFinished));
        layout.First = first >= 0 ? challenges[first].Object.Get<Button>() : playButton.button;
    }

    public void OnMenuReady()
    {
        if (!IsAlive || LoadMultipleScenes.Current is not { IsChanging: false } flow || flow.GetCurrentSceneName() != nameof(ScreensUIID.screen_challenge))
            return;
        RefreshChallenges();

        // Closing the last pop-up makes the screen ready again.
        if (flow.TopPopUp != null || !IsRefreshed || Store.NewChallenge)
            return;
        if (!hasPlacedFocus)
            NavigableButttonManager.BeginAt(layout.First);
        hasPlacedFocus = true;
        if (!challenges.Any(row => row.UpdateXP()))
            GiveExperience();

        // Credited matches stay in their rows until they are dismissed or the game ends.
        foreach (var slot in Store.ChallengeData.Where(slot => slot.IsSettled))
            TavrelBack.Instance.DeleteMatch(slot.matchID, false);
    }

    private void GiveExperience()
    {
        var book = ChallengeBook.Current;
        if (book.waitingXp > 0 && !experienceBar.IsFilling)
        {
            // One win at a time: a new level drops the surplus of the win that brings it.
            int xp = Math.Min(book.waitingXp, ChallengeState.XpForWin);
            book.waitingXp -= xp;
            book.Save();
            experienceBar.AddXP(xp);
            conexionManager!.Save(); // friends see his level
        }

        if (book.waitingXp > 0)
            CallLater(SecondsAfterChange, OnMenuReady);
    }

    /// <summary>On to the versus screen, with the opponent that the connection holds.</summary>
    public void GoToVersus(matchData.GameMode mode)
    {
        if (LoadMultipleScenes.Current is not { IsChanging: false } flow || !Object.Shown)
            return;
        Store.KeepsSlotFree = mode == matchData.GameMode.challenge;
        matchData.Instance.gameMode = mode;
        flow.GoToScreen(ScreensUIID.screen_vs);
    }
}
