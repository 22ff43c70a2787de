namespace Sevens.App;

/// <summary>The definition of a medal: an achievement that is earned once. From "content/IconsData/medals.json".</summary>
public sealed class MedalCustomization
{
    public string id = "";

    /// <summary>A picture in "Icons/medals".</summary>
    public string icon = "";

    public string title = "";
    public string description = "";
}
