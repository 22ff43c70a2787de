namespace Sevens.App;

/// <summary>Pace of a league, and the bills for winning each.</summary>
public sealed class SeassonSettingsCustomization
{
    public int minutesPerMatch;
    public int winHCOne;
    public int winHCTwo;
    public int winHCThree;
}
