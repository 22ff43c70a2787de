namespace Sevens.App;

/// <summary>League (season) settings: minutes per match, and the bills for winning each league.</summary>
public sealed class SeassonSettingsCustomization
{
    public int minutesPerMatch;
    public int winHCOne;
    public int winHCTwo;
    public int winHCThree;
}
