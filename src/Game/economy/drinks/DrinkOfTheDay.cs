/*
 * Gives LimitedOffer the start, choice and minutes of the drink offer. Show joins the offer to the
 * store's drink with the same itemID, so that the card has the drink's data but the offer's price.
 */
namespace Sevens.Economy;

/// <summary>The drink store's limited offer. The coin shop shows it too while the store is closed.</summary>
public sealed class DrinkOfTheDay : LimitedOffer<IconEnergyLimitedCustomization>
{
    private const int HealOfUnknownDrink = 20;

    public IconEnergyStoreItemHandler limited = null!;

    /// <summary>
    /// By ref, so an assignment to it lands directly in the save record.
    /// </summary>
    protected override ref DateTime Started => ref PlayerSaveData.Instance.drinkLimitedDate;

    protected override ref int Selected => ref PlayerSaveData.Instance.drinkLimitedSelected;

    protected override int Minutes => ValuesUtility.Instance.drinkStoreLimitedMinutes;

    protected override void Show(IconEnergyLimitedCustomization offer)
    {
        // Of several records with this itemID the last one counts; with none, the card is left as
        // it was.
        if (UtilsTools.ReadItems<IconEnergyDrinkStore>(resourcesJsonURL).LastOrDefault(record => record.itemID == offer.itemID) is not { } drink)
            return;
        drink.coins = offer.coins;
        drink.extraState = StoreCard.LimitedState;
        limited.Show(drink, EnergyDrinkType.HealOf(UtilsTools.ReadItems<EnergyDrinkType>(EnergyDrinkType.List), drink.productID, HealOfUnknownDrink));
    }
}
