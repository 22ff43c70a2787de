/*
 * Reuses the inherited free-kick preparation and overrides its hooks, so that kicker and match
 * each go on to their corner state.
 */
namespace Sevens.Match;

/// <summary>Both teams take their places for a corner.</summary>
public class GameManagerState_CornerKick_Prepare : GameManagerState_PrepareFreeKick
{
    protected GamePlayer gameplayer = null!;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        // Both data and its gamePlayerData must be set, since KickerNextState uses this player.
        gameplayer = data!.gamePlayerData!;
    }

    protected override void KickerNextState() => gameplayer.SetState<GamePlayerState_CornerKick>(null);

    protected override void NextState() => game.SetState<GameManagerState_Corner>(null);

    protected override void OnReady(int attackingTeam) { }
}
