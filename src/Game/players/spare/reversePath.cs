namespace Sevens.Players;

/// <summary>Jumps to the end of a path, waits, and travels it backwards.</summary>
public sealed class reversePath : Component
{
    public Vector3[] path = [];

    // Seconds.
    public float pathDuration = 1;
    public float delay;

    protected override void OnFirstFrame() => StartRoutine(Travel());

    private IEnumerator<Wait> Travel()
    {
        var tween = Tweens.Path(Transform, path, pathDuration);
        tween.Speed = 100;
        yield return Wait.Seconds(delay);
        tween.Speed = 1;
        tween.PlayBackwards();
    }
}
