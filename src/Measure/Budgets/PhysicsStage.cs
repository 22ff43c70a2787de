/*
 * Sets up a match's colliders without a match and times the physics step alone. The constructor
 * resets the game, sets which layers meet, then builds pitch, men, referee and ball. After that
 * the caller calls TicksOfNextStep once per step: it first moves men and ball by script, untimed,
 * and then runs and times the physics. The step counter drives the whole script, and targets and
 * shots come from Chance, so they depend on its random state.
 */
namespace Sevens.Measure.Budgets;

/// <summary>
/// A physics benchmark scene: pitch, goals, 14 footballers, referee and ball with all of a match's colliders, but no AI. The
/// footballers run about and the ball is shot at a goal every few seconds.
/// </summary>
internal sealed class PhysicsStage
{
    /// <summary>
    /// Layer numbers must stay below 32, the range SetLayers clears. Goal and GoalSide each take
    /// the next number too, which SetLayers also pairs with the ball.
    /// </summary>
    private const int Default = 0, TorsoSolid = 16, Ball = 8, Body = 9, KeeperBody = 10, Areas = 11, Damage = 12, Tackle = 13, Touch = 14, Barrier = 15, Block = 17, Net = 18, Lateral = 19, Goal = 20, GoalSide = 22, Yard = 24;

    private readonly List<Man> men = [];
    private readonly RigidBody ball;
    private readonly bool crowd;
    private int step;

    private sealed record Man(RigidBody Body, Transform Spine, SceneObject? Blocks)
    {
        /// <summary>
        /// Point on the ground the man runs to. It starts at the centre spot and is replaced by
        /// Direct.
        /// </summary>
        public Vector3 Goal;
    }

    /// <param name="crowd">All footballers run towards the ball.</param>
    public PhysicsStage(bool crowd)
    {
        this.crowd = crowd;
        Game.Reset();
        SetLayers();
        BuildPitch();
        // Seven men a side, the first of each a keeper. Man 0 starts at (-60, 0, -24), man 6 at
        // (-12, 0, 24), and man 7 mirrors man 0 at x = 60.
        for (int i = 0; i < 14; i++)
            men.Add(BuildMan(isKeeper: i % 7 == 0, new Vector3((i < 7 ? -1 : 1) * (60 - i % 7 * 8), 0, (i % 7 - 3) * 8)));
        BuildReferee();
        ball = BuildBall();
    }

    /// <summary>Runs one step and returns the stopwatch ticks of the physics alone.</summary>
    public long TicksOfNextStep()
    {
        // Kept outside the timed part, so the script's cost does not count.
        Direct();
        long begin = System.Diagnostics.Stopwatch.GetTimestamp();
        Game.Current.Physics.Step(Time.Step);
        return System.Diagnostics.Stopwatch.GetTimestamp() - begin;
    }

    // ---- scripted movement

    private void Direct()
    {
        var at = ball.Transform.Position;
        if (step % 90 == 0)
        {
            // A ball beyond these limits goes back to the centre before the next shot. This also
            // keeps it at least 2.5 short of the goal line, so the direction normalized below is
            // never zero.
            if (MathF.Abs(at.X) > 66 || MathF.Abs(at.Z) > 39)
                ball.Transform.Position = at = new Vector3(0, 0.2f, 0);
            // A draw of 0 gives x = -68.5 and 1 gives 68.5, the lines on which the posts stand. In
            // a crowd the aim is drawn but not used, and only contacts move the ball.
            var aim = new Vector3(Chance.Int(0, 2) * 137 - 68.5f, Chance.Float(0, 5), Chance.Float(-8, 8));
            if (!crowd)
                ball.Velocity = Vector3.Normalize(aim - at) * Chance.Float(12, 35) + new Vector3(0, 4, 0);
        }

        for (int i = 0; i < men.Count; i++)
            Direct(men[i], i, at);
        step++;
    }

    private void Direct(Man man, int number, Vector3 ballAt)
    {
        var place = man.Body.Transform.Position;
        // Outside a crowd, men 0, 3, 6, 9 and 12 chase the ball. The others take a new random
        // target on arrival, or at the latest every 100 steps, so a man who is blocked does not
        // push at one spot for good.
        if (crowd || number % 3 == 0)
            man.Goal = ballAt.Flat();
        else if (Vector3.Distance(man.Goal, place) < 1 || step % 100 == number)
            man.Goal = new Vector3(Chance.Float(-66, 66), 0, Chance.Float(-38, 38));
        // Set anew in each step, so a collision slows or turns a man only until the next one.
        man.Body.Velocity = (man.Goal - place).Normalized() * 7;
        man.Body.Transform.Rotation = Vectors.LookRotation(man.Goal - place);
        // Swings the upper body by up to 0.2 radians, about once in 21 steps, which moves the
        // torso collider and a keeper's blocks along.
        man.Spine.LocalRotation = Quaternion.CreateFromYawPitchRoll(0.2f * MathF.Sin(step * 0.3f), 0.1f, 0);
        // Blocks are on for steps 0 to 49, off for 50 to 199, and so on, which makes the physics
        // handle colliders that come and go.
        if (man.Blocks != null)
            man.Blocks.Active = step / 50 % 4 == 0;
    }

