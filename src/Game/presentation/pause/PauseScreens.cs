/*
 * Assembles the pause menu, its panels, the question before leaving and the lost-controller
 * dialog, and links them to one pauseGame. AddTo creates that component first, since the panels
 * take references from it, and then stores each finished panel in it. Everything starts inactive;
 * pauseGame shows the menu and its panels later. The menu's buttons become numbered options, so
 * that clicks and key presses both end in pauseGame.Choose.
 */
namespace Sevens.Presentation;

/// <summary>Builds the pause menu with all its panels, and the lost-controller dialog.</summary>
internal static class PauseScreens
{
    /// <summary>
    /// The panels lie one above this, the lost-controller dialog five and the question six, so the
    /// question covers the dialog that can open it.
    /// </summary>
    private const int Order = 10; // canvas sort order: above the HUD, banners and fade

    public static pauseGame AddTo(SceneObject managers, SceneObject helpers, controllersManager controllers, CameraManager cameras, CanvasGroup hud)
    {
        // The fields are filled before the panels are built, because the sides and formation
        // panels copy controllersMan from here.
        var pause = helpers.Add<pauseGame>(pause =>
        {
            pause.controllersMan = controllers;
            pause.gameCanvas = hud;
            pause.freeze = helpers.Get<MatchFreeze>()!;
            BuildMenu(pause, managers);
        });
        var options = OptionsScreen.Build(Order + 1, managers);
        options.generalPauseScript = pause;
        options.cameraMan = cameras;
        // The component sits on the options canvas itself, so activating its object shows the
        // whole screen.
        pause.optionsMenu = options.Object;
        pause.leaveQuestion = BuildQuestion(managers, pause);
        pause.sidesMenu = SidesPanel.Build(Order + 1, managers, pause);
        pause.formacionesOneMenu = FormationPanel.BuildOne(Order + 1, managers, pause);
        pause.formacionesTwoMenu = FormationPanel.BuildTwo(Order + 1, managers, pause);
        controllers.pauseManager = pause;
        controllers.disconnectedWarning = BuildWarning(managers, pause);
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
        pause.plateHome = screen.Find<Image>("home");
        pause.plateAway = screen.Find<Image>("away");
        pause.flagHome = screen.Find<Image>("home flag");
        pause.flagAway = screen.Find<Image>("away flag");
        pause.nameHome = screen.Find<Label>("home name");
        pause.nameAway = screen.Find<Label>("away name");
        pause.pointsHome = screen.Find<Label>("home score");
        pause.pointsAway = screen.Find<Label>("away score");
        pause.dt1Container = screen.Find<Figure>("home coach");
        pause.dt2Container = screen.Find<Figure>("away coach");
        pause.DTHomeName = screen.Find<Label>("home coach name");
        pause.DTAwayName = screen.Find<Label>("away coach name");
        // The pause sets the time scale to 0, so the coaches must run on real time to keep moving.
        pause.dt1Container.RealTime = pause.dt2Container.RealTime = true;
        pause.coaches = screen.Place("coaches");
        pause.clock = screen.Find<Label>("clock");
        // pauseGame pairs these marks by index with those of the HUD, so their order must match
        // and there may not be more of them.
        pause.periods = screen.FindPlace("periods");

        AddOptions(pause, canvas);
    }

    /// <summary>Adds the file's buttons, in its order. Where changing sides is not offered, the buttons below move up.</summary>
    private static void AddOptions(pauseGame pause, SceneObject canvas)
    {
        var buttons = new List<Button>();
        // The canvas is already inactive here, so hidden buttons have to be included.
        canvas.GetAllBelow(buttons, hidden: true);
        // All positions are noted before any button moves. If the third of five buttons is left
        // out, the fourth finds two options in the list and gets places[2], the third position.
        Vector2[] places = [.. buttons.Select(static button => ((RectTransform)button.Transform).AnchoredPosition)];
        foreach (var button in buttons)
        {
            if (button.Object.Name == "pause/sides" && !matchData.Instance.MayChangeSides)
            {
                button.Object.Active = false;
                continue;
            }

            ((RectTransform)button.Transform).AnchoredPosition = places[pause.opciones.Count];
            // This lengthens the list whose count picks the next position, so it must come after
            // the button is placed.
            AddOption(pause, button, ActionOf(pause, button.Object.Name));
        }
    }

    /// <summary>
    /// A button name without an action fails while the menu is being built, not when somebody
    /// presses it. A new button in the layout therefore needs a case here.
    /// </summary>
    private static Action ActionOf(pauseGame pause, string button) => button switch
    {
        "pause/play on" => pause.volverAlJuego,
        "team/formation" => pause.Formaciones,
        "pause/sides" => pause.Sides,
        "menu/settings" => pause.ShowOptions,
        "pause/leave" => pause.LeaveMatch,
        _ => throw new ArgumentException($"The pause menu has no action for the button \"{button}\"."),
    };

    /// <summary>Adds a button to the pause menu's list of options.</summary>
    public static void AddOption(pauseGame pause, Button button, Action action)
    {
        var option = button.Object.Add<buttonMenu>();
        option.ButtonAction.Add(action);
        // Taken before the option is added, so it equals the option's index in the list. Choose
        // uses it to skip inactive options and to run ButtonAction; removing or reordering options
        // later would make the numbers wrong.
        int number = pause.opciones.Count;
        button.Clicked.Add(() => pause.Choose(number));
        pause.opciones.Add(option);
    }

    /// <summary>A pop-up, because it also opens over the lost-controller dialog.</summary>
    private static SceneObject BuildQuestion(SceneObject managers, pauseGame pause)
    {
        var canvas = Canvas.Make("LeaveQuestion", Order + 6, managers).Object;
        canvas.Active = false;
        var screen = ScreenLayout.Build("question", canvas);
        HintBar.AddTo(canvas);
        // The question is asked while time may stand still.
        screen.Find<Figure>("coach").RealTime = true;
        var stay = screen.Find<Button>("menu/stay");
        stay.Clicked.Add(pause.Stay);
        screen.Find<Button>("menu/leave").Clicked.Add(pause.ReturnToMenu);
        canvas.Add<PopUpSelectButtonHandler>(popUp => popUp.Back = stay);
        return canvas;
    }

    /// <summary>
    /// Its leave button does not leave at once but opens the question through LeaveMatch. The
    /// way-on button gets no click action here; it is handed to the LostController.
    /// </summary>
    private static LostController BuildWarning(SceneObject managers, pauseGame pause)
    {
        var canvas = Canvas.Make("ControllerLost", Order + 5, managers).Object;
        canvas.Active = false;
        var screen = ScreenLayout.Build("controller_lost", canvas);
        HintBar.AddTo(canvas);
        var wayOn = screen.Find<Button>("sides/keyboard");
        var leave = screen.Find<Button>("pause/leave");
        leave.Clicked.Add(pause.LeaveMatch);
        canvas.Add<PopUpSelectButtonHandler>(popUp => popUp.Select = wayOn);
        return canvas.Add<LostController>(warning =>
        {
            warning.seat = screen.Find<Label>("seat");
            warning.hint = screen.Find<Label>("pause/controller hint");
            warning.seatPlate = screen.Find<Image>("seat plate");
            warning.wayOn = wayOn;
            warning.leave = leave;
            warning.wayOnSign = screen.Find<Image>("way on");
            warning.wayOnText = ScreenLayout.Find<Label>(wayOn.Object, "sides/keyboard");
        });
    }
}
