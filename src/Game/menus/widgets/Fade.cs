namespace Sevens.Menus;

/// <summary>
/// Covers the picture with black, does something behind it, and clears again. One that starts covered does it in its first frame.
/// </summary>
public sealed class Fade : Component
{
    private static readonly GameSlot<Fade?> instance = new();

    private Image rend = null!;
    private Action? onAction;
    private bool active;
    private bool fadeOut;
    private float counter = 1;

    /// <summary>Share of the cover a second.</summary>
    public float Speed { get; set; } = 3;

    /// <summary>Seconds for which the screen stays covered. It is used up by each fade: set it before.</summary>
    public float StayCounter { get; set; } = 1;

    public static Fade Instance => instance.Value!;

    protected override void OnCreated()
    {
        instance.Value = this;
        rend = Object.Get<Image>()!;
    }

    /// <summary>Holds the screen black, or clear, while no fade is running.</summary>
    public void SetCovered(bool covered)
    {
        if (!active)
            rend.Color = new Color(0, 0, 0, covered ? 1 : 0);
    }

    /// <param name="action">Runs once the screen is covered.</param>
    /// <param name="startOff">Begins with a clear screen.</param>
    public void Activate(Action? action, bool startOff)
    {
        // Restarts, replays and the shoot-out begin in these actions: a lost one could stop the match.
        if (active && fadeOut && onAction != null)
            Log.Error($"A fade began before another one could do its work: {onAction.Method.Name}");
        counter = startOff ? 0 : 1;
        onAction = action;
        active = true;
        fadeOut = true;
    }

    protected override void OnFrame()
    {
        if (!active)
            return;
        if (fadeOut)
            Cover();
        else if (StayCounter > 0)
            StayCounter -= Time.Delta;
        else
            Clear();
        rend.Color = new Color(0, 0, 0, counter);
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
