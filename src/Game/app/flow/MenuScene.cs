namespace Sevens.App;

/// <summary>
/// The one menu scene. Every screen name opens it at that screen. Features register their pieces and pop-ups here;
/// <see cref="LoadMultipleScenes"/> loads them all when the menu opens.
/// </summary>
public static class MenuScene
{
    /// <summary>The start screen, opened on its page "Play". Matches return here.</summary>
    public const string MainMenu = "Main Menu";

    private const int FadeOrder = 1000;

    private static readonly GameSlot<Dictionary<string, Action<MenuPiece>>> extensions = new(() => []);
    private static readonly GameSlot<SortedSet<string>> popUps = new(() => new(StringComparer.Ordinal));

    /// <summary>The names of all registered pop-ups.</summary>
    internal static IReadOnlySet<string> PopUps => popUps.Value;

    public static void Register()
    {
        foreach (string screen in Enum.GetNames<ScreensUIID>())
            Scenes.Register(screen, Build);
        Scenes.Register(MainMenu, Build);
        ScreenGround.Register();
    }

    /// <param name="build">Runs each time the menu loads. Its components get their hooks only when the piece is first shown, so read game state there.</param>
    /// <param name="preload">Resources to read in the background first.</param>
    public static void AddPiece(ComponentUIID name, Action<MenuPiece> build, params string[] preload) => Add(name.ToString(), isPopUp: false, build, preload);

    /// <summary>A piece without behaviour, such as a heading: it shows the screen file of its own name.</summary>
    public static void AddPlainPiece(ComponentUIID name) => AddPiece(name, piece => piece.Layout(name.ToString()));

    /// <summary>As <see cref="AddPiece"/>. "Back" closes the pop-up unless its builder says otherwise.</summary>
    public static void AddPopUp(PopUpUIID name, Action<MenuPiece> build, params string[] preload) => AddPopUp(name.ToString(), build, preload);

    /// <summary>For a pop-up that is not one of the game's, such as a developer's.</summary>
    public static void AddPopUp(string name, Action<MenuPiece> build, params string[] preload)
    {
        popUps.Value.Add(name);
        Add(name, isPopUp: true, build, preload);
    }

    /// <summary>Adds to a piece of another feature, after that feature's builder has run.</summary>
    public static void Extend(ComponentUIID name, Action<MenuPiece> build) => Extend(name.ToString(), build);

    public static void Extend(PopUpUIID name, Action<MenuPiece> build) => Extend(name.ToString(), build);

    /// <summary>The names of a screen's pieces, from the back to the front.</summary>
    internal static IEnumerable<string> PiecesOf(string screen) =>
        Resources.Need<TextFile>("IntegrationScene/" + screen).Text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);

    private static void Add(string name, bool isPopUp, Action<MenuPiece> build, string[] preload) => Scenes.Register(name, _ =>
    {
        var piece = new MenuPiece(name, isPopUp);
        try
        {
            build(piece);
            extensions.Value.GetValueOrDefault(name)?.Invoke(piece);
        }
        catch (Exception fault)
        {
            // A broken piece must not take the other screens with it.
            Log.Error($"The menu piece \"{name}\" could not be built: {fault}");
        }
    }, preload);

    private static void Extend(string name, Action<MenuPiece> build) => extensions.Value[name] = extensions.Value.GetValueOrDefault(name) + build;

    private static void Build(SceneBuilder scene)
    {
        var camera = scene.Add<Camera>("Camera", camera =>
        {
            camera.FieldOfView = 20;
            camera.IsOverlay = true;
        });
        camera.Tag = "MainCamera";
        camera.Transform.LocalPosition = new Vector3(0, 1, -8);
        camera.Add<SoundListener>();
        CameraTshirtNumber.AddTo(scene);
        scene.Add<controllersManager>("Controllers");
        scene.Add<WaitingOffer>("Offers");
        scene.Add<StorageNotice>("Storage notice");
        NotificationPopUp.Build();

        var cover = RectTransform.Make("Cover", Canvas.Make("Fade", FadeOrder).Object).Fill().Object;
        cover.Add<Image>(image =>
        {
            image.Color = Style.Color("ink").Faded(0);
            image.CatchesPointer = false;
        });
        var fade = cover.Add<UIFlowFade>(fade =>
        {
            fade.speed = 5;
            fade.stayTime = 0.2f;
        });

        scene.Add<LoadMultipleScenes>("Flow", flow =>
        {
            flow.currentScene = scene.Scene;
            flow.fade = fade;
        });
    }
}
