namespace Sevens.Competitions;

/// <summary>The last match's goals from the player's side. Which field of <see cref="matchData"/> holds them depends on the mode.</summary>
public static class MatchScore
{
    public static int Own => IsOwnAway ? Settings.partialResultAway : Settings.partialResultHome;

    public static int Rival => IsOwnAway ? Settings.partialResultHome : Settings.partialResultAway;

    /// <summary>The goals of the shoot-out that decided a level cup match; none after any other match.</summary>
    public static (int Own, int Rival)? ShootOut => Own == Rival && Settings.gameMode == matchData.GameMode.tournament
        ? (Settings.tournamentResultHomePenalties, Settings.tournamentResultAwayPenalties)
        : null;

    /// <summary>Above 0 for a win, below 0 for a defeat.</summary>
    public static int Lead => ShootOut is { } kicks ? kicks.Own - kicks.Rival : Own - Rival;

    private static matchData Settings => matchData.Instance;

    private static bool IsOwnAway => Settings.gameMode is matchData.GameMode.seasson or matchData.GameMode.challengeReceive;
}
