namespace Sevens.Economy;

/// <summary>How often a surprise comes and what it can hold. Both ends of each range can be drawn. From "content/IconsData/surprise.json".</summary>
public sealed class SurpriseCustomization
{
    public const string List = "IconsData/surprise";

    /// <summary>Matches from one surprise to the next.</summary>
    public int matches;

    public int SoftMin, SoftMax;
    public int HardMin, HardMax;
    public int EnergyMin, EnergyMax;
}
