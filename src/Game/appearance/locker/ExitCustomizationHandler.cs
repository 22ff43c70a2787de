namespace Sevens.Appearance;

/// <summary>Leaves the locker for the start screen, and ends the guided first run if this was its last step.</summary>
public sealed class ExitCustomizationHandler : Component
{
    /// <summary>The name of the "Done" button on the last screen. On any other object this is the way back.</summary>
    public const string DoneButton = "Cheers_Exit_Btn";

    public void OnClick()
    {
        PlayerProgressData.SetCustomization();
        if (TutorialManager.FTUEstep == 2)
        {
            TutorialManager.TrackTutorialProgress(Object.Name == DoneButton ? "customization_exit_btn" : "customization_back_btn", onlyInFTUE: true);
            TutorialManager.TrackTutorialProgress("ftue_complete", onlyInFTUE: true);
            TutorialManager.FTUEComplete();
        }

        LoadMultipleScenes.Current?.GoToScreen(ScreensUIID.screen_start);
    }
}
