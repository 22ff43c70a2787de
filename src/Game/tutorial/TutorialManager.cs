namespace Sevens.Tutorial;

/// <summary>Leads through the lesson, which no menu offers so far.</summary>
public class TutorialManager : Component
{
    private static readonly GameSlot<int> step = new();

    /// <summary>Step of the first evening: 0 when it is over or was skipped.</summary>
    public static int FTUEstep { get => step.Value; set => step.Value = value; }

    public static void FTUEComplete() => FTUEstep = 0;

    /// <summary>Tells how far a newcomer has come.</summary>
    /// <param name="onlyInFTUE">Says nothing once the first evening is over.</param>
    public static void TrackTutorialProgress(string tutorialStep, bool onlyInFTUE)
    {
        if (FTUEstep > 0 || !onlyInFTUE)
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_TUTORIAL_PROGRESS, new KvEventParameter(KvAnalytics.PARAM_TUTORIAL_STEP, tutorialStep));
    }

    public void Init() { }
}
