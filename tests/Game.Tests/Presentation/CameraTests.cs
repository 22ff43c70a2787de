/*
 * Checks the match camera by what it projects and by its field of view. One test plays a whole
 * match and measures in each step of open play whether the ball is in view and how far the picture
 * shifts. The other places the ball by hand and waits for the zoom to settle.
 */
namespace Sevens.Tests.Presentation;

public sealed class CameraTests
{
    /// <summary>Physics steps per rendered frame at 60 frames a second, in open play.</summary>
    private const float StepsPerPicture = 1.3f / 60 / 0.04f;

    [Fact]
    public void The_ball_stays_in_the_picture_and_the_picture_never_jumps()
    {
        var match = TestMatch.Load(seed: 3);
        match.Steps(1);
        var camera = match.Manager.gameCamera.Object.Get<Camera>()!;
        int frames = 0, seen = 0;
        float jump = 0;
        while (match.Manager.CurrentState is not GameManagerState_End)
        {
            // A fixed point of the grass is projected before and after the step, so its shift
            // comes from the camera and not from the ball.
            var grass = match.Ball.Transform.Position.Flat();
            var before = camera.WorldToViewport(grass);
            match.Steps(1);
            if (match.Manager.CurrentState is not GameManagerState_PlayOn)
                continue;
            var ball = camera.WorldToViewport(match.Ball.Transform.Position);
            var moved = camera.WorldToViewport(grass) - before;
            frames++;
            seen += ball.X is > 0 and < 1 && ball.Y is > 0 and < 1 ? 1 : 0;
            // A frame covers about 0.54 steps, so a shift of 0.05 of the picture in one step
            // counts as 0.027 and just passes.
            jump = MathF.Max(jump, StepsPerPicture * MathF.Max(MathF.Abs(moved.X), MathF.Abs(moved.Y)));
        }

        Assert.True(seen > 0.97f * frames, $"The ball is seen in {100 * seen / frames} % of open play.");
        Assert.True(jump < 0.03f, $"The picture jumps by {100 * jump:0.0} % from one frame to the next.");
    }

    [Fact]
    public void It_shows_more_of_high_balls_and_less_of_attacks()
    {
        var match = TestMatch.Load();
        match.Steps(1);
        var camera = match.Manager.gameCamera;
        Assert.Equal(15, camera.FieldOfView);

        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
        match.Freeze();
        match.Seconds(5);
        Assert.InRange(camera.FieldOfView, 20.8f, 21.2f);

        // A kinematic body does not fall, so the ball hangs at height 8 while the camera adapts.
        match.Ball.rb.IsKinematic = true;
        match.Ball.SetPosition(new Vector3(0, 8, 0));
        match.Seconds(3);
        Assert.InRange(camera.FieldOfView, 30, 35);

        match.Ball.SetPosition(new Vector3(48, 0.2f, 20));
        match.Ball.Dribbler = match.Player(0, 4);
        match.Seconds(2.4f);
        Assert.InRange(camera.FieldOfView, 15.4f, 17);
    }
}
