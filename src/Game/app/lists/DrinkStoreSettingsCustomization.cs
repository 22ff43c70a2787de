namespace Sevens.App;

/// <summary>Minutes that a limited offer of the drink shop lasts. From "content/IconsData/energyDrinkStoreSettings.json".</summary>
public sealed class DrinkStoreSettingsCustomization
{
    public int limitedMinutes;
}
