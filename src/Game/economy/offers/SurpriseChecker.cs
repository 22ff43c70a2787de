namespace Sevens.Economy;

/// <summary>Holds the interval between surprise offers.</summary>
public sealed class SurpriseChecker : Component
{
    public string ResourcesUrlSettings = SurpriseCustomization.List;

    /// <summary>Matches from one surprise to the next. Read from the list, so it is right while the checker is hidden, too.</summary>
    public int matches => UtilsTools.ReadItems<SurpriseCustomization>(ResourcesUrlSettings)[0].matches;
}
