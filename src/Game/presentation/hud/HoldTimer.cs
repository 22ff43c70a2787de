namespace Sevens.Presentation;

/// <summary>Shows the countdown while a human team's goalkeeper holds the ball, and the last seconds of its restarts.</summary>
public sealed class HoldTimer : Component
{
    /// <summary>Seconds without a "time" event after which the countdown is hidden; the events come once a second.</summary>
    private const float Patience = 1.1f;

    /// <summary>The sign has room for one digit.</summary>
    private const int Longest = 9;

    /// <summary>The countdown's widgets, one per club.</summary>
    public SceneObject[] signs = [];

    private float left;

    protected override void OnEnabled() => EventManager.StartListening(GameEvents.Time, OnTime);

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.Time, OnTime);

    protected override void OnFirstFrame() => Hide();

    private void OnTime(EventData data)
    {
        signs[data.gamePlayer!.manager.ClubOf(data.gamePlayer.team)].Active = data.intData is > 0 and <= Longest;
        left = Patience;
    }

    protected override void OnFrame()
    {
        if (left <= 0)
            return;
        left -= Time.Delta;
        if (left <= 0)
            Hide();
    }

    private void Hide() => signs[0].Active = signs[1].Active = false;
}
