namespace Sevens.Economy;

/// <summary>Builds the menu piece "coins": energy, coins and bills in the upper right corner.</summary>
internal static class Purse
{
    private const int CanvasOrder = 4; // over the screens, under the pop-ups

    public static void Register() => MenuScene.AddPiece(ComponentUIID.coins, Build);

    /// <summary>For a scene outside the screen flow, where nothing is earned or spent: it only shows the amounts.</summary>
    public static void AddTo(StandAloneMenu menu)
    {
        var screen = menu.Layout("coins");
        foreach (string flying in new[] { "flying coin", "flying bill", "flying energy" })
            Hidden(screen.Find<Image>(flying).Object);
        foreach (string plate in new[] { "energy plate", "coins plate" })
            screen.Find<Button>(plate).Enabled = false;
        screen.Find<Image>("energy fill").Object.Add<EnergyMaskHandler>(bar => bar.cuantityText = screen.Find<Label>("energy"));
        var record = PlayerSaveData.Instance;
        (screen.Find<Label>("coins count").Text, screen.Find<Label>("bills count").Text) = ($"{record.coins}", $"{record.hardCoins}");
    }

    private static void Build(MenuPiece piece)
    {
        piece.Layout("coins");
        piece.Canvas.Order = CanvasOrder;
        piece.Canvas.Object.Add<PurseOnTop>();
        piece.Root.Add<ManagerCurrency>(purse => SetUp(purse, piece));
        piece.Place("energy fill").Add<EnergyMaskHandler>(bar => bar.cuantityText = piece.Find<Label>("energy"));

        var (energy, coins) = (piece.Find<Button>("energy plate"), piece.Find<Button>("coins plate"));
        piece.Open(energy, PopUpUIID.popupOutOfEnergy);
        coins.Clicked.Add(ManagerCurrency.MoreCoins);
        energy.Object.Add<PursePlate>();
        coins.Object.Add<PursePlate>();
    }

    private static void SetUp(ManagerCurrency purse, MenuPiece piece)
    {
        var (coin, bill, bolt) = (piece.Place("coins icon"), piece.Place("bills icon"), piece.Place("energy icon"));
        (purse.monedasText, purse.billetesText) = (piece.Find<Label>("coins count"), piece.Find<Label>("bills count"));
        (purse.monedasAnim, purse.billsAnim) = (coin.Add<Bump>(), bill.Add<Bump>());
        purse.monedaLeft = purse.monedaRight = Hidden(piece.Place("flying coin"));
        purse.billeteLeft = purse.billeteRight = Hidden(piece.Place("flying bill"));
        purse.energyLeft = purse.energyRight = Hidden(piece.Place("flying energy"));
        purse.destinoSoftLeft = purse.destinoSoftRight = coin;
        purse.destinoHardLeft = purse.destinoHardRight = bill;
        purse.destinoEnergyLeft = purse.destinoEnergyRight = bolt;
        purse.destinoEnergyLeftAway = purse.destinoEnergyRightAway = purse.destinoEnergyLeftPpalMenu = purse.destinoEnergyRightPpalMenu = bolt;

        (purse.esperaPrimerAnimacion, purse.duracionSegundaAnimacion) = (0.5f, 1);
        (purse.rangoAparicionIzquierda, purse.rangoAparicionDerecha, purse.rangoAparicionAbajo, purse.rangoAparicionArriba) = (2.75f, 2.75f, 1.5f, 1.5f);
    }

    private static SceneObject Hidden(SceneObject template)
    {
        template.Active = false;
        return template;
    }
}
