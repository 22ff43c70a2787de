namespace Sevens.App;

/// <summary>How long an offer of the coin shop lasts.</summary>
public sealed class CoinsSettingsCustomization
{
    public int limitedMinutes;
}
