namespace Sevens.App;

/// <summary>League (season) settings: minutes per match, and the bills for winning each league. From "content/IconsData/seassonSettings.json".</summary>
public sealed class SeassonSettingsCustomization
{
    public int minutesPerMatch;
    public int winHCOne;
    public int winHCTwo;
    public int winHCThree;
}
