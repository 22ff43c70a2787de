namespace Sevens.Competitions;

/// <summary>Quick, sofa, ranking and Nations Cup matches have no named rival.</summary>
public static class PlainRival
{
    /// <summary>Clears what the last league, cup, tour or challenge match left in the match settings: its difficulty, and its rival's look, stats and level.</summary>
    public static void Reset()
    {
        var settings = matchData.Instance;
        RestoreDifficulty();
        settings.items[1] = new matchData.Items();
        settings.rematching = false;
        ConexionManager.instance?.opponentInfo = null;
    }

    /// <summary>Back to the difficulty of the settings. Leagues and challenges set their own at kick-off.</summary>
    public static void RestoreDifficulty() => matchData.Instance.difficulty = PauseInMenu.StoredDifficulty;
}
