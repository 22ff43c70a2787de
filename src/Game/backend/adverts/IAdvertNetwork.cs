namespace Sevens.Backend;

/// <summary>Loads and plays adverts. It reports to its listener in a later frame, never inside a call.</summary>
public interface IAdvertNetwork
{
    bool IsRewardedVideoAvailable { get; }
    bool IsInterstitialReady { get; }

    void Start(IAdvertListener listener);

    void LoadInterstitial();

    void ShowInterstitial();

    void ShowRewardedVideo();
}

/// <summary>What an <see cref="IAdvertNetwork"/> reports.</summary>
public interface IAdvertListener
{
    void RewardedVideoAvailabilityChangedEvent(bool available);

    void RewardedVideoAdShowFailedEvent(string error);

    void RewardedVideoAdStartedEvent();

    void RewardedVideoAdEndedEvent();

    void RewardedVideoAdRewardedEvent(string placement);

    void RewardedVideoAdClosedEvent();

    void InterstitialAdReadyEvent();

    void InterstitialAdLoadFailedEvent(string error);

    void InterstitialAdShowFailedEvent(string error);

    void InterstitialAdOpenedEvent();

    void InterstitialAdClosedEvent();
}
