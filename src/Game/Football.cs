namespace Sevens;

/// <summary>Makes the game's scenes, templates and kinds of content known. Call it once after <see cref="Game.Reset"/>.</summary>
public static class Football
{
    /// <summary>What a player sees first.</summary>
    public const string FirstScene = LoadingScene.Boot;

    public static void Register()
    {
        FootballerAnimator.Register();
        EffectTemplates.Register();
        SoccerIngame.Register();
        EconomyMenus.Register();
        SoccerTutorial.Register();
        Curtain.Register();
        AdBackground.Register();
        GooglePlayAchievementsChecker.Register();
        MenuScene.Register();
        QuestionPopUps.Register();
        LoadingScene.Register();
        StartScreen.Register();
        FirstRun.Register();
        LockerScreens.Register();
        SettingsPopUp.Register();
        TrophyRoom.Register();
        RateAppHandler.Register();
        SparePieces.Register();
        TransitionManager.Register();
        SelectionScreens.Register();
        LeagueScreen.Register();
        CupScreen.Register();
        TourScreen.Register();
        VersusScreen.Register();
        ResultHandlers.Register();
        ChallengeScreen.Register();
        FriendsPopUp.Register();
        LogInScreens.Register();
        QuickMatch.Register();
        Workshop.Register();
        Workbench.Register();
        PlayPage.Register();
        SofaScreens.Register();
        ResultScreen.Register();
        NationsCupScenes.Register();
        RankingScene.Register();
        OnlineMenu.Register();
        KitRoomScene.Register();
    }

    /// <summary>Adds the scenes that players never see: for the tools, the tests and "--scene". Call it after <see cref="Register"/>.</summary>
    public static void RegisterDeveloperScenes()
    {
        Showcase.Showcase.Register();
    }
}
