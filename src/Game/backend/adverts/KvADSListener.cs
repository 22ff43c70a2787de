namespace Sevens.Backend;

/// <summary>The events of a second advert network. The test console implements it; nothing calls it.</summary>
public interface KvADSListener
{
    void OnShow(string placementId, KvADSImpressionData impressionData);

    void OnClick(string placementId);

    void OnHide(string placementId);

    void OnShowFailure(string placementId, KvADSImpressionData impressionData);

    void OnAvailable(string placementId);

    void OnUnavailable(string placementId);

    void OnCompletion(string placementId, bool userRewarded);

    void OnRequestStart(string placementId);
}

public sealed class KvADSImpressionData
{
    public enum PlacementType { Banner, Interstitial, Rewarded }

    public PlacementType placementType;
}
