namespace Sevens.Menus;

/// <summary>Lets a panel fade in, also while the match stands still, and out the same way.</summary>
public sealed class AppearAnimation : Component
{
    public float seconds = 0.15f;

    private Tween? way;

    private CanvasGroup Group => Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();

    public void Play() => Go(0, 1, null);

    /// <param name="onRewind">Runs when it is out of sight.</param>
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
