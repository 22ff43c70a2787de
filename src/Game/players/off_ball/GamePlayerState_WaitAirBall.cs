namespace Sevens.Players;

/// <summary>Goes where a high ball will come down and waits for it.</summary>
public class GamePlayerState_WaitAirBall : GamePlayerState_GoToPosition
{
    // Fractions of his height: where he meets the ball, and below which he stops waiting.
    private const float Chest = 0.8f;
    private const float Belly = 0.7f;

    private readonly Action receive;

    public GamePlayerState_WaitAirBall() => receive = Receive;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        if (!Enabled)
            return;
        float time = ball.GetTimeToPosition(Chest * player.playerHeight);
        destiny = ball.getPositionToTime(MathF.Max(0, time)).Flat();
        OnReady = receive;
    }

    private void Receive()
    {
        if (ia)
        {
            player.SetState<GamePlayerState_WaitAndRecive>(null);
            return;
        }

        var manager = player.manager;
        manager.SwitchPlayerTo(player, manager.GetTeamInputID(player.team, 0), goAuto: true, ignoreBallDribbler: false);
        player.GoOn();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Enabled && ball.Transform.Position.Y < Belly * player.playerHeight)
            player.SetState<GamePlayerState_Auto>(null);
    }
}
