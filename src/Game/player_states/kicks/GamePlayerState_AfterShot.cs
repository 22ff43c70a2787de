namespace Sevens.PlayerStates;

/// <summary>Recovers from a throw-in, in the air or on the ground. Were he free at once, the ball would come down on his own head.</summary>
public class GamePlayerState_AfterShot : GamePlayerState
{
    /// <summary>The throw has been seen.</summary>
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
