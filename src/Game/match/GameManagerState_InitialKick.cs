/*
 * Enter holds the ball still, raises the middle barrier and gives each side not run by the
 * computer a man to control; Leave reverts barrier, colliders and ball, so the two must change
 * together.
 */
namespace Sevens.Match;

/// <summary>Everybody waits in his own half until the kick-off has been taken.</summary>
public class GameManagerState_InitialKick : GameManagerState
{
    public SceneObject middleBarrier = null!;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        game.ResetUINames();
        game.ball.SetState<BallState_OutOfBounds>(null);
        middleBarrier.Active = true;
        game.EnablePlayersColliders(true);
        game.ball.StopBall();
        game.ball.rb.IsKinematic = true;
        for (int team = 0; team < 2; team++)
        {
            if (!game.IsTeamIA(team))
                GiveForemostMan(team);
        }

        var camera = game.gameCamera;
        // Only X is reset; Y and Z keep their values.
        camera.Transform.Position = camera.Transform.Position with { X = 0 };
        camera.SetTargetObject(game.ball.Transform);
    }

    /// <summary>He stands next to the ball, whoever kicks off.</summary>
    private void GiveForemostMan(int team)
    {
        // The last in the side's list: index 6 of seven.
        var player = game.players[team][^1];
        game.SwitchPlayerTo(player, game.GetTeamInputID(team, 0), goAuto: true, ignoreBallDribbler: true);
        player.SetState<GamePlayerState_PlayerControlled>(null);
    }

    public override void Leave()
    {
        base.Leave();
        // A kinematic body ignores forces, so without this a kick by force would not move the
        // ball.
        game.ball.rb.IsKinematic = false;
        middleBarrier.Active = false;
        game.EnablePlayersColliders(false);
    }
}
