namespace Sevens.Competitions;

/// <summary>The rewarded advert that buys a rematch, or another try in a cup.</summary>
internal static class SecondChanceAdvert
{
    public static bool IsAvailable => TavrelBack.Instance.ADS_IsAdRewardedAvailable(TavrelBack.ADS_REWARDED_PLACEMENT);

    /// <summary>Does nothing when no advert is available, or when it fails or is skipped.</summary>
    /// <param name="location">For analytics.</param>
    public static void Show(string location, Action onWatched)
    {
        if (!IsAvailable)
            return;
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_AD_WATCHED, new KvEventParameter(KvAnalytics.PARAM_AD_OPPORTUNITY_LOCATION, location));
        TavrelBack.Instance.ADS_ShowAdRewarded(TavrelBack.ADS_REWARDED_PLACEMENT, _ => onWatched(), static _ => { });
    }
}
