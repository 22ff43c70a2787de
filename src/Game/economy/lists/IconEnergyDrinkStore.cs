namespace Sevens.Economy;

/// <summary>An offer of the drink store. From "content/IconsData/drinks.json".</summary>
public sealed class IconEnergyDrinkStore : IconCustomization
{
    /// <summary>The drink, and how many of it a purchase gives.</summary>
    public string productID = "";

    public int productCuantity;
}
