namespace Sevens.App;

/// <summary>One item of the shop and wardrobe lists.</summary>
public class IconCustomization
{
    /// <summary>The item's key in <see cref="PlayerSaveData.states"/>.</summary>
    public string itemID = "";

    /// <summary>The price; 0 is a free item.</summary>
    public int coins;

    public int background;

    /// <summary>The currency of the price: 0 coins, 1 bills, -1 none.</summary>
    public int coinIcon;

    public int extraIcon;
    public string description = "";
    public int extraState;
}
