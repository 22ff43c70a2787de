namespace Sevens.Presentation;

/// <summary>Builds the pause menu with all its panels, and the lost-controller dialog.</summary>
internal static class PauseScreens
{
    private const int Order = 10; // canvas sort order: above the HUD, banners and fade

    public static pauseGame AddTo(SceneObject managers, SceneObject helpers, controllersManager controllers, CameraManager cameras, CanvasGroup hud)
    {
        var pause = helpers.Add<pauseGame>(pause =>
        {
            (pause.controllersMan, pause.gameCanvas, pause.freeze) = (controllers, hud, helpers.Get<MatchFreeze>()!);
            BuildMenu(pause, managers);
        });
        var options = OptionsScreen.Build(Order + 1, managers);
        (options.generalPauseScript, options.cameraMan, pause.optionsMenu) = (pause, cameras, options.Object);
        pause.sidesMenu = SidesPanel.Build(Order + 1, managers, pause);
        (pause.formacionesOneMenu, pause.formacionesTwoMenu) = (FormationPanel.BuildOne(Order + 1, managers, pause), FormationPanel.BuildTwo(Order + 1, managers, pause));
        (controllers.pauseManager, controllers.disconnectedWarning) = (pause, BuildWarning(managers, pause));
        return pause;
    }

    private static void BuildMenu(pauseGame pause, SceneObject managers)
    {
        var canvas = Canvas.Make("Pause", Order, managers).Object;
        canvas.Active = false;
        canvas.Add<ReadsDevices>();
        var screen = ScreenLayout.Build("pause", canvas);
        pause.pauseMenu = canvas;
        pause.appearAnim = screen.Object.Add<AppearAnimation>();
        (pause.plateHome, pause.plateAway) = (screen.Find<Image>("home"), screen.Find<Image>("away"));
        (pause.flagHome, pause.flagAway) = (screen.Find<Image>("home flag"), screen.Find<Image>("away flag"));
        (pause.nameHome, pause.nameAway) = (screen.Find<Label>("home name"), screen.Find<Label>("away name"));
        (pause.pointsHome, pause.pointsAway) = (screen.Find<Label>("home score"), screen.Find<Label>("away score"));
        (pause.dt1Container, pause.dt2Container) = (screen.Find<Figure>("home coach"), screen.Find<Figure>("away coach"));
        (pause.DTHomeName, pause.DTAwayName) = (screen.Find<Label>("home coach name"), screen.Find<Label>("away coach name"));
        pause.dt1Container.RealTime = pause.dt2Container.RealTime = true;
        pause.clock = screen.Find<Label>("clock");

        Add("pause/play on", pause.volverAlJuego);
        Add("team/formation", pause.Formaciones);
        Add("pause/sides", pause.Sides);
        Add("menu/settings", pause.ShowOptions);
        Add("pause/leave", () => pause.Salir(MenuScene.MainMenu));

        void Add(string name, Action action) => AddOption(pause, screen.Find<Button>(name), action);
    }

    /// <summary>Adds a button to the pause menu's list of options.</summary>
    public static void AddOption(pauseGame pause, Button button, Action action)
    {
        var option = button.Object.Add<buttonMenu>();
        option.ButtonAction.Add(action);
        int number = pause.opciones.Count;
        button.Clicked.Add(() => pause.Choose(number));
        pause.opciones.Add(option);
    }

    private static LostController BuildWarning(SceneObject managers, pauseGame pause)
    {
        var canvas = Canvas.Make("ControllerLost", Order + 5, managers).Object;
        canvas.Active = false;
        var screen = ScreenLayout.Build("controller_lost", canvas);
        var wayOn = screen.Find<Button>("sides/keyboard");
        var leave = screen.Find<Button>("pause/leave");
        leave.Clicked.Add(() => pause.Salir(MenuScene.MainMenu));
        canvas.Add<PopUpSelectButtonHandler>(popUp => popUp.Select = wayOn);
        return canvas.Add<LostController>(warning =>
        {
            (warning.seat, warning.wayOn, warning.wayOnSign) = (screen.Find<Label>("seat"), wayOn, screen.Find<Image>("way on"));
            warning.wayOnText = ScreenLayout.Find<Label>(wayOn.Object, "sides/keyboard");
        });
    }
}
