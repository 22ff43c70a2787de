/*
 * Fires a thousand hard shots per test to find lines that go unreported and solids that a fast
 * ball passes through. Shoot resets the ball and launches it, and a Probe on the ball collects the
 * triggers and solids it meets. The first test works out from the positions before and after each
 * step which line was crossed, and compares that with the Probe's first report. The second aims at
 * posts and goalkeeper limbs and samples the path of each step that reported no hit.
 */
namespace Sevens.Tests.Balls;

/// <summary>Hundreds of hard shots at the ends of the pitch: one missed line would stop the match for ever.</summary>
public class ShotTests
{
    private const int Shots = 1000;

    // The whole ball is over a line when its middle is this far from the centre spot.
    private const float GoalLine = 68.7f;
    private const float Touchline = 40.2f;

    private readonly TestMatch match = TestMatch.WithoutPeople();
    private readonly Probe probe;
    private readonly Dice dice = new(7);

    /// <summary>
    /// The Probe sits on the ball's own object, where the trigger and collision callbacks arrive.
    /// </summary>
    public ShotTests() => probe = match.Ball.Object.Add<Probe>();

    [Fact]
    public void Each_line_is_reported_once_and_nothing_leaves_the_ground()
    {
        for (int shot = 0; shot < Shots; shot++)
        {
            int end = shot % 2 * 2 - 1;
            var from = new Vector3(end * dice.Float(50, 67), dice.Float(0.3f, 3), dice.Float(-38, 38));
            // Of five shots, one aims over a touchline, two at the goal mouth within 7 of its
            // middle, and two anywhere along the goal line.
            var to = shot % 5 == 0
                ? new Vector3(end * dice.Float(50, 66), dice.Float(0.3f, 8), dice.Float(0, 1) < 0.5f ? -41 : 41)
                : new Vector3(end * 69, dice.Float(0.3f, 8), shot % 5 < 3 ? dice.Float(-7, 7) : dice.Float(-38, 38));
            Shoot(from, to);

            string? expected = null;
            for (int step = 0; step < 15; step++)
            {
                int reported = probe.Lines.Count;
                var before = match.Ball.Transform.Position;
                match.Steps(1);
                // Keeps the first crossing only: once over one line, the ball may go on over
                // another.
                expected ??= LineBetween(before, match.Ball.Transform.Position);
                AssertInside(match.Ball.Transform.Position);
                Assert.Equal(probe.Lines.Skip(reported).Distinct(), probe.Lines.Skip(reported));
            }

            string? first = probe.Lines.FirstOrDefault()?.Object.Name;
            // Close to the frame the straight-line estimate can't tell goal from goal side, so any
            // report, or none, is accepted there.
            Assert.True(expected == first || expected == "near a post", $"Shot {shot} from {from} to {to}: {expected ?? "no line"} was crossed, {first ?? "none"} reported.");
        }
    }

    [Fact]
    public void No_shot_flies_through_a_post_or_through_the_limbs_of_a_goalkeeper()
    {
        var solids = new List<Collider>();
        var keeper = match.Player(1, 0);
        keeper.Object.Active = true;
        keeper.SetState<GamePlayerState_Iddle>(null);
        keeper.Transform.Position = new Vector3(66, 0, 0);
        keeper.rb.IsKinematic = true; // nobody brakes him here
        // Leaves the limbs, on the Block layer, as what he puts in the ball's way.
        keeper.enableAreaColliders(false);
        keeper.enableBlockColliders(true);
        match.Steps(1);
        Scenes.FindAll(solids);
        solids.RemoveAll(solid => solid.Object.Tag != "Post" && solid.Object.Layer != Layers.Block);
        // Guards the filter above: the shots take the solids in turn, so a missing post or limb
        // would go untested without notice.
        Assert.Equal(12, solids.Count);

        int hits = 0;
        for (int shot = 0; shot < Shots; shot++)
        {
            var target = solids[shot % solids.Count].Bounds;
            var to = new Vector3(dice.Float(target.Min.X, target.Max.X), dice.Float(target.Min.Y, target.Max.Y), dice.Float(target.Min.Z, target.Max.Z));
            // Starts three to five units nearer the middle of the pitch than the target, at either
            // end.
            Shoot(to - new Vector3(MathF.Sign(to.X) * dice.Float(3, 5), dice.Float(-0.2f, 0.1f), dice.Float(-4, 4)), to);
            for (int step = 0; step < 15; step++)
            {
                var before = match.Ball.Transform.Position;
                probe.Hits.Clear();
                match.Steps(1);
                hits += probe.Hits.Count(solids.Contains);
                // After a hit the path within the step is bent, so the straight line between both
                // places proves nothing.
                if (probe.Hits.Count == 0)
                    Assert.DoesNotContain(solids, solid => Pierces(before, match.Ball.Transform.Position, solid));
            }
        }

        // The lower bound keeps the test from passing on shots that miss; the upper allows several
        // contacts per shot.
        Assert.InRange(hits, Shots / 2, Shots * 2);
    }

