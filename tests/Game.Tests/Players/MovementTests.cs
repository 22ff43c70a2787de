/*
 * Steers one footballer, by keys or by replacing his `MoveFunction`, and checks the gait,
 * distance, facing and animation that come out. The constructor freezes the match, puts the ball
 * far away and gives the player ten steps to settle, so little but the input affects him. Most
 * tests then hold keys while the match advances; the turning test calls the mover directly,
 * without any step. The last test measures memory instead of movement.
 */
namespace Sevens.Tests.Players;

/// <summary>Movement of a human's footballer: speeds, acceleration, animation and turns.</summary>
public class MovementTests
{
    private readonly TestMatch match = TestMatch.InOpenPlay();
    private readonly GamePlayer player;

    public MovementTests()
    {
        match.Freeze();
        // The ball lies on the player's own line z = -20, so even running towards it with A does
        // not bend his path.
        match.Ball.Transform.Position = new Vector3(-60, 0.2f, -20);
        player = match.Drive(match.Player(0, 5));
        player.Transform.Position = new Vector3(0, 0, -20);
        match.Steps(10);
    }

    [Theory]
    // key, sprint -> the first two gaits, metres in 2 s, his facing in degrees
    [InlineData(Key.D, false, GamePlayerMover.WALK, GamePlayerMover.JOG, 9.8f, 90)]
    [InlineData(Key.W, false, GamePlayerMover.WALK, GamePlayerMover.JOG, 9.8f, 0)]
    [InlineData(Key.S, true, GamePlayerMover.JOG, GamePlayerMover.RUN, 19.8f, 180)]
    [InlineData(Key.A, true, GamePlayerMover.JOG, GamePlayerMover.RUN, 19.8f, 270)]
    public void He_gets_going_and_turns_at_once(Key direction, bool runs, int first, int second, float distance, float yaw)
    {
        var start = player.Transform.Position;
        if (runs)
            Controls.Devices.KeyDown(Key.Shift);
        Controls.Devices.KeyDown(direction);

        match.Steps(1);
        Assert.Equal(first, player.mover.movementState);
        match.Steps(1);
        Assert.Equal(second, player.mover.movementState);
        // With the two steps above this makes 50, or 2 seconds.
        match.Steps(48);

        Assert.InRange(Vector3.Distance(start, player.Transform.Position), distance * 0.98f, distance * 1.02f);
        // `DeltaAngle` makes 270 and -90 equal. The whole number 1 asks for agreement to one
        // decimal, whereas 1f, used further down, allows a whole degree.
        Assert.Equal(0, Vectors.DeltaAngle(yaw, player.modelTransform.EulerAngles.Y), 1);
    }

