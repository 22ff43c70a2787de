/*
 * Adds the QA pop-up to the menu and a debug panel entry that opens it. When the menu builds the
 * pop-up, Build puts the handler components on its root and makes one button for each of their
 * operations. The two overlay buttons go through Switch instead, which keeps no flag: whether the
 * overlay is on is read from the scenes each time.
 */
namespace Sevens.DevTools;

/// <summary>Builds the QA panel: a pop-up that leaves the purse and the experience bar of the start screen in view.</summary>
internal static class QaPanel
{
    public const string Name = "popupQA";

    private const float Third = 312;

    public static void Register()
    {
        MenuScene.AddPopUp(Name, Build);
        DebugPanel.Add("QA panel", static () =>
        {
            // Needs a current LoadMultipleScenes. The other pop-ups are closed before this one
            // opens, since the call would close it as well if it came second.
            LoadMultipleScenes.Current!.CloseAllPoPUp(start: false);
            LoadMultipleScenes.Current.OpenPopUp(Name);
        });
    }

    private static void Build(MenuPiece popUp)
    {
        var form = Form.Inside(Form.Area("panel", popUp.Content, 40, 40, 1010, 1000, "panel"));
        Form.LogPanel(popUp.Content, 1080, 150, 800, 560);
        popUp.Canvas.Object.Add<ShowsPurse>();

        var qa = popUp.Root.Add<DebugQAHandler>();
        var services = popUp.Root.Add<GoogleServicesUIButton>();
        Action[] operations =
        [
            qa.CoinsSoftPlus, qa.CoinsSoftPlus10000, qa.CoinsSoftLess, qa.CoinsHardPlus, qa.CoinsHardPlus10000, qa.CoinsHardLess,
            qa.EnergyFull, qa.EnergyEmpty, qa.LevelUp, qa.RestorePurchases, qa.ADSShowNetworks, qa.ForceOpponent, qa.ShowStarterPack,
            services.ShowAchievementsUI, services.ShowLeaderboardUI,
            qa.GiveAchievementTutorialComplete, qa.GiveAchievementFirstWin, qa.GiveAchievementWinSeason, qa.GiveAchievementChallengeAFriend,
            qa.GiveAchievementUpgradeDivision, qa.GiveAchievementUpgradeDivision5, qa.GiveAchievementUpgradeDivision10, qa.GiveAchievementCustomize,
            qa.GiveAchievementStats1, qa.GiveAchievementAllStats, qa.GiveAchievementScoreOneGoal, qa.GiveAchievementScoreThreeGoals,
            qa.GiveAchievementScoreFiveGoals, qa.ScoreOneGoalForLeaderboard, popUp.Root.Add<DebugPopUpButton>().DebugMessage,
        ];
        // The caption comes from the method's name, so renaming a handler changes its button:
        // GiveAchievementFirstWin reads "Award FirstWin". A lambda has no readable name, which is
        // why the buttons below pass their captions.
        foreach (var operation in operations)
            form.Button(operation, Third, operation.Method.Name.Replace("GiveAchievement", "Award "));

        var experience = popUp.Root.Add<DeleteMe>();
        form.Button(() => experience.OnClick(1), Third, "One point of experience");
        form.Button(static () => Switch<FrameCounter>(FrameCounter.Make), Third, "Frame counter");
        form.Button(static () => Switch<MemoryInfo>(MemoryInfo.Make), Third, "Memory");
        form.Button(popUp.Root.Add<ForceCrash>().OnClick, Third, "ForceCrash");
        form.NewLine().Button(static () => LoadMultipleScenes.Current!.ClosePopUp(), Third, "Close");
    }

    /// <summary>Shows an overlay, or takes it away. It stays across scenes.</summary>
    private static void Switch<T>(Action make) where T : Component
    {
        // The whole root goes, not just the object found: MemoryInfo sits on a text below its own
        // canvas, and the canvas would stay behind.
        if (Scenes.Find<T>() is { } shown)
            shown.Transform.Root.Object.Destroy();
        else
            make();
    }
}
