namespace Sevens.Backend;

// This edition has no adverts: whoever asks is told so and goes on.
public sealed partial class TavrelBack
{
    public const string ADS_INTERSTITIAL_PLACEMENT = "DefaultInterstitial";

    /// <summary>When the last video was started that pays with a reward.</summary>
    public DateTime ADS_RewardedVideoLastTimeWatched { get; private set; } = DateTime.MinValue;

    public bool ADS_IsAdInterstitialAvailable(string placementId) => false;

    /// <summary>Calls back once, in a later frame.</summary>
    public void ADS_ShowAdInterstitial(string placementId, Action<KvShowAdResponse> success, Action<KvShowAdError> error) =>
        Background.Run(() => new KvShowAdError("failed to load rewarded video", ""), error);
}
