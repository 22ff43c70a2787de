/*
 * Turns match events into short effects at a player, at the ball or at the goalposts. OnFirstFrame
 * builds one pool per kind from the public counts and durations, so these must be set before it
 * runs; later changes do not reach the pools. Most handlers show one effect at once. Two go on
 * over time: a tackle starts a routine that leaves marks, and a smoke event enters a person in the
 * runners list, which OnFrame works through until he stops running.
 */
namespace Sevens.Presentation;

/// <summary>
/// Shows pooled particle effects (grass, dust, stars, sprint smoke) for match events. If a pool is exhausted, the
/// effect is skipped. The effects are defined in "content/Match/effects.json".
/// </summary>
public class EffectsManager : Component
{
    /// <summary>Squared speed from which runners leave smoke.</summary>
    private const float FastEnough = 40;

    // ---- duration in seconds and pool size of each kind

    public float effectPassDuration = 0.5f;
    public int effectsPassCuantity = 3;
    public float effectFallDuration = 0.5f;
    public int effectsFallCuantity = 3;
    public float effectTackleDuration = 0.5f;
    public int effectsTackleCuantity = 3;
    /// <summary>
    /// Has no default, so it is 0 unless something such as EffectTemplates.SetUp fills it before
    /// the pools are built.
    /// </summary>
    public float effectRunDuration;
    public int effectsRunCuantity = 15;
    public float effectTackleOnGroundDuration = 30;
    public int effectTackleOnGroundCuantity = 10;
    public float effectHitDuration = 0.5f;
    public int effectHitCuantity = 3;
    public float effectHitByBallDuration = 0.5f;
    public int effectHitByBallCuantity = 3;
    public float effectGoalDuration = 0.5f;
    public int effectGoalCuantity = 2;

    /// <summary>Seconds between a sprinter's smoke puffs, and metres behind him.</summary>
    public float RunningShowInterval;

    public float RunningOffset;

    private readonly List<Runner> runners = [];
    private EffectPool passes = null!, falls = null!, tackles = null!, puffs = null!, skids = null!, hits = null!, hitsByBall = null!, confetti = null!;

    private PitchPlan.Goal goal = null!;

    private static Vector3 BallPosition => SimpleGameManager.Instance.ball.Transform.Position;

    protected override void OnFirstFrame()
    {
        passes = new EffectPool(this, "Pass", effectsPassCuantity, effectPassDuration);
        falls = new EffectPool(this, "Fall", effectsFallCuantity, effectFallDuration);
        tackles = new EffectPool(this, "Tackle", effectsTackleCuantity, effectTackleDuration);
        puffs = new EffectPool(this, "Run", effectsRunCuantity, effectRunDuration);
        skids = new EffectPool(this, "TackleOnGround", effectTackleOnGroundCuantity, effectTackleOnGroundDuration);
        hits = new EffectPool(this, "Hit", effectHitCuantity, effectHitDuration);
        hitsByBall = new EffectPool(this, "HitByBall", effectHitByBallCuantity, effectHitByBallDuration);
        // Kept for OnGoal, which needs the goal's line and half width to find the posts.
        goal = PitchPlan.Read().goal;
        confetti = new EffectPool(this, "Confetti", effectGoalCuantity, effectGoalDuration);
    }

    protected override void OnEnabled() => Subscribe(EventManager.StartListening);

    protected override void OnDisabled() => Subscribe(EventManager.StopListening);

    /// <summary>
    /// Serves both directions: the caller passes StartListening or StopListening, so a handler
    /// added here is also removed again. A call through a delegate cannot leave out an argument,
    /// hence the third one on each line.
    /// </summary>
    private void Subscribe(Action<string, Action<EventData>, string> change)
    {
        change(GameEvents.Pass, OnKick, "");
        change(GameEvents.Shoot, OnKick, "");
        change(GameEvents.Land, OnLand, "");
        change(GameEvents.Tackle, OnTackle, "");
        change(GameEvents.Foul, OnHit, "");
        change(GameEvents.PushHit, OnHit, "");
        change(GameEvents.GoalPost, OnHardBall, "");
        change(GameEvents.GoalkeeperClear, OnHardBall, "");
        change(GameEvents.HitByBall, OnHitByBall, "");
        change(GameEvents.Smoke, OnRun, "");
        change(GameEvents.Goal, OnGoal, "");
        change(GameEvents.PenaltyGoal, OnGoal, "");
        change(GameEvents.NextPenalty, OnNextPenalty, "");
    }

