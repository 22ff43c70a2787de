namespace Sevens.Economy;

/// <summary>One offer of the drink store, or the drink of the day.</summary>
public sealed partial class IconEnergyStoreItemHandler : DrinkOffer
{
    public string productID = "";
    public int productCuantity;

    /// <summary>Shows the energy that a purchase holds.</summary>
    public Label? cuantityText;

    protected override void FindParts(SceneObject it)
    {
        base.FindParts(it);
        cuantityText = Part(it, "amount")?.Get<Label>();
    }

    public void SetHealCuantity(int n) => cuantityText?.Text = $"+{n}";

    /// <param name="heal">Energy of one drink.</param>
    public void Show(IconEnergyDrinkStore offer, int heal)
    {
        itemID = offer.itemID;
        productID = offer.productID;
        productCuantity = offer.productCuantity;
        SetDescription(offer.description);
        SetImage(ItemId.Picture(offer.itemID));
        SetBackground(offer.background);
        SetExtraIcon(offer.extraIcon);
        SetCoins(offer.coins);
        SetCoinsIcon(offer.coinIcon);
        SetExtraState(offer.extraState);
        SetHealCuantity(heal * offer.productCuantity);
    }

    protected override void AddDrinks() => PlayerSaveData.Instance.AddEnergyItem(productID, productCuantity, save: false);
}
