/*
 * Drives the footballers' animator controller without a match, apart from the last test, and
 * checks where its states lead and when their tags come and go. `NewFootballer` resets the game
 * and yields a lone animator. The tests then set a state, number or trigger and call `Steps`, at
 * 0.04 seconds a step, before they read the result. Two further tests compare the skeletons of
 * models and clips, and the speed of the feet with that of the ground.
 */
namespace Sevens.Tests.Players;

/// <summary>The footballers' animator controller. States wait for its tags, so a missing tag would hang the match.</summary>
public class FootballerAnimatorTests
{
    private static Animator NewFootballer()
    {
        Game.Reset();
        Football.Register();
        return new SceneObject("footballer").Add<Animator>(it => it.Controller = Resources.Need<AnimatorController>("Match/footballer"));
    }

    private static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            Game.AdvanceStep();
    }

    [Fact]
    public void Whatever_happens_ends_in_a_state_tagged_Idle()
    {
        var animator = NewFootballer();
        // Looping states are left out because they do not end by themselves.
        foreach (var state in animator.Controller.States.Where(state => !state.Loop))
        {
            animator.FadeTo("Jog");
            Steps(1);
            animator.FadeTo(state.Name);
            // 125 steps are 5 seconds, which has to be enough for the state and whatever follows
            // it to run out.
            Steps(125);

            // A state whose `End` is `Back` need not reach the Idle tag.
            Assert.True(animator.HasTag("Idle") || state.End == AnimatorController.Back, $"{state.Name} ends in {animator.StateName}");
        }
    }

    [Theory]
    // animation, steps of 0.04 s until the tag appears, the tag, steps for which it stays
    [InlineData("Pass", 2, "kick", 9)]
    [InlineData("Pass 0", 0, "kick", 9)]
    [InlineData("Strike Foward Jog (1)", 3, "kick", 11)]
    [InlineData("Goalkeeper Placing Ball", 13, "kick", 12)]
    [InlineData("Header", 0, "kick", 17)]
    [InlineData("Fall Face", 44, "standup", 29)] // getting up starts during the fall's cross-fade
    [InlineData("ReceiveHandsUp", 0, "receive", 13)]
    [InlineData("Top Left Save", 0, "Save", 47)]
    [InlineData("catch 4", 25, "SaveArrive", 6)]
    public void Tags_come_and_go_in_time(string state, int waits, string tag, int lasts)
    {
        foreach (int frames in new[] { 1, 3 }) // the timing must not depend on the frame rate
        {
            var animator = NewFootballer();
            Game.FramesPerStep = frames;
            animator.FadeTo(state);

            // The order matters, as both counts run on the same animator: the first stops when the
            // tag appears, the second starts there. "Pass" gives 2 and then 9, so its tag is up
            // from 0.08 to 0.44 seconds.
            Assert.Equal((waits, lasts), (StepsWhile(animator, tag, seen: false), StepsWhile(animator, tag, seen: true)));
        }
    }

    private static int StepsWhile(Animator animator, string tag, bool seen)
    {
        int steps = 0;
        // The tag is tested before the step, so one that is there at once gives 0. The cap of 500
        // turns a tag that stays away into a failed comparison instead of an endless loop.
        for (; animator.HasTag(tag) == seen && steps < 500; steps++)
            Steps(1);
        return steps;
    }

    [Fact]
    public void Numbers_and_triggers_lead_to_their_state_once()
    {
        foreach (var (state, target) in new[] { (11, "Fall Back"), (12, "Fall Face"), (14, "Fall Side"), (15, "Stumble") })
        {
            var animator = NewFootballer();
            animator.SetInt("State", state);
            Steps(1);
            // The number must be back at 0 after one step, or it would lead to the same fall
            // again.
            Assert.Equal((target, 0), (animator.StateName, animator.GetInt("State")));
        }

        foreach (var (trigger, target) in new[] { ("ShootPush", "Kick Push"), ("PassSteal", "Throw In"), ("Push", "Push") })
        {
            var animator = NewFootballer();
            animator.SetTrigger(trigger);
            Steps(1);
            Assert.Equal(target, animator.StateName);
            Steps(125);
            Assert.True(animator.HasTag("Idle"));
        }
    }

    [Fact]
    public void A_beaten_keeper_shows_it_after_his_landing_and_an_old_goal_spoils_no_save()
    {
        var keeper = NewFootballer();
        keeper.FadeTo("Top Right Save");
        Steps(5);
        keeper.SetTrigger("Defeat");
        // The trigger is set before this fade and must outlast it, so that "Defeat" follows the
        // landing. The same order with "Bottom Left Save" below has to end in "idle" instead.
        keeper.FadeTo("Top Right Save 0");
        Steps(26);
        Assert.Equal(("Defeat", true), (keeper.StateName, keeper.GetBool("CanSave")));

        keeper.SetTrigger("Defeat");
        keeper.FadeTo("Bottom Left Save");
        Steps(32);
        Assert.Equal("idle", keeper.StateName);
    }

    [Fact]
    public void Who_stands_often_has_a_look_around()
    {
        var animator = NewFootballer();
        bool looked = false;
        // The look need not come at the first stop, so he gets up to ten, each a short walk and 2
        // seconds of standing. The loop ends at the first look, when the counter must be back at
        // 0.
        for (int i = 0; i < 10 && !looked; i++)
        {
            animator.FadeTo("Walk");
            Steps(5);
            animator.FadeTo("Standing Idle (1)");
            Steps(50);
            looked = animator.IsIn("Idle Look");
        }

        Assert.True(looked);
        Assert.Equal(0, animator.GetInt("IddleAmounts"));
    }

    [Theory]
    [InlineData("Models/footballer")]
    [InlineData("Models/footballer_match")]
    public void The_clips_move_the_joints_that_bend_the_skin(string path)
    {
        Game.Reset();
        var model = Resources.Need<Model>(path);
        var clips = Resources.Need<ClipSet>("Models/footballer");

        // One node index is looked up in both lists of names. If the orders differed, a clip would
        // turn the wrong bone without any error.
        foreach (var joint in model.Parts.SelectMany(part => part.Mesh.Joints))
            Assert.Equal(model.Nodes.Names[joint.Node], clips.Joints.Names[joint.Node]);
    }

    [Fact]
    public void Legs_go_as_fast_as_the_ground_passes()
    {
        const float onTheGround = 0.09f;
        var match = TestMatch.InOpenPlay(seed: 3);
        // Only these three gaits are measured. Each must occur at least once, because the median
        // is read as element `Count / 2` and an empty list has none.
        var slips = new Dictionary<string, List<float>> { ["Jog"] = [], ["Run"] = [], ["Fast Run 0"] = [] };
        var feet = match.Everybody.SelectMany(player => new[] { "rig:LeftToeBase", "rig:RightToeBase" }.Select(bone =>
            (player.animationDemo.animator, Foot: player.animationDemo.animator.Bone(bone).Transform))).ToArray();
        // The states start as null, so the first step only fills in the places and measures
        // nothing.
        var before = new (string State, Vector3 Place)[feet.Length];
        for (int step = 0; step < 1000; step++)
        {
            match.Steps(1);
            for (int i = 0; i < feet.Length; i++)
            {
                var now = (State: feet[i].animator.StateName, Place: feet[i].Foot.Position);
                // A foot counts as planted if it is below 9 cm before and after the step and the
                // state stayed the same. Its horizontal speed is then pure sliding, ideally 0.
                if (now.State == before[i].State && slips.TryGetValue(now.State, out var found) && MathF.Max(now.Place.Y, before[i].Place.Y) < onTheGround)
                    found.Add(Vector3.Distance(now.Place.Flat(), before[i].Place.Flat()) / Time.Step);
                before[i] = now;
            }
        }

        // He jogs at 5 m a second and sprints at 10.
        Assert.All(slips, of => Assert.InRange(of.Value.Order().ElementAt(of.Value.Count / 2), 0, 1.5f));
    }
}
