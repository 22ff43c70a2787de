namespace Sevens.PlayerStates;

/// <summary>A person's kick-off: to whoever stands nearest.</summary>
public class GamePlayerState_Passing_KickOff : GamePlayerState_Passing
{
    /// <summary>However long he has held the button.</summary>
    private const float KickOffCharge = 0.5f;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.mover.MoveFunction = player.mover.FollowBallMove;
    }

    public override void Leave()
    {
        base.Leave();
        if (player.manager.CurrentState is GameManagerState_InitialKick)
            player.manager.SetState<GameManagerState_PlayOn>(null);
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        // His partner was faster.
        if (!shootAlReady && player.manager.CurrentState is not GameManagerState_InitialKick)
            GoNextState();
    }

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor)
    {
        EventManager.TriggerEvent(GameEvents.Pass, player, floatData: KickOffCharge);
        return OnAutoAimTarget(player.manager.GetClosetPlayerToPoint(player.team, player.Transform.Position, player)!, KickOffCharge);
    }

    protected override void OnWaitAnimation()
    {
        base.OnWaitAnimation();
        player.rb.Velocity = Vector3.Zero;
    }
}
