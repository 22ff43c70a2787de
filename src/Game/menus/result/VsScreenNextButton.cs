/*
 * Decides on a press whether an advert comes first, then runs the steps that finish the result.
 * OnClick works out slot and availability, WantsAdvert applies the player's and the server's
 * conditions, and ShowAdvert or a direct call leads to DoAllActionsOnResultsNext. Two flags on the
 * component guard against repeats and are cleared when it is enabled; two run-wide slots carry the
 * advert rhythm from one result to the next.
 */
namespace Sevens.Menus;

/// <summary>"Next" on the result screen: shows an interstitial advert when one is due, then books the result, once.</summary>
public sealed class VsScreenNextButton : Component
{
    /// <summary>Of every five results outside challenges, these may carry an advert.</summary>
    private static readonly bool[] advertSlots = [true, false, true, true, false];

    // Both last for the whole run, across scenes.
    private static readonly GameSlot<bool> IntestitialWasShownInPreviousChallenge = new();
    private static readonly GameSlot<int> CurrentLocalMatchNumber = new();

    public SendChallengeNotifications sendChallengeNotifications = null!;
    public ResetCountry resetCountry = null!;
    public EarnCoins earnCoins = null!;
    public showPackAndSurprise offers = null!;

    /// <summary>
    /// Separate from WasPressed, which is already true while the advert runs and the closing steps
    /// are still to come.
    /// </summary>
    private bool wasBooked;

    /// <summary>The advert is running, or the result is booked.</summary>
    public bool WasPressed { get; private set; }

    protected override void OnEnabled() => WasPressed = wasBooked = false;

    public void OnClick()
    {
        if (WasPressed || MenuInput.IsBlocked)
            return;
        WasPressed = true;

        bool isChallenge = matchData.Instance.gameMode is matchData.GameMode.challenge or matchData.GameMode.challengeReceive;
        // Challenges skip the table, and the short circuit also leaves the counter untouched.
        // Other results walk through it: counts 0 to 4 give yes, no, yes, yes, no, and count 5
        // starts again at index 0.
        bool isSlot = isChallenge || advertSlots[CurrentLocalMatchNumber.Value++ % advertSlots.Length];
        bool isAvailable = TavrelBack.Instance.ADS_IsAdInterstitialAvailable(TavrelBack.ADS_INTERSTITIAL_PLACEMENT);
        // Called even when no advert is available, because it also logs the decision and reports
        // the tutorial step.
        bool wants = WantsAdvert(isChallenge, isSlot, isAvailable);
        if (wants && isAvailable)
        {
            ShowAdvert();
        }
        else
        {
            BackLogger.Log("!ADS_IsAdAvailable");
            DoAllActionsOnResultsNext();
        }

        // A challenge that wanted an advert makes the next one go without, whether or not one was
        // available. For other results an unavailable advert hands the slot back: count 2 rises to
        // 3 on the press and falls to 2 again. A slot that was available but refused by
        // WantsAdvert is used up.
        if (isChallenge)
            IntestitialWasShownInPreviousChallenge.Value = wants;
        else if (isSlot && !isAvailable)
            CurrentLocalMatchNumber.Value--; // the next result gets this slot again
    }

    private static bool WantsAdvert(bool isChallenge, bool isSlot, bool isAvailable)
    {
        var backend = TavrelBack.Instance;
        // Without a connection manager the run does not count as the first.
        bool isFirstRun = ConexionManager.instance?.isFirstRun ?? false, hasRemovedAds = PlayerSaveData.Instance.removeAdsPurchased;
        double secondsSinceVideo = (backend.GetServerDateTimeNow() - backend.ADS_RewardedVideoLastTimeWatched).TotalSeconds;
        // All conditions must hold. The wait after a rewarded video is over at exactly the
        // minimum: with 60 seconds demanded, 60 passes and 59.9 does not.
        bool wants = isSlot && !hasRemovedAds
            && !(isFirstRun && !backend.serverInfoData.show_interstitials_on_first_run)
            && secondsSinceVideo >= backend.serverInfoData.min_time_after_rewarded_video_to_allow_interstitial_seconds
            && !(isChallenge && IntestitialWasShownInPreviousChallenge.Value);
        BackLogger.Log($"Show Insterstitial? -> {wants} - isFirstRun: {isFirstRun} - removeAdsPurchased: {hasRemovedAds}"
            + $" - IntestitialWasShownInPreviousChallenge: {IntestitialWasShownInPreviousChallenge.Value} - timeSinceLastRewardedVideo: {secondsSinceVideo} seconds - "
            + $" - AdAvailable?: {isAvailable} - isChallenge: {isChallenge} - CurrentLocalMatchNumber: {CurrentLocalMatchNumber.Value}"
            + $" - thisLocalMatchShouldShowInterstitial: {isSlot}");

        // During the tutorial, at step 1 or above, the press counts as progress and no advert is
        // shown, whatever was worked out above.
        if (TutorialManager.FTUEstep <= 0)
            return wants;
        TutorialManager.TrackTutorialProgress("result_continue", onlyInFTUE: true);
        return false;
    }

    private void ShowAdvert()
    {
        ResultBook.Book(); // quitting during the advert must not lose it
        BackLogger.Log("ADS_ShowAdInterstitial");
        // Response and error lead on the same way, so a failed advert does not hold the player up.
        TavrelBack.Instance.ADS_ShowAdInterstitial(TavrelBack.ADS_INTERSTITIAL_PLACEMENT, _ => GoOn("KvShowAdResponse"), _ => GoOn("KvShowAdError"));
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_INTERSTITIAL_AD_WATCHED);

        void GoOn(string answer)
        {
            DoAllActionsOnResultsNext();
            BackLogger.Log(answer);
        }
    }

    public void DoAllActionsOnResultsNext()
    {
        // Both advert callbacks end here, so a second answer must do nothing, and an answer may
        // also come after the screen is gone. The flag is set before the steps run, so that none
        // of them can start the round again.
        if (wasBooked || !IsAlive)
            return;
        wasBooked = true;
        earnCoins.EarnedCoins();
        sendChallengeNotifications.Send();
        resetCountry.OnClick();
        offers.OnClick();
    }
}
