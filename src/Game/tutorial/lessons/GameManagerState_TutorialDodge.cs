namespace Sevens.Tutorial;

/// <summary>The lesson on spinning away from a push.</summary>
public class GameManagerState_TutorialDodge : DodgeLesson
{
    protected override string Announcement => GameEvents.TutorialSpin;

    protected override string Step => "dodge_done";

    protected override string Advice => "school/again spin";

    protected override bool Pushes => true;

    protected override float AttackDistance => 4;

    protected override bool IsEvading => Learner.CurrentState is GamePlayerState_Dodge;

    protected override bool IsAttacking => Opponent.CurrentState is GamePlayerState_TryToHit or GamePlayerState_Tackle;

    protected override void Restart() => StartAgain<GameManagerState_TutorialDodge>();

    protected override string Instruction(int controller) =>
        $"{Texts.Get("school/spin")} {LessonPrompts.Move(controller)}+{LessonPrompts.Run(controller)} , {LessonPrompts.Jump(controller)}";

    // A spin reaches further than the push begins. It would fell the chaser before he attacks, and a well-timed spin would fail the lesson.
    protected override void Challenge()
    {
        LetSpinHit(Opponent.CurrentState is not GamePlayerState_TutorialChase);
        base.Challenge();
    }

    public override void Leave()
    {
        base.Leave();
        LetSpinHit(true);
    }

    private void LetSpinHit(bool hits) => Learner.tackleCollider.Get<Collider>()!.Enabled = hits;
}
