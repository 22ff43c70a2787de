namespace Sevens.App;

/// <summary>Bills for the first log-in with a social network, and how often players are asked to rate the game.</summary>
public sealed class GeneralSettingsCustomization
{
    public int billsforFBLogin;
    public int matchsForFirstRate;
    public int matchsForRate;
}
