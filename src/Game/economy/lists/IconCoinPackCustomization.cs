namespace Sevens.Economy;

/// <summary>The coin pack that can be bought once. From "content/IconsData/coinShopPack.json".</summary>
public sealed class IconCoinPackCustomization : IconCoinCustomization
{
    /// <summary>Item ids whose pictures it shows.</summary>
    public string image1 = "", image2 = "";
}
