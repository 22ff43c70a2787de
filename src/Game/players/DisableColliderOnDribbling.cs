namespace Sevens.Players;

/// <summary>
/// Guards the feet: while somebody carries the ball, and for a moment after an own kick, they take no ball.
/// </summary>
public class DisableColliderOnDribbling : Component
{
    /// <summary>Seconds between two looks at the ball.</summary>
    private const float Pause = 0.5f;

    private Ball? ball;
    private BoxCollider ownCollider = null!;
    private float counter;

    /// <summary>Where there is no ball, as in menus, nothing needs to be guarded.</summary>
    public void Init()
    {
        ball = Scenes.Find<Ball>();
        ownCollider = Object.Get<BoxCollider>()!;
        if (ball == null)
            Destroy();
    }

    protected override void OnFirstFrame() => Init();

    protected override void OnFrame()
    {
        counter -= Time.Delta;
        if (counter >= 0)
            return;
        counter = Pause;
        ownCollider.Enabled = !ball!.Dribbler.Exists();
    }

    /// <summary>The ball has just been kicked away.</summary>
    public void DisableCollider()
    {
        counter = 2;
        ownCollider.Enabled = false;
    }

    public void EnableCollider()
    {
        counter = 0.1f;
        ownCollider.Enabled = true;
    }
}
