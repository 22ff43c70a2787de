namespace Sevens.App;

/// <summary>Minutes that a limited offer of the drink shop lasts.</summary>
public sealed class DrinkStoreSettingsCustomization
{
    public int limitedMinutes;
}
