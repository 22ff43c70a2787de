namespace Sevens.Players;

/// <summary>
/// Disables the feet's ball trigger while anybody dribbles, and for two seconds after the footballer's own kick.
/// </summary>
public class DisableColliderOnDribbling : Component
{
    /// <summary>Polling interval in seconds.</summary>
    private const float Pause = 0.5f;

    private Ball? ball;
    private BoxCollider ownCollider = null!;
    private float counter;

    /// <summary>The trigger is off because he has just kicked the ball.</summary>
    private bool isKicker;

    private bool wasCarried;

    /// <summary>Removes itself in scenes without a ball, such as menus.</summary>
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
        // React at once when the ball is released: a short pass would arrive before the next poll.
        bool isCarried = ball!.Dribbler.Exists(), hasLeft = wasCarried && !isCarried && !isKicker;
        wasCarried = isCarried;
        counter -= Time.Delta;
        if (counter >= 0 && !hasLeft)
            return;
        counter = Pause;
        isKicker = false;
        ownCollider.Enabled = !isCarried;
    }

    /// <summary>Call after his own kick, so that he does not receive it himself.</summary>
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
