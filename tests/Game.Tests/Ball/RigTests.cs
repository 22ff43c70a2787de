/*
 * Tries out the trigger areas that act on a ball, a ball in a scene without a match, and a
 * launcher that creates balls. The area test reuses one spot: Area resets the ball and builds a
 * trigger around it, SpeedAfter advances the simulation and measures, and the area is destroyed
 * before the next is built. The other two tests assemble their own objects, and use the match
 * mainly to advance steps.
 */
namespace Sevens.Tests.Balls;

/// <summary>Areas of menus that move a ball about, and a gun for balls.</summary>
public class RigTests
{
    private readonly TestMatch match = TestMatch.WithoutPeople();

    [Fact]
    public void Areas_push_brake_draw_aside_and_stop_the_ball()
    {
        // The ball lies still when the area appears, so the speed measured after two steps is what
        // the area gave it.
        var push = Area<KickerArea>(0);
        push.Transform.EulerAngles = new Vector3(0, 90, 0);
        Assert.InRange(SpeedAfter(2), 5, 500);
        // The next area stands on the same spot, so a leftover one would act on the ball as well.
        push.Object.Destroy();

        var goal = new SceneObject("goal") { Transform = { Position = new Vector3(4, 0.2f, 10) } }.Transform;
        var brake = Area<StopperArea>(0);
        brake.followPoint = goal;
        match.Ball.SetVelocity(new Vector3(10, 0, 0));
        Assert.InRange(SpeedAfter(5), 0.5f, 3);
        brake.Object.Destroy();

        var aside = Area<SiderArea>(0);
        aside.followPoint = new SceneObject("point") { Transform = { Position = new Vector3(0.5f, 0.2f, 11) } }.Transform;
        aside.initialStrength = 0;
        // Called for its steps alone; what counts here is where the ball ends up, not its speed.
        SpeedAfter(60);
        Assert.InRange(Vector3.Distance(match.Ball.Transform.Position, aside.followPoint.Position), 0, 0.1f);
        aside.Object.Destroy();

        Area<ContainerArea>(0);
        match.Ball.SetVelocity(new Vector3(15, 0, 0));
        Assert.InRange(SpeedAfter(25), 0, 0.1f);
    }

    [Fact]
    public void A_menu_ball_needs_no_match()
    {
        // Replaces the game that the match field set up, so the scene below holds a ball and an
        // area but no match manager.
        Game.Reset(new HeadlessPlatform());
        Football.Register();
        Scenes.Register("Menu Ball", static scene =>
        {
            MatchBall.AddTo(scene).Get<Ball>()!.menuBall = true;
            scene.Add<BoxCollider>("Area", static box => box.IsTrigger = true).Add<ContainerArea>();
        });
        Scenes.Load("Menu Ball");
        match.Steps(3);
        var ball = Scenes.Find<Ball>()!;
        ball.SetState<BallState_Loose>(null);
        ball.SetVelocity(new Vector3(10, 0, 0));
        match.Steps(10);

        Assert.True(ball.ballPlayerFollow.followPlayer);
        Assert.DoesNotContain(((HeadlessPlatform)Game.Current.Platform).LogLines, static line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void A_gun_fires_new_balls()
    {
        var gun = new SceneObject("gun").Add<ballLauncher>();
        gun.ball = new Template("ball", root =>
        {
            root.Add<SphereCollider>();
            root.Add<RigidBody>();
            root.Add<Ball>().model = new SceneObject("model", root).Transform;
            root.Add<BallState_Loose>();
            root.Add<BallState_Dribbling>();
            root.Add<BallState_OutOfBounds>();
        });
        gun.canonBase = new SceneObject("base") { Transform = { Position = new Vector3(0, 5, 20) } };
        gun.canon = new SceneObject("muzzle") { Transform = { Position = new Vector3(1, 5, 20) } };
        gun.physics = Scenes.Find<BallPhysics>()!;
        gun.power = 10;

        gun.Launch();
        match.Steps(10);

        // The muzzle is at X 1 and lies on the positive X side of the base, so the ball must have
        // flown two to four units that way.
        Assert.InRange(gun.physics.ball!.Transform.Position.X, 3, 5);
        Assert.Empty(match.Errors);
    }

    private float SpeedAfter(int steps)
    {
        match.Steps(steps);
        return match.Ball.rb.Velocity.Length();
    }

    /// <summary>Around the ball, which is put back to it.</summary>
    private A Area<A>(float x) where A : Component, new()
    {
        match.Ball.StopBall();
        match.Ball.SetPosition(new Vector3(x, 0.2f, 10));
        var area = new SceneObject("area") { Layer = Layers.Areas, Transform = { Position = new Vector3(x, 0.5f, 10) } };
        area.Add<BoxCollider>(shape =>
        {
            shape.Size = new Vector3(4, 1, 4);
            shape.IsTrigger = true;
        });
        // Added last, so that the component finds its trigger box already on the object.
        return area.Add<A>();
    }
}
