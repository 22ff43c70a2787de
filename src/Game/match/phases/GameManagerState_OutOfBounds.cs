namespace Sevens.Match;

/// <summary>The ball is out of play. Throw-ins wait in this phase; corners and goal kicks only pass through it.</summary>
public class GameManagerState_OutOfBounds : GameManagerState
{
    /// <summary>Metres that opponents keep from the receiver of a throw-in, so that he and his marker don't stand inside one another.</summary>
    private const float FromReceiver = 5;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        game.StopPlay();
    }

    protected override void OnFrame()
    {
        if (game.ball.LastPlayerTouched is { CurrentState: GamePlayerState_Lateral { Receiver: var receiver } } thrower)
            MakeRoom(thrower, receiver);
    }

    /// <summary>Opponents stay away from the thrower, and behind his receiver.</summary>
    private void MakeRoom(GamePlayer thrower, GamePlayer receiver)
    {
        Vector3 from = thrower.Transform.Position.Flat(), to = receiver.Transform.Position.Flat(), line = (to - from).Normalized();
        foreach (var opponent in game.players[thrower.otherteam])
        {
            if (!opponent.Exists() || opponent.iidd == 0)
                continue;
            var place = opponent.Transform.Position;
            var way = place.Flat() - to;
            float behind = Vector3.Dot(way, line);
            if (way.Length() < FromReceiver && behind < 1)
                opponent.Transform.Position = place + (1 - behind) * line;
            KeepAway(opponent, to, FromReceiver);
            KeepAway(opponent, from, RoomAtFreeKick);
        }
    }
}
