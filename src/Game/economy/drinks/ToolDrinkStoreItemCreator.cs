/*
 * Each time the store is enabled, it reads the drink types, builds one card for each offer and
 * fills the separate pack panel. The types come first because both the cards and the pack look up
 * the energy of a drink in them. The saved purchase flag then decides whether the pack's panel
 * shows.
 */
namespace Sevens.Economy;

/// <summary>The drink store's grid and its pack, built anew at each visit. The limited offer is <see cref="DrinkOfTheDay"/>.</summary>
public sealed class ToolDrinkStoreItemCreator : CatalogGrid<IconEnergyDrinkStore, IconEnergyStoreItemHandler>
{
    public string resourcesJsonTypesURL = EnergyDrinkType.List;
    public string packJsonURL = "IconsData/drinksPack";
    public List<EnergyDrinkType> types = [];
    public IconEnergyStorePackHandler pack = null!;
    public IconEnergyPackCustomization packCustom = null!;

    protected override void OnEnabled()
    {
        ChargeTypes("");
        OnAccessoryClick("");
        LoadPack();
        CheckPack();
    }

    protected override void OnDisabled() => GlobalFlags.UnSetFlag(GlobalFlags.flagtype.noEnergyPressedPlay, "");

    /// <param name="ID">The kind to read; empty for all.</param>
    public void ChargeTypes(string ID) => types = [.. UtilsTools.ReadItems<EnergyDrinkType>(resourcesJsonTypesURL).Where(type => ItemId.IsOf(type.productID, ID))];

    /// <param name="ID">The kind to show; empty for all.</param>
    public void OnAccessoryClick(string ID)
    {
        // Load only refills the records, Start makes their cards, and BeginAt needs those cards to
        // scroll and place the focus.
        Load(offer => ItemId.IsOf(offer.itemID, ID));
        Start();
        scroller?.BeginAt(0);
    }

    /// <summary>
    /// Passes the energy of one drink; the card multiplies it, so 3 drinks of 20 read "+60".
    /// </summary>
    protected override void Fill(IconEnergyStoreItemHandler card, IconEnergyDrinkStore record, int i) =>
        card.Show(record, EnergyDrinkType.HealOf(types, record.productID));

    public void LoadPack()
    {
        // Only the first record is used, so the list must hold at least one.
        var offer = packCustom = UtilsTools.ReadItems<IconEnergyPackCustomization>(packJsonURL)[0];
        pack.SetID(offer.itemID);
        pack.SetDescription(offer.description);
        pack.SetImages(ItemId.Picture(offer.image1), ItemId.Picture(offer.image2));
        pack.SetBackground(offer.background);
        pack.SetExtraIcon(offer.extraIcon);
        pack.SetCoins(offer.coins);
        pack.SetCoinsIcon(offer.coinIcon);
        pack.SetExtraState(offer.extraState);
        pack.SetProductIDs(offer.productID1, offer.productID2);
        pack.SetProductCuantitys(offer.productCuantity1, offer.productCuantity2);
        // Must follow SetProductCuantitys, because the labels include the counts, such as "3 x
        // +20".
        pack.SetHealCuantitys(EnergyDrinkType.HealOf(types, offer.productID1, unknown: 20), EnergyDrinkType.HealOf(types, offer.productID2, unknown: 40));
    }

    public void CheckPack() => pack.Object.Parent!.Active = !PlayerSaveData.Instance.drinkPackBuyed;
}
