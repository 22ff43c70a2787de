namespace Sevens.Players;

/// <summary>
/// Guards the feet: while somebody carries the ball, and for a moment after an own kick, they take no ball.
/// </summary>
public class DisableColliderOnDribbling : Component
{
    protected Ball? ball;
    protected BoxCollider ownCollider = null!;
    protected float counter;

    public void Init() { }

    protected override void OnFirstFrame() => Init();

    protected override void OnFrame() { }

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
