namespace Sevens.Match;

/// <summary>Waits for the corner to be taken; the ball lies still.</summary>
public class GameManagerState_Corner : GameManagerState
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);

        // The preparing phase set LastPlayerTouched to the taker.
        EventManager.TriggerEvent(GameEvents.Corner, intData: game.ball.LastPlayerTouched!.team);
        game.videoInstance.PlayVideo(4, false);
        game.ball.StopBall();
    }

    protected override void OnFrame()
    {
        game.ball.rb.Velocity = Vector3.Zero;
        KeepRivalsAway();
    }
}
