namespace Sevens.Backend;

/// <summary>What the store needs of a record in the shop's lists, which lie in "content/IconsData".</summary>
internal sealed class StoreListEntry
{
    public static readonly (string Path, bool IsPack)[] Lists =
        [("IconsData/coinShop", false), ("IconsData/coinShopLimited", false), ("IconsData/coinShopPack", false), ("IconsData/packsSettings", true)];

    public string itemID { get; set; } = "";
    public string shopID { get; set; } = "";
    public string packID { get; set; } = "";

    /// <summary>The price of a coin offer.</summary>
    public float coins { get; set; }

    /// <summary>The price of a pack.</summary>
    public float price { get; set; }

    /// <summary>The products of one list. Offers that are paid by watching an advert are none.</summary>
    public static IEnumerable<StoreProduct> ReadProducts(string path, bool isPack) =>
        UtilsTools.ReadItems<StoreListEntry>(path).Where(entry => isPack || entry.shopID != "ad").Select(entry => isPack
            ? new StoreProduct(TavrelBack.IAP_ROOT_PACK + entry.packID.Replace("pack", ""), ProductType.Consumable, (decimal)entry.price, entry.packID)
            : new StoreProduct(TavrelBack.IAP_ROOT_PRODUCT + entry.shopID, ProductType.Consumable, (decimal)entry.coins, entry.itemID));
}
