namespace Sevens.PlayerStates;

/// <summary>
/// A human moves the receiver of a throw-in or corner; kick buttons are ignored. He shares the taker's input and so
/// shows the same player number, on purpose.
/// </summary>
public class GamePlayerState_PlayerControlled_Lateral : GamePlayerState_PlayerControlled
{
    /// <summary>Metres that he keeps from the lines: behind them he could not receive the ball.</summary>
    private const float Inside = 2;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.manager.activateTouchButton(attack: true, jumpButton: false, switchButtonAttack: true);
    }

    protected override void OnFrame()
    {
        player.mover.UpdateAnimation();
        player.PlayerRunInput();
        if (ball.CurrentState is not BallState_OutOfBounds)
            player.GoOn();
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        var corner = player.manager.courtBoundsTopRight.Position;
        player.mover.StayWithin(corner.X - Inside, corner.Z - Inside);
    }
}
