/*
 * Registers two menu pieces, the match panel and a title that is only a layout. Build lays out the
 * panel, finds its labels, images and buttons by name, and hands them to a NextMatchUI; a name
 * changed in the layout must change here too. The class keeps no state: what it builds hangs on
 * the piece.
 */
namespace Sevens.Competitions;

/// <summary>Builds "screen_vs": the panel before every league, cup, tour and challenge match.</summary>
internal static class VersusScreen
{
    /// <summary>Degrees by which the captains turn towards each other.</summary>
    private const float Turn = 16;

    public static void Register()
    {
        MenuScene.AddPiece(ComponentUIID.vs_start, Build);
        MenuScene.AddPiece(ComponentUIID.vs_mode_title, static piece => piece.Layout("vs_title"));
    }

    /// <summary>
    /// The layout comes first, since the later lookups search in it; the kit switches come last,
    /// since they need the finished panel.
    /// </summary>
    private static void Build(MenuPiece piece)
    {
        var screen = piece.Layout("vs_start");
        var back = piece.Root.Add<GoToScreenUI>(static door =>
        {
            door.gotoScreen = nameof(ScreensUIID.screen_start);
            door.setGameMode = false;
            door.setAsLastScreen = false;
        });
        piece.Back(back.OnClickLastScene);
        var timer = piece.Place("timer");
        // Without a league, TimeCounter writes to its clock as soon as it is enabled, so the label
        // is handed over during the set-up.
        timer.Add<TimeCounter>(it => it.clock = screen.Find<Label>("clock")).clock.EvenDigits = true;

        var panel = piece.Root.Add<NextMatchUI>(it =>
        {
            it.ligueManager = LigueManager.AddPassive(piece.Root);
            it.timer = timer;
            it.headerText = screen.Find<Label>("header");
            it.scoreText = screen.Find<Label>("score");
            it.matchCostEnergy = screen.Find<Label>("energy cost");
            it.matchCostCoins = screen.Find<Label>("coin cost");
            it.buttonPlayLocal = AddPlay(screen.Find<Button>("play"));
            it.buttonPlayAway = AddPlay(screen.Find<Button>("answer"));
            it.team1 = screen.Find<Image>("left flag");
            it.name1 = screen.Find<Label>("left name");
            it.level1 = screen.Find<Image>("left level");
            // The sign gives the side: -16 degrees for the left figure, +16 for the right.
            it.figure1 = AddFigure("left captain", -Turn);
            it.team2 = screen.Find<Image>("right flag");
            it.name2 = screen.Find<Label>("right name");
            it.level2 = screen.Find<Image>("right level");
            it.figure2 = AddFigure("right captain", Turn);
        });
        // The names can be reached through the panel only once the set-up above has filled them
        // in.
        panel.name1.IsPlain = panel.name2.IsPlain = true;
        panel.switcher1 = AddKitSwitch(screen.Find<Button>("left kit"), panel);
        panel.switcher2 = AddKitSwitch(screen.Find<Button>("right kit"), panel);

        FigureView AddFigure(string place, float turn) => FigureView.AddTo(screen.FindPlace(place), turn: turn, isCaptain: false);
    }

    /// <summary>
    /// Returns the button's object, which is what the panel keeps, with the click already tied to a
    /// new GoToPlayScene.
    /// </summary>
    private static SceneObject AddPlay(Button button)
    {
        button.Object.Add<TakesFocus>();
        button.Clicked.Add(button.Object.Add<GoToPlayScene>().OnClick);
        return button.Object;
    }

    private static ChangeShirt AddKitSwitch(Button button, NextMatchUI panel)
    {
        var switcher = button.Object.Add<ChangeShirt>();
        // The shirt changes before the captains are dressed, so that they show the new kit.
        button.Clicked.Add(switcher.ChangeShirtUp);
        button.Clicked.Add(panel.DressCaptains);
        return switcher;
    }
}
