/*
 * Stops the player and counts down WAIT_TIME; a loose ball that is high enough ends the wait
 * early, otherwise the ball's upward speed and gravity pick the next state.
 */
namespace Sevens.PlayerStates;

/// <summary>A short pause under a high ball, after which he follows it again or stays.</summary>
public class GamePlayerState_WaitAndRecive : GamePlayerState
{
    public float WAIT_TIME = 0.1f;

    protected float timeLeft;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.rb.Velocity = Vector3.Zero;
        timeLeft = WAIT_TIME;
    }

    protected override void OnFrame()
    {
        timeLeft -= Time.Delta;
        // Tested before the timer, so it can cut the pause short; with a playerHeight of 1.8 the
        // limit is 1.26.
        if (ball.CurrentState is BallState_Loose && ball.Transform.Position.Y >= 0.7f * player.playerHeight)
        {
            player.SetState<GamePlayerState_WaitAirBall>(new FSMData());
            return;
        }

        if (timeLeft >= 0)
            return;
        // A ball that falls, or rises at 5 or less, makes him stay.
        bool jumpsUp = ball.rb.Velocity.Y > 5;
        if (jumpsUp && ball.rb.UseGravity)
            player.SetState<GamePlayerState_WaitAirBall>(null);
        else if (jumpsUp)
            player.SetState<GamePlayerState_GoToBallAWhile>(null);
        else
            player.SetState<GamePlayerState_StayAWhile>(null);
    }
}
