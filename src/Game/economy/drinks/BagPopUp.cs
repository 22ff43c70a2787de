namespace Sevens.Economy;

/// <summary>Builds "popupOutOfEnergy": the captain, his energy and his drinks.</summary>
internal static class BagPopUp
{
    public static void Register() => MenuScene.AddPopUp(PopUpUIID.popupOutOfEnergy, Build);

    private static void Build(MenuPiece popUp)
    {
        var screen = popUp.Layout("popupOutOfEnergy").Object;
        popUp.Canvas.Object.Add<ShowsPurse>();
        popUp.Place("fill").Add<EnergyMaskHandler>(bar => (bar.cuantityText, bar.showsCeiling) = (popUp.Find<Label>("energy"), true));
        var drinks = ToolHandler.AddTo<ToolDrinkItemCreator>(screen, "cards", grid =>
        {
            grid.instantiateObject = StoreCard.Template<IconEnergyItemHandler>(grid.window!.Card);
            grid.emptyObject = ScreenLayout.FindPlace(screen, "empty bag");
            grid.emptyObject.Object.Active = false;
        });

        var bag = popUp.Root.Add<DrinksBag>(bag =>
        {
            (bag.tired, bag.fresh, bag.drinks) = (popUp.Place("tired"), popUp.Place("fresh"), drinks);
            (bag.fill, bag.fullIn) = (popUp.Find<Image>("fill"), popUp.Find<Label>("full in"));
            (bag.shop, bag.play) = (popUp.Find<Button>("go to store"), popUp.Find<Button>("menu/play"));
            bag.captain = FigureView.AddTo(ScreenLayout.FindPlace(screen, "captain"), turn: -18);
        });
        bag.shop.Clicked.Add(ToStore);
        bag.play.Clicked.Add(DrinksBag.Play);
        popUp.On("UINorth", ToStore);
    }

    private static void ToStore() => LoadMultipleScenes.Current!.SwapPopUp(PopUpUIID.popupEnergyDrinkStore);
}
