namespace Sevens.App;

/// <summary>The definition of a trophy. From "content/IconsData/trophies.json".</summary>
public sealed class TrophyCustomization
{
    public string id = "";

    /// <summary>A picture in "Icons/trophies".</summary>
    public string icon = "";
}
