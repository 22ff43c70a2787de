namespace Sevens.Economy;

/// <summary>A coin offer of the day: an offer of the shop at the price of another product. From "content/IconsData/coinShopLimited.json".</summary>
public sealed class IconCoinLimitedCustomization
{
    /// <summary>The shop's offer whose look and amounts it has.</summary>
    public string itemID = "";

    public float coins;
    public string shopID = "";
    public int discount;
}
