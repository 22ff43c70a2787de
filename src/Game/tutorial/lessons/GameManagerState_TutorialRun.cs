/*
 * Passes the learner once the time spent sprinting exceeds walkCounter seconds in total; the
 * inherited Challenge does the counting and asks IsDoingIt each frame.
 */
namespace Sevens.Tutorial;

/// <summary>The lesson on sprinting.</summary>
public class GameManagerState_TutorialRun : MovementLesson
{
    protected override string Announcement => GameEvents.TutorialRun;

    protected override string Step => "run_done";

    /// <summary>
    /// The run flag alone does not count: the base check still demands a squared speed above 10.
    /// </summary>
    protected override bool IsDoingIt => base.IsDoingIt && Learner.mover.isRunning;

    protected override string Instruction(int controller) => $"{Texts.Get("tutorial text 6")} {LessonPrompts.Move(controller)}+{LessonPrompts.Run(controller)}";

    protected override void SetUp()
    {
        base.SetUp();
        Ball.SetState<BallState_Loose>(null);
    }

    public override void Leave()
    {
        base.Leave();
        Ball.SetState<BallState_OutOfBounds>(null);
    }
}
