/*
 * Checks that clips and fades reach the bones, the skinning palette and the objects hung on bones.
 * Controller and ClipOf build three clips whose hand position encodes the movement and its
 * progress, so one x value tells what is playing and how far a blend has come. Clockwork resets
 * the game, which is shared by all tests, and then runs steps or state requests against the
 * animator. The last test drives the animators alone to measure their allocations.
 */
namespace Sevens.EngineTests.Animation;

/// <summary>A body whose hips stay 1 above the ground and whose hand shows which movement plays: x is 0 in "stand", runs from 2 to 3 in "reach", and is 10 in "point".</summary>
public class BodyTests
{
    /// <summary>
    /// Parents holds indices into Names, with -1 for the root. ClipOf must list its poses in this
    /// same order.
    /// </summary>
    private static readonly Skeleton joints = new()
    {
        Names = ["Dancer", "hips", "hand"],
        Parents = [-1, 0, 1],
        Rest = [Pose.Identity, Pose.Identity with { Position = Vector3.UnitY }, Pose.Identity],
    };

    private static AnimatorController Controller() => new()
    {
        Clips = new ClipSet { Joints = joints, Clips = [ClipOf("stand", 0, 0), ClipOf("reach", 2, 3), ClipOf("point", 10, 10)] },
        States =
        [
            new() { Name = "stand", Clip = "stand", Length = 1, Loop = true },
            new() { Name = "reach", Clip = "reach", Length = 1 },
            new() { Name = "point", Clip = "point", Length = 1, Loop = true },
        ],
    };

    private static Clip ClipOf(string name, float from, float to)
    {
        // The loop includes the last moment, so moment / last runs from exactly 0 to exactly 1 and
        // the clip ends on its "to" value.
        int last = Clip.LastMoment(1);
        var poses = new List<Pose>();
        for (int moment = 0; moment <= last; moment++)
        {
            // The hips are turned by 180 degrees, so that the test fails if the hand ignores its parent's rotation.
            var hips = new Pose(Vector3.UnitY, Quaternion.CreateFromYawPitchRoll(MathF.PI, 0, 0), Vector3.One);
            // Three poses per moment, in joint order. The half turn of the hips flips x, so the
            // hand's local x is negated: -2 here becomes 2 in the body. The root's 99 must appear
            // in no result, because a clip may not move the object that carries the animator.
            poses.AddRange([Pose.Identity with { Position = new Vector3(99) }, hips, Pose.Identity with { Position = new Vector3(-float.Lerp(from, to, moment / (float)last), 0, 0) }]);
        }

        return new Clip(name, 1, [.. poses]);
    }

    /// <summary>
    /// A fade is counted in lengths of the state being left, all 1 s here, so a fade of 1 is half
    /// done after five steps. In the longest script the hand gets from 0 half way to 10, which is
    /// 5, then half way to the reach's 2.5, which is 3.75, then half way to 10 again, which is
    /// 6.875.
    /// </summary>
    [Theory]
    // Script of "state fade start" commands and counts of 0.1 s steps -> the hand's x.
    [InlineData("1", 0)]
    [InlineData("reach;5", 2.5)]
    [InlineData("reach;15", 3)] // holds the last pose
    [InlineData("reach", 0)] // the pose changes only when the animators update
    [InlineData("point 1;5", 5)]
    [InlineData("point 1;5;reach", 5)]
    [InlineData("point 1;5;stand 1;5", 2.5)] // from the frozen 5 back to 0
    [InlineData("point 1;5;reach 1;5", 3.75)] // from 5 to where the reach is by then, 2.5
    [InlineData("point 1;5;reach 1;5;point 1;5", 6.875)] // and from there half way to 10
    [InlineData("reach;5;reach 1 0;5", 2.5)] // a new start, from 2.5 to 2.5
    [InlineData("reach;5;reach 0 0;1", 2.1)]
    public void The_hand_follows_clips_and_fades(string done, float x)
    {
        var animator = Clockwork.Start(Controller());
        // The offset separates two results: a bone's world position includes it, the palette does
        // not.
        animator.Transform.Position = new Vector3(100, 0, 0);
        var hand = animator.Bone("hand");

        foreach (string what in done.Split(';'))
            Clockwork.Do(animator, what);

        Assert.Equal(new Vector3(100 + x, 1, 0), hand.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.001f);
        Span<Matrix4x4> palette = [default, default];
        // Palette slots follow the mesh's joints and not the skeleton: slot 0 is node 2, the hand,
        // and slot 1 is node 1, the hips.
        animator.WritePalette(MeshOf(2, 1), palette);
        Assert.Equal(new Vector3(x, 1, 0), palette[0].Translation, (a, b) => Vector3.Distance(a, b) < 0.001f);
        Assert.Equal(Vector3.UnitY, palette[1].Translation);
    }

    [Fact]
    public void What_hangs_on_a_bone_moves_in_copies_too()
    {
        Game.Reset();
        var template = new Template("dancer", root =>
        {
            root.Add<Animator>(it => it.Controller = Controller());
            _ = new SceneObject("ring", root.Get<Animator>()!.Bone("hand"));
        });

        var copy = template.Clone();
        copy.Get<Animator>()!.FadeTo("point");
        Clockwork.Steps(3);

        // The clone's animator has to drive the clone's own bones. If it still moved the
        // template's, the ring here would stay at 0 and the template's would go to 10.
        Assert.Equal(10, copy.Child("hips/hand/ring")!.Transform.Position.X, 0.001f);
        Assert.Equal(0, template.Root.Child("hips/hand/ring")!.Transform.Position.X);
    }

    [Fact]
    public void A_state_can_be_current_at_once_but_no_limb_jumps()
    {
        var animator = Clockwork.Start(Controller());
        var hand = animator.Bone("hand").Transform;

        animator.FadeTo("point");
        Game.AdvanceFrame(0.02);
        Assert.True(animator.IsIn("point"));
        // Without a fade the state changes at once, but the pose still blends briefly: after 0.02
        // s the hand is under way, and after another 0.1 s it has arrived.
        Assert.InRange(hand.Position.X, 2, 8);

        Game.AdvanceFrame(0.1);
        Assert.Equal(10, hand.Position.X, 0.001f);
    }

    [Fact]
    public void Playing_and_asking_allocate_nothing()
    {
        var animator = Clockwork.Start(Controller());
        var hand = animator.Bone("hand").Transform;
        var mesh = MeshOf(1, 2);
        // A first run gets one-time allocations out of the way before counting starts.
        Play(100);

        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(1000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Play(int frames)
        {
            Span<Matrix4x4> palette = stackalloc Matrix4x4[2];
            for (int i = 0; i < frames; i++)
            {
                // The requests cycle through two known states and an unknown one, so fades are
                // interrupted constantly and the ignored request is measured too.
                animator.FadeTo(i % 3 == 0 ? "reach" : i % 3 == 1 ? "point" : "jump", 0.5f);
                Game.Current.Animators.Run();
                animator.WritePalette(mesh, palette);
                // Each operand is false with this controller, so all three queries are evaluated
                // in every round.
                if (animator.HasTag("kick") || animator.IsIn("jump") || hand.Position.X > 100)
                    animator.SetTrigger("unknown");
            }
        }
    }

    private static Mesh MeshOf(params int[] nodes) => new()
    {
        Name = "skin",
        Vertices = [],
        Indices = [],
        Groups = [],
        Bounds = default,
        Joints = Array.ConvertAll(nodes, node => new Joint(node, Matrix4x4.Identity)),
    };
}
