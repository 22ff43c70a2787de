namespace Sevens.Economy;

/// <summary>An offer of the coin shop: a store product or a rewarded advert. From "content/IconsData/coinShop.json".</summary>
public class IconCoinCustomization
{
    /// <summary>The <see cref="shopID"/> of an offer that is paid by watching an advert.</summary>
    public const string Advert = "ad";

    public string itemID = "";

    /// <summary>0 shows "Free"; any other value shows the store's price.</summary>
    public float coins;

    public int background;
    public int coinIcon = -1;
    public int extraIcon;
    public string description = "";
    public int extraState;

    /// <summary>Coins and bills that it gives.</summary>
    public int soft = 100, hard;

    /// <summary>The end of its product id.</summary>
    public string shopID = "";

    /// <summary>Per cent.</summary>
    public int discount;
}
