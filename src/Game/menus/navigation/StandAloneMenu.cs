namespace Sevens.Menus;

/// <summary>The root of a menu scene outside the screen flow. It sets up controllers, sound, the focus ball, the countries and normal time.</summary>
public sealed class StandAloneMenu : Component
{
    private const string DefaultRival = "Argentina";

    public controllersManager controllers = null!;
    public countriesMenuManager countries = null!;
    public LockerDataContainer locker = null!;
    public AnimationsInMenu celebrations = null!;

    /// <summary>Registers a scene whose builder gets a canvas with this component on it.</summary>
    public static void Register(string name, Action<StandAloneMenu> build) => Scenes.Register(name, _ =>
    {
        var menu = Make(name);
        build(menu);
        HintBar.AddTo(menu.Object);
    }, FigureView.Models);

    private static StandAloneMenu Make(string name)
    {
        var canvas = Canvas.Make(name).Object;
        canvas.Add<CanvasGroup>();
        canvas.Add<ReadsDevices>();
        canvas.Add<SoundListener>();
        canvas.Add<GetSavedData>();
        return canvas.Add<StandAloneMenu>(menu =>
        {
            menu.controllers = canvas.Add<controllersManager>();
            menu.countries = canvas.Add<countriesMenuManager>(all => all.defaultCountryAway = ScriptableCountry.Load(DefaultRival));
            menu.locker = canvas.Add<LockerDataContainer>(locker => locker.countriesMan = menu.countries);
            menu.celebrations = canvas.Add<AnimationsInMenu>(poses => poses.animations = ["Cheering", "Rallying", "Victory"]);
        });
    }

    /// <summary>Builds a screen file over those built before.</summary>
    public ScreenLayout Layout(string file) => ScreenLayout.Build(file, Object);

    /// <summary>Changes to another menu scene, with a random tip on the loading picture.</summary>
    public static void GoTo(string scene) => transitionVideoManager.GoTo(scene);

    public static void GoToMainMenu() => GoTo(MenuScene.MainMenu);

    protected override void OnCreated()
    {
        Time.Scale = 1; // a match leaves the time scale above 1
        Controls.InPlay = false;
        NavigableButttonManager.Instance.Enable(true);
        UISoundManager.Instance.Initialize();
        EventManager.TriggerEvent(GameEvents.OnMenu);
    }
}
