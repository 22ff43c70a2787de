namespace Sevens.App;

/// <summary>How long an offer of the drink shop lasts.</summary>
public sealed class DrinkStoreSettingsCustomization
{
    public int limitedMinutes;
}
