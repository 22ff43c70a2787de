namespace Sevens.Backend;

/// <summary>
/// Our own advert network: it plays an <see cref="AdvertFilm"/> for one of the stadium's boards.
/// Interstitials load only while the store is open, so that nobody sits through adverts that he cannot buy off.
/// </summary>
public sealed class BoardAdverts : IAdvertNetwork
{
    private IAdvertListener listener = null!;

    /// <summary>For tests: every show fails.</summary>
    public bool FailsToShow { get; set; }

    public bool IsRewardedVideoAvailable { get; set; } = true;

    public bool IsInterstitialReady { get; private set; }

    public void Start(IAdvertListener listener)
    {
        this.listener = listener;
        Background.After(0, () => listener.RewardedVideoAvailabilityChangedEvent(IsRewardedVideoAvailable));
    }

    public void LoadInterstitial() => Background.After(0, () =>
    {
        IsInterstitialReady = TavrelBack.Instance.IAPIsInitialized();
        if (IsInterstitialReady)
            listener.InterstitialAdReadyEvent();
        else
            listener.InterstitialAdLoadFailedEvent("The store is closed.");
    });

    public void ShowInterstitial()
    {
        IsInterstitialReady = false;
        Play(rewards: false, listener.InterstitialAdOpenedEvent, listener.InterstitialAdShowFailedEvent, _ => listener.InterstitialAdClosedEvent());
    }

    public void ShowRewardedVideo() => Play(rewards: true, listener.RewardedVideoAdStartedEvent, listener.RewardedVideoAdShowFailedEvent, watched =>
    {
        if (watched)
        {
            listener.RewardedVideoAdEndedEvent();
            listener.RewardedVideoAdRewardedEvent(TavrelBack.ADS_REWARDED_PLACEMENT);
        }

        listener.RewardedVideoAdClosedEvent();
    });

    private void Play(bool rewards, Action started, Action<string> failed, Action<bool> closed)
    {
        if (FailsToShow)
        {
            Background.After(0, () => failed("The film cannot be played."));
            return;
        }

        Background.After(0, started);
        AdvertFilm.Play(rewards, watched => Background.After(0, () => closed(watched)));
    }
}
