/*
 * Supplies the corner's part of the free-kick preparation: line-up, kicker's state and the
 * following phase, GameManagerState_Corner.
 */
namespace Sevens.Match;

/// <summary>Both teams take their places for a corner.</summary>
public class GameManagerState_CornerKick_Prepare : GameManagerState_PrepareFreeKick
{
    protected override void KickerNextState() => player.SetState<GamePlayerState_CornerKick>(null);

    protected override void NextState() => game.SetState<GameManagerState_Corner>(null);

    protected override void OnReady(int attackingTeam)
    {
        // Positions come first, because OnLinedUp tells a human taker that they are set; a taker
        // in another state is skipped.
        game.SetPositionsToCorner(attackingTeam);
        (player.CurrentState as GamePlayerState_CornerKickHuman)?.OnLinedUp();
        var goalkeeper = game.players[game.GetEnemyTeam(attackingTeam)][0];
        if (goalkeeper.PlayerInput is not Input_Human)
            return;
        game.SwitchPlayer(goalkeeper, dontGoAuto: false, force: false);
        goalkeeper.LookAtBall();
    }
}
