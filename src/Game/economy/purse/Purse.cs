namespace Sevens.Economy;

/// <summary>Builds the menu piece "coins": energy, coins and bills in the upper right corner.</summary>
internal static class Purse
{
    public const string Name = "coins";

    private const int CanvasOrder = 4; // over the screens, under the pop-ups

    public static void Register() => Scenes.Register(Name, Build);

    private static void Build(SceneBuilder scene)
    {
        var canvas = Canvas.Make(Name, CanvasOrder).Object;
        var screen = ScreenLayout.Build(Name, canvas).Object;
        canvas.Add<PurseOnTop>();
        canvas.Add<ManagerCurrency>(purse => SetUp(purse, screen));
        Find(screen, "energy fill").Add<EnergyMaskHandler>(bar => bar.cuantityText = ScreenLayout.Find<Label>(screen, "energy"));
    }

    private static void SetUp(ManagerCurrency purse, SceneObject screen)
    {
        var (coin, bill, bolt) = (Find(screen, "coins icon"), Find(screen, "bills icon"), Find(screen, "energy icon"));
        (purse.monedasText, purse.billetesText) = (ScreenLayout.Find<Label>(screen, "coins count"), ScreenLayout.Find<Label>(screen, "bills count"));
        (purse.monedasAnim, purse.billsAnim) = (coin.Add<Bump>(), bill.Add<Bump>());
        purse.monedaLeft = purse.monedaRight = Hidden(screen, "flying coin");
        purse.billeteLeft = purse.billeteRight = Hidden(screen, "flying bill");
        purse.energyLeft = purse.energyRight = Hidden(screen, "flying energy");
        purse.destinoSoftLeft = purse.destinoSoftRight = coin;
        purse.destinoHardLeft = purse.destinoHardRight = bill;
        purse.destinoEnergyLeft = purse.destinoEnergyRight = bolt;
        purse.destinoEnergyLeftAway = purse.destinoEnergyRightAway = purse.destinoEnergyLeftPpalMenu = purse.destinoEnergyRightPpalMenu = bolt;

        (purse.esperaPrimerAnimacion, purse.duracionSegundaAnimacion) = (0.5f, 1);
        (purse.rangoAparicionIzquierda, purse.rangoAparicionDerecha, purse.rangoAparicionAbajo, purse.rangoAparicionArriba) = (2.75f, 2.75f, 1.5f, 1.5f);
    }

    private static SceneObject Find(SceneObject screen, string name) => ScreenLayout.FindPlace(screen, name).Object;

    private static SceneObject Hidden(SceneObject screen, string name)
    {
        var it = Find(screen, name);
        it.Active = false;
        return it;
    }
}
