namespace Sevens.App;

/// <summary>
/// Progress of missions, medals and trophies, kept in the save data. Game code reports events here; a mission counts them only
/// while it is active.
/// </summary>
public static partial class PlayerProgressData
{
    public const string URLJsonMissions = "IconsData/missions";
    public const string URLJsonMedals = "IconsData/medals";
    public const string URLJsonTrophies = "IconsData/trophies";

    public const string GoalsLeaderboard = "total_goals";

    /// <summary>Maps medal ids to the achievement names of the games service.</summary>
    private static readonly (string Medal, string Achievement)[] MEDAL_TO_ACHIEVEMENT =
    [
        ("medal001", "lessons"), ("medal002", "first_win"), ("medal003", "season"), ("medal004", "challenge"), ("medal005", "level_2"), ("medal006", "level_5"),
        ("medal007", "level_10"), ("medal008", "dressed"), ("medal009", "trained"), ("medal011", "trained_to_the_top"), ("medal012", "first_goal"),
        ("medal013", "three_goals"), ("medal014", "five_goals"),
    ];

    private static readonly int[] goalMissions = [1, 5, 6, 7, 8, 9, 10, 11];
    private static readonly int[] levelMissions = [2, 12, 13, 14, 15, 16, 17, 18];
    private static readonly int[] tackleMissions = [3, 19, 20, 21, 22, 23, 24, 25];
    private static readonly int[] shoppingMissions = [4, 26, 27, 28, 29, 30, 31, 32];

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    // ---- events

    public static void newGoal()
    {
        Progress(goalMissions);
        SetMedalAchieved("medal012");
        int goals = Count("PP_Goals");
        if (goals > 2)
            SetMedalAchieved("medal013");
        if (goals > 4)
            SetMedalAchieved("medal014");
        Record.totalGoals++;
        Log.Info($"TOTAL_GOALS: {Record.totalGoals}");
        TavrelBack.Instance.ReportScore(Record.totalGoals, GoalsLeaderboard);
    }

    public static void newTackle() => Progress(tackleMissions);

    public static void newWin()
    {
        Count("PP_Wins");
        SetMedalAchieved("medal002");
    }

    public static void endTutorial() => SetMedalAchieved("medal001");

    public static void EndSeason() => SetMedalAchieved("medal003");

    /// <summary>Any cup, also the Nations Cup.</summary>
    public static void WinCup() => SetMedalAchieved("medal010");

    public static void Challenge() => SetMedalAchieved("medal004");

    /// <summary>Updates the level medals and missions. Safe to call repeatedly: each new level counts once.</summary>
    public static void newDivision()
    {
        int level = Record.lvl;
        if (level > 1)
            SetMedalAchieved("medal005");
        if (level > 4)
            SetMedalAchieved("medal006");
        if (level > 9)
            SetMedalAchieved("medal007");

        int counted = Math.Max(1, Preferences.GetInt("PP_Level", 1)); // a damaged file may hold a number far below, and the loop would not end
        LevelsAreCounted(level);
        for (int i = counted; i < level; i++)
            Progress(levelMissions);
        if (counted < level)
            Store();
    }

    /// <summary>Marks the levels up to this one as counted, such as those of a save restored from the cloud.</summary>
    public static void LevelsAreCounted(int level) => Preferences.SetInt("PP_Level", level);

    /// <summary>Call when the captain's new item was bought, wherever it was sold. It is worth a medal at once.</summary>
    public static void SetPreCustomization()
    {
        Progress(shoppingMissions);
        Store();
        SetMedalAchieved("medal008");
    }

    /// <summary>Call when the player returns from dressing the captain. Older versions noted a purchase in the preferences, and awarded the medal only here.</summary>
    public static void SetCustomization()
    {
        const string Noted = "PP_PreCustomization";
        if (Preferences.GetInt(Noted) != 1)
            return;
        SetMedalAchieved("medal008");
        Preferences.Delete(Noted); // another captain may be loaded on this machine
    }

    /// <param name="level">1 for any upgrade, 2 when one stat is at its maximum, 3 when all are.</param>
    public static void newUpgrade(int level)
    {
        if (level >= 1)
            SetMedalAchieved("medal009");
        if (level > 2)
            SetMedalAchieved("medal011");
    }

    /// <summary>Resets the count of goals in one match; call when a match begins.</summary>
    public static void resetGoals() => Preferences.SetInt("PP_Goals", 0);

    // ---- missions

    public static bool IsMissionActive(string id) => Record.PP_Mission_Active.Contains(id);

    public static bool IsMissionClaimed(string id) => Record.PP_Mission_Claimed.Contains(id);

    public static int GetMissionProgress(string id) => Record.PP_Mission_Progress.GetValueOrDefault(id);

    public static bool IsRewardWaiting(MissionCustomization mission) => IsMissionActive(mission.id) && GetMissionProgress(mission.id) >= mission.steps;