    [Fact]
    public void Nobody_runs_into_the_stands()
    {
        Controls.Devices.KeyDown(Key.Shift);
        foreach (var (key, start) in new[] { (Key.D, new Vector3(70, 0, 30)), (Key.W, new Vector3(30, 0, 40)), (Key.A, new Vector3(-70, 0, 30)), (Key.S, new Vector3(30, 0, -40)) })
        {
            player.Transform.Position = start;
            Controls.Devices.KeyDown(key);
            match.Seconds(4);
            Controls.Devices.KeyUp(key);

            var at = player.Transform.Position;
            Assert.True(MathF.Abs(at.X) <= 75 && MathF.Abs(at.Z) <= 46, at.ToString());
            // The border must also not come too soon: he has to end in the last metre before x =
            // 75 or z = 46.
            Assert.True(MathF.Abs(at.X) > 74 || MathF.Abs(at.Z) > 45, "He was stopped too early: " + at);
        }

        player.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("pushed"));
        // The last run left him near (30, -46). Now his body is thrown into the corner without any
        // key steering it, and the border has to hold him on both axes.
        player.rb.Velocity = new Vector3(20, 0, -20);
        match.Seconds(3);
        Assert.InRange(player.Transform.Position.X, 74, 75);
        Assert.InRange(player.Transform.Position.Z, -46, -45);
    }

    /// <summary>
    /// Letting go of D makes him stand with the sprint key still down; letting go of Shift makes
    /// him go on slowly. Both must restore him within 2 seconds.
    /// </summary>
    [Theory]
    [InlineData(Key.D)]
    [InlineData(Key.Shift)]
    public void Who_has_spent_his_strength_cannot_sprint_until_he_stands_or_walks_for_a_moment(Key letGo)
    {
        Controls.Devices.KeyDown(Key.Shift);
        Controls.Devices.KeyDown(Key.D);
        match.Until(() => player.mover.tired, limit: 9);
        match.Steps(2);

        // Both keys are still held here, so the low speed comes from tiredness alone.
        Assert.True(player.rb.Velocity.Length() < 4.3f);
        Controls.Devices.KeyUp(letGo);
        match.Seconds(2);
        Assert.False(player.mover.tired);
    }

    [Fact]
    public void A_stick_pushed_roughly_towards_the_ball_means_the_ball()
    {
        match.Ball.Transform.Position = new Vector3(20, 0.2f, -10);
        Controls.Devices.KeyDown(Key.D);
        match.Steps(3);
        // The ball is 20 m ahead and 10 m aside, so the way to it has z = 10 / 22.36 = 0.447,
        // although the stick points straight along x.
        Assert.Equal(0.447f, player.rb.Velocity.Normalized().Z, 2);

        // The place is the same but 5 m up: a high ball does not attract him.
        match.Ball.Transform.Position = new Vector3(20, 5, -10);
        match.Steps(1);
        Assert.Equal(0, player.rb.Velocity.Z);
    }

    [Theory]
    // He faces the ball at +z. Movement direction -> the locomotion loop, and whether it counts as not forward.
    [InlineData(0, 1, "Jog", false)]
    [InlineData(0, -1, "Jog Back", true)]
    [InlineData(1, 0, "Side R", true)]
    [InlineData(-1, 0, "Side L", true)]
    public void His_legs_follow_the_way_and_his_eyes_the_ball(float x, float z, string loop, bool notForward)
    {
        var loops = player.animator.Controller.Lists["free"];
        match.Ball.Transform.Position = player.Transform.Position + new Vector3(0, 5, 40);
        // Kept from falling and 40 m away, the ball hardly changes its direction while he moves,
        // so his facing should stay near 0.
        match.Ball.rb.IsKinematic = true;
        player.SetAnimationMethod(2, 2, player.mover.SetFacingBall, loops["forward"], loops["back"], loops["left"], loops["right"]);
        player.mover.MoveFunction = () => new Vector3(x, 0, z);
        match.Steps(20);

        Assert.Equal((loop, notForward), (player.animator.StateName, player.mover.notWalkingForward));
        Assert.Equal(0, Vectors.DeltaAngle(0, player.modelTransform.EulerAngles.Y), 5f);
    }

    [Theory]
    // Where the stick goes while he stands and faces +z, then while he runs that way -> how far his model has turned.
    [InlineData(1, 0, 1, 0.1f, 90)]
    [InlineData(-1, 0, -1, 0, 270)]
    [InlineData(0, -1, 0, 1, 0)]
    [InlineData(0, 1, -0.5f, -1, 180)]
    public void With_the_ball_he_turns_sharply_at_once(float x, float z, float thenX, float thenZ, float yaw)
    {
        player.Rest();
        player.modelTransform.EulerAngles = Vector3.Zero;
        player.mover.SetMovementMethod(1);
        // The first call turns him from standing, the second while running. Slight deviations do
        // not turn the model at once: in the first row it stays at 90 although (1, 0.1) points to
        // about 84.
        player.mover.MoveFunction = () => new Vector3(x, 0, z);
        player.mover.GetDotPelota();
        player.mover.MoveFunction = () => new Vector3(thenX, 0, thenZ);
        player.mover.GetDotPelota();

        Assert.Equal(0, Vectors.DeltaAngle(yaw, player.modelTransform.EulerAngles.Y), 1f);
    }

    [Fact]
    public void Ten_thousand_changes_of_state_need_no_memory()
    {
        void Change()
        {
            player.SetState<GamePlayerState_PlayerControlled>(null);
            player.SetState<GamePlayerState_Iddle>(null);
        }

        // One round beforehand keeps whatever is created on first use out of the measurement.
        Change();
        // This counter only grows, whatever the garbage collector does, so even a single small
        // object in the 5000 rounds would show.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 5000; i++)
            Change();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
