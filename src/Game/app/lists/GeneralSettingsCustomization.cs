namespace Sevens.App;

/// <summary>
/// Bills (the premium currency) for the first social log-in, and the number of matches between rating prompts.
/// From "content/IconsData/generalSettings.json".
/// </summary>
public sealed class GeneralSettingsCustomization
{
    public int billsforFBLogin;
    public int matchsForFirstRate;
    public int matchsForRate;
}
