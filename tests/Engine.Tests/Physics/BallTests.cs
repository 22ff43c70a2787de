namespace Sevens.EngineTests.Bodies;

/// <summary>Balls bounce as their materials say, and no speed brings them through anything.</summary>
public class BallTests
{
    public BallTests()
    {
        Game.Reset();
        Physics.Gravity = Vector3.Zero;
    }

    [Theory]
    // rule of the ball, rule of the wall -> which share of the speed comes back when they have 0.5 and 0.8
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
        int passed = 0;
        for (int shot = 0; shot < 1600; shot++)
        {
            Game.Reset();
            Physics.Gravity = Vector3.Zero;
            if (shot % 2 == 0)
                Yard.Thing<CapsuleCollider>("post", Vector3.Zero, it => (it.Radius, it.Height) = (0.03f, 3));
            else
                Yard.Box("post", Vector3.Zero, new Vector3(0.06f, 3, 0.06f));
            float aside = (shot * 7919 % 1600 / 1600f - 0.5f) * 0.4f, speed = 10 + shot / 1600f * 50;
            var ball = Yard.Ball(new Vector3(-3 - shot % 100 * 0.02f, 0, aside), new Vector3(speed, 0, 0), bounciness: 0.5f);

            while (MathF.Abs(ball.Transform.Position.X) < 6 && ball.Velocity.X == speed)
                Game.AdvanceStep();
            if (ball.Velocity.X == speed)
                passed++;
        }

        Assert.Equal(0, passed);
    }

    [Fact]
    public void Every_volume_crossed_at_full_speed_is_reported_once_and_in_order()
    {
        List<string> log = [], wanted = [];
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
}
