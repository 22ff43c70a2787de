/*
 * Runs to a fixed point on the ground and reports through OnReady, either on arrival or, unless
 * ignoreDribbling is set, as soon as somebody dribbles the ball. The base class installs the
 * steering, but its countdown is not used here because OnFrame is replaced. The callback has to
 * change the state, or it is invoked again on the next frame.
 */
namespace Sevens.Players;

/// <summary>Runs to a position and then invokes a callback.</summary>
public class GamePlayerState_GoToPosition : GamePlayerState_GoToBallAWhile
{
    protected Vector3 destiny;
    protected Action? OnReady;

    /// <summary>Squared distance at which he has arrived.</summary>
    protected float minDist = 1;

    /// <summary>Keep running even if somebody takes the ball.</summary>
    protected bool ignoreDribbling;

    /// <param name="data">From <see cref="FSMData.Position"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        if (data == null)
        {
            player.SetState<GamePlayerState_Auto>(null);
            return;
        }

        destiny = data.vector3Data.Flat();
        OnReady = data.actionData;
        // Compared with a squared distance, so 4 means two metres.
        minDist = data.floatData;
        ignoreDribbling = data.boolData;
    }

    public override void Leave()
    {
        base.Leave();
        player.rb.Velocity = Vector3.Zero;
    }

    protected override void OnFrame()
    {
        player.mover.UpdateAnimation();
        if (!ignoreDribbling && ball.CurrentState is BallState_Dribbling)
        {
            OnReady?.Invoke();
        }
        else if (Vector3.DistanceSquared(player.Transform.Position, destiny) < minDist)
        {
            player.rb.Velocity = Vector3.Zero;
            OnReady?.Invoke();
        }
        else
        {
            player.OnLooseInput(forceShowBar: false, buttonDown: false, cannotCancel: false);
        }
    }

    /// <summary>
    /// The delegate made in the base constructor reaches this override, because the call is
    /// virtual.
    /// </summary>
    protected override Vector3 getBallDirection() => (destiny - player.Transform.Position).Flat();
}