    /// <summary>
    /// Activates the first unclaimed mission of each title, so that it counts from now on. The last one of a title starts again once it is claimed.
    /// </summary>
    /// <returns>The positions of these missions in the list.</returns>
    public static List<int> ActivateMissions(IReadOnlyList<MissionCustomization> missions)
    {
        var titles = new HashSet<string>();
        var positions = new List<int>();
        for (int p = 0; p < missions.Count; p++)
        {
            if (missions[p].areLast && IsMissionClaimed(missions[p].id))
                RestartMission(missions[p].id);
            if (IsMissionClaimed(missions[p].id) || !titles.Add(missions[p].title))
                continue;
            ActiveMission(missions[p].id);
            positions.Add(p);
        }

        return positions;
    }

    public static void ActiveMission(string id) => AddOnce(Record.PP_Mission_Active, id);

    public static void UnActiveMission(string id) => Record.PP_Mission_Active.Remove(id);

    public static void ProgressMission(string id)
    {
        if (!IsMissionActive(id))
            return;
        Record.PP_Mission_Progress[id] = GetMissionProgress(id) + 1;
        RefreshButton()?.showMessage();
    }

    /// <summary>Marks a mission's reward as collected and deactivates the mission.</summary>
    public static void ClaimMission(string id)
    {
        AddOnce(Record.PP_Mission_Claimed, id);
        UnActiveMission(id);
        RefreshButton();
        Store();
    }

    public static void RestartMission(string id)
    {
        Record.PP_Mission_Progress.Remove(id);
        Record.PP_Mission_Claimed.Remove(id);
        Record.Save();
    }

    // ---- medals and trophies

    public static bool GetMedalAchieved(string id) => Record.PP_Medal_Achieved.Contains(id);

    public static void SetMedalAchieved(string id)
    {
        if (AddOnce(Record.PP_Medal_Achieved, id))
            Store();
        ReportAchievementForMedal(id);
    }

    /// <summary>A medal's achievement name at the games service.</summary>
    public static string AchievementOf(string medal) => MEDAL_TO_ACHIEVEMENT.First(row => row.Medal == medal).Achievement;

    public static void ReportAchievementForMedal(string id)
    {
        foreach (var (medal, achievement) in MEDAL_TO_ACHIEVEMENT)
        {
            if (medal == id)
                TavrelBack.Instance.ReportAchievement(achievement, 100);
        }
    }

    /// <summary>Reports all earned medals again, for players who were not signed in when they earned them.</summary>
    public static void TryReportingPreviouslyEarnedAchievements()
    {
        Log.Info("TryReportingPreviouslyEarnedAchievements...");
        foreach (var (medal, achievement) in MEDAL_TO_ACHIEVEMENT)
        {
            if (!GetMedalAchieved(medal))
                continue;
            Log.Info($"Previously earned medal ({medal}) -> report achievement");
            TavrelBack.Instance.ReportAchievement(achievement, 100);
        }
    }

    public static bool GetTrophieWinned(string id) => Record.PP_Trophie_Winned.Contains(id);

    public static void SetTrophieWinned(string id) => AddOnce(Record.PP_Trophie_Winned, id);

    // ---- migration

    /// <summary>
    /// Migrates progress that older versions kept in the preferences into the save data. The save is written first; the
    /// preferences follow at the end of the frame.
    /// </summary>
    public static void checkPrefsProgres()
    {
        bool any = false;
        foreach (var mission in UtilsTools.ReadItems<MissionCustomization>(URLJsonMissions))
        {
            if (Take(mission.id, "Progress") is { } progress)
            {
                Record.PP_Mission_Progress[mission.id] = progress;
                any = true;
            }

            any |= Move(mission.id, "Claim", Record.PP_Mission_Claimed) | Move(mission.id, "IsActive", Record.PP_Mission_Active);
        }

        foreach (var medal in UtilsTools.ReadItems<MedalCustomization>(URLJsonMedals))
            any |= Move(medal.id, "Achieved", Record.PP_Medal_Achieved);
        foreach (var trophy in UtilsTools.ReadItems<TrophyCustomization>(URLJsonTrophies))
            any |= Move(trophy.id, "Winned", Record.PP_Trophie_Winned);
        if (any)
            Record.Save();
    }

    private static bool Move(string id, string what, List<string> into) => Take(id, what) == 1 && AddOnce(into, id);

    private static int? Take(string id, string what)
    {
        string key = $"PP_{id}_{what}";
        if (!Preferences.Has(key))
            return null;
        int value = Preferences.GetInt(key);
        Preferences.Delete(key);
        return value;
    }

    // ---- helpers

    private static void Progress(int[] missions)
    {
        foreach (int number in missions)
            ProgressMission($"mission{number:000}");
    }

    /// <returns>The trophy room's button; null if the current scene has none.</returns>
    private static PlayerProgressButton? RefreshButton()
    {
        var button = Scenes.Find<PlayerProgressButton>();
        button?.checkNewReward();
        button?.updateAlertIcon();
        return button;
    }

    private static int Count(string key)
    {
        int count = Preferences.GetInt(key) + 1;
        Preferences.SetInt(key, count);
        return count;
    }

    /// <summary>Saves locally, and to the cloud too if there is a connection manager.</summary>
    internal static void Store()
    {
        if (ConexionManager.instance is { } connection)
            connection.Save();
        else
            Record.Save();
    }

    private static bool AddOnce(List<string> list, string id)
    {
        if (list.Contains(id))
            return false;
        list.Add(id);
        return true;
    }
}
