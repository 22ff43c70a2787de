/*
 * Pins down when a state change becomes visible within a step and when its behaviours are told.
 * Eye notes what the physics, frame and late phases see and can ask for the kick in one of them,
 * while Witness notes entering and leaving. Both can write to one list, which then shows the order
 * of phases and behaviours together. The other tests cover hiding, disabling, cloning and pausing.
 */
namespace Sevens.EngineTests.Animation;

public class PhaseTests
{
    private static AnimatorController Controller() => new()
    {
        Ints = ["kicks"],
        States =
        [
            new() { Name = "stand", Tag = "idle", Length = 1, Loop = true, Behaviours = [new Witness()] },
            new() { Name = "kick", Tag = "kick", Length = 0.2f, End = "stand", Fade = 0, Behaviours = [new Witness()] },
        ],
    };

    /// <summary>
    /// The animators run between the frame and late phases. A kick asked for before that is entered
    /// in the same step and, being 0.2 s long, is over at the second run. Asked for in the late
    /// phase, it is entered one step later and is still current at the end.
    /// </summary>
    [Theory]
    // The phase that asks for the kick -> what each phase of that step and the next one sees.
    [InlineData("step", "step kick, frame kick, leave, enter, late kick | step kick, frame kick, leave, enter, late idle")]
    [InlineData("frame", "step idle, frame kick, leave, enter, late kick | step kick, frame kick, leave, enter, late idle")]
    [InlineData("late", "step idle, frame idle, late kick | step kick, frame kick, leave, enter, late kick")]
    public void A_state_is_current_at_once_and_its_behaviours_run_with_the_animators(string phase, string expected)
    {
        var animator = Clockwork.Start(Controller());
        // This step lets "stand" be entered before the lists are joined, so that its "enter" is
        // not among the expected entries.
        Clockwork.Steps(1);
        var eye = animator.Object.Add<Eye>(it => it.KicksIn = phase);
        Witness.Seen = eye.Seen;

        Clockwork.Steps(1);
        eye.Seen.Add("|");
        Clockwork.Steps(1);

        Assert.Equal(expected, string.Join(", ", eye.Seen).Replace(", |, ", " | "));
    }

    [Fact]
    public void Hiding_starts_over_and_disabling_only_freezes()
    {
        var animator = Clockwork.Start(Controller());
        animator.FadeTo("kick");
        animator.SetInt("kicks", 3);
        Clockwork.Steps(1);

        animator.Enabled = false;
        Clockwork.Steps(5);
        // One step of 0.1 s is half of the kick's 0.2 s, and the five steps while disabled add
        // nothing.
        Assert.Equal(("kick", 0.5f, 3), (animator.StateName, animator.Progress, animator.GetInt("kicks")));

        animator.Object.Active = false;
        animator.Object.Active = true;
        // Hiding resets state, progress and parameters, even though the animator is still
        // disabled.
        Assert.Equal(("stand", 0f, 0), (animator.StateName, animator.Progress, animator.GetInt("kicks")));
    }

    [Fact]
    public void Each_animator_has_state_behaviours_of_its_own()
    {
        var controller = Controller();
        var first = Clockwork.Start(controller);
        var second = first.Object.Clone().Get<Animator>()!;
        Witness.Seen = [];
        Clockwork.Steps(1);
        first.FadeTo("kick");
        Clockwork.Steps(1);

        // Both animators enter "stand", then only the first one leaves it for "kick". A behaviour
        // shared between them would be entered twice in a row and fail the check in Tell.
        Assert.Equal(["enter", "enter", "leave", "enter"], Witness.Seen);
        Assert.Equal(("kick", "stand"), (first.StateName, second.StateName));
    }

    [Fact]
    public void Only_real_time_animators_move_in_the_pause()
    {
        var menu = Clockwork.Start(Controller());
        menu.RealTime = true;
        var man = new SceneObject("man").Add<Animator>(it => it.Controller = menu.Controller);
        Time.Scale = 0;

        Clockwork.Steps(2);

        Assert.Equal((0.2f, 0f), (menu.Progress, man.Progress));
    }

    private sealed class Witness : StateBehaviour
    {
        /// <summary>
        /// Static, because the animators use behaviour instances of their own that a test cannot
        /// reach. A test must set it before the steps it wants to observe.
        /// </summary>
        public static List<string> Seen = [];

        private bool isIn;

        public override void OnEnter(Animator animator) => Tell("enter", true);

        public override void OnLeave(Animator animator) => Tell("leave", false);

        private void Tell(string what, bool enters)
        {
            // Entering and leaving must alternate for each instance, beginning with entering.
            Assert.NotEqual(enters, isIn);
            isIn = enters;
            Seen.Add(what);
        }
    }

    private sealed class Eye : Component
    {
        public string KicksIn = "";
        public List<string> Seen = [];

        private bool hasKicked;

        protected override void OnPhysicsStep() => Look("step");

        protected override void OnFrame() => Look("frame");

        protected override void OnLateFrame() => Look("late");

        private void Look(string phase)
        {
            var animator = Object.Get<Animator>()!;
            // The request is made once and before the look, so the asking phase already sees its
            // own effect.
            if (phase == KicksIn && !hasKicked)
            {
                hasKicked = true;
                animator.FadeTo("kick");
            }

            Seen.Add($"{phase} {(animator.HasTag("kick") ? "kick" : "idle")}");
        }
    }
}