    /// <summary>The middle of the ball went through the solid.</summary>
    private static bool Pierces(Vector3 from, Vector3 to, Collider solid)
    {
        for (int i = 0; i <= 40; i++)
        {
            var place = Vector3.Lerp(from, to, i / 40f);
            // A point inside a collider is its own closest point. The 41 samples stand 0.025 apart
            // for each unit the ball travelled.
            if (solid.ClosestPoint(place) == place)
                return true;
        }

        return false;
    }

    private void Shoot(Vector3 from, Vector3 to)
    {
        // One step at the centre spot takes the ball out of the triggers of the last shot, so
        // entering them again counts as new. The list is cleared after that step, which drops late
        // reports.
        match.Ball.StopBall();
        match.Ball.SetPosition(new Vector3(0, 0.2f, 0));
        match.Steps(1);
        probe.Lines.Clear();
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetPosition(from);
        match.Ball.SetVelocity(Vector3.Normalize(to - from) * dice.Float(20, 60));
    }

    private static string? LineBetween(Vector3 a, Vector3 b)
    {
        // Share of the step at which the line is reached: from 68 to 69.4 it is 0.7 / 1.4 = 0.5.
        // Without movement along an axis the division gives no usable number, but then that line
        // isn't crossed and the value isn't used.
        float toGoalLine = (GoalLine - MathF.Abs(a.X)) / (MathF.Abs(b.X) - MathF.Abs(a.X));
        float toTouchline = (Touchline - MathF.Abs(a.Z)) / (MathF.Abs(b.Z) - MathF.Abs(a.Z));
        bool overGoalLine = MathF.Abs(b.X) > GoalLine, overTouchline = MathF.Abs(b.Z) > Touchline;
        // When one step crosses both lines, the one reached first counts.
        if (overTouchline && (!overGoalLine || toTouchline < toGoalLine))
            return "Lateral";
        if (!overGoalLine)
            return null;
        var at = Vector3.Lerp(a, b, toGoalLine);
        string side = b.X > 0 ? "Right" : "Left";
        if (MathF.Abs(at.Z) < 6.2f && at.Y < 3.8f)
            return "Goal" + side;
        // Between the two sets of limits lies the frame: a ball at Z 6.5 and height 2 is "near a
        // post".
        return MathF.Abs(at.Z) > 6.8f || at.Y > 4.4f ? "GoalSide" + side : "near a post";
    }

    private static void AssertInside(Vector3 place)
    {
        Assert.InRange(MathF.Abs(place.X), 0, 76);
        Assert.InRange(MathF.Abs(place.Z), 0, 48);
        Assert.InRange(place.Y, 0.19f, 30);
    }

    private sealed class Probe : Component, ITriggerListener, ICollisionListener
    {
        public List<Collider> Lines { get; } = [];

        public List<Collider> Hits { get; } = [];

        void ICollisionListener.OnCollisionEnter(in Contact contact) => Hits.Add(contact.Other);

        void ITriggerListener.OnTriggerEnter(Collider other)
        {
            // Relies on the line layers being numbered without a gap; a layer put between these
            // two would be recorded as a line.
            if (other.Object.Layer is >= Layers.Lateral and <= Layers.GoalSideRight)
                Lines.Add(other);
        }
    }
}
