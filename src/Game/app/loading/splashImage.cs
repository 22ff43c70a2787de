/*
 * Boots the game in a chain of steps. OnCreated sets up the first text and the terms, OnFirstFrame
 * starts the connection, and the connection's callback starts Init as a routine. Init picks the
 * scene, waits, prepares a first run if this is one, and then adds the scene to the open ones
 * while the bar follows the loading. ChooseNextScene has to come first, because it sets both
 * isTutorial and NextScene for the later steps.
 */
namespace Sevens.App;

/// <summary>The loading screen: starts the connection, decides where this run begins, loads the menu behind itself, and unloads itself.</summary>
public sealed partial class splashImage : Component
{
    /// <summary>Fraction of the progress bar for the menu scene itself; its pieces fill the rest.</summary>
    private const float MenuShare = 0.07f;

    /// <summary>Seconds to wait after the connection is ready.</summary>
    public float Duration;

    /// <summary>Replaced for a first run, and for a player who is not signed in.</summary>
    public string NextScene = "";

    public Image loadingBar = null!;
    public Label percentageTxt = null!;

    /// <summary>Treats every run as a first run.</summary>
    public bool forceTutorial;

    /// <summary>Null if the settings name no terms.</summary>
    public SceneObject? termsAndPrivacy;

    public Button? termsAccept;
    public bool accepted;

    /// <summary>
    /// Remembers the answer for Init, because ChooseNextScene stores the begun flag and IsFirstRun
    /// is false from then on.
    /// </summary>
    private bool isTutorial;
    private Label? splashInfoText, splashVersionText;

    internal static bool IsFirstRun => PrefsContainer.Instance.GetInt(FirstRun.BegunKey, 0) == 0;

    public void ShowVersion(string versionText) => Append(splashVersionText, versionText);

    /// <summary>
    /// Joins entries with a bar: "v1" followed by "abc" gives "v1 | abc". An empty line takes the
    /// text alone, and a missing label is skipped.
    /// </summary>
    private static void Append(Label? line, string text) => line?.Text += line.Text == "" ? text : " | " + text;

    public void TrackLoadingProgress(string loadingStep) => ConnectionStart.TrackLoadingProgress(loadingStep);

    public void Accept()
    {
        accepted = true;
        termsAndPrivacy?.Active = false;
    }

    public void TermsOfUse() => Game.Current.Platform.OpenAddress(ServiceSettings.Current.termsAddress);

    public void PrivacyPolicy() => Game.Current.Platform.OpenAddress(ServiceSettings.Current.privacyAddress);

    protected override void OnCreated()
    {
        percentageTxt.Key = "Logging In...";
        termsAndPrivacy?.Active = IsFirstRun;
    }

    protected override void OnFirstFrame()
    {
        Preferences.SetInt(ConnectionStart.InviteKey, 0);
        splashInfoText = SceneObjectUtils.FindObjectOfTypeAndName<Label>("id");
        splashVersionText = SceneObjectUtils.FindObjectOfTypeAndName<Label>("version");
        // Both lines are emptied before the first ShowVersion, so that text from the layout
        // doesn't end up in front of the version.
        splashInfoText?.Text = "";
        splashVersionText?.Text = "";
        ShowVersion("v" + Game.Version);

        ConexionManager.Make().ConexionManagerStart(() => StartRoutine(Init()));
        NavigableButttonManager.BeginAt(IsFirstRun ? termsAccept : null);
    }

    private IEnumerator<Wait> Init()
    {
        TrackLoadingProgress("conexionmanager_start_complete");
        ChooseNextScene();
        yield return Wait.Seconds(Duration);
        yield return Wait.NextFrame;

        if (isTutorial)
            PrepareFirstRun();
        var load = Scenes.Add(NextScene);
        // Waits for the scene itself and also for the pieces that LoadMultipleScenes brings in; if
        // it has no Current, the scene alone decides. No real count equals (-1, -1), so the first
        // pass reports a step.
        for (var tracked = (-1, -1); !load.Done || LoadMultipleScenes.Current is { IsLoaded: false };)
        {
            int loaded = Scenes.Open.Count(static scene => scene.IsOpen);
            int open = Scenes.Open.Count;
            // Up to two open scenes, the bar stays within the menu's share: a half-loaded scene
            // gives 0.5 * 0.07, shown as 3%. With more, scenes are counted: 2 loaded of 3 open
            // gives 3 / 4, or 75%.
            ShowProgress(open <= 2 ? load.Progress * MenuShare : (loaded + 1f) / (open + 1));
            if (tracked != (loaded, open))
                TrackLoadingProgress($"loaded_scene_{loaded}_of_{open}");
            tracked = (loaded, open);
            yield return Wait.NextFrame;
        }

        ShowProgress(1);
        Scenes.Unload(LoadingScene.Name);
    }

    private void ChooseNextScene()
    {
        bool isSignedIn = TavrelBack.Instance.IsLoggedInToAppleOrFacebook();
        // Must be read before the begun flag is stored below, or a first run would pass for a
        // later one.
        isTutorial = IsFirstRun || forceTutorial;
        if (isTutorial)
        {
            TrackLoadingProgress("next_tutorial");
            PrefsContainer.Instance.SetInt(FirstRun.BegunKey, 1);
            if (!isSignedIn)
                Choose("next_start", ScreensUIID.screen_start);
            matchData.Instance.gameMode = matchData.GameMode.tutorialMatchInitial;
        }
        else
        {
            FirstRun.CloseOffer();
            if (!isSignedIn)
                Choose("next_fb_login", ScreensUIID.screen_facebook_login);
        }

        // Comes last because it overrides the choices above, for first and later runs alike. If
        // nothing here applies, NextScene keeps the value it was given from outside.
        if (ConexionManager.instance?.Cloud.Other != null)
            NextScene = nameof(ScreensUIID.screen_facebook_link_or_new);

        void Choose(string step, ScreensUIID screen)
        {
            TrackLoadingProgress(step);
            NextScene = screen.ToString();
        }
    }

    /// <summary>A new player gets a random country and the easy controls.</summary>
    private static void PrepareFirstRun()
    {
        var countries = Resources.PathsIn("Countries");
        string path = countries[Chance.Int(0, countries.Count)];
        // Only the last part of the path is stored, while the country itself is loaded by the full
        // path.
        PrefsContainer.Instance.SetString("tutorial_team", Path.GetFileName(path));
        OwnTeam.BeginWith(Resources.Need<ScriptableCountry>(path));
        FirstRun.Begin();
    }

    private void ShowProgress(float share)
    {
        loadingBar.Fill = share;
        // The cast cuts off the fraction, so 0.999 shows 99% and the full 100% waits for a share
        // of 1.
        percentageTxt.Text = $"{(int)(share * 100)}%";
    }
}
