namespace Sevens.Players;

// Queries for the foremost men of a side, which the team AI does not use.
public partial class IAManager
{
    public GamePlayer GetRightestPlayer() => Foremost(0, static _ => true);

    public GamePlayer GetLeftestPlayer() => Foremost(1, static _ => true);

    public GamePlayer? GetLeftTeamAttackHelp() => AttackHelp(0);

    public GamePlayer? GetRightTeamAttackHelp() => AttackHelp(1);

    /// <summary>The foremost man who is free to support the carrier; null if nobody stands ahead of the goalkeeper.</summary>
    private GamePlayer? AttackHelp(int team) =>
        Foremost(team, player => player != ball.Dribbler && player.CurrentState is GamePlayerState_AutoAttack) is { iidd: > 0 } helper ? helper : null;

    /// <summary>The goalkeeper, unless somebody who qualifies stands further up the pitch.</summary>
    private GamePlayer Foremost(int team, Predicate<GamePlayer> qualifies) =>
        manager.players[team].Where(player => player.Exists() && (player.iidd == 0 || qualifies(player))).MaxBy(player => player.Transform.Position.X * (team == 0 ? 1 : -1))!;

    /// <summary>Sends the foremost zonal defender to block the carrier.</summary>
    public void FindBlocker(int team)
    {
        SortForemostFirst();
        foreach (var player in sorted)
        {
            if (player.team != team || player.CurrentState is not GamePlayerState_AutoDefense)
                continue;
            player.SetState<GamePlayerState_AutoDefenseBlock>(FSMData.Attacker(ball.Dribbler));
            return;
        }
    }
}
