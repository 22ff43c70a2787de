namespace Sevens.Showcase;

/// <summary>A match in which nobody and nothing comes between what is to be seen: no phase goes on, no referee runs about.</summary>
internal static class EmptyMatch
{
    /// <summary>Everybody else is gone.</summary>
    public static void LeaveAlone(SimpleGameManager game, GamePlayer? man)
    {
        Stop(game);
        foreach (var player in game.players.SelectMany(side => side))
            player.Object.Active = player == man;
    }

    /// <summary>Everybody stands far to the right and waits.</summary>
    public static void SendAside(SimpleGameManager game)
    {
        Stop(game);
        foreach (var player in game.players.SelectMany(side => side))
        {
            player.SetAIInput();
            player.Rest();
            player.Transform.Position = new Vector3(30, 0, 3 * player.iidd);
        }
    }

    /// <summary>A person has the ball at his feet and does nothing by himself: the computer would run away.</summary>
    public static void GiveBall(SimpleGameManager game, GamePlayer carrier, Vector3 at)
    {
        Controls.InPlay = true;
        carrier.SetPlayerInput(new Input_Human(0, carrier.team, game));
        carrier.Transform.Position = at;
        carrier.facingDirection = Vector3.UnitX;
        carrier.LookAlong(Vector3.UnitX);
        game.ball.SetPosition(at + new Vector3(0.5f, 0.2f, 0));
        game.ball.SetState<BallState_Dribbling>(new FSMData(carrier));
        carrier.GoDribbling();
    }

    private static void Stop(SimpleGameManager game)
    {
        game.CurrentState!.Enabled = false;
        game.referee!.Object.Active = false;
    }
}
