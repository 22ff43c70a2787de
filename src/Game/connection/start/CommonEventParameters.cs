/*
 * Builds the player details for analytics events from the backend's current player and the local
 * save. ConnectionStart hands the method to the facade as a getter, so each call reads the values
 * afresh.
 */
namespace Sevens.Connection;

/// <summary>The details about the player that the facade adds to every analytics event.</summary>
internal static class CommonEventParameters
{
    public static KvEventParameter[] GetCommonParamsForAnalytics()
    {
        var back = TavrelBack.Instance;
        // Without a current player the result is an empty array, not null.
        if (back.CurrentPlayer is not { } player)
            return [];
        var save = PlayerSaveData.Instance;
        // The total is summed here: 5 wins, 2 draws and 3 losses give 10.
        return
        [
            new(KvAnalytics.PARAM_USER_ID, player.hublineID),
            new(KvAnalytics.PARAM_HARD_CURRENCY, save.hardCoins),
            new(KvAnalytics.PARAM_SOFT_CURRENCY, save.coins),
            new(KvAnalytics.PARAM_LEVEL, save.lvl),
            new(KvAnalytics.PARAM_XP, save.currentXP),
            new(KvAnalytics.PARAM_USES_FACEBOOK, back.FBIsLoggedIn()),
            new(KvAnalytics.PARAM_USES_APPLEID, back.AppleIsLoggedIn()),
            new(KvAnalytics.PARAM_TOTAL_MATCHES, save.win + save.draw + save.lose),
            new(KvAnalytics.PARAM_NUM_WINS, save.win),
            new(KvAnalytics.PARAM_NUM_LOSES, save.lose),
            new(KvAnalytics.PARAM_NUM_DRAWS, save.draw),
        ];
    }
}
