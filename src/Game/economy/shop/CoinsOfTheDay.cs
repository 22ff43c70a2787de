/*
 * Gives LimitedOffer the save fields, duration and card of the coin shop's offer. The base picks
 * the offer and calls Show.
 */
namespace Sevens.Economy;

/// <summary>The coin shop's limited offer.</summary>
public sealed class CoinsOfTheDay : LimitedOffer<IconCoinLimitedCustomization>
{
    public IconCoinItemHandler limited = null!;

    protected override ref DateTime Started => ref PlayerSaveData.Instance.coinLimitedDate;

    protected override ref int Selected => ref PlayerSaveData.Instance.coinLimitedSelected;

    protected override int Minutes => ValuesUtility.Instance.coinLimitedMinutes;

    protected override void Show(IconCoinLimitedCustomization offer)
    {
        // The last record with the id is taken, as Purchases does when it grants, so the amounts
        // shown match those given.
        if (UtilsTools.ReadItems<IconCoinCustomization>(resourcesJsonURL).LastOrDefault(record => record.itemID == offer.itemID) is not { } look)
            return;
        look.shopID = offer.shopID;
        look.discount = offer.discount;
        look.coinIcon = StoreCard.NoIcon;
        look.extraState = StoreCard.LimitedState;
        limited.Show(look);
        limited.SetImage(ItemId.Picture(look.itemID));
        // Comes after Show, which sets the shopID that the price is looked up by.
        LoadLimitedPrice();
    }

    public void LoadLimitedPrice() => limited.LoadPrice();
}
