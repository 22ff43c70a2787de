/*
 * Gives each button of the QA panel one method without parameters, apart from GiveAchievement,
 * which takes an id. Currency goes through Money, energy through the player's record and levels
 * through the experience bar, while achievements and the leaderboard go to the games service. The
 * achievement buttons share Grant, which turns a medal into the service's id.
 */
namespace Sevens.DevTools;

/// <summary>The buttons of the QA panel: coins, energy, levels and achievements without playing for them. The next save keeps the changes.</summary>
public sealed class DebugQAHandler : Component
{
    /// <summary>
    /// Bills are the hard currency and coins the soft one; both use the same two amounts.
    /// </summary>
    private const int Little = 100, Much = 10000, AllEnergy = 200, LevelXp = 1000;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    public void CoinsHardPlus() => Money.GiveBills(Little);

    public void CoinsHardPlus10000() => Money.GiveBills(Much);

    /// <summary>Can make the bills negative.</summary>
    public void CoinsHardLess() => Money.GiveBills(-Little);

    public void CoinsSoftPlus() => Money.GiveCoins(Little);

    public void CoinsSoftPlus10000() => Money.GiveCoins(Much);

    public void CoinsSoftLess() => Money.GiveCoins(-Little);

    public void EnergyFull()
    {
        Record.AddEnergy(AllEnergy);
        // The record is changed directly, so this event is what tells listeners that the energy is
        // different. EnergyEmpty does the same.
        EventManager.TriggerEvent(GameEvents.UpdateEnergy);
    }

    public void EnergyEmpty()
    {
        Record.UseEnergy(AllEnergy);
        EventManager.TriggerEvent(GameEvents.UpdateEnergy);
    }

    /// <summary>
    /// Adds a fixed 1000 points without looking at what the level requires. If no experience bar is
    /// found, nothing happens.
    /// </summary>
    public void LevelUp() => Scenes.Find<ExperienceBarHandler>()?.AddXP(LevelXp);

    public void RestorePurchases()
    {
        BackLogger.Log("== QA == Restore Purchases");
        // Without a connection manager the press is only logged.
        ConexionManager.instance?.RestorePurchases();
    }

    public void ADSShowNetworks() => TavrelBack.Instance.ADS_TestAdsNetworks();

    public void ForceOpponent() { }

    public void ShowStarterPack() { }

    // ---- the games service

    public void GiveAchievementTutorialComplete() => Grant("TutorialComplete", "medal001");

    public void GiveAchievementFirstWin() => Grant("FirstWin", "medal002");

    public void GiveAchievementWinSeason() => Grant("WinSeason", "medal003");

    public void GiveAchievementChallengeAFriend() => Grant("ChallengeAFriend", "medal004");

    public void GiveAchievementUpgradeDivision() => Grant("UpgradeDivision", "medal005");

    public void GiveAchievementUpgradeDivision5() => Grant("UpgradeDivision5", "medal006");

    public void GiveAchievementUpgradeDivision10() => Grant("UpgradeDivision10", "medal007");

    public void GiveAchievementCustomize() => Grant("Customize", "medal008");

    public void GiveAchievementStats1() => Grant("Stats", "medal009");

    /// <summary>
    /// The medal numbers have a gap here: 009 is followed by 011, so they cannot be derived from
    /// the order of the methods.
    /// </summary>
    public void GiveAchievementAllStats() => Grant("AllStats", "medal011");

    public void GiveAchievementScoreOneGoal() => Grant("ScoreOneGoal", "medal012");

    public void GiveAchievementScoreThreeGoals() => Grant("ScoreThreeGoals", "medal013");

    public void GiveAchievementScoreFiveGoals() => Grant("ScoreFiveGoals", "medal014");

    public void ScoreOneGoalForLeaderboard()
    {
        BackLogger.Log("[GOOGLESERVICES] ScoreOneGoalForLeaderboard...");
        // Each press reports a value of 1, without reading or changing the goals in the player's
        // progress.
        TavrelBack.Instance.ReportScore(1, PlayerProgressData.GoalsLeaderboard);
    }

    /// <summary>Reports straight to the service, at every press, and leaves the player's medals alone.</summary>
    public void GiveAchievement(string achievementId)
    {
        BackLogger.Log($"[GOOGLESERVICES] GiveAchievement({achievementId})");
        TavrelBack.Instance.GamesService.ReportProgress(achievementId, 100, static ok => BackLogger.Log(ok ? "[GOOGLESERVICES] ... success!" : "[GOOGLESERVICES] ... failed."));
    }

    /// <summary>
    /// The name appears only in the log; the medal alone decides what is granted. FirstWin, for
    /// example, logs "GiveAchievementFirstWin..." and then reports the id that AchievementOf
    /// returns for "medal002".
    /// </summary>
    private void Grant(string name, string medal)
    {
        BackLogger.Log($"[GOOGLESERVICES] GiveAchievement{name}...");
        GiveAchievement(PlayerProgressData.AchievementOf(medal));
    }
}
