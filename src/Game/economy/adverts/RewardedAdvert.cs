namespace Sevens.Economy;

/// <summary>Shows a rewarded advert and reports it to analytics.</summary>
public static class RewardedAdvert
{
    public static bool IsAvailable => TavrelBack.Instance.ADS_IsAdRewardedAvailable(TavrelBack.ADS_REWARDED_PLACEMENT);

    /// <param name="rewardType">For analytics: "sc", "hc" or "energy"; null reports none.</param>
    /// <param name="reward">Runs only if the advert is watched to its end.</param>
    /// <returns>False if no advert is available: nothing happens then.</returns>
    public static bool Show(string location, string? rewardType, Action reward)
    {
        if (!IsAvailable)
            return false;
        var place = new KvEventParameter(KvAnalytics.PARAM_AD_OPPORTUNITY_LOCATION, location);
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_AD_WATCHED,
            rewardType == null ? [place] : [place, new KvEventParameter(KvAnalytics.PARAM_AD_OPPORTUNITY_REWARD_TYPE, rewardType)]);
        TavrelBack.Instance.ADS_ShowAdRewarded(TavrelBack.ADS_REWARDED_PLACEMENT, _ => reward(), static _ => { });
        return true;
    }

    public static void ReportOffered(string location) =>
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_AD_OPPORTUNITY_PRESENTED, new KvEventParameter(KvAnalytics.PARAM_AD_OPPORTUNITY_LOCATION, location));
}
