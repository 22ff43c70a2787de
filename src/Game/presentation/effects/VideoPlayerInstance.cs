namespace Sevens.Presentation;

/// <summary>Plays the animated banners over the match: kick-off, goal, half-time and so on.</summary>
public class VideoPlayerInstance : Component
{
    public Animator kickOff = null!;
    public Animator goalVid = null!;
    public Animator endFirstTime = null!;
    public Animator startSecondTime = null!;
    public Animator cornerKick = null!;
    public Animator goalKick = null!;
    public Animator TimesUp = null!;
    public Animator Penalty = null!;
    public Animator Foul = null!;

    private Animator? shown;

    /// <param name="number">Index of the banner, in the order of the fields above.</param>
    /// <param name="right">Unused: the banners look the same at both ends.</param>
    public void PlayVideo(int number, bool right)
    {
        var clip = number switch
        {
            0 => kickOff,
            1 => goalVid,
            2 => endFirstTime,
            3 => startSecondTime,
            4 => cornerKick,
            5 => goalKick,
            6 => TimesUp,
            7 => Penalty,
            8 => Foul,
            _ => null,
        };
        if (clip == null)
        {
            Log.Error("nro de video incorrecto");
            return;
        }

        if (shown.Exists() && shown != clip)
            shown.Object.Active = false; // two banners would lie on one another
        shown = clip;
        clip.Object.Active = true; // HUDManager.clearInfo may have deactivated it
        clip.SetTrigger(number == 8 ? "foul" : "start");
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.OnPauseMenu, Hide);
        EventManager.StartListening(GameEvents.BackToGame, Show);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.OnPauseMenu, Hide);
        EventManager.StopListening(GameEvents.BackToGame, Show);
    }

    // Hides the banners during the pause, where a frozen one would show through the menu.
    private void Hide(EventData data) => Object.Get<CanvasGroup>()!.Alpha = 0;

    private void Show(EventData data) => Object.Get<CanvasGroup>()!.Alpha = 1;
}
