namespace Sevens.Menus;

/// <summary>
/// Covers the screen, runs a callback, and clears it again. A striped curtain slides over the picture; the black below shows only
/// where the curtain does not reach.
/// </summary>
public sealed class Fade : Component
{
    private static readonly GameSlot<Fade?> instance = new();

    /// <summary>
    /// Longest time in seconds for which the curtain slides in, just before the screen is covered, and out, as soon as it clears.
    /// </summary>
    private const float Slides = 0.5f;

    /// <summary>Seconds for which the curtain waits for the fade that <see cref="CloseIn"/> has announced.</summary>
    private const float Patience = 0.2f;

    /// <summary>The sliding curtain; it covers the screen at position 0.</summary>
    public RectTransform curtain = null!;

    /// <summary>The game's badge on the curtain, for fades without a call such as "Corner!" on it.</summary>
    public SceneObject badge = null!;

    private Image rend = null!;
    private Action? onAction;
    private bool active;
    private bool fadeOut;
    private float counter = 1;

    /// <summary>Seconds until an announced fade begins; null if there is none.</summary>
    private float? closesIn;

    /// <summary>Change of cover per second.</summary>
    public float Speed { get; set; } = 3;

    /// <summary>Seconds to stay covered. Each fade resets it to 0, so set it before every fade.</summary>
    public float StayCounter { get; set; } = 1;

    /// <summary>The screen stays covered for a while.</summary>
    public bool IsStaying => active && !fadeOut && StayCounter > 0;

    public static Fade Instance => instance.Value!;

    protected override void OnCreated()
    {
        instance.Value = this;
        rend = Object.Get<Image>()!;
    }

    /// <summary>Holds the screen covered, or clear, while no fade is running.</summary>
    public void SetCovered(bool covered)
    {
        if (!active)
            Show(covered ? 0 : float.PositiveInfinity, comes: true);
    }

    /// <summary>Lets the curtain slide in ahead of a fade that will begin with a covered screen after so many seconds.</summary>
    public void CloseIn(float seconds)
    {
        closesIn = seconds;
        badge.Active = false;
    }

    /// <param name="action">Runs once the screen is covered.</param>
    /// <param name="startOff">Start from a clear screen; otherwise cover it at once.</param>
    public void Activate(Action? action, bool startOff, bool showsBadge = false)
    {
        // Restarts, replays and the shoot-out start from these callbacks, so losing one could hang the match.
        if (active && fadeOut && onAction != null)
            Log.Error($"A fade began before another one could do its work: {onAction.Method.Name}");
        counter = startOff ? 0 : 1;
        onAction = action;
        active = true;
        fadeOut = true;
        closesIn = null;
        badge.Active = showsBadge;
        if (!startOff)
            Show(0, comes: true); // the caller changes the picture now, maybe after this component's turn in the frame
    }

    protected override void OnFrame()
    {
        if (closesIn is { } left)
            Close(left - Time.Delta);
        if (!active)
            return;

        if (fadeOut)
            Cover();
        else if (StayCounter > 0)
            StayCounter -= Time.Delta;
        else
            Clear();
        Show((1 - counter) / Speed, fadeOut);
    }

    private void Close(float left)
    {
        closesIn = left > -Patience ? left : null;
        if (!active)
            Show(closesIn == null ? float.PositiveInfinity : Math.Max(left, 0), comes: true);
    }

    /// <param name="seconds">Time until the screen is covered, or since it began to clear.</param>
    private void Show(float seconds, bool comes)
    {
        rend.Color = new Color(0, 0, 0, seconds > 0 ? 0 : 1);
        float away = Math.Min(seconds / Math.Min(Slides, 1 / Speed), 1);
        curtain.Object.Active = away < 1;
        curtain.AnchoredPosition = new Vector2((comes ? -1 : 1) * away * away * transitionVideo.WayOut(curtain), 0);
    }

    private void Cover()
    {
        counter += Time.Delta * Speed;
        if (counter <= 1)
            return;
        counter = 1;
        fadeOut = false;
        onAction?.Invoke();
    }

    private void Clear()
    {
        counter -= Time.Delta * Speed;
        if (counter >= 0)
            return;
        counter = 0;
        StayCounter = 0;
        active = false;
    }
}
