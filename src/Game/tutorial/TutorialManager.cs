namespace Sevens.Tutorial;

/// <summary>Leads through the lesson.</summary>
public class TutorialManager : Component
{
    private static readonly GameSlot<int> step = new();

    /// <summary>Step of the first evening: 0 when it is over or was skipped.</summary>
    public static int FTUEstep { get => step.Value; set => step.Value = value; }

    public void Init() { }
}
