/*
 * Plays seeded matches and holds the total of visible disturbances under a budget, instead of
 * checking single moments. One test draws 150 seconds at 60 pictures a second and lets a `Seen`
 * for each man compare the drawn model and clip with what it remembers. The other advances whole
 * steps and adds up the time the referee spends too near to men or ball.
 */
namespace Sevens.Tests.Players;

/// <summary>How a match looks from picture to picture: what the computer wants changes faster than a body may be seen to.</summary>
public class DrawnMovementTests
{
    /// <summary>Angles are in degrees, times in seconds.</summary>
    private const float SharpTurn = 45, GlanceAside = 60, GlanceLasts = 0.3f, ClipTakenBackWithin = 0.25f;

    [Fact]
    public void Nobody_twitches()
    {
        var match = TestMatch.Load(seed: 5);
        var men = match.Everybody.Select(player => new Seen(player)).ToList();
        for (float time = 0; time < 150; time += Time.Delta)
        {
            Game.AdvanceFrame(1 / 60.0);
            men.ForEach(man => man.Look());
        }

        // Without smoothing these were 250, 50 and 300.
        Assert.InRange(men.Sum(man => man.SharpTurns), 0, 30);
        Assert.InRange(men.Sum(man => man.Glances), 0, 25);
        Assert.InRange(men.Sum(man => man.ClipsTakenBack), 0, 100);
    }

    [Fact]
    public void The_referee_runs_through_nobody_and_keeps_away_from_the_ball()
    {
        var match = TestMatch.InOpenPlay(seed: 5);
        float tooClose = 0, atTheBall = 0;
        for (int step = 0; step < 3000; step++)
        {
            match.Steps(1);
            var place = match.Manager.referee!.Transform.Position;
            // Closeness to players counts only during `GameManagerState_PlayOn`, closeness to the
            // ball in whatever state the manager is.
            if (match.Manager.CurrentState is GameManagerState_PlayOn && match.Everybody.Any(man => Vector3.Distance(man.Transform.Position, place) < 0.8f))
                tooClose += Time.Step;
            if (Vector3.Distance(match.Ball.Transform.Position, place) < 6)
                atTheBall += Time.Step;
        }

        Assert.InRange(tooClose, 0, 1); // it was 3 s and more before he steered around them
        Assert.InRange(atTheBall, 0, 4);
    }

    /// <summary>Counts what disturbs the eye in one footballer, as he is drawn.</summary>
    private sealed class Seen(GamePlayer player)
    {
        private readonly List<(float Time, float Yaw)> looks = [];
        /// <summary>
        /// Two blank entries let `clips[^2]` be read from the first picture on.
        /// </summary>
        private readonly List<(float Time, string Name)> clips = [(0, ""), (0, "")];

        public int SharpTurns { get; private set; }
        public int Glances { get; private set; }
        public int ClipsTakenBack { get; private set; }

        public void Look()
        {
            // The direction comes from the matrix used for drawing, so smoothing between steps is
            // part of what is judged.
            var ahead = Vector3.TransformNormal(Vector3.UnitZ, player.modelTransform.Drawn);
            float yaw = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
            if (looks.Count > 0 && Between(looks[^1].Yaw, yaw) > SharpTurn)
                SharpTurns++;
            looks.RemoveAll(look => look.Time < Time.Now - GlanceLasts);
            looks.Add((Time.Now, yaw));
            // A glance is a turn away and back within the remembered 0.3 seconds. With yaws 0, 70
            // and now 5, the 70 is found at index 1, and the 0 before it is within 20 of 5 and
            // over 60 from 70.
            int aside = looks.FindIndex(look => Between(look.Yaw, yaw) > GlanceAside);
            if (aside > 0 && looks.Take(aside).Any(look => Between(look.Yaw, yaw) < 20 && Between(look.Yaw, looks[aside].Yaw) > GlanceAside))
            {
                Glances++;
                // Forgetting the looks keeps the next picture from counting the same glance again.
                looks.Clear();
            }

            string clip = player.animator.StateName;
            if (clip == clips[^1].Name)
                return;
            // For clips A, B, A the last entry is still B with its starting time, so this measures
            // how long B was shown.
            if (clip == clips[^2].Name && Time.Now - clips[^1].Time < ClipTakenBackWithin)
                ClipsTakenBack++;
            clips.Add((Time.Now, clip));
        }

        /// <summary>
        /// The remainder takes the short way round: 350 and 10 are 20 apart, not 340.
        /// </summary>
        private static float Between(float one, float other) => MathF.Abs(MathF.IEEERemainder(one - other, 360));
    }
}