    /// <summary>
    /// The event must carry a player; the exclamation mark only silences the compiler, and null
    /// would throw here.
    /// </summary>
    private void OnKick(EventData data) => passes.Show(data.gamePlayer!.Transform.Position);

    private void OnLand(EventData data) => falls.Show(data.gamePlayer!.Transform.Position);

    private void OnHit(EventData data)
    {
        // Unlike a kick or a landing, a hit without a player is simply not shown.
        if (data.gamePlayer is { } culprit)
            hits.Show(culprit.Transform.Position);
    }

    private void OnHardBall(EventData data) => hits.Show(BallPosition);

    /// <summary>Confetti from both posts of the goal in which the ball lies.</summary>
    private void OnGoal(EventData data)
    {
        // CopySign puts the goal line on the ball's side: with a line of 50 and the ball at X =
        // -51, the posts are at X = -50 and Z = plus and minus halfWidth. One goal takes two
        // effects from the pool, so with a pool of one the second post would get none.
        foreach (int side in new[] { -1, 1 })
            confetti.Show(new Vector3(MathF.CopySign(goal.line, BallPosition.X), 0, side * goal.halfWidth));
    }

    // Behind the curtain. Otherwise the last goal's confetti would fall during the next kick.
    private void OnNextPenalty(EventData data) => confetti.Clear();

    private void OnHitByBall(EventData data) => hitsByBall.Show(BallPosition);

    // ---- a slide leaves three skid decals

    private void OnTackle(EventData data)
    {
        var slider = data.gamePlayer!;
        tackles.Show(slider.Transform.Position);
        // The direction is fixed now, while LeaveMarks reads the position anew for each mark. A
        // model facing 30 degrees gives 120 for all three marks.
        StartRoutine(LeaveMarks(slider, slider.modelTransform.EulerAngles.Y + 90));
    }

    private IEnumerator<Wait> LeaveMarks(GamePlayer slider, float yaw)
    {
        // The waits add up, so the marks come about 0.35, 0.65 and 1.15 seconds after the tackle.
        // With the defaults of 10 marks and 30 seconds, a fourth tackle within that time has one
        // mark left.
        yield return Wait.Seconds(0.35f);
        skids.Show(slider.Transform.Position, yaw);
        yield return Wait.Seconds(0.3f);
        skids.Show(slider.Transform.Position, yaw);
        yield return Wait.Seconds(0.5f);
        skids.Show(slider.Transform.Position, yaw);
    }

    // ---- sprint smoke

    private void OnRun(EventData data)
    {
        // A person already listed keeps his running timer; a second entry would double his smoke.
        foreach (var known in runners)
        {
            if (known.Who == data.human)
                return;
        }

        runners.Add(new Runner(data.human!, 0));
    }

    protected override void OnFrame()
    {
        // Runs backwards because RemoveAt shifts the later entries down, and those have been
        // handled already.
        for (int i = runners.Count - 1; i >= 0; i--)
        {
            var (who, since) = runners[i];
            // A person who is gone or has stopped leaves the list; the next smoke event can enter
            // him again.
            if (!who.Exists() || !who.mover.isRunning)
            {
                runners.RemoveAt(i);
                continue;
            }

            since += Time.Delta;
            if (since > RunningShowInterval)
            {
                // The timer starts again even if he is too slow for a puff, so the speed is
                // checked once per interval and not in each frame.
                since = 0;
                var way = who.rb.Velocity;
                // Both sides are squared, which saves a root: 6 m/s gives 36 and no smoke, 7 m/s
                // gives 49 and a puff. It also keeps a zero velocity, which has no direction, away
                // from Normalize.
                if (way.LengthSquared() > FastEnough)
                    puffs.Show(who.Transform.Position - Vector3.Normalize(way) * RunningOffset);
            }

            // The deconstruction above made copies, so the new time must be written back or it
            // would be lost.
            runners[i] = new Runner(who, since);
        }
    }

    /// <param name="Since">Seconds since his last puff.</param>
    private readonly record struct Runner(Human Who, float Since);
}
