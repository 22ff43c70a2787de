/*
 * Lays out the two shop pop-ups and wires their grids, offers and buttons. Register hands the
 * builders to MenuScene. Both builders start with BuildFrame, so they share one layout, purse and
 * row of tabs, and a tab that lives in the other pop-up swaps the two. The offer of the day is
 * likewise built once as a layout and then dressed for coins or for drinks.
 */
namespace Sevens.Economy;

/// <summary>Builds the shop: "popupMoreCoins" with the tabs clothes and coins, and "popupEnergyDrinkStore", which looks like its third tab.</summary>
internal static class ShopPopUps
{
    /// <summary>
    /// These index both the labels in BuildFrame and the pages arrays, so all must keep the same
    /// order.
    /// </summary>
    public const int ClothesTab = 0, CoinsTab = 1, DrinksTab = 2;

    private const string Drinks = "IconsData/drinks";

    public static void Register()
    {
        MenuScene.AddPopUp(PopUpUIID.popupMoreCoins, BuildShop);
        MenuScene.AddPopUp(PopUpUIID.popupEnergyDrinkStore, BuildDrinkStore);
        // The shop starts on its coins tab, so this button turns it to clothes. TurnTo does
        // nothing if no pop-up with tabs is on top when the handler runs.
        MenuScene.Extend(ComponentUIID.main_buttons, static piece => piece.Find<Button>("menu/shop").Clicked.Add(static () => TurnTo(ClothesTab)));
    }

    /// <summary>Turns the open "popupMoreCoins" to a tab.</summary>
    public static void TurnTo(int tab) => PopUpSelectButtonHandler.Top?.Object.Get<Tabs>()?.Show(tab);

    private static void BuildShop(MenuPiece popUp)
    {
        var tabs = BuildFrame(popUp, CoinsTab, static _ => LoadMultipleScenes.Current!.SwapPopUp(PopUpUIID.popupEnergyDrinkStore));
        // Drinks has no page here, because the callback above swaps to the drink store instead.
        tabs.pages = [BuildClothesPage(popUp), BuildCoinPage(popUp), null];
    }

    private static Tabs BuildFrame(MenuPiece popUp, int firstTab, Action<int> toOtherPopUp)
    {
        popUp.Layout("shop");
        popUp.Canvas.Object.Add<ShowsPurse>();
        return Tabs.AddTo(popUp, ["shop/clothes", "shop/coins", "shop/drinks"], tabs =>
        {
            tabs.first = firstTab;
            tabs.elsewhere = toOtherPopUp;
        });
    }

    private static SceneObject BuildClothesPage(MenuPiece popUp)
    {
        var page = popUp.Layout("shop_clothes").Object;
        page.Active = false;
        var figure = FigureView.AddTo(ScreenLayout.FindPlace(page, "captain"), turn: 16);
        var grid = ToolItemCreator.AddTo(page, "IconsData/accessories", "", () => figure);
        grid.takesFirstFocus = true;
        grid.scroller!.pagesWithTriggers = true;
        popUp.On("UINorth", figure.TurnRound, page);
        return page;
    }

    private static SceneObject BuildCoinPage(MenuPiece popUp)
    {
        var page = popUp.Layout("shop_coins").Object;
        var offer = BuildOfferOfTheDay(page, out var countdown);
        var coins = offer.Add<CoinsOfTheDay>(day =>
        {
            day.limitedJsonURL = Purchases.LimitedCoinOffers;
            day.resourcesJsonURL = Purchases.CoinOffers;
            day.limitedText = countdown;
            day.limited = StoreCard.AddTo<IconCoinItemHandler>(offer);
        });
        // Both offers start hidden. The grid's Build then shows this one while the store is open
        // and the drink while it is closed, through whileOpen and whileClosed.
        Find(offer, "energy").Active = offer.Active = false;
        var drink = BuildDrinkOfTheDay(page).Object;
        drink.Active = false;

        var restore = Find(page, "open store");
        popUp.On("UINorth", restore.Add<RestorePurchases>().OnClick, restore);
        var grid = ToolHandler.AddTo<ToolItemCoinCreator>(page, "cards", grid =>
        {
            grid.resourcesJsonURL = Purchases.CoinOffers;
            // The grid reloads this offer's price together with its own, since a price can only be
            // read once the store is open.
            grid.limited = coins;
            grid.whileOpen = [offer, restore];
            grid.whileClosed = [drink, Find(page, "closed store")];
            grid.instantiateObject = StoreCard.Template<IconCoinItemHandler>(grid.window!.Card);
            // The grid copies this card into its list at index 2, or at the end of a shorter list,
            // until adverts are removed. The laid-out card itself is hidden below.
            grid.instantiateObjectRemoveAds = StoreCard.Template<IconCoinItemHandler>(Find(page, "no adverts"));
            // The grid hides the pack through its parent, so the place "pack" must sit in a panel
            // of its own.
            grid.pack = StoreCard.AddTo<IconCoinPackHandler>(Find(page, "pack"));
        });
        Find(page, "no adverts").Active = false;
        grid.scroller!.pagesWithTriggers = true;
        return page;
    }

    private static void BuildDrinkStore(MenuPiece popUp)
    {
        var tabs = BuildFrame(popUp, DrinksTab, static tab =>
        {
            // The swap must come first: TurnTo acts on the top pop-up, and without it a press on
            // clothes would end on the coins tab.
            LoadMultipleScenes.Current!.SwapPopUp(PopUpUIID.popupMoreCoins);
            TurnTo(tab);
        });
        var page = popUp.Layout("shop_drinks").Object;
        tabs.pages = [null, null, page];
        // Stays visible here, unlike on the coin page, where it only stands in while the store is
        // closed.
        BuildDrinkOfTheDay(page);

        var toBag = popUp.Find<Button>("energy/bag");
        toBag.Clicked.Add(static () => LoadMultipleScenes.Current!.OpenPopUp(PopUpUIID.popupOutOfEnergy)); // closing it leads back here
        popUp.On("UINorth", toBag.Press);
        var grid = ToolHandler.AddTo<ToolDrinkStoreItemCreator>(page, "cards", grid =>
        {
            grid.resourcesJsonURL = Drinks;
            grid.instantiateObject = StoreCard.Template<IconEnergyStoreItemHandler>(grid.window!.Card);
            grid.pack = StoreCard.AddTo<IconEnergyStorePackHandler>(Find(page, "pack"));
        });
        grid.scroller!.pagesWithTriggers = true;
    }

    private static DrinkOfTheDay BuildDrinkOfTheDay(SceneObject page)
    {
        var offer = BuildOfferOfTheDay(page, out var countdown);
        // The shared layout has parts for both kinds of offer. Drinks hide the discount and amount
        // icon, coins hide "energy".
        Find(offer, "discount plate").Active = Find(offer, "amount icon").Active = false;
        return offer.Add<DrinkOfTheDay>(day =>
        {
            day.limitedJsonURL = "IconsData/drinksLimited";
            day.resourcesJsonURL = Drinks;
            day.limitedText = countdown;
            day.limited = StoreCard.AddTo<IconEnergyStoreItemHandler>(offer);
        });
    }

    private static SceneObject BuildOfferOfTheDay(SceneObject page, out Countdown countdown)
    {
        var offer = ScreenLayout.Build("shop_offer", page);
        countdown = new Countdown(offer.Find<Label>("time left"));
        Find(offer.Object, "rays").Add<Spin>();
        return offer.Object;
    }

    private static SceneObject Find(SceneObject page, string name) => ScreenLayout.FindPlace(page, name).Object;
}
