/*
 * Opens the pop-up named in openPopUp through the current scene loader, closes pop-ups the same
 * way, and reports openings of the coin shop and the packs to analytics.
 */
namespace Sevens.Menus;

/// <summary>Button actions that open and close pop-ups.</summary>
public sealed partial class PopUp : Component
{
    public string openPopUp = "";

    /// <summary>
    /// Matches by prefix and by case, so "popupPackA" counts and "PopupPackA" does not.
    /// </summary>
    internal static bool IsPack(string name) => name.StartsWith("popupPack", StringComparison.Ordinal);

    public void OnClick()
    {
        LoadMultipleScenes.Current?.OpenPopUp(openPopUp);
        if (openPopUp == nameof(PopUpUIID.popupMoreCoins))
        {
            Report(KvAnalytics.EVENT_MENU_OPEN, KvAnalytics.PARAM_MENU_ID, "coins_shop");
        }
        else if (IsPack(openPopUp))
        {
            // A pack sends two events: the general menu opening, and its own with the mode
            // "manual".
            Report(KvAnalytics.EVENT_MENU_OPEN, KvAnalytics.PARAM_MENU_ID, "starter_pack");
            Report(KvAnalytics.STARTER_PACK_OPEN, KvAnalytics.PARAM_OPEN_MODE, "manual");
        }
    }

    public void ClosePopUp() => LoadMultipleScenes.Current?.ClosePopUp();

    private static void Report(string eventName, string parameter, string value) =>
        TavrelBack.Instance.AnalyticsLogEvent(eventName, new KvEventParameter(parameter, value));
}