    // ---- building the scene

    private static void SetLayers()
    {
        // Switches off every pair, including a layer with itself, so only the pairs listed below
        // meet. Body is not paired with Default or Yard, so floor and walls do not hold the men,
        // and the referee's layer 2 meets nothing.
        for (int a = 0; a < 32; a++)
        {
            for (int b = a; b < 32; b++)
                Physics.SetLayers(a, b, false);
        }

        foreach (int layer in new[] { Default, TorsoSolid, Areas, Damage, Tackle, Block, Net, Lateral, Goal, Goal + 1, GoalSide, GoalSide + 1, Yard })
            Physics.SetLayers(Ball, layer, true);
        foreach (var (a, b) in new[] { (Default, Damage), (Body, Body), (Body, KeeperBody), (Body, Barrier), (KeeperBody, KeeperBody), (Damage, Tackle), (Tackle, Touch) })
            Physics.SetLayers(a, b, true);
    }

    private static void BuildPitch()
    {
        Box("Floor", Default, new(0, -0.5f, 0), new(200, 1, 140));
        // Runs twice, for -1 and 1, and mirrors the parts in x, or in z for the side areas and
        // long walls.
        for (int end = -1; end <= 1; end += 2)
        {
            Pole(new(end * 68.5f, 2, -6.5f), 4.2f, default);
            Pole(new(end * 68.5f, 2, 6.5f), 4.2f, default);
            // Turned by 90 degrees about x, so the capsule lies along z as the crossbar.
            Pole(new(end * 68.5f, 4.1f, 0), 13.2f, new(90, 0, 0));
            // Begins at x = 68.9, so a ball of radius 0.2 touches it once its centre reaches 68.7,
            // when it is wholly past 68.5.
            Box("Goal", Goal, new(end * 70.15f, 2, 0), new(2.5f, 4, 12.8f), isTrigger: true);
            Box("GoalSide", GoalSide, new(end * 72.45f, 14.5f, -27.32f), new(7.1f, 31, 41.35f), isTrigger: true);
            Box("GoalSide", GoalSide, new(end * 72.45f, 14.5f, 27.32f), new(7.1f, 31, 41.35f), isTrigger: true);
            Box("GoalSide", GoalSide, new(end * 72.45f, 17.15f, 0), new(7.1f, 25.7f, 13.3f), isTrigger: true);
            Box("Net", Net, new(end * 70.7f, 2, 0), new(3.6f, 4, 13), isTrigger: true);
            Box("Lateral", Lateral, new(0, 14.5f, end * 44.2f), new(137.8f, 31, 7.6f), isTrigger: true);
            Box("Yard", Yard, new(end * 76.5f, 15, 0), new(1, 31, 98));
            Box("Yard", Yard, new(0, 15, end * 48.5f), new(154, 31, 1));
            Box("Panel", Yard, new(end * 70.1f, 2, -7.1f), new(3, 4, 1));
            Box("Panel", Yard, new(end * 70.1f, 2, 7.1f), new(3, 4, 1));
            Box("Roof", Yard, new(end * 70.1f, 4.7f, 0), new(3, 1, 15));
        }

        // Closes the box of yard walls, which reach up to 30.5, so that a high shot cannot leave
        // the scene.
        Box("Lid", Yard, new(0, 30.5f, 0), new(154, 1, 98));
    }

