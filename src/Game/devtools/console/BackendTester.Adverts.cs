/*
 * Lets a tester request and show rewarded and interstitial adverts, and logs what happens. A
 * request goes to the facade; AskLater then checks once and calls OnAvailable or OnUnavailable,
 * which both end in ReportAvailability and switch the two show buttons. ShowAdvert checks again
 * before it shows anything. The two containers start as null and must be assigned before a request
 * is made.
 */
namespace Sevens.DevTools;

// The tab "ADS". Adverts are requested with the game's placement ids and shown with the alternative ones.
public sealed partial class BackendTester : KvADSListener
{
    private const string Rewarded = TavrelBack.ADS_ALTERNATIVE_REWARDED_PLACEMENT, Interstitial = TavrelBack.ADS_ALTERNATIVE_INTERSTITIAL_PLACEMENT;

    /// <summary>Seconds from a request to the look whether an advert has come.</summary>
    private const float AdvertWait = 0.5f;

    public SceneObject ADShowBtnContainer = null!, ADShowInterstitialBtnContainer = null!;

    public void ADSTestSuite() => Say("ADSTestSuite");

    public void ADSRequestAdRewarded()
    {
        Say($"ADSRequestAdRewarded({Rewarded})");
        Back.ADS_RequestAdRewarded(TavrelBack.ADS_REWARDED_PLACEMENT);
        // Asks for the alternative id, because that is the one ADSShowAdRewarded will show.
        AskLater(Rewarded, Back.ADS_IsAdRewardedAvailable);
    }

    public void ADSRequestAdInterstitial()
    {
        Say($"ADSRequestAdInterstitial({Interstitial})");
        Back.ADS_RequestAdInterstitial(TavrelBack.ADS_INTERSTITIAL_PLACEMENT);
        AskLater(Interstitial, Back.ADS_IsAdInterstitialAvailable);
    }

    public void ADSShowAdRewarded() => ShowAdvert("Rewarded", Rewarded, Back.ADS_IsAdRewardedAvailable, Back.ADS_ShowAdRewarded);

    public void ADSShowAdInterstitial() => ShowAdvert("Interstitial", Interstitial, Back.ADS_IsAdInterstitialAvailable, Back.ADS_ShowAdInterstitial);

    /// <summary>
    /// Common to both kinds, whose facade methods come in as delegates; the kind itself only goes
    /// into the log lines.
    /// </summary>
    private void ShowAdvert(string kind, string placementId, Func<string, bool> isAvailable, Action<string, Action<KvShowAdResponse>, Action<KvShowAdError>> show)
    {
        // Asked again at the click, since the button shows only what was true at the last report.
        bool available = isAvailable(placementId);
        Say($"ADSShowAd{kind}({placementId}) - Available: {available}");
        if (available)
        {
            show(placementId, _ => BackLogger.Log($"KvShowAd{kind}Response"), _ => BackLogger.Log($"KvShowAd{kind}Error"));
            return;
        }

        BackLogger.Log("Ad not available");
        // Hides the other kind's button too; the report after the next request brings back each
        // button whose advert is available.
        HideShowButtons();
    }

    // The facade never calls the listener, so the console asks for itself.
    private void AskLater(string placementId, Func<string, bool> isAvailable) => CallLater(AdvertWait, () =>
    {
        // A single look without a repeat: an advert that takes longer than the wait is reported as
        // unavailable, and its button stays hidden until a later report.
        if (isAvailable(placementId))
            OnAvailable(placementId);
        else
            OnUnavailable(placementId);
    }, nameof(AskLater));

    private void HideShowButtons() => ADShowBtnContainer.Active = ADShowInterstitialBtnContainer.Active = false;

    private void ReportAvailability(string line)
    {
        Say(line);
        // Both kinds are asked whatever id was reported, so the buttons follow the facade's state
        // and not the message.
        ADShowBtnContainer.Active = Back.ADS_IsAdRewardedAvailable(Rewarded);
        ADShowInterstitialBtnContainer.Active = Back.ADS_IsAdInterstitialAvailable(Interstitial);
    }

    // ---- the listener

    public void OnShow(string placementId, KvADSImpressionData impressionData)
    {
        Say($"ADS.OnShow - {placementId} - {TextOf(impressionData)}");
        HideShowButtons();
    }

    public void OnClick(string placementId) => Say("ADS.OnClick - " + placementId);

    public void OnHide(string placementId) => Say("ADS.OnHide - " + placementId);

    public void OnShowFailure(string placementId, KvADSImpressionData impressionData) => Say($"ADS.OnShowFailure - {placementId} - {TextOf(impressionData)}");

    public void OnAvailable(string placementId) => ReportAvailability("ADS.OnAvailable - " + placementId);

    public void OnUnavailable(string placementId) => ReportAvailability("ADS.OnUnavailable - " + placementId);

    public void OnCompletion(string placementId, bool userRewarded) => Say($"ADS.OnCompletion - {placementId} - rewarded: {userRewarded}");

    public void OnRequestStart(string placementId) => Say("ADS.OnRequestStart - " + placementId);
}
