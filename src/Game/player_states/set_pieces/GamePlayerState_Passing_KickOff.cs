/*
 * Runs a pass through the base passing state and overrides its hooks for movement, aim, event and
 * wait animation. Leaving it also moves the match from the initial kick to open play, unless the
 * manager has already left that state.
 */
namespace Sevens.PlayerStates;

/// <summary>A human's kick-off pass, to the nearest team-mate.</summary>
public class GamePlayerState_Passing_KickOff : GamePlayerState_Passing
{
    /// <summary>Fixed charge, however long the button is held.</summary>
    private const float KickOffCharge = 0.5f;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.mover.MoveFunction = player.mover.FollowBallMove;
    }

    public override void Leave()
    {
        base.Leave();
        // Any exit during the initial kick starts play, even one without a shot. If the manager
        // has already moved on, its state stays untouched.
        if (player.manager.CurrentState is GameManagerState_InitialKick)
            player.manager.SetState<GameManagerState_PlayOn>(null);
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        // His partner took the ball first.
        if (!shootAlReady && player.manager.CurrentState is not GameManagerState_InitialKick)
            GoNextState();
    }

    /// <summary>
    /// Ignores chargeFactor; ShootEvent reports the same constant, so listeners get the charge that
    /// was used.
    /// </summary>
    protected override Vector3 GetBallVelocityOnKick(float chargeFactor) =>
        OnAutoAimTarget(player.manager.GetClosetPlayerToPoint(player.team, player.Transform.Position, player)!, KickOffCharge);

    protected override void ShootEvent() => EventManager.TriggerEvent(GameEvents.Pass, player, vector3Data: ballVelocity, floatData: KickOffCharge);

    protected override void OnWaitAnimation()
    {
        base.OnWaitAnimation();
        player.rb.Velocity = Vector3.Zero;
    }
}
