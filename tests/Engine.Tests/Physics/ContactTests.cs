/*
 * Plays small scenes without gravity and checks which callbacks they cause. The tests build the
 * scene with Yard, listen through a Recorder or a listener of their own, advance a few steps and
 * compare what was heard with an expected sentence. Said reads the shared log and empties it, so
 * one test can check several stretches of time. The two theories first bring about a lasting
 * contact or overlap, then end it in one of several ways and look at the step that follows.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>Who gets collision and trigger callbacks, when and in which order. The order decides between a clean tackle and a foul.</summary>
public class ContactTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so the log starts empty. The recorders of one
    /// test share it, which makes the order between objects visible.
    /// </summary>
    private readonly List<string> log = [];

    public ContactTests()
    {
        Game.Reset();
        // With no gravity a path is speed times the step of 0.04 s, which the distances in these
        // tests are worked out from.
        Physics.Gravity = Vector3.Zero;
    }

    /// <summary>
    /// Reading also clears, so the next call tells only what came after this one. If nothing was
    /// heard the result is an empty string.
    /// </summary>
    private string Said()
    {
        string said = string.Join(", ", log);
        log.Clear();
        return said;
    }

    /// <summary>
    /// Name of the case, the act that ends the contact, and what the next step must say. "off and
    /// on again" assigns from left to right, so the wall is on when the step runs and the contact
    /// must still count as ended. A destroyed wall is the one case without a parting.
    /// </summary>
    public static TheoryData<string, Action<RigidBody, Collider>, string> Ends => new()
    {
        { "moved apart", (ball, wall) => ball.Transform.Position = new Vector3(-5, 0, 0), "ball parts from wall" },
        { "switched off", (ball, wall) => wall.Enabled = false, "ball parts from wall" },
        { "off and on again", (ball, wall) => (wall.Enabled, wall.Enabled) = (false, true), "ball parts from wall" },
        { "hidden", (ball, wall) => wall.Object.Active = false, "ball parts from wall" },
        { "made a trigger", (ball, wall) => wall.IsTrigger = true, "ball parts from wall" },
        { "made kinematic", (ball, wall) => ball.IsKinematic = true, "ball parts from wall" },
        { "ignored", (ball, wall) => Physics.Ignore(wall, ball.Object.Get<Collider>()!, true), "ball parts from wall" },
        { "other layer", (ball, wall) => wall.Object.Layer = 5, "ball parts from wall" },
        { "destroyed", (ball, wall) => wall.Object.Destroy(), "" },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void A_contact_ends_in_the_step_after(string how, Action<RigidBody, Collider> end, string said)
    {
        // Matters only to the case that moves the wall to layer 5; in the others both objects stay
        // on the layer they began with.
        Physics.SetLayers(0, 5, false);
        var wall = Yard.Box("wall", Vector3.Zero, Vector3.One);
        // The ball's front is at -0.55 and the wall's face at -0.5. At 5 * 0.04 = 0.2 a step the
        // gap closes in the first step, and the second one reports the lasting touch.
        var ball = Yard.Ball(new Vector3(-0.75f, 0, 0), new Vector3(5, 0, 0));
        Recorder.On(ball, log, stays: true);
        Yard.Steps(2);
        Assert.Equal("ball hits wall, ball touches wall", Said());

        end(ball, wall);
        // The change itself must not call any listener; the parting is due in the next step.
        Assert.Empty(log);
        Yard.Steps(1);

        // The name of the case serves as the failure message.
        Assert.True(said == Said(), how);
    }

    /// <summary>
    /// In "carried away inside" the ball turns into a kinematic trigger but stays where it is, so
    /// the overlap must go on instead of ending and starting anew.
    /// </summary>
    public static TheoryData<string, Action<RigidBody, Collider>, string> Leavings => new()
    {
        { "moved apart", (ball, _) => ball.Transform.Position = new Vector3(-5, 0, 0), "ball leaves gate" },
        { "switched off", (_, gate) => gate.Enabled = false, "ball leaves gate" },
        { "hidden", (_, gate) => gate.Object.Active = false, "ball leaves gate" },
        { "ignored", (ball, gate) => Physics.Ignore(gate, ball.Object.Get<Collider>()!, true), "ball leaves gate" },
        { "other layer", (_, gate) => gate.Object.Layer = 5, "ball leaves gate" },
        { "grown smaller", (_, gate) => ((BoxCollider)gate).Size = new Vector3(0.1f), "ball leaves gate" },
        { "destroyed", (_, gate) => gate.Object.Destroy(), "" },
        { "carried away inside", (ball, gate) => (ball.IsKinematic, ball.Object.Get<Collider>()!.IsTrigger) = (true, true), "ball stays in gate" },
    };

    [Theory]
    [MemberData(nameof(Leavings))]
    public void An_overlap_ends_in_the_step_after(string how, Action<RigidBody, Collider> end, string said)
    {
        Physics.SetLayers(0, 5, false);
        var gate = Yard.Box("gate", Vector3.Zero, Vector3.One, isTrigger: true);
        // While the gate is off the resting ball must hear nothing. Switching it on later shows
        // that an overlap can begin without any movement.
        gate.Enabled = false;
        // The ball's middle lies on the gate's face and it reaches 0.2 inside. Shrunk to 0.1, the
        // gate ends at 0.05 while the ball begins at 0.3.
        var ball = Yard.Ball(new Vector3(0.5f, 0, 0), Vector3.Zero);
        Recorder.On(ball, log, stays: true);
        Yard.Steps(2);
        Assert.Empty(log);
        gate.Enabled = true; // around the ball
        Yard.Steps(2);
        Assert.Equal("ball enters gate, ball stays in gate", Said());

        end(ball, gate);
        Yard.Steps(1);

        Assert.True(said == Said(), how);
    }

    [Fact]
    public void The_ball_comes_first_and_triggers_before_blows()
    {
        // Made in this order, which is not the order along the ball's path.
        var late = Yard.Man("late", new Vector3(1.9f, 0, 5), new Vector3(10, 0, 0));
        // The men are 0.9 apart and touch at 0.8. They close in by (20 - 10) * 0.04 = 0.4 a step,
        // so they meet in the same step as the ball's events.
        var early = Yard.Man("early", new Vector3(1, 0, 5), new Vector3(20, 0, 0));
        Recorder.On(early, log);
        Recorder.On(Yard.Box("wall", new Vector3(2.3f, 0, 0), Vector3.One), log);
        Yard.Box("line", new Vector3(1.4f, 0, 0), new Vector3(0.1f, 2, 2), isTrigger: true);
        Yard.Box("feet", new Vector3(0.7f, 0, 0), new Vector3(0.4f, 2, 2), isTrigger: true);
        // The ball covers 2 in the step. Its front starts at 0.2 and reaches feet at 0.5, line at
        // 1.35 and the wall at 1.8, so all three fall into one step although line was made before
        // feet.
        Recorder.On(Yard.Ball(Vector3.Zero, new Vector3(50, 0, 0)), log);
        new SceneObject("area", early.Object).Add<BoxCollider>(it => it.IsTrigger = true);

        Yard.Steps(1);

        // Triggers come first, the ball's in the order of its path and then early's, which it gets
        // through its child area. Blows follow, again with the ball's first, and there the wall
        // hears before the ball.
        Assert.Equal("ball enters feet, ball enters line, early enters late, wall hits ball, ball hits wall, early hits late", Said());
        // Two equal masses at 20 and 10 would share 15 if nothing bounced; more than 13 shows that
        // the push reached late.
        Assert.True(late.Velocity.X > 13);
    }

    [Fact]
    public void Both_sides_hear_on_the_part_and_on_its_body()
    {
        // The capsule's middle is 1 above the position, so it stands right in the ball's way at
        // height 0. Only the barred layer pair keeps it out, and the ball gets through to the
        // block.
        var keeper = Yard.Man("keeper", new Vector3(1, -1, 0), Vector3.Zero);
        keeper.Object.Layer = 3;
        Physics.SetLayers(0, 3, false);
        var bone = new SceneObject("bone", keeper.Object);
        var block = new SceneObject("block", bone).Add<BoxCollider>();
        bone.Transform.LocalPosition = new Vector3(0, 1, 0); // as an animator does
        Recorder.On(keeper, log);
        Recorder.On(block, log);
        Recorder.On(Yard.Ball(Vector3.Zero, new Vector3(20, 0, 0)), log);

        Yard.Steps(1);

        // The block has no body of its own, so the keeper's body hears too, after the part. The
        // ball is told of the block, not of the keeper.
        Assert.Equal("block hits ball, keeper hits ball, ball hits block", Said());
    }

    [Fact]
    public void A_hand_that_an_animation_puts_on_the_ball_touches_it()
    {
        var keeper = Yard.Man("keeper", new Vector3(1, -1, 0), Vector3.Zero);
        keeper.Object.Layer = 3;
        Physics.SetLayers(0, 3, false);
        var hand = new SceneObject("hand", keeper.Object);
        hand.Add<BoxCollider>(it => it.Size = new Vector3(0.3f));
        var ball = Yard.Ball(Vector3.Zero, Vector3.Zero);
        Recorder.On(ball, log);
        Yard.Steps(2);
        Assert.Empty(log);

        // The hand comes to (0.3, 0, 0) and its face to 0.15, which is 0.05 inside the ball's
        // radius of 0.2. The ball is moved out by just that much and gains no speed, since nothing
        // had a velocity.
        hand.Transform.LocalPosition = new Vector3(-0.7f, 1, 0);
        Yard.Steps(1);

        Assert.Equal("ball hits hand", Said());
        Assert.Equal(Vector3.Zero, ball.Velocity);
        Assert.Equal(-0.05f, ball.Transform.Position.X, 0.001f);
    }

    [Fact]
    public void Parts_that_wait_for_the_ball_are_in_place_when_it_comes()
    {
        // Layer 3 meets layer 8 and no other, so until the ball is given layer 8 the parts have no
        // possible partner at all.
        for (int layer = 0; layer < 32; layer++)
            Physics.SetLayers(3, layer, layer == 8);
        var man = Yard.Man("man", new Vector3(50, 0, 0), new Vector3(10, 0, 0));
        var feet = new SceneObject("feet", man.Object) { Layer = 3 };
        feet.Add<BoxCollider>(it => it.IsTrigger = true);
        var chest = new SceneObject("chest", man.Object) { Layer = 3 };
        chest.Add<BoxCollider>();
        var ball = Yard.Ball(Vector3.Zero, Vector3.Zero);
        ball.Object.Layer = 8;
        Recorder.On(ball, log);
        Yard.Steps(10);

        feet.Transform.LocalPosition = new Vector3(0, 0, 1);
        chest.Transform.LocalPosition = new Vector3(1.8f, 1, 0); // he dives
        // The man runs 0.4 in the next step, so the ball is then 1.8 ahead of him, level with the
        // chest but 1 to the side. Nothing may be touched yet.
        ball.Transform.Position = man.Transform.Position + new Vector3(2.2f, 1, 1);
        Yard.Steps(1);
        Assert.Equal("", Said());
        // The ball keeps pace with the man along x and moves 0.8 sideways, straight at the chest.
        // A chest left at its old place would be missed.
        ball.Velocity = new Vector3(10, 0, -20);
        Yard.Steps(1);
        Assert.Equal("ball hits chest", Said());
        man.Transform.Position = Vector3.Zero; // teleported: his colliders must move too
        ball.Velocity = Vector3.Zero;
        Yard.Steps(1);
        Assert.Equal("ball parts from chest", Said());
    }

    [Fact]
    public void Listeners_read_the_velocity_after_the_bounce_and_get_the_one_before()
    {
        Yard.Box("wall", new Vector3(1, 0, 0), Vector3.One).Material.Bounciness = 1;
        var ball = Yard.Ball(Vector3.Zero, new Vector3(20, 0, 3), bounciness: 1);
        // With both bounciness values at 1 the full speed comes back. Zero friction combined by
        // minimum leaves the wall's friction no say.
        ball.Object.Get<Collider>()!.Material = new PhysicMaterial { Bounciness = 1, StaticFriction = 0, DynamicFriction = 0, FrictionCombine = Combine.Minimum };
        var judge = ball.Object.Add<Judge>();

        Yard.Steps(1);

        Assert.Equal(new Vector3(20, 0, 3), judge.Arrival);
        Assert.Equal(-20, judge.Left.X, 0.001f);
        Assert.Equal(-1, judge.Normal.X, 0.001f);
    }

    [Fact]
    public void A_listener_changes_only_what_comes_later()
    {
        Yard.Box("feet", new Vector3(1, 0, 0), Vector3.One, isTrigger: true);
        var chest = Yard.Box("chest", new Vector3(1.2f, 0, 0), Vector3.One, isTrigger: true);
        var ball = Yard.Ball(Vector3.Zero, new Vector3(20, 0, 0));
        // Added before the recorder. The ball's front goes from 0.2 to 1 and enters feet at 0.5
        // and chest at 0.7 in one step. Chest is switched off during the first of these callbacks,
        // yet its entry is still reported and its leaving follows a step later.
        ball.Object.Add<Switch>(it => it.Target = chest);
        Recorder.On(ball, log);

        Yard.Steps(2);

        Assert.Equal("ball enters feet, ball enters chest, ball leaves chest", Said());
    }

    /// <summary>
    /// Keeps the values of the latest hit. Velocity is read inside the callback, because that is
    /// the moment the test is about.
    /// </summary>
    private sealed class Judge : Component, ICollisionListener
    {
        public Vector3 Arrival, Left, Normal;

        void ICollisionListener.OnCollisionEnter(in Contact contact)
        {
            Arrival = contact.Arrival;
            Normal = contact.Normal;
            Left = Object.Get<RigidBody>()!.Velocity;
        }
    }

    /// <summary>Switches a collider off at the first touch.</summary>
    private sealed class Switch : Component, ITriggerListener
    {
        public Collider? Target;

        void ITriggerListener.OnTriggerEnter(Collider other) => Target!.Enabled = false;
    }
}
