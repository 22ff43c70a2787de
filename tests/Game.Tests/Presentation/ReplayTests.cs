/*
 * Checks the replay after a goal: what it shows, when it begins and ends, its speed, its camera,
 * and how it gives way to a press or a pause. Most tests let the match run to fill the recording,
 * call Score, wait until IsPlaying turns true and then step while it lasts, sampling ball, camera
 * or time scale. Those that go on to a further goal first wait for GameManagerState_PlayOn,
 * because the next goal has to fall in running play. Score returns at the moment the goal state
 * begins, which serves as the zero point for comparisons and step counts.
 */
namespace Sevens.Tests.Presentation;

public sealed class ReplayTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no test inherits another's
    /// recording or score.
    /// </summary>
    private readonly TestMatch match = TestMatch.InOpenPlay(home: 1);

    /// <summary>
    /// A missing manager counts as not playing, so the property can be read at any time.
    /// </summary>
    private static bool IsPlaying => replayManager.Instance is { IsPlaying: true };

    [Fact]
    public void It_shows_what_has_happened()
    {
        match.Seconds(5);
        var scorer = Score();

        // Note what happens until the scorer is shown, when recording stops.
        var happened = new List<(Vector3 Ball, Vector3 Man, int Movement)>();
        for (float left = 1.7f; left > 0; left -= Time.Step)
        {
            // Noted before the step, as in the loop over the replay, so both lists begin with the
            // state they found.
            happened.Add((match.Ball.Transform.Position, scorer.Transform.Position, scorer.animator.StateId));
            match.Steps(1);
        }

        match.Until(() => IsPlaying);
        var shown = new List<(Vector3 Ball, Vector3 Man, int Movement)>();
        while (IsPlaying)
        {
            shown.Add((match.Ball.Transform.Position, scorer.Transform.Position, scorer.animator.StateId));
            match.Steps(1);
        }

        Assert.InRange(shown.Count * Time.Step, 5, 20);
        // The replay may stand still on its last picture. The first moment equal to the last one
        // marks where movement ends, and the idle rest is cut off.
        int end = shown.FindIndex(moment => moment == shown[^1]);
        // Where the goal lies within the replay is not known, so each possible start is tried and
        // the one with the smallest error taken.
        int start = Enumerable.Range(0, end).MinBy(start => Apart(start));
        Assert.True(Apart(start) < 0.3f, $"Something was {Apart(start):0.0} m from where it had been.");
        Assert.Contains(shown[start..end], moment => moment.Movement == happened[0].Movement);

        // Largest error of ball or scorer if the goal is at that step of the replay. A snapshot is taken every third
        // step.
        float Apart(int start)
        {
            float most = 0;
            // Begins at the first i for which start + i is a multiple of 3, because the steps
            // between snapshots need not match exactly. With start = 4 that is i = 2, step 6; with
            // start = 6 it is i = 0.
            for (int i = (3 - start % 3) % 3; i < happened.Count && start + i < end; i += 3)
                most = MathF.Max(most, MathF.Max(Vector3.Distance(shown[start + i].Ball, happened[i].Ball), Vector3.Distance(shown[start + i].Man, happened[i].Man)));
            // A start close to the end would compare few moments, or none, and win with a tiny
            // error. If less than half of the noted steps fit, it is ruled out.
            return end - start < happened.Count / 2 ? float.MaxValue : most;
        }
    }

    [Fact]
    public void Whoever_presses_something_plays_on_and_the_ball_is_as_before()
    {
        match.Seconds(4);
        // Repeated, because a replay that is broken off must leave the match fit for the next goal
        // and the next replay.
        for (int goals = 1; goals <= 5; goals++)
        {
            Score();
            match.Until(() => IsPlaying);
            match.Seconds(0.5f);
            float before = Time.Now;
            match.Tap(0, "pass");
            match.Until(() => !IsPlaying, limit: 2.6f);
            Assert.InRange(Time.Now - before, 0, 2.6f);
            match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
            // The goal shown again must not be counted again.
            Assert.Equal(goals, match.Manager.score.Sum());
        }

        match.Ball.SetState<BallState_Loose>(null);
        // A ball at rest 6 up has to fall by itself, which shows that physics governs it again
        // after the replays. Then a man must be able to take it.
        match.Ball.SetPosition(new Vector3(0, 6, 30));
        match.Ball.SetVelocity(Vector3.Zero);
        match.Until(() => match.Ball.Transform.Position.Y < 0.5f, limit: 2);
        match.Until(() => match.Ball.Dribbler.Exists(), limit: 60); // also after a throw-in
    }

    [Fact]
    public void The_second_replay_shows_the_second_goal()
    {
        foreach (int side in new[] { 0, 1 })
        {
            // Side 0 scores at positive x and side 1 at negative x, so the sign of the ball's last
            // place tells which goal was shown.
            int end = side == 0 ? 1 : -1;
            match.Seconds(6);
            match.Freeze();
            match.Ball.SetPosition(new Vector3(50 * end, 0.2f, 10));
            match.Seconds(2);
            match.TouchBall(side);
            match.Report(side == 0 ? "GoalRight" : "GoalLeft");
            match.Until(static () => IsPlaying);
            float last = 0;
            // Read before each step, so the value left over is from the replay itself and not from
            // the play after it.
            for (; IsPlaying; match.Steps(1))
                last = match.Ball.Transform.Position.X;

            Assert.Equal(end, MathF.Sign(last));
            match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
        }
    }

    [Fact]
    public void A_replay_begins_after_the_last_set_piece()
    {
        match.Freeze();
        match.Seconds(10);
        // Ten seconds of play lie before this event. Had they been included, the replay would
        // exceed the upper limit below.
        EventManager.TriggerEvent(GameEvents.Lateral);
        match.Seconds(4);
        Score();
        match.Until(() => IsPlaying);
        float began = Time.Now;
        match.Until(() => !IsPlaying);
        Assert.InRange(Time.Now - began, 4, 6.5f); // 2 s after the throw-in, 1.7 s of celebration, the flight of the ball, 1 s of transition
    }

    [Fact]
    public void The_last_second_before_the_net_is_shown_at_half_speed()
    {
        for (int goals = 1; goals <= 2; goals++)
        {
            match.Seconds(5);
            Score();
            match.Until(() => IsPlaying);
            float usual = match.Manager.initialTimeScale, slow = 0;
            for (; IsPlaying; match.Steps(1))
            {
                // Sums up the slowed steps. Once the usual speed returns after them, the ball must
                // be beyond the goal line at 68; before the slow part the sum is 0 and nothing is
                // checked.
                if (Time.Scale < usual)
                    slow += Time.Step;
                else if (slow > 0)
                    Assert.True(MathF.Abs(match.Ball.Transform.Position.X) > 68, "It ends before the ball is in the goal.");
            }

            Assert.InRange(slow, 0.8f, 1.1f);
            // The slowed time scale must not leak into the match that goes on.
            Assert.Equal(usual, Time.Scale);
            match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
        }
    }

    [Fact]
    public void The_camera_shows_from_near_how_the_ball_goes_in()
    {
        match.Seconds(5);
        Score();
        match.Until(() => IsPlaying);
        match.Until(() => MathF.Abs(match.Ball.Transform.Position.X) > 68); // the goal line
        var manager = Scenes.Find<CameraManager>()!;
        for (; IsPlaying; match.Steps(1))
        {
            // Single also demands that exactly one camera is active, since otherwise it would be
            // unclear which picture is seen.
            var seen = manager.Cameras.Single(static camera => camera.Enabled && camera.Object.Active).WorldToViewport(match.Ball.Transform.Position);
            Assert.InRange(seen.X, 0.1f, 0.9f);
            Assert.InRange(seen.Y, 0.1f, 0.9f);
            // Z is the distance in front of the camera: at least 4 to keep an overview, at most 15
            // to be near.
            Assert.InRange(seen.Z, 4, 15);
        }
    }

    [Fact]
    public void A_pause_in_the_frame_in_which_it_would_start_holds_it_back()
    {
        // Count the steps up to the replay, then play the same match again and pause in the last of them.
        match.Seconds(2);
        Score();
        int steps = 0;
        for (; !IsPlaying; steps++)
            match.Steps(1);

        var second = new ReplayTests();
        second.match.Seconds(2);
        second.Score();
        // Relies on both matches running identically. If the first replay began with step 200, the
        // second match stops after 199 and the next step is the critical one.
        second.match.Steps(steps - 1);
        var pause = Scenes.Find<pauseGame>()!;
        var presser = new SceneObject("presser").Add<PauseInNextFrame>(it => it.pause = pause);
        second.match.Steps(20);

        // The component removes itself when it has paused, so its absence proves that the pause
        // really took place.
        Assert.False(presser.Exists());
        Assert.False(IsPlaying);
        pause.volverAlJuego();
        second.match.Until(() => IsPlaying, limit: 1);
    }

    /// <summary>Pauses as a press does: inside a frame whose time has already been counted.</summary>
    [CallOrder(-500)]
    private sealed class PauseInNextFrame : Component
    {
        public pauseGame pause = null!;

        protected override void OnFrame()
        {
            pause.pausar();
            // Once is enough: if it stayed, it would pause again as soon as the game was resumed.
            Destroy();
        }
    }

    /// <summary>Scores with a shot that nobody can reach.</summary>
    private GamePlayer Score()
    {
        var scorer = match.Player(0, 5);
        // Takes the goalkeeper far to the side, 32 away from the ball's path at z = 2.
        match.Player(1, 0).Transform.Position = new Vector3(66, 0, -30);
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.LastPlayerTouched = scorer;
        match.Ball.SetPosition(new Vector3(58, 0.5f, 2));
        // It has 10 to go to the goal line at 68 and covers them in a third of a second.
        match.Ball.SetVelocity(new Vector3(30, 4, 0));
        match.Until(() => match.Manager.CurrentState is GameManagerState_Goal, limit: 3);
        return scorer;
    }
}
