namespace Sevens.Tutorial;

/// <summary>The lesson on moving.</summary>
public class GameManagerState_TutorialWalk : MovementLesson
{
    protected override string Announcement => GameEvents.TutorialMove;

    protected override string Step => "move_done";

    protected override string Instruction(int controller) => Texts.Get("tutorial text 4");

    protected override void SetUp()
    {
        base.SetUp();
        game.ShowMovementOnly(0);
        Touch.baseImage?.Enabled = false; // the plate below the buttons would stand there empty
    }

    public override void Leave()
    {
        base.Leave();
        Touch.arrowForTutorial?.Active = false;
        Touch.baseImage?.Enabled = true;
    }
}
