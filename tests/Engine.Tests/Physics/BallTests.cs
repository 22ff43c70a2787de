/*
 * Checks the physics of balls: bounces, fast flights past thin things, trigger volumes, rolling
 * and a long random game. Yard builds the bodies, Recorder writes the contacts of a ball into a
 * list, and the tests advance fixed steps before they look at positions, speeds or that list. The
 * constructor resets the game and turns gravity off, so balls fly straight unless a test sets it
 * again. Several numbers rest on the ball's radius of 0.2.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>Balls bounce according to their materials and never tunnel through anything.</summary>
public class BallTests
{
    public BallTests()
    {
        Game.Reset();
        Physics.Gravity = Vector3.Zero;
    }

    /// <summary>
    /// The cases rank the rules: Maximum beats Multiply, which beats Minimum, which beats Average.
    /// Average with Minimum thus takes the smaller bounciness, 0.5, and 20 comes back as -10.
    /// </summary>
    [Theory]
    // combine modes of ball and wall -> the restitution, given bounciness 0.5 and 0.8
    [InlineData(Combine.Average, Combine.Average, 0.65)]
    [InlineData(Combine.Average, Combine.Minimum, 0.5)]
    [InlineData(Combine.Multiply, Combine.Minimum, 0.4)]
    [InlineData(Combine.Multiply, Combine.Maximum, 0.8)]
    public void The_stronger_rule_decides_how_much_speed_comes_back(Combine ofBall, Combine ofWall, float share)
    {
        var ball = Yard.Ball(new Vector3(-3, 0, 0), new Vector3(20, 0, 0), bounciness: 0.5f);
        ball.Object.Get<Collider>()!.Material.BounceCombine = ofBall;
        Yard.Box("wall", Vector3.Zero, new Vector3(1, 4, 4)).Material = new PhysicMaterial { Bounciness = 0.8f, BounceCombine = ofWall };

        Yard.Steps(10);

        Assert.Equal(-20 * share, ball.Velocity.X, 0.001f);
    }

    [Fact]
    public void No_shot_passes_a_post()
    {
        Yard.Thing<CapsuleCollider>("post", Vector3.Zero, it =>
        {
            it.Radius = 0.03f;
            it.Height = 3;
        });
        Yard.Box("square post", new Vector3(0, 0, 10), new Vector3(0.06f, 3, 0.06f));
        var ball = Yard.Ball(Vector3.Zero, Vector3.Zero, bounciness: 0.5f);
        int passed = 0;
        for (int shot = 0; shot < 1600; shot++)
        {
            // 7919 and 1600 share no factor, so the shots take 1600 different offsets from -0.2 to
            // just under 0.2, in mixed order. Shot 1 gets 1519 / 1600, which makes 0.18. Ball and
            // post touch up to 0.2 + 0.03, so every shot must hit.
            float aside = (shot * 7919 % 1600 / 1600f - 0.5f) * 0.4f, speed = 10 + shot / 1600f * 50;
            // The start varies by up to 1.98 so that steps end at different distances from the
            // post. Even shots go for the round post, odd ones for the square post at z = 10.
            ball.Transform.Position = new Vector3(-3 - shot % 100 * 0.02f, 0, shot % 2 * 10 + aside);
            ball.Velocity = new Vector3(speed, 0, 0);
            // Takes away the spin that the previous hit may have left.
            ball.AngularVelocity = Vector3.Zero;

            // A flight ends at a hit or beyond the post. Comparing exactly works only while
            // nothing, drag included, changes the speed of an untouched ball.
            while (ball.Transform.Position.X < 3 && ball.Velocity.X == speed)
                Game.AdvanceStep();
            if (ball.Velocity.X == speed)
                passed++;
        }

        Assert.Equal(0, passed);
    }

    [Fact]
    public void Balls_that_fly_at_each_other_do_not_pass_through()
    {
        var left = Yard.Ball(new Vector3(-1, 0, 0), new Vector3(30, 0, 0), bounciness: 1);
        var right = Yard.Ball(new Vector3(1, 0, 0), new Vector3(-30, 0, 0), bounciness: 1);

        Yard.Steps(3);

        // Had they passed through each other, left would now be on the right. Balls of equal mass
        // must also keep their total momentum of zero.
        Assert.True(left.Transform.Position.X < right.Transform.Position.X, $"{left.Transform.Position} {right.Transform.Position}");
        Assert.Equal(0, left.Velocity.X + right.Velocity.X, 0.01f);
    }

    [Fact]
    public void A_ball_that_has_bounced_meets_what_is_behind_it_in_the_same_step()
    {
        Yard.Box("post", new Vector3(0.4f, 0, 0), new Vector3(0.1f, 3, 3));
        Yard.Box("hand", new Vector3(-1, 0, 0), new Vector3(0.1f, 3, 3));
        var ball = Yard.Ball(Vector3.Zero, new Vector3(100, 0, 0), bounciness: 1);

        Yard.Steps(10);

        // The faces are at 0.35 and -0.95, so the centre of the ball has only -0.75 to 0.15 to
        // move in; the bounds leave 0.05 to spare.
        Assert.InRange(ball.Transform.Position.X, -0.8f, 0.2f);
    }

    [Fact]
    public void Every_volume_crossed_at_full_speed_is_reported_once_and_in_order()
    {
        List<string> log = [], wanted = [];
        // The gates are made from the farthest to the nearest, so reports in order of creation
        // would come out backwards. The gaps of 0.6 are wider than the ball, which therefore
        // leaves one gate before it enters the next.
        for (int i = 20; i > 0; i--)
            Yard.Box("gate" + i, new Vector3(i * 0.7f, 0, 0), new Vector3(0.1f, 3, 3), isTrigger: true);
        var ball = Yard.Ball(new Vector3(-1, 0, 0), new Vector3(60, 0, 0));
        Recorder.On(ball, log);

        Yard.Steps(10);

        for (int i = 1; i <= 20; i++)
            wanted.Add($"ball enters gate{i}");
        Assert.Equal(wanted, log.Where(line => line.Contains("enters")));
        Assert.Equal(20, log.Count(line => line.Contains("leaves")));
    }

    [Fact]
    public void A_volume_on_a_running_man_meets_the_ball_between_them()
    {
        List<string> log = [];
        var man = Yard.Man("man", new Vector3(4, 0, 0), new Vector3(-12, 0, 0));
        man.Object.Layer = 3;
        // The ball flies through the man's body, and only the volume at his feet can report it.
        // Both move, closing the gap of 4 at 72 a second, so the path of the ball alone would not
        // show where they meet.
        Physics.SetLayers(0, 3, false);
        var feet = new SceneObject("feet", man.Object);
        feet.Add<BoxCollider>(it =>
        {
            it.IsTrigger = true;
            it.Size = new Vector3(0.2f, 3, 1);
        });
        Recorder.On(Yard.Ball(Vector3.Zero, new Vector3(60, 0, 0)), log);

        Yard.Steps(4);

        Assert.Equal(["ball enters feet", "ball leaves feet"], log);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    [InlineData(25)]
    public void A_ball_rolls_over_the_seams_of_its_ground(float speed)
    {
        Physics.Gravity = new Vector3(0, -9.81f, 0);
        for (int i = 0; i < 40; i++)
            Yard.Box("tile", new Vector3(i + 0.5f, -0.5f, 0), new Vector3(1, 1, 6));
        // Two triangles carry on from the tiles at x = 40. Their shared edge crosses z = 0.13 at
        // about x = 49.6, so by 55 the ball has rolled over this seam too.
        Yard.Thing<MeshCollider>("mesh", new Vector3(40, 0, 0), it => it.Triangles = [new(0, 0, -3), new(0, 0, 3), new(20, 0, -3), new(20, 0, -3), new(0, 0, 3), new(20, 0, 3)]);
        var ball = Yard.Ball(new Vector3(0.5f, 0.2f, 0.13f), new Vector3(speed, 0, 0));
        ball.AngularDrag = 0;

        float highest = 0;
        for (int i = 0; i < 1000 && ball.Transform.Position.X < 55; i++)
        {
            Game.AdvanceStep();
            highest = MathF.Max(highest, MathF.Abs(ball.Transform.Position.Y - 0.2f));
        }

        Assert.True(highest < 0.001f, $"it hops {highest} high");
        // A start at 10 must end near 7.14, give or take 0.1.
        Assert.Equal(speed * 5 / 7, ball.Velocity.X, speed * 0.01f); // a solid sphere keeps 5/7 of its speed when sliding turns into rolling
    }

    [Fact]
    public void Nothing_leaves_a_closed_yard_where_men_chase_the_ball()
    {
        Physics.Gravity = new Vector3(0, -9.81f, 0);
        for (int side = -1; side <= 1; side += 2)
        {
            // The inner faces are at 10 on each side, and the walls overlap at the corners and
            // reach beyond floor and lid, so there is no gap to slip through.
            Yard.Box("wall", new Vector3(side * 10.5f, 5, 0), new Vector3(1, 12, 22));
            Yard.Box("wall", new Vector3(0, 5, side * 10.5f), new Vector3(22, 12, 1));
            Yard.Thing<CapsuleCollider>("post", new Vector3(side * 5, 1.2f, 2), it =>
            {
                it.Radius = 0.03f;
                it.Height = 2.4f;
            });
        }

        Yard.Floor(bounciness: 0.9f);
        Yard.Box("lid", new Vector3(0, 10.5f, 0), new Vector3(22, 1, 22));
        var men = Enumerable.Range(0, 10).Select(i => Yard.Man("man" + i, new Vector3(i * 1.8f - 8, 0.05f, i % 3 * 3 - 3), Vector3.Zero)).ToList();
        var ball = Yard.Ball(new Vector3(0, 3, 0), Vector3.Zero, bounciness: 0.9f);
        float shot = 0;

        for (int step = 0; step < 10000; step++)
        {
            if (step % 40 == 0)
                ball.Velocity = new Vector3(Chance.Float(-1, 1), Chance.Float(-1, 1), Chance.Float(-1, 1)).Normalized() * (shot = Chance.Float(5, 60));
            // Set anew in each step, so the men keep pressing and can squeeze the ball against a
            // wall, a post or each other.
            foreach (var man in men)
                man.Velocity = (ball.Transform.Position - man.Transform.Position).Flat().Normalized() * 8;
            Game.AdvanceStep();

            var at = ball.Transform.Position;
            Assert.True(MathF.Abs(at.X) < 10 && MathF.Abs(at.Z) < 10 && at.Y is > 0 and < 10, $"step {step}: {at}");
            // Men and gravity may speed the ball up beyond its last shot, but only by less than
            // 25; more would mean that contacts create energy.
            Assert.True(ball.Velocity.Length() < shot + 25, $"step {step}: {ball.Velocity}");
        }
    }

    [Fact]
    public void Squashing_a_ball_for_the_eye_does_not_make_it_touch_the_grass()
    {
        List<string> log = [];
        Yard.Floor();
        var ball = Yard.Ball(new Vector3(0, 0.215f, 0), new Vector3(30, 0, 0));
        Recorder.On(ball, log);

        // The ball hovers 0.015 above the grass. A collider that followed the scale of 1.11 would
        // have a radius of 0.222 and reach the ground from 0.215.
        ball.Transform.LocalScale = new Vector3(1.11f, 0.89f, 1);
        Game.AdvanceStep();
        ball.Transform.LocalScale = new Vector3(0.89f, 1.11f, 1);
        Game.AdvanceStep();

        Assert.Empty(log);
    }
}
