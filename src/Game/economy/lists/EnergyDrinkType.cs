namespace Sevens.Economy;

/// <summary>A kind of drink. From "content/IconsData/drinkTypes.json".</summary>
public sealed class EnergyDrinkType
{
    public const string List = "IconsData/drinkTypes";

    /// <summary>Its key in <see cref="PlayerSaveData.energyDrinks"/>.</summary>
    public string productID = "";

    /// <summary>Energy that one drink gives.</summary>
    public int heal = 20;

    public string description = "";

    /// <summary>The energy of a drink by the last matching type.</summary>
    public static int HealOf(IEnumerable<EnergyDrinkType> types, string productID, int unknown = 0) =>
        types.LastOrDefault(type => type.productID == productID)?.heal ?? unknown;
}
