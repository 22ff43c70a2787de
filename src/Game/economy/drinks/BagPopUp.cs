/*
 * Builds the drinks pop-up from its layout, finding the parts by name and connecting them.
 * Register hands Build to MenuScene; Build makes the energy bar and the drinks grid first, because
 * DrinksBag takes the grid as one of its parts. Once open, DrinksBag switches between the tired
 * and the fresh face, and ToStore swaps the pop-up for the drink store.
 */
namespace Sevens.Economy;

/// <summary>Builds "popupOutOfEnergy": the captain, his energy and his drinks.</summary>
internal static class BagPopUp
{
    public static void Register() => MenuScene.AddPopUp(PopUpUIID.popupOutOfEnergy, Build);

    private static void Build(MenuPiece popUp)
    {
        var screen = popUp.Layout("popupOutOfEnergy").Object;
        popUp.Canvas.Object.Add<ShowsPurse>();
        popUp.Place("fill").Add<EnergyMaskHandler>(bar =>
        {
            bar.cuantityText = popUp.Find<Label>("energy");
            bar.showsCeiling = true;
        });
        var drinks = ToolHandler.AddTo<ToolDrinkItemCreator>(screen, "cards", grid =>
        {
            grid.instantiateObject = StoreCard.Template<IconEnergyItemHandler>(grid.window!.Card);
            grid.emptyObject = ScreenLayout.FindPlace(screen, "empty bag");
            grid.emptyObject.Object.Active = false;
        });
        drinks.scroller!.AddArrow(popUp.Find<Button>("left"), -1);
        drinks.scroller.AddArrow(popUp.Find<Button>("right"), 1);

        // DrinksBag uses these parts without null checks once it is created and enabled, so a new
        // one must be set here too.
        var bag = popUp.Root.Add<DrinksBag>(bag =>
        {
            bag.tired = popUp.Place("tired");
            bag.fresh = popUp.Place("fresh");
            bag.drinks = drinks;
            // The place that also carries the EnergyMaskHandler; DrinksBag changes only its
            // colour.
            bag.fill = popUp.Find<Image>("fill");
            bag.fullIn = popUp.Find<Label>("full in");
            bag.shop = popUp.Find<Button>("go to store");
            bag.play = popUp.Find<Button>("menu/play");
            bag.captain = FigureView.AddTo(ScreenLayout.FindPlace(screen, "captain"), turn: -18);
        });
        bag.shop.Clicked.Add(ToStore);
        bag.play.Clicked.Add(DrinksBag.Play);
        popUp.On("UINorth", ToStore);
    }

    private static void ToStore() => LoadMultipleScenes.Current!.SwapPopUp(PopUpUIID.popupEnergyDrinkStore);
}
