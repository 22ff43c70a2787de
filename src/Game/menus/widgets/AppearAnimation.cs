namespace Sevens.Menus;

/// <summary>Fades a panel in and out in real time, so that it also works while the match is paused.</summary>
public sealed class AppearAnimation : Component
{
    public float seconds = 0.15f;

    private Tween? way;

    private CanvasGroup Group => Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();

    public void Play() => Go(0, 1, null);

    /// <param name="onRewind">Callback for when it has faded out.</param>
    public void PlayBackwards(Action onRewind) => Go(1, 0, onRewind);

    private void Go(float from, float to, Action? done)
    {
        way?.Stop();
        Group.Alpha = from;
        way = Tweens.Fade(Group, to, seconds).RealTime();
        if (done != null)
            way.Then(done);
    }
}
