namespace Sevens.Backend;

// Rewarded videos and interstitials. Callers decide when to offer one; before Init none is available.
public sealed partial class TavrelBack : IAdvertListener
{
    public enum AdFormat { Intersitial, Rewarded }

    // Placement ids only appear in log lines. The second pair is the test console's.
    public const string ADS_INTERSTITIAL_PLACEMENT = "DefaultInterstitial";
    public const string ADS_REWARDED_PLACEMENT = "DefaultRewardedVideo";
    public const string ADS_ALTERNATIVE_INTERSTITIAL_PLACEMENT = "video";
    public const string ADS_ALTERNATIVE_REWARDED_PLACEMENT = "rewardedVideo";

    private const float SecondsToWaitForAdvert = 30;

    /// <summary>The error text for both kinds.</summary>
    private const string AdvertFailed = "failed to load rewarded video";

    private Action<KvShowAdResponse>? showAdSuccessCallback;
    private Action<KvShowAdError>? showAdErrorCallback;
    private SceneObject? adBackground;
    private ServicesHost? servicesHost;
    private bool advertsStarted, isShowingAd, videoWasComplete, rewardedAdFailed, intersitialAdFailed;

    /// <summary>Set another one before Init.</summary>
    public IAdvertNetwork Adverts { get; set; } = new BoardAdverts();

    /// <summary>When the last rewarded video was started, by the server's clock.</summary>
    public DateTime ADS_RewardedVideoLastTimeWatched { get; private set; } = DateTime.MinValue;

    /// <summary>Runs routines that must outlive scenes.</summary>
    private Component RoutineHost => servicesHost.Exists() ? servicesHost : servicesHost = ServicesHost.Make();

    /// <summary>The first step of Init: from now on adverts are available and the journals are written.</summary>
    public void StartAdverts()
    {
        if (advertsStarted)
            return;
        advertsStarted = true;
        OpenJournals();
        Adverts.Start(this);
    }

    public bool ADS_IsAdRewardedAvailable(string placementId) => advertsStarted && !rewardedAdFailed;

    public bool ADS_IsAdInterstitialAvailable(string placementId) => advertsStarted && !intersitialAdFailed;

    /// <summary>Does nothing: rewarded videos load by themselves. The callbacks are never called, on purpose.</summary>
    public void ADS_RequestAdRewarded(string placementId, Action<KvRequestAdResponse>? success = null, Action<KvRequestAdError>? error = null) { }

    /// <summary>Loads one unless one is ready. The callbacks are never called, on purpose.</summary>
    public void ADS_RequestAdInterstitial(string placementId, Action<KvRequestAdResponse>? success = null, Action<KvRequestAdError>? error = null)
    {
        if (advertsStarted && !Adverts.IsInterstitialReady)
            Adverts.LoadInterstitial();
    }

    /// <summary>Calls back once, in a later frame: with success only if the video was watched to its end.</summary>
    public void ADS_ShowAdRewarded(string placementId, Action<KvShowAdResponse>? showAdSuccessCallbackParam, Action<KvShowAdError>? showAdErrorCallbackParam)
    {
        Log.Info("[ADS] ADS_ShowAdRewarded " + placementId);
        if (!BeginShow(placementId, AdFormat.Rewarded, showAdSuccessCallbackParam, showAdErrorCallbackParam))
            return;
        videoWasComplete = false;
        Log.Info($"Prev ADS_RewardedVideoLastTimeWatched: {ADS_RewardedVideoLastTimeWatched}");
        ADS_RewardedVideoLastTimeWatched = GetServerDateTimeNow();
    }

    /// <summary>Calls back once, in a later frame: with success also if it was skipped.</summary>
    public void ADS_ShowAdInterstitial(string placementId, Action<KvShowAdResponse>? showAdSuccessCallbackParam, Action<KvShowAdError>? showAdErrorCallbackParam)
    {
        Log.Info("[ADS] ADS_ShowAdInterstitial " + placementId);
        BeginShow(placementId, AdFormat.Intersitial, showAdSuccessCallbackParam, showAdErrorCallbackParam);
    }

    /// <summary>Does nothing: our advert network has no test suite.</summary>
    public void ADS_TestAdsNetworks() { }

    public void MuteGameAudio() => SoundListener.Volume = 0;

    public void UnmmuteGameAudio() => SoundListener.Volume = 1;

