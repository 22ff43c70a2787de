namespace Sevens.Match;

/// <summary>Everybody waits in his own half until the kick-off has been taken.</summary>
public class GameManagerState_InitialKick : GameManagerState
{
    private const float CentreCircle = 12;

    /// <summary>Metres from the ball within which a side's last man counts as the kick-off taker.</summary>
    private const float AtTheBall = 2;

    /// <summary>Metres from the centre spot beyond which the ball is in play.</summary>
    private const float HasLeftTheSpot = 2;

    /// <summary>The barrier along the halfway line, with a gap at the ball.</summary>
    public SceneObject middleBarrier = null!;

    public pauseGame pauseManager = null!;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        game.StopPlay();
        pauseManager.activePause = true; // the first kick-off follows the intro, which cannot be paused
        middleBarrier.Active = true;
        game.EnablePlayersColliders(true);
        game.ball.StopBall();
        game.ball.rb.IsKinematic = true;
        for (int team = 0; team < 2; team++)
        {
            if (!game.IsTeamIA(team))
                GiveForemostMen(team);
        }

        game.NameDrivenPlayers();
        var camera = game.gameCamera;
        camera.Transform.Position = camera.Transform.Position with { X = 0 };
        camera.SetTargetObject(game.ball.Transform);
    }

    /// <summary>
    /// Gives the side's people its last footballers, of whom the very last takes the kick-off: further back they would stand outside the
    /// picture. Whoever drives one of them already keeps him.
    /// </summary>
    private void GiveForemostMen(int team)
    {
        var foremost = game.players[team][^game.gameInput.Count(input => input?.team == team)..];
        foreach (var input in game.gameInput)
        {
            if (input?.team != team)
                continue;
            if (!foremost.Contains(input.currentPlayer))
                game.SwitchPlayerTo(Array.FindLast(foremost, static man => man.PlayerInput is Input_AI), input.GetId(), goAuto: true, ignoreBallDribbler: true);
            input.currentPlayer!.SetState<GamePlayerState_PlayerControlled>(null);
        }
    }

    protected override void OnFrame()
    {
        // The kicker's partner may be a second human, who can dribble away or shoot before the kick.
        if (game.ball.CurrentState is BallState_Dribbling || game.ball.Transform.Position.Flat().Length() > HasLeftTheSpot)
        {
            game.SetState<GameManagerState_PlayOn>(null);
            return;
        }

        foreach (var input in game.gameInput)
        {
            if (input?.currentPlayer is { } player && !KicksOff(player.team))
                KeepOutOfCircle(player);
        }
    }

    private bool KicksOff(int team) => Vector3.Distance(game.players[team][^1].Transform.Position, game.ball.Transform.Position) < AtTheBall;

    /// <summary>Keeps a person of the other side out of the centre circle, so that he cannot take the ball first.</summary>
    private static void KeepOutOfCircle(GamePlayer player)
    {
        var place = player.Transform.Position;
        if (place.Flat().Length() >= CentreCircle)
            return;
        bool isInOwnHalf = place.X * player.courtSide < 0;
        var edge = isInOwnHalf
            ? CentreCircle * place.Flat().Normalized()
            : new Vector3(-player.courtSide * MathF.Sqrt(CentreCircle * CentreCircle - place.Z * place.Z), 0, place.Z);
        player.Transform.Position = edge with { Y = place.Y };
    }

    public override void Leave()
    {
        base.Leave();
        game.ball.rb.IsKinematic = false;
        middleBarrier.Active = false;
        game.EnablePlayersColliders(false);
    }
}
