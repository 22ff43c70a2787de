/*
 * Checks how physics steps, waits, delayed calls and drawn turning follow game time and real time.
 * Tests start routines and calls on a Stopwatch component, advance the game by frames or by whole
 * steps, then read what the Stopwatch counted or noted. A step is 0.04 s of game time, which the
 * expected numbers rest on: 25 steps make one second.
 */
namespace Sevens.EngineTests.Core;

public class TimeTests
{
    public TimeTests() => Game.Reset();

    [Theory]
    // over one real second: time scale, frames per second -> physics steps, and when a wait of 0.5 game seconds ends
    [InlineData(1, 20, 25, 0.5)]
    [InlineData(1, 60, 25, 0.5)]
    [InlineData(1, 144, 25, 0.5)]
    [InlineData(1.3, 60, 32, 0.385)]
    [InlineData(0.3, 144, 7, -1)]
    [InlineData(0, 60, 0, -1)]
    public void Steps_and_waits_follow_game_time(float scale, int rate, int steps, double waitEnds)
    {
        Time.Scale = scale;
        var it = new SceneObject("it").Add<Stopwatch>();
        it.StartRoutine(it.Wait(0.5f));
        it.CallLater(0.5f, it.Called);
        for (int i = 0; i < rate; i++)
            Game.AdvanceFrame(1.0 / rate);

        // At scale 1.3 one real second holds 1.3 game seconds: 1.3 / 0.04 = 32.5, so 32 whole
        // steps.
        Assert.Equal(steps, it.Steps);
        // A wait ends on a frame, so it may be up to one frame late. At scale 0.3 only 0.3 game
        // seconds pass, the wait stays open and both fields keep their -1.
        foreach (double end in new[] { it.WaitEnded, it.CallCame })
            Assert.InRange(end, waitEnds - 0.001, waitEnds + 1.0 / rate + 0.001);
    }

    [Theory]
    // what happens to the owner after 0.2 s -> whether its coroutine finishes, whether its delayed call runs
    [InlineData("nothing", true, true)]
    [InlineData("disabled", true, true)]
    [InlineData("hidden", false, true)]
    [InlineData("hidden and shown", false, true)]
    [InlineData("destroyed", false, false)]
    [InlineData("cancelled", true, false)]
    public void Routines_end_with_hiding_delayed_calls_only_with_destroying(string fate, bool routineEnds, bool callComes)
    {
        var it = new SceneObject("it").Add<Stopwatch>();
        it.StartRoutine(it.Wait(0.4f));
        it.CallLater(0.4f, it.Called);
        // Five steps are 0.2 s; the ten below reach 0.6 s, well past the 0.4 s that both are
        // waiting for.
        for (int i = 0; i < 5; i++)
            Game.AdvanceStep();

        it.Enabled = fate != "disabled";
        it.Object.Active = !fate.StartsWith("hidden", StringComparison.Ordinal);
        // Showing the object again does not revive the routine that hiding ended.
        if (fate == "hidden and shown")
            it.Object.Active = true;
        if (fate == "destroyed")
            it.Object.Destroy();
        if (fate == "cancelled")
            it.CancelCalls(nameof(Stopwatch.Called));
        for (int i = 0; i < 10; i++)
            Game.AdvanceStep();

        Assert.Equal((routineEnds, callComes), (it.WaitEnded > 0, it.CallCame > 0));
    }

    [Fact]
    public void Every_wait_takes_a_frame_and_real_time_passes_in_the_pause()
    {
        var it = new SceneObject("it").Add<Stopwatch>();
        var steps = new List<string>();
        it.StartRoutine(Steps());
        // StartRoutine runs the body up to its first yield at once, before a frame has passed.
        Assert.Equal(["start"], steps);
        for (int i = 0; i < 3; i++)
            Game.AdvanceStep();
        Assert.Equal(["start", "after nothing", "after next frame", "paused"], steps);

        // 14 steps of 0.04 s give 0.56 s, enough for the half second although game time stands
        // still.
        for (int i = 0; i < 14; i++)
            Game.AdvanceStep();
        Assert.Equal("half a second later", steps[^1]);

        IEnumerator<Wait> Steps()
        {
            steps.Add("start");
            yield return Wait.Seconds(0);
            steps.Add("after nothing");
            yield return Wait.NextFrame;
            steps.Add("after next frame");
            yield return Wait.Seconds(0.001f);
            steps.Add("paused");
            Time.Scale = 0;
            yield return Wait.RealSeconds(0.5f);
            steps.Add("half a second later");
        }
    }

    [Fact]
    public void Steps_can_be_split_over_frames_without_moving_them()
    {
        Game.FramesPerStep = 3;
        var it = new SceneObject("it").Add<Stopwatch>();
        for (int i = 0; i < 100; i++)
            Game.AdvanceStep();

        // Three frames share each step, but 100 steps still make 4 s.
        Assert.Equal((100, 300), (it.Steps, it.Frames));
        Assert.Equal(4, Time.Now, 3);
    }

    [Fact]
    public void A_sudden_turn_is_true_at_once_and_seen_soon()
    {
        Game.Reset();
        var man = new SceneObject("Man") { Transform = { TurningHaste = 20 } }.Transform;
        Game.AdvanceFrame(0.02);
        _ = man.Drawn;

        man.LocalEulerAngles = new Vector3(0, 90, 0);
        Game.AdvanceFrame(0.02);
        Assert.Equal(1, man.Forward.X, 0.001f);
        Assert.InRange(SeenAhead().X, 0.2f, 0.8f);

        for (int i = 0; i < 10; i++)
        {
            Game.AdvanceFrame(0.02);
            _ = man.Drawn;
        }

        Assert.Equal(1, SeenAhead().X, 0.01f);

        man.TurningLimit = 5;
        man.LocalEulerAngles = new Vector3(0, -90, 0);
        Game.AdvanceFrame(0.02);
        // The seen direction starts at X = 1 and may turn 5 rad/s * 0.02 s = 0.1 rad in this
        // frame, which leaves X = cos 0.1, about 0.995.
        Assert.Equal(MathF.Cos(0.1f), SeenAhead().X, 0.01f);

        Vector3 SeenAhead() => Vector3.TransformNormal(Vector3.UnitZ, man.Drawn);
    }

    private sealed class Stopwatch : Component
    {
        public int Steps;
        public int Frames;
        /// <summary>
        /// -1 means that it has not happened; the first test also uses it as the expected end.
        /// </summary>
        public double WaitEnded = -1;
        public double CallCame = -1;

        protected override void OnPhysicsStep() => Steps++;

        protected override void OnFrame() => Frames++;

        public void Called() => CallCame = Time.RealNow;

        public IEnumerator<Wait> Wait(float seconds)
        {
            // The method's own name hides the type Wait in this expression, so the type has to be
            // qualified.
            yield return Engine.Wait.Seconds(seconds);
            WaitEnded = Time.RealNow;
        }
    }
}