    private bool BeginShow(string placementId, AdFormat adFormat, Action<KvShowAdResponse>? success, Action<KvShowAdError>? error)
    {
        if (!advertsStarted || isShowingAd)
        {
            var refusal = new KvShowAdError(isShowingAd ? "another advert is being shown" : AdvertFailed, "");
            Background.After(0, () => error?.Invoke(refusal));
            return false;
        }

        isShowingAd = true;
        showAdSuccessCallback = success;
        showAdErrorCallback = error;
        RoutineHost.StartRoutine(ShowAdDelayed(placementId, adFormat));
        return true;
    }

    private IEnumerator<Wait> ShowAdDelayed(string placementId, AdFormat adFormat)
    {
        bool isRewarded = adFormat == AdFormat.Rewarded;
        ReportAttribution("incentivised advert requested");
        if (!isRewarded)
        {
            intersitialAdFailed = false; // so that only a failure of this load ends the wait
            ADS_RequestAdInterstitial(placementId);
        }

        double giveUpAt = Time.RealNow + SecondsToWaitForAdvert;
        while (!(isRewarded ? Adverts.IsRewardedVideoAvailable : Adverts.IsInterstitialReady))
        {
            if (Time.RealNow >= giveUpAt || (!isRewarded && intersitialAdFailed))
            {
                EndShow(AdvertFailed);
                yield break;
            }

            yield return Wait.NextFrame;
        }

        adBackground = Resources.Need<Template>(AdBackground.Path).Clone();
        MuteGameAudio();
        if (isRewarded)
        {
            Adverts.ShowRewardedVideo();
        }
        else
        {
            Adverts.ShowInterstitial();
            ADS_RequestAdInterstitial(placementId);
        }

        ReportAttribution("incentivised advert begins");
    }

    /// <param name="error">Null for success.</param>
    private void EndShow(string? error)
    {
        RemoveAdBackground();
        UnmmuteGameAudio();
        var succeeded = showAdSuccessCallback;
        var failed = showAdErrorCallback;
        isShowingAd = false;
        showAdSuccessCallback = null;
        showAdErrorCallback = null;
        if (error != null)
        {
            failed?.Invoke(new KvShowAdError(error, ""));
            return;
        }

        ReportAttribution("incentivised advert finished");
        succeeded?.Invoke(new KvShowAdResponse("", userRewarded: true));
    }

    private void RemoveAdBackground()
    {
        if (adBackground.Exists())
            adBackground.Destroy();
    }

    // ---- the advert network's events

    public void RewardedVideoAvailabilityChangedEvent(bool available)
    {
        Log.Info($"[ADS] RewardedVideoAvailabilityChangedEvent {available}");
        rewardedAdFailed = !available;
    }

    public void RewardedVideoAdStartedEvent() => Log.Info("[ADS] RewardedVideoAdStartedEvent");

    public void RewardedVideoAdEndedEvent() => Log.Info("[ADS] RewardedVideoAdEndedEvent");

    public void RewardedVideoAdRewardedEvent(string placement)
    {
        Log.Info("[ADS] RewardedVideoAdRewardedEvent " + placement);
        RemoveAdBackground();
        videoWasComplete = true;
    }

    public void RewardedVideoAdClosedEvent()
    {
        Log.Info($"[ADS] RewardedVideoAdClosedEvent - videoWasComplete: {videoWasComplete}");
        EndShow(videoWasComplete ? null : "video skipped");
    }

    public void RewardedVideoAdShowFailedEvent(string error)
    {
        Log.Info("[ADS] RewardedVideoAdShowFailedEvent " + error);
        EndShow(AdvertFailed);
    }

    public void InterstitialAdReadyEvent()
    {
        Log.Info("[ADS] InterstitialAdReadyEvent");
        intersitialAdFailed = false;
    }

    public void InterstitialAdLoadFailedEvent(string error)
    {
        Log.Info("[ADS] InterstitialAdLoadFailedEvent " + error);
        intersitialAdFailed = true;
    }

    public void InterstitialAdShowFailedEvent(string error)
    {
        Log.Info("[ADS] InterstitialAdShowFailedEvent " + error);
        EndShow(AdvertFailed);
    }

    public void InterstitialAdOpenedEvent() => Log.Info("[ADS] InterstitialAdOpenedEvent");

    public void InterstitialAdClosedEvent()
    {
        Log.Info("[ADS] InterstitialAdClosedEvent");
        EndShow(null);
    }

    private sealed class ServicesHost : Component
    {
        public static ServicesHost Make()
        {
            var holder = new SceneObject("Services");
            holder.KeepAcrossScenes();
            return holder.Add<ServicesHost>();
        }
    }
}
