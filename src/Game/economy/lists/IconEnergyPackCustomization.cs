namespace Sevens.Economy;

/// <summary>The pack of two kinds of drink that can be bought once. From "content/IconsData/drinksPack.json".</summary>
public sealed class IconEnergyPackCustomization
{
    public string itemID = "";

    /// <summary>Item ids whose pictures it shows.</summary>
    public string image1 = "", image2 = "";

    public int coins;
    public int background;
    public int coinIcon = -1;
    public int extraIcon;
    public string description = "";
    public int extraState;
    public string productID1 = "", productID2 = "";
    public int productCuantity1 = 1, productCuantity2 = 1;
}
