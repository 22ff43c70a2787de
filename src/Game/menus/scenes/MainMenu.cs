/*
 * Registers and builds the opening scene in layers: a backdrop canvas, an overlay camera, the menu
 * at order 1 and the quit question at order 3. Build wires the buttons to MainMenuScreen, hands it
 * the hidden question, and adds a plate for each of four seats.
 */
namespace Sevens.Menus;

/// <summary>The scene "Main Menu", where the game begins.</summary>
internal static class MainMenu
{
    public const string Name = "Main Menu";

    /// <summary>So the captain stands on the sun, two thirds of the screen high.</summary>
    private static readonly Vector3 eye = new(-1.07f, 0.98f, -8);

    public static void Register()
    {
        Scenes.Register(Name, Build);
        MainMenuCaptain.Register();
    }

    private static void Build(SceneBuilder scene)
    {
        var backdrop = Canvas.Make("Ground");
        backdrop.IsBackdrop = true;
        ScreenLayout.Build("main_menu_ground", backdrop.Object);
        var camera = scene.Add<Camera>("Camera", camera => (camera.FieldOfView, camera.IsOverlay) = (20, true));
        camera.Transform.LocalPosition = eye;
        camera.Add<SoundListener>();
        scene.Add<controllersManager>("Controllers");
        scene.Add<introVoice>("Title", title => title.introVoiceClips = [SoundClip.Find("voice/{lang}/title1")]);

        var canvas = Canvas.Make("Menu", order: 1).Object;
        var screen = ScreenLayout.Build("main_menu", canvas);
        var menu = canvas.Add<MainMenuScreen>();
        screen.Find<Button>("menu/play").Clicked.Add(menu.Play);
        screen.Find<Button>("menu/settings").Clicked.Add(menu.Settings);
        screen.Find<Button>("menu/quit").Clicked.Add(menu.Quit);
        menu.question = BuildQuestion();
        // Seats count from 0, the plates in the screen file from 1: seat 0 takes "person 1", seat
        // 3 takes "person 4".
        for (int seat = 0; seat < 4; seat++)
            AddPerson(canvas, seat);
    }

    /// <summary>
    /// The plate is assigned first, since the picture and label are searched below it.
    /// </summary>
    private static void AddPerson(SceneObject canvas, int seat) => canvas.Add<JoinedPerson>(person =>
    {
        (person.seat, person.plate) = (seat, ScreenLayout.FindPlace(canvas, $"person {seat + 1}").Object);
        (person.device, person.side) = (ScreenLayout.Find<Image>(person.plate, "device"), ScreenLayout.Find<Label>(person.plate, "side"));
        person.plate.Active = false;
    });

    /// <summary>
    /// Built hidden and returned, so that the menu can show it by activating the object.
    /// </summary>
    private static SceneObject BuildQuestion()
    {
        var canvas = Canvas.Make("Quit", order: 3).Object;
        canvas.Active = false;
        var screen = ScreenLayout.Build("popupSettings_quit", canvas);
        var stay = screen.Find<Button>("menu/stay");
        // Staying just hides the canvas; the question is built once and can be shown again.
        stay.Clicked.Add(() => canvas.Active = false);
        screen.Find<Button>("Exit").Clicked.Add(Game.Quit);
        // The focus begins on staying, so a hasty "Select" does not quit. Back is left null, which
        // makes this handler ignore "Back"; BackButtonHandler gets the stay button for that
        // instead.
        canvas.Add<PopUpSelectButtonHandler>(popUp => popUp.Select = stay);
        canvas.Add<BackButtonHandler>(way => way.Back = stay);
        return canvas;
    }
}
