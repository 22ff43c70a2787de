namespace Sevens.App;

/// <summary>Minutes that a limited offer of the coin shop lasts. From "content/IconsData/coinShopSettings.json".</summary>
public sealed class CoinsSettingsCustomization
{
    public int limitedMinutes;
}
