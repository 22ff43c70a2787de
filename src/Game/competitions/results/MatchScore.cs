namespace Sevens.Competitions;

/// <summary>The last match's goals from the player's side. Which field of <see cref="matchData"/> holds them depends on the mode.</summary>
public static class MatchScore
{
    public static int Own => IsOwnAway ? Settings.partialResultAway : Settings.partialResultHome;

    public static int Rival => IsOwnAway ? Settings.partialResultHome : Settings.partialResultAway;

    /// <summary>Above 0 for a win, below 0 for a defeat. A shoot-out decides a level cup match.</summary>
    public static int Lead => Own == Rival && Settings.gameMode == matchData.GameMode.tournament
        ? Settings.tournamentResultHomePenalties - Settings.tournamentResultAwayPenalties
        : Own - Rival;

    private static matchData Settings => matchData.Instance;

    private static bool IsOwnAway => Settings.gameMode is matchData.GameMode.seasson or matchData.GameMode.challengeReceive;
}
