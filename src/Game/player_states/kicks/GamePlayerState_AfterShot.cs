namespace Sevens.PlayerStates;

/// <summary>
/// Waits for the end of the throw-in animation. Without this delay the thrower would receive his own throw.
/// </summary>
public class GamePlayerState_AfterShot : GamePlayerState
{
    /// <summary>The throw animation has started.</summary>
    protected bool start;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        start = false;
        if (player.Transform.Position.Y == 0)
            player.rb.Velocity = Vector3.Zero;
        player.animationDemo.ResetMovement();
        player.mover.SetRunning(false);
    }

    public override void Leave()
    {
        base.Leave();
        player.AdjustPosition();
        if (!player.rb.UseGravity)
            return;
        player.SetGravity(false);
        player.rb.Velocity = player.rb.Velocity.Flat();
    }

    protected override void OnFrame()
    {
        bool throws = player.animator.HasTag("kick");
        if (!throws && (start || !player.rb.UseGravity))
            player.SetState<GamePlayerState_Auto>(null);
        start |= throws;
    }

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Ground")
            player.OnGroundTouch();
    }

    public override bool CanBeSwitchTo() => false;
}
