namespace Sevens.Tutorial;

/// <summary>The lesson on jumping over a slide tackle.</summary>
public class GameManagerState_TutorialDodgeSlideTackle : DodgeLesson
{
    protected override string Announcement => GameEvents.TutorialJump;

    protected override string Step => "dodge_tackle_done";

    protected override string Advice => "school/again jump";

    protected override bool Pushes => false;

    protected override float AttackDistance => 10;

    protected override bool IsEvading => Learner.CurrentState is GamePlayerState_DodgeAir;

    protected override bool IsAttacking => Opponent.CurrentState is GamePlayerState_SlideTackling;

    protected override void Restart() => StartAgain<GameManagerState_TutorialDodgeSlideTackle>();

    protected override string Instruction(int controller) => $"{Texts.Get("tutorial text 15")} {LessonPrompts.Move(controller)}+{LessonPrompts.Jump(controller)}";

    protected override void SetUp()
    {
        base.SetUp();
        LetSlideThrough(true);
    }

    public override void Leave()
    {
        base.Leave();
        LetSlideThrough(false);
        Learner.Rest();
        Opponent.Rest();
    }

    // As in open play, bodies don't touch: the slide would push the jumping learner back for metres.
    private void LetSlideThrough(bool passes) => Opponent.Object.Get<Collider>()!.Enabled = !passes;
}
