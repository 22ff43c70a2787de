namespace Sevens.App;

/// <summary>
/// The button that opens the trophy room, with an alert for an unclaimed mission reward. Its start screen also begins the first missions,
/// so that they count before anybody has seen them.
/// </summary>
public sealed class PlayerProgressButton : Component
{
    public Button button = null!;
    public Image alertImage = null!;

    /// <summary>The icon of a mission with an unclaimed reward; empty if there is none, or while a new player can't claim it.</summary>
    private string alert = "";

    // A new player gets the button after his first match: until then the first run locks the menu.
    private static bool IsShut => TutorialManager.FTUEstep == 1;

    public void checkNewReward()
    {
        var missions = UtilsTools.ReadItems<MissionCustomization>(PlayerProgressData.URLJsonMissions);
        alert = IsShut ? "" : missions.LastOrDefault(PlayerProgressData.IsRewardWaiting)?.icon ?? "";
    }

    public void updateAlertIcon() => alertImage.Object.Active = alert != "";

    public void showMessage()
    {
        if (alert != "")
            EventManager.TriggerEvent(GameEvents.MissionRewardMessage, EventManager.Instance.GetEventData(stringData: alert));
    }

    public void OnClick()
    {
        if (LoadMultipleScenes.Current is not { IsChanging: false })
            return;
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_PLAYERPROGRESS_ENTER);
        button.Object.Get<GoToScreenUI>()!.OnClick();
        button.Object.Active = false;
    }

    protected override void OnEnabled()
    {
        PlayerProgressData.ActivateMissions(UtilsTools.ReadItems<MissionCustomization>(PlayerProgressData.URLJsonMissions));
        button.Object.Active = !IsShut;
        EventManager.StartListening(GameEvents.ActivateProgressButton, ShowButton);
        checkNewReward();
        updateAlertIcon();
    }

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.ActivateProgressButton, ShowButton);

    protected override void OnFirstFrame() => showMessage();

    private void ShowButton(EventData data) => button.Object.Active = true;
}