    private static Man BuildMan(bool isKeeper, Vector3 at)
    {
        var man = new SceneObject("man") { Layer = isKeeper ? KeeperBody : Body };
        man.Transform.Position = at;
        man.Add<CapsuleCollider>(it =>
        {
            it.Radius = 0.4f;
            it.Height = 2;
            it.Center = Vector3.UnitY;
        });
        var body = man.Add<RigidBody>(it =>
        {
            it.Mass = 70;
            it.UseGravity = false;
            // Without gravity and with fixed height the men need no floor, and the frozen rotation
            // stops contacts from tipping them over.
            it.Frozen = Constraints.Rotation | Constraints.PositionY;
        });

        var areas = new SceneObject("Areas", man);
        float wide = isKeeper ? 1.8f : 1;
        Box("Feet", Areas, new(0, 0.35f, 0.2f), new(wide, 0.7f, 1.1f), isTrigger: true, areas);
        Box("Chest", Areas, new(0, 1.15f, 0), new(wide, 0.7f, 1), isTrigger: true, areas);
        Box("Head", Areas, new(0, 1.85f, 0), new(wide, 0.6f, 1), isTrigger: true, areas);
        // The object sits at 1.7 and the centre is shifted down by 0.8, so the capsule's middle is
        // 0.9 above the ground.
        Capsule("ReceiveDamage", Damage, new(0, 1.7f, 0), 0.3f, 1.9f, isTrigger: true, man).Center = new(0, -0.8f, 0);
        Capsule("PlayerTouch", Touch, new(0, 0.9f, 0), 0.4f, 1.8f, isTrigger: true, man);
        Box("TackleCollider", Tackle, new(0, 0.2f, 0.9f), new(0.8f, 0.4f, 1.2f), isTrigger: true, man).Enabled = false;

        var bone = new SceneObject("T-Pose_player(Clone)", man);
        foreach (string name in new[] { "rig:Hips", "rig:Spine", "rig:Spine1", "rig:Spine2" })
        {
            // Each bone becomes the parent of the next, so the heights add up: 0.9, 1.02, 1.14,
            // and 1.26 for "rig:Spine2".
            bone = new SceneObject(name, bone);
            bone.Transform.LocalPosition = new(0, name == "rig:Hips" ? 0.9f : 0.12f, 0);
        }

        Capsule("collider_Pecho", TorsoSolid, default, 0.28f, 0.6f, isTrigger: false, bone);
        // The bone turned by the script is the parent, "rig:Spine1", so everything attached to
        // "rig:Spine2" swings with it.
        return new Man(body, bone.Transform.Parent!, isKeeper ? BuildBlocks(bone) : null);
    }

    private static SceneObject BuildBlocks(SceneObject on)
    {
        var blocks = new SceneObject("blocks", on);
        // Six boxes, alternately at x = -0.3 and 0.3, rising by 0.3 each from -0.9 to 0.6 relative
        // to the bone.
        for (int i = 0; i < 6; i++)
            Box("block", Block, new(i % 2 * 0.6f - 0.3f, i * 0.3f - 0.9f, 0.1f), new(0.3f, 0.5f, 0.3f), isTrigger: false, blocks);
        return blocks;
    }

    private static void BuildReferee()
    {
        var referee = new SceneObject("referee") { Layer = 2 };
        referee.Add<CapsuleCollider>();
        referee.Add<RigidBody>(it =>
        {
            it.UseGravity = false;
            // The only push the referee gets, since Direct moves just the men in the list.
            it.Velocity = new(0.5f, 0, 0);
        });
    }

    private static RigidBody BuildBall()
    {
        var ball = new SceneObject("Ball") { Layer = Ball };
        // The height equals the radius, so the ball starts resting on the floor, whose top is at
        // 0.
        ball.Transform.Position = new(0, 0.2f, 0);
        ball.Add<SphereCollider>(it =>
        {
            it.Radius = 0.2f;
            it.Material = Grass();
        });
        return ball.Add<RigidBody>(it =>
        {
            it.Mass = 0.45f;
            it.Drag = 0.5f;
        });
    }

    private static PhysicMaterial Grass() => new() { DynamicFriction = 1, StaticFriction = 0.25f, Bounciness = 0.19f };

    private static void Pole(Vector3 at, float length, Vector3 turn) => Capsule("Post", Default, at, 0.1f, length, isTrigger: false).Transform.EulerAngles = turn;

    private static BoxCollider Box(string name, int layer, Vector3 at, Vector3 size, bool isTrigger = false, SceneObject? on = null) =>
        Thing(name, layer, at, on).Add<BoxCollider>(it =>
        {
            it.Size = size;
            it.IsTrigger = isTrigger;
            it.Material = Grass();
        });

    private static CapsuleCollider Capsule(string name, int layer, Vector3 at, float radius, float height, bool isTrigger, SceneObject? on = null) =>
        Thing(name, layer, at, on).Add<CapsuleCollider>(it =>
        {
            it.Radius = radius;
            it.Height = height;
            it.IsTrigger = isTrigger;
            it.Material = Grass();
        });

    private static SceneObject Thing(string name, int layer, Vector3 at, SceneObject? on)
    {
        var thing = new SceneObject(name, on) { Layer = layer };
        // The position is relative to the parent; without one it is the place in the scene.
        thing.Transform.LocalPosition = at;
        return thing;
    }
}
