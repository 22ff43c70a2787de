namespace Sevens.App;

/// <summary>
/// The definition of a mission: do something <c>steps</c> times for a reward. Missions with the same title form a series.
/// From "content/IconsData/missions.json".
/// </summary>
public sealed class MissionCustomization
{
    public string id = "";

    /// <summary>A picture in "Icons/missions".</summary>
    public string icon = "";

    public string title = "";
    public int steps;

    /// <summary>The reward: <c>soft</c> is coins, <c>hard</c> is bills.</summary>
    public int soft;

    public int hard;

    /// <summary>True for the last mission of a series, which repeats for ever.</summary>
    public bool areLast;
}
