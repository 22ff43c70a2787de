/*
 * Wires the "coins" layout in two ways. Register hands Build to the menu, which adds the live
 * purse: SetUp gives ManagerCurrency its labels, icon templates and targets, and the plates open
 * pop-ups. AddTo fills the same layout without ManagerCurrency, so no grant event is answered
 * there.
 */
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
        // No click handler is attached here, so the plates are switched off.
        foreach (string plate in new[] { "energy plate", "coins plate", "bills plate" })
            screen.Find<Button>(plate).Enabled = false;
        screen.Find<Image>("energy fill").Object.Add<EnergyMaskHandler>(bar => bar.cuantityText = screen.Find<Label>("energy"));
        var record = PlayerSaveData.Instance;
        // Written once: a later change of the record does not reach these labels.
        screen.Find<Label>("coins count").Text = $"{record.coins}";
        screen.Find<Label>("bills count").Text = $"{record.hardCoins}";
    }

    private static void Build(MenuPiece piece)
    {
        piece.Layout("coins");
        // Set before PurseOnTop is added, which keeps the order it finds at creation as its
        // lowest.
        piece.Canvas.Order = CanvasOrder;
        piece.Canvas.Object.Add<PurseOnTop>();
        piece.Root.Add<ManagerCurrency>(purse => SetUp(purse, piece));
        piece.Place("energy fill").Add<EnergyMaskHandler>(bar => bar.cuantityText = piece.Find<Label>("energy"));

        var energy = piece.Find<Button>("energy plate");
        piece.Open(energy, PopUpUIID.popupOutOfEnergy);
        energy.Object.Add<PursePlate>();
        foreach (string money in new[] { "coins plate", "bills plate" })
        {
            var plate = piece.Find<Button>(money);
            // Bills lead to the coins tab as well.
            plate.Clicked.Add(ManagerCurrency.MoreCoins);
            plate.Object.Add<PursePlate>();
        }
    }

    private static void SetUp(ManagerCurrency purse, MenuPiece piece)
    {
        var coin = piece.Place("coins icon");
        var bill = piece.Place("bills icon");
        var bolt = piece.Place("energy icon");
        purse.monedasText = piece.Find<Label>("coins count");
        purse.billetesText = piece.Find<Label>("bills count");
        purse.monedasAnim = coin.Add<Bump>();
        purse.billsAnim = bill.Add<Bump>();
        // Left and right share one template, so both icons of a pair start at the same place and
        // only the random scatter parts them.
        purse.monedaLeft = purse.monedaRight = Hidden(piece.Place("flying coin"));
        purse.billeteLeft = purse.billeteRight = Hidden(piece.Place("flying bill"));
        purse.energyLeft = purse.energyRight = Hidden(piece.Place("flying energy"));
        purse.destinoSoftLeft = purse.destinoSoftRight = coin;
        purse.destinoHardLeft = purse.destinoHardRight = bill;
        purse.destinoEnergyLeft = purse.destinoEnergyRight = bolt;
        // addEnergy picks among three pairs of targets by screen; here they all end at the same
        // icon.
        purse.destinoEnergyLeftAway = purse.destinoEnergyRightAway = purse.destinoEnergyLeftPpalMenu = purse.destinoEnergyRightPpalMenu = bolt;

        purse.esperaPrimerAnimacion = 0.5f;
        // Must stay above the longest bump delay, 0.6, which Fly subtracts from it: bills bump
        // after 1 - 0.6 = 0.4 seconds of flight.
        purse.duracionSegundaAnimacion = 1;
        // In steps of 90 canvas units: up to 2.75 * 90 = 247.5 to either side, and 1.5 * 90 = 135
        // up or down.
        purse.rangoAparicionIzquierda = 2.75f;
        purse.rangoAparicionDerecha = 2.75f;
        purse.rangoAparicionAbajo = 1.5f;
        purse.rangoAparicionArriba = 1.5f;
    }

    private static SceneObject Hidden(SceneObject template)
    {
        // Only the template stays hidden; Scatter activates each copy.
        template.Active = false;
        return template;
    }
}
