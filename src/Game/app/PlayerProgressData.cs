namespace Sevens.App;

/// <summary>Missions, medals and trophies hear here what happened.</summary>
public static class PlayerProgressData
{
    public static void newGoal() => Count("PP_Goals");

    public static void newTackle() { }

    public static void newWin() => Count("PP_Wins");

    public static void Challenge() { }

    /// <summary>A new match begins.</summary>
    public static void resetGoals() => PrefsContainer.Instance.SetInt("PP_Goals", 0);

    private static void Count(string key) => PrefsContainer.Instance.SetInt(key, PrefsContainer.Instance.GetInt(key, 0) + 1);
}
