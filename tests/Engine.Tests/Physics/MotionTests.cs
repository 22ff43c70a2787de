/*
 * Checks how bodies move under forces, drag, constraints, kinematic leading, teleports and
 * gliding. The tests set up one or a few bodies after a fresh Game.Reset, advance the game and
 * compare places and velocities with values worked out by hand. Most numbers follow from the step
 * of 0.04 s. Where a path matters, a Recorder also tells what was met on it.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>What moves a body, and what does not.</summary>
public class MotionTests
{
    public MotionTests() => Game.Reset();

    [Theory]
    // gravity, drag, force for a mass of 2, its mode -> velocity along y after 50 steps by the formula
    [InlineData(-9.81f, 0, 0, ForceMode.Force)]
    [InlineData(-9.81f, 0.5f, 0, ForceMode.Force)]
    [InlineData(0, 0.5f, 10, ForceMode.Force)]
    [InlineData(0, 0.5f, 10, ForceMode.Acceleration)]
    [InlineData(0, 0.5f, 10, ForceMode.Impulse)]
    [InlineData(0, 0.5f, 10, ForceMode.VelocityChange)]
    public void Forces_and_drag_follow_the_formula(float gravity, float drag, float force, ForceMode mode)
    {
        Physics.Gravity = new Vector3(0, gravity, 0);
        var body = new SceneObject("body").Add<RigidBody>(it =>
        {
            it.Drag = drag;
            it.Mass = 2;
        });
        double velocity = 0, height = 0, dt = Time.Step;
        // Force and Impulse are divided by the mass of 2, hence 0.5. Force and Acceleration act
        // for the length of a step, the other two at once. A force of 10 thus adds 10 * 0.5 * 0.04
        // = 0.2 a step, a velocity change the whole 10.
        double share = mode is ForceMode.Force or ForceMode.Impulse ? 0.5 : 1, time = mode is ForceMode.Force or ForceMode.Acceleration ? dt : 1;

        for (int i = 0; i < 50; i++)
        {
            // Given anew before each step, because a force counts for one step only.
            body.AddForce(new Vector3(0, force, 0), mode);
            Game.AdvanceStep();
            // The order is part of the rule: gravity and force first, then drag on the sum, then
            // the height from the new velocity. A drag of 0.5 leaves 1 - 0.5 * 0.04 = 0.98 of the
            // speed in each step.
            velocity = (velocity + gravity * dt + force * share * time) * (1 - drag * dt);
            height += velocity * dt;
        }

        Assert.Equal(velocity, body.Velocity.Y, 0.001);
        Assert.Equal(height, body.Transform.Position.Y, 0.001);
    }

    [Fact]
    public void Frozen_directions_stay()
    {
        var body = new SceneObject("body").Add<RigidBody>(it => it.Frozen = Constraints.PositionY | Constraints.RotationX | Constraints.RotationZ);
        body.Velocity = new Vector3(1, 5, 0);
        body.AngularVelocity = new Vector3(1, 1, 1);

        // 25 steps are one second.
        Yard.Steps(25);

        Assert.Equal(0, body.Transform.Position.Y);
        Assert.Equal(1, body.Transform.Position.X, 0.001f);
        Assert.True(body.AngularVelocity is { X: 0, Y: > 0.9f, Z: 0 });
        // One radian is 57.3 degrees. The range of 55 to 57 allows for the little spin that is
        // lost on the way.
        Assert.Equal(56, body.Transform.EulerAngles.Y, 1f);
    }

    [Fact]
    public void A_kinematic_ball_goes_only_where_it_is_put()
    {
        var ball = Yard.Ball(new Vector3(0, 5, 0), new Vector3(30, 0, 0));

        // Turning kinematic drops the velocity of 30 at once.
        ball.IsKinematic = true;
        Assert.Equal(Vector3.Zero, ball.Velocity);
        // A velocity set now is kept but moves nothing until the body is free again. The force is
        // lost for good, as the zero along x at the end shows.
        ball.Velocity = new Vector3(0, 0, 3);
        ball.AddForce(new Vector3(50, 0, 0));
        Yard.Steps(5);
        Assert.Equal(new Vector3(0, 5, 0), ball.Transform.Position);
        Assert.Equal(new Vector3(0, 0, 3), ball.Velocity);

        ball.IsKinematic = false;
        Game.AdvanceStep();
        Assert.Equal(3 * Time.Step, ball.Transform.Position.Z, 0.0001f);
        Assert.Equal(0, ball.Velocity.X);
    }

    [Fact]
    public void A_teleport_keeps_the_velocity_and_meets_nothing_on_the_way()
    {
        List<string> log = [];
        Physics.Gravity = Vector3.Zero;
        Yard.Box("wall", new Vector3(5, 0, 0), Vector3.One);
        Yard.Box("gate", new Vector3(6, 0, 0), Vector3.One, isTrigger: true);
        var ball = Yard.Ball(Vector3.Zero, new Vector3(1, 0, 0));
        Recorder.On(ball, log);
        Game.AdvanceStep();

        // Wall and gate lie between 0.04 and 10. A path swept from the old place to the new one
        // would meet both.
        ball.Transform.Position = new Vector3(10, 0, 0);
        Game.AdvanceStep();

        Assert.Equal(10.04f, ball.Transform.Position.X, 0.0001f);
        Assert.Equal(new Vector3(1, 0, 0), ball.Velocity);
        Assert.Empty(log);
    }

    [Fact]
    public void A_body_that_glides_is_there_at_once_but_not_seen_to_jump()
    {
        var ball = Yard.Ball(new Vector3(0, 1, 0), new Vector3(0, -10, 0));
        Game.AdvanceFrame(0.05); // a physics step and a quarter
        // The frames add up to 0.06 s, which is one step and a half, so no second step runs. The
        // drawn height is then half way from 1, where the last step began, to the new 0.
        ball.Transform.Glide(Vector3.Zero);
        Game.AdvanceFrame(0.01);

        Assert.Equal(0, ball.Transform.Position.Y);
        Assert.Equal(0.5f, ball.Transform.Drawn.Translation.Y, 0.01f);
    }

    [Fact]
    public void A_body_that_is_led_pushes_others_and_meets_triggers_on_its_path()
    {
        List<string> log = [];
        Physics.Gravity = Vector3.Zero;
        Yard.Box("gate", new Vector3(0.5f, 0, 0), new Vector3(0.1f, 3, 3), isTrigger: true);
        var ball = Yard.Ball(Vector3.Zero, Vector3.Zero);
        ball.IsKinematic = true;
        Recorder.On(ball, log);
        var man = Yard.Man("man", new Vector3(1.1f, -1, 0), Vector3.Zero);

        // The ball's front goes from 0.2 to 1.2, through the gate at 0.45 and into the man, whose
        // near side is at 0.7. To be clear of the ball he must end up beyond 1 + 0.2 + 0.4 = 1.6.
        ball.MovePosition(new Vector3(1, 0, 0));
        Game.AdvanceStep();
        Yard.Steps(20);

        Assert.Equal(new Vector3(1, 0, 0), ball.Transform.Position);
        Assert.Equal(["ball enters gate", "ball hits man", "ball leaves gate", "ball parts from man"], log);
        Assert.True(man.Transform.Position.X > 1.6f, $"{man.Transform.Position}");
    }
}
