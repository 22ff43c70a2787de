namespace Sevens.Menus;

/// <summary>Fade to black: covers the screen, runs a callback, and fades back in.</summary>
public sealed class Fade : Component
{
    private static readonly GameSlot<Fade?> instance = new();

    private Image rend = null!;
    private Action? onAction;
    private bool active;
    private bool fadeOut;
    private float counter = 1;

    /// <summary>Change of alpha per second.</summary>
    public float Speed { get; set; } = 3;

    /// <summary>Seconds to stay black. Each fade resets it to 0, so set it before every fade.</summary>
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
    /// <param name="startOff">Start from a clear screen; otherwise cut to black at once.</param>
    public void Activate(Action? action, bool startOff)
    {
        // Restarts, replays and the shoot-out start from these callbacks, so losing one could hang the match.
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
