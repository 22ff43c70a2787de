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

    /// <summary>He has just kicked it himself.</summary>
    private bool isKicker;

    private bool wasCarried;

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
        // A short pass is there before the next look: whoever waits for it must see it leave.
        bool isCarried = ball!.Dribbler.Exists(), hasLeft = wasCarried && !isCarried && !isKicker;
        wasCarried = isCarried;
        counter -= Time.Delta;
        if (counter >= 0 && !hasLeft)
            return;
        counter = Pause;
        isKicker = false;
        ownCollider.Enabled = !isCarried;
    }

    /// <summary>The ball has just been kicked away.</summary>
    public void DisableCollider()
    {
        counter = 2;
        isKicker = true;
        ownCollider.Enabled = false;
    }

    public void EnableCollider()
    {
        counter = 0.1f;
        isKicker = false;
        ownCollider.Enabled = true;
    }
}
