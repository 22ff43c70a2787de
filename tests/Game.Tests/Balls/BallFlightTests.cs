/*
 * Compares the ball's forecast of its own flight with the flight that follows, at two step
 * lengths. The constructor builds a small world by hand: a manager, a ground and a ball with its
 * states. The test launches a cross, asks for landing time and place before the first step, then
 * advances until the ball clears wasCenter.
 */
namespace Sevens.Tests.Balls;

/// <summary>Footballers run to where the ball will be: what is foretold must come true.</summary>
public class BallFlightTests
{
    private readonly Ball ball;

    public BallFlightTests()
    {
        Game.Reset();
        var manager = new SceneObject("manager").Add<SimpleGameManager>();
        var ground = new SceneObject("ground") { Tag = "Ground", Transform = { Position = new Vector3(0, -0.5f, 0) } };
        ground.Add<BoxCollider>(shape => shape.Size = new Vector3(200, 1, 140));

        // Stays inactive until its collider, body and states are all attached, so that they wake
        // up together.
        var root = new SceneObject("ball") { Active = false, Tag = "Ball", Layer = 8, Transform = { Position = new Vector3(0, 0.2f, 0) } };
        root.Add<SphereCollider>(shape => shape.Radius = 0.2f);
        root.Add<RigidBody>();
        ball = root.Add<Ball>(it => it.model = new SceneObject("model", root).Transform);
        root.Add<BallState_Loose>();
        root.Add<BallState_Dribbling>();
        root.Add<BallState_OutOfBounds>();
        root.Active = true;
        manager.ball = ball;
        Game.AdvanceStep();
    }

    [Theory]
    [InlineData(0.04f)]
    [InlineData(0.02f)]
    public void A_cross_comes_down_where_it_was_foretold(float step)
    {
        Time.Step = step;
        ball.SetState<BallState_Loose>(new FSMData { boolData3 = true });
        ball.SetPosition(new Vector3(0, 0.2f, 0));
        ball.SetVelocity(new Vector3(20, 9, 4));
        ball.SetCenterDrag();
        // First the time at which the ball is down at 0.2 again, then the place at that time; both
        // come from the launch values.
        float seconds = ball.GetTimeToPosition(0.2f);
        var place = ball.getPositionToTime(seconds);
        Console.WriteLine($"{seconds} {place}");

        int steps = 0;
        do
        {
            Game.AdvanceStep();
            steps++;
        }
        while (ball.wasCenter);
        Console.WriteLine($"{steps * step} {ball.Transform.Position} {ball.rb.Velocity}");

        // The tolerance grows with the step: 0.08 seconds at 0.04, and 0.04 at 0.02.
        Assert.InRange(steps * step, seconds - 2 * step, seconds + 2 * step);
        Assert.InRange(Vector3.Distance(ball.Transform.Position, place), 0, 1.5f);
    }
}
