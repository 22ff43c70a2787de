/*
 * Wires the scene's screens to one chain component, which gets three full-size pages and the
 * menu's controllers. A confirmed choice of sides goes from the side lanes to the match settings,
 * and the chain then slides in the formation page for one or for two people, or starts the match
 * if nobody took a side.
 */
namespace Sevens.Menus;

/// <summary>Builds the scene "playerSelect": the sides, and the formation screens behind them.</summary>
internal static class PlayerSelectScene
{
    public const string Name = "playerSelect";

    private const float InputDelay = 0.5f;

    public static void Register() => StandAloneMenu.Register(Name, Build);

    private static void Build(StandAloneMenu menu)
    {
        menu.Layout("ground_versus");
        var chain = menu.Object.Add<formationsANDplayerslct>(made =>
        {
            made.controllersMan = menu.controllers;
            made.timeToEnableInput = InputDelay;
        });
        // All pages must be set before the chain's first frame, which hides the two formation
        // pages.
        chain.canvasSides = AddPage(menu, "Sides");
        chain.canvasFormacionesP1 = AddPage(menu, "One side");
        chain.canvasFormacionesBoth = AddPage(menu, "Both sides");
        chain.playerSelectMan = BuildSides(chain.canvasSides.Object, chain);
        chain.formacionesP1 = FormationScreens.BuildOne(chain.canvasFormacionesP1.Object);
        chain.formacionesBothPlayersMain = FormationScreens.BuildTwo(chain.canvasFormacionesBoth.Object);
    }

    /// <summary>
    /// A slide shifts both pages by the leaving page's width, so each fills the menu.
    /// </summary>
    private static CanvasGroup AddPage(StandAloneMenu menu, string name) => RectTransform.Make(name, menu.Object).Fill().Object.Add<CanvasGroup>();

    private static playerSelectMenu BuildSides(SceneObject page, formationsANDplayerslct chain) => page.Add<playerSelectMenu>(sides =>
    {
        // Presses look lanes up by seat, so the array must stay in seat order.
        sides.joysticks = SideLane.AddAll(ScreenLayout.Build("side_lanes", page), sides.Click);
        var screen = ScreenLayout.Build("player_select", page);
        sides.banderaHome = screen.Find<Image>("home flag");
        sides.countryTextHome = screen.Find<Label>("home name");
        sides.banderaAway = screen.Find<Image>("away flag");
        sides.countryTextAway = screen.Find<Label>("away name");
        var goOn = screen.Find<Button>("menu/go on");
        goOn.ShownAs = ControlState.Focused;
        sides.goOn = goOn.Object.GetBelow<Label>()!;
        // The click goes to the chain because the side selection itself ignores "Select".
        chain.OnClick(goOn, MenuKey.Select);
    });
}
