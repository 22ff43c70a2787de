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

    private static void Build(MenuPiece piece)
    {
        var screen = piece.Layout("vs_start");
        var back = piece.Root.Add<GoToScreenUI>(static door => (door.gotoScreen, door.setGameMode, door.setAsLastScreen) = (nameof(ScreensUIID.screen_start), false, false));
        piece.Back(back.OnClickLastScene);
        var timer = piece.Place("timer");
        timer.Add<TimeCounter>(it => it.clock = screen.Find<Label>("clock")).clock.EvenDigits = true;

        var panel = piece.Root.Add<NextMatchUI>(it =>
        {
            (it.ligueManager, it.timer) = (LigueManager.AddPassive(piece.Root), timer);
            (it.headerText, it.scoreText) = (screen.Find<Label>("header"), screen.Find<Label>("score"));
            (it.matchCostEnergy, it.matchCostCoins) = (screen.Find<Label>("energy cost"), screen.Find<Label>("coin cost"));
            (it.buttonPlayLocal, it.buttonPlayAway) = (AddPlay(screen.Find<Button>("play")), AddPlay(screen.Find<Button>("answer")));
            (it.team1, it.name1, it.level1, it.figure1) = Side("left", -Turn);
            (it.team2, it.name2, it.level2, it.figure2) = Side("right", Turn);
        });
        panel.name1.IsPlain = panel.name2.IsPlain = true;
        (panel.switcher1, panel.switcher2) = (AddKitSwitch(screen.Find<Button>("left kit"), panel), AddKitSwitch(screen.Find<Button>("right kit"), panel));

        (Image, Label, Image, FigureView) Side(string side, float turn) => (
            screen.Find<Image>(side + " flag"), screen.Find<Label>(side + " name"), screen.Find<Image>(side + " level"),
            FigureView.AddTo(screen.FindPlace(side + " captain"), turn: turn, isCaptain: false));
    }

    private static SceneObject AddPlay(Button button)
    {
        button.Object.Add<TakesFocus>();
        button.Clicked.Add(button.Object.Add<GoToPlayScene>().OnClick);
        return button.Object;
    }

    private static ChangeShirt AddKitSwitch(Button button, NextMatchUI panel)
    {
        var switcher = button.Object.Add<ChangeShirt>();
        button.Clicked.Add(switcher.ChangeShirtUp);
        button.Clicked.Add(panel.DressCaptains);
        return switcher;
    }
}
