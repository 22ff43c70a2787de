/*
 * Registers the boot scene, which shows the start picture and names the loading screen as the
 * scene to load, and the loading screen itself. Build lays out that screen and hands its bar,
 * percentage label and next scene to splashImage. When an address for the terms or the privacy
 * policy is set, AddTerms puts the terms on the same canvas.
 */
namespace Sevens.App;

/// <summary>Builds the two scenes that the game starts with: the boot scene and the loading screen.</summary>
internal static class LoadingScene
{
    public const string Boot = "Boot";
    public const string Name = "Loading";

    /// <summary>Canvas order: over the menu that loads behind it, under the focus ball.</summary>
    private const int Order = 900;

    /// <summary>Seconds to read the terms. Loading does not wait for them to be accepted.</summary>
    private const float TermsSeconds = 6;

    public static void Register()
    {
        Scenes.Register(Boot, static scene =>
        {
            StartPicture.Show();
            scene.Add<androidStart>("Boot", static boot => boot.sceneToLoad = Name);
        });
        Scenes.Register(Name, Build);
    }

    private static void Build(SceneBuilder scene)
    {
        scene.Add<controllersManager>("Controllers");
        var canvas = Canvas.Make("Loading screen", Order).Object;
        var screen = ScreenLayout.Build("loading", canvas);
        screen.Find<Label>("tips/02").Key = LoadingTip.NextKey();
        var bar = screen.Find<Image>("menu/loading");
        // Starts the bar empty, which also puts the ball at its left end.
        bar.Fill = 0;
        BarBall.AddTo(bar);

        var lines = ScreenLayout.Build("loading_lines", canvas);
        canvas.Add<splashImage>(splash =>
        {
            // MenuScene registers each screen name as a scene, so this opens the menu at its start
            // screen.
            splash.NextScene = nameof(ScreensUIID.screen_start);
            splash.loadingBar = bar;
            splash.percentageTxt = lines.Find<Label>("percentage");
            if (ServiceSettings.Current.termsAddress != "" || ServiceSettings.Current.privacyAddress != "")
                AddTerms(splash, canvas);
        });
    }

    /// <summary>
    /// Runs inside the set-up callback of splash, after its bar and label are assigned, and
    /// connects the buttons to its methods.
    /// </summary>
    private static void AddTerms(splashImage splash, SceneObject canvas)
    {
        var terms = ScreenLayout.Build("loading_terms", canvas);
        splash.termsAndPrivacy = terms.Object;
        splash.termsAccept = terms.Find<Button>("terms/accept");
        splash.termsAccept.Clicked.Add(splash.Accept);
        AddLink("terms/of use", ServiceSettings.Current.termsAddress, splash.TermsOfUse);
        AddLink("terms/privacy", ServiceSettings.Current.privacyAddress, splash.PrivacyPolicy);
        // Only a first run gets the longer reading time; otherwise Duration keeps the value
        // splashImage gives it.
        if (splashImage.IsFirstRun)
            splash.Duration = TermsSeconds;

        void AddLink(string name, string address, Action open)
        {
            var link = terms.Find<Button>(name);
            // Hides the link whose address is empty, as the terms appear when just one of the two
            // is set.
            link.Object.Active = address != "";
            link.Clicked.Add(open);
        }
    }
}
