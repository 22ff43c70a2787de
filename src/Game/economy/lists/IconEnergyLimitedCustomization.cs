namespace Sevens.Economy;

/// <summary>A drink of the day: an offer of the drink store at another price. From "content/IconsData/drinksLimited.json".</summary>
public sealed class IconEnergyLimitedCustomization
{
    public string itemID = "";
    public int coins;
}
