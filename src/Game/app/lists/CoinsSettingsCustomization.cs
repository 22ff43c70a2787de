namespace Sevens.App;

/// <summary>Minutes that a limited offer of the coin shop lasts.</summary>
public sealed class CoinsSettingsCustomization
{
    public int limitedMinutes;
}
