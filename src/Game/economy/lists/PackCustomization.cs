namespace Sevens.Economy;

/// <summary>One line of a pack's contents. The kind of its item id decides what it grants. From "content/IconsData/packs".</summary>
public sealed class PackCustomization
{
    public string itemID = "";
    public string description = "";

    /// <summary>Bills and coins of a "coins" line.</summary>
    public int hard, soft;

    public string drinkID = "";
    public int drinkCuantity;
}
