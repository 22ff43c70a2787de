namespace Sevens.Competitions;

/// <summary>
/// A countdown with a clock text and a shrinking bar. With <see cref="ligueMan"/> it counts down to the league's deadline and
/// forfeits the match day at zero; without one it shows whatever <see cref="SetTime"/> gives it. It follows the server's clock, so that it is
/// right after the machine has slept.
/// </summary>
public sealed class TimeCounter : Component
{
    private const double DefaultSeconds = 120;
    private const int ForfeitGoals = 3;

    public Label clock = null!;

    /// <summary>Key of a text with the time as its {0}; null shows the time alone.</summary>
    public string? clockKey;

    /// <summary>The bar, if there is one.</summary>
    public Image? mask;

    public LigueManager? ligueMan;

    private Action? onUpdate;
    private double maxSeconds;
    private long shownSeconds;

    protected override void OnEnabled()
    {
        if (ligueMan != null)
            onUpdate = waitDataLoaded;
        else
            SetTime(DefaultSeconds, null);
    }

    protected override void OnFrame() => onUpdate?.Invoke();

    /// <summary>Starts a countdown that runs the callback once at zero.</summary>
    public void SetTime(double length, Action? callback)
    {
        var end = TavrelBack.Instance.GetServerDateTimeNow().AddSeconds(length);
        maxSeconds = length;
        shownSeconds = -1;
        Show(length);
        onUpdate = () =>
        {
            double seconds = (end - TavrelBack.Instance.GetServerDateTimeNow()).TotalSeconds;
            Show(seconds);
            if (seconds > 0)
                return;
            onUpdate = null;
            callback?.Invoke();
        };
    }

    private void Show(double seconds)
    {
        mask?.Fill = seconds > 0 ? (float)(seconds / maxSeconds) : 0;
        long whole = (long)Math.Max(0, seconds);
        if (whole == shownSeconds)
            return;
        shownSeconds = whole;
        string time = TimeLeft.ToTheSecond(TimeSpan.FromSeconds(whole));
        if (clockKey != null)
            clock.Say(clockKey, time);
        else
            clock.Text = time;
    }

    // ---- the league's deadline

    private void waitDataLoaded()
    {
        if (!ligueMan!.IsDataLoaded())
            return;
        onUpdate = null;
        if (ligueMan.IsSeassonEnded())
            return;
        SetTime(ligueMan.GetTimeToMatch(), RestartMatch);
        maxSeconds = 60.0 * ValuesUtility.Instance.seassonMinutesPerMatch; // the bar shows the share of the whole period
    }

    /// <summary>Forfeits the match day. It is stored at once: the other results are random, and would differ after a restart.</summary>
    public void RestartMatch()
    {
        if (MenuInput.IsBlocked)
        {
            onUpdate = RestartMatch; // not during a screen change
            return;
        }

        onUpdate = null;
        if (!ligueMan!.IsDataLoaded() || ligueMan.IsSeassonEnded())
            return;
        ligueMan.SimulateMatchs(0, ForfeitGoals);
        ligueMan.SaveData();
        Show(maxSeconds); // the next match's, behind the notice
        LoadMultipleScenes.Current!.Tell(Texts.Get("Time Left Season"), ResetTime);
        ligueMan.RestartBoard();
    }

    /// <summary>The notice is confirmed: a full period begins.</summary>
    public void ResetTime()
    {
        EventManager.TriggerEvent(GameEvents.TapButton);
        ligueMan!.ResetTime();
        waitDataLoaded();
    }
}
