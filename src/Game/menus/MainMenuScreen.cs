/*
 * Runs the first screen. OnFirstFrame resets the game speed and prepares input, and leaves the
 * scene, sound and event work to Furnish, two frames later. OnFrame turns the Options and Back
 * inputs into the same calls as Settings and Quit.
 */
namespace Sevens.Menus;

/// <summary>What people can do on the first screen.</summary>
public sealed class MainMenuScreen : Component
{
    private PauseInMenu? options;

    /// <summary>Asks whether somebody really wants to leave.</summary>
    public SceneObject question = null!;

    protected override void OnFirstFrame()
    {
        Time.Scale = 1; // a match runs faster
        QuickMatch.Instance.Initialize();
        NavigableButttonManager.Instance.Enable(true);
        StartRoutine(Furnish());
    }

    /// <summary>What the first picture need not wait for.</summary>
    private static IEnumerator<Wait> Furnish()
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        Scenes.Add(MainMenuCaptain.Name);
        UISoundManager.Instance.Initialize();
        EventManager.TriggerEvent(GameEvents.OnMenu);
    }

    public void Play() => QuickMatch.Instance.Begin();

    public void Settings()
    {
        // Built on the first opening and then reused. Its closed callback is the way back, because
        // this menu's object is switched off below.
        if (options == null)
        {
            options = OptionsScreen.Build(order: 2);
            options.closed = () => Object.Active = true;
        }

        Object.Active = false;
        options.Object.Active = true;
    }

    public void Quit() => question.Active = true;

    protected override void OnFrame()
    {
        // Input is ignored while the question is open or a transition plays; otherwise Options
        // wins over Back in the same frame.
        if (question.Active || transitionVideoManager.Instance.playing)
            return;
        if (controllersManager.Anybody("Options"))
            Settings();
        else if (controllersManager.Anybody("Back"))
            Quit();
    }
}
