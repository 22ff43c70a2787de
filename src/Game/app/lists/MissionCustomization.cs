namespace Sevens.App;

/// <summary>Something to do so many times for a reward. Missions of one title follow each other.</summary>
public sealed class MissionCustomization
{
    public string id = "";

    /// <summary>A picture in "Icons/missions".</summary>
    public string icon = "";

    public string title = "";
    public int steps;

    /// <summary>Coins and bills to earn.</summary>
    public int soft;

    public int hard;

    /// <summary>The last of its title starts again for ever.</summary>
    public bool areLast;
}
