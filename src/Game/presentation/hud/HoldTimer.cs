namespace Sevens.Presentation;

/// <summary>Shows how long a person's goalkeeper may still hold the ball, for as long as somebody counts.</summary>
public sealed class HoldTimer : Component
{
    /// <summary>Longer than a second: then the next one would have been told.</summary>
    private const float Patience = 1.1f;

    /// <summary>One for each club, with the seconds on it.</summary>
    public SceneObject[] signs = [];

    private float left;

    protected override void OnEnabled() => EventManager.StartListening(GameEvents.Time, OnTime);

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.Time, OnTime);

    protected override void OnFirstFrame() => Hide();

    private void OnTime(EventData data)
    {
        signs[data.gamePlayer!.manager.ClubOf(data.gamePlayer.team)].Active = data.intData > 0;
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
