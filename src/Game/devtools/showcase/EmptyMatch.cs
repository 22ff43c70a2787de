namespace Sevens.Showcase;

/// <summary>Helpers that stage a match for showcase scenes: the match state is disabled and the referee hidden.</summary>
internal static class EmptyMatch
{
    /// <summary>Hides every footballer except this one.</summary>
    public static void LeaveAlone(SimpleGameManager game, GamePlayer? man)
    {
        Stop(game);
        foreach (var player in game.players.SelectMany(side => side))
            player.Object.Active = player == man;
    }

    /// <summary>Moves all footballers far to the right, where they stand still.</summary>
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

    /// <summary>Gives a footballer the ball and human input, so that he stands still; the AI would run off with it.</summary>
    public static void GiveBall(SimpleGameManager game, GamePlayer carrier, Vector3 at)
    {
        Controls.InPlay = true;
        carrier.SetPlayerInput(new Input_Human(0, carrier.team, game));
        carrier.Transform.Position = at;
        carrier.facingDirection = Vector3.UnitX;
        carrier.LookAlong(Vector3.UnitX);
        game.ball.SetPosition(at + new Vector3(0.5f, 0.2f, 0));
        game.ball.SetState<BallState_Dribbling>(FSMData.Carrier(carrier));
        carrier.GoDribbling();
    }

    private static void Stop(SimpleGameManager game)
    {
        game.CurrentState!.Enabled = false;
        Fade.Instance.SetCovered(false);
        game.referee!.Object.Active = false;
    }
}
