namespace Sevens.Backend;

/// <summary>On the start screen: reports, once for each device, the medals that were won before the games service had signed in.</summary>
public sealed class GooglePlayAchievementsChecker : Component, IUIStart
{
    private const string ReportedKey = "PP_GPlayPreviouslyEarnedMedals";

    public static void Register() => MenuScene.Extend(ComponentUIID.main_buttons, static piece => piece.Root.Add<GooglePlayAchievementsChecker>());

    public void OnMenuReady()
    {
        if (!TavrelBack.Instance.IsGoogleOrGameCenterUserAuthenticated() || PersistenceUtils.GetInt(ReportedKey) != 0)
            return;
        PlayerProgressData.TryReportingPreviouslyEarnedAchievements();
        PersistenceUtils.SetInt(ReportedKey, 1);
    }
}
