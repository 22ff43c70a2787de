namespace Sevens.PlayerStates;

/// <summary>
/// A human moves the receiver of a throw-in or corner; kick buttons are ignored. He shares the taker's input and so
/// shows the same player number, on purpose.
/// </summary>
public class GamePlayerState_PlayerControlled_Lateral : GamePlayerState_PlayerControlled
{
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
}
