namespace Sevens.App;

/// <summary>A cup to win.</summary>
public sealed class TrophyCustomization
{
    public string id = "";

    /// <summary>A picture in "Icons/trophies".</summary>
    public string icon = "";
}
