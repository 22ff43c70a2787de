/*
 * Steers footballers into each other and into walls by setting their velocity before every step,
 * and checks that physics still keeps them apart. One test lets two men run past each other, the
 * other presses a crowd into the middle of a pen and into its corner. The limits leave a little
 * room for overlap that is not yet resolved.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>People keep out of each other and of walls, whatever velocity they are given in every step.</summary>
public class PeopleTests
{
    /// <summary>
    /// Twice the radius of 0.4 that Yard.Man uses; the two must change together.
    /// </summary>
    private const float Width = 0.8f;

    public PeopleTests() => Game.Reset();

    [Theory]
    // sideways distance at which they pass -> whether they touch
    [InlineData(0, true)]
    [InlineData(0.7f, true)]
    [InlineData(0.85f, false)]
    public void Who_runs_past_closely_is_not_held_up(float aside, bool touch)
    {
        List<string> log = [];
        var one = Yard.Man("one", new Vector3(-3, 0, 0), Vector3.Zero);
        var other = Yard.Man("other", new Vector3(3, 0, aside), Vector3.Zero);
        Recorder.On(one, log);

        for (int i = 0; i < 20; i++)
        {
            // Set again each time, since a collision may have changed it in the last step.
            one.Velocity = new Vector3(9, 0, 0);
            other.Velocity = new Vector3(-9, 0, 0);
            Game.AdvanceStep();
            Assert.True(Vector3.Distance(one.Transform.Position, other.Transform.Position) > Width * 0.95f);
        }

        Assert.Equal(touch, log.Count > 0);
        if (!touch)
            Assert.Equal(4.2f, one.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void A_crowd_neither_overlaps_nor_leaves_its_pen()
    {
        for (int side = -1; side <= 1; side += 2)
        {
            // The inner faces are at 5, so a man's middle can get as far as 4.6. The limit of 4.65
            // below allows him to sink in by 0.05.
            Yard.Box("wall", new Vector3(side * 5.2f, 1, 0), new Vector3(0.4f, 3, 12));
            Yard.Box("wall", new Vector3(0, 1, side * 5.2f), new Vector3(12, 3, 0.4f));
        }

        var men = Enumerable.Range(0, 14).Select(i => Yard.Man("man" + i, new Vector3(i % 4 * 2 - 3, 0, i / 4 * 2 - 3), Vector3.Zero)).ToList();
        for (int step = 0; step < 400; step++)
        {
            // The corner target (9, 0, 9) lies outside the pen, so the men push against two walls
            // and each other for 99 steps. Before and after that they all crowd to the middle.
            bool inTheCorner = step is > 100 and < 200;
            foreach (var man in men)
                man.Velocity = ((inTheCorner ? new Vector3(9, 0, 9) : Vector3.Zero) - man.Transform.Position).Normalized() * 8;
            Game.AdvanceStep();

            foreach (var man in men)
            {
                var at = man.Transform.Position;
                Assert.True(MathF.Abs(at.X) < 4.65f && MathF.Abs(at.Z) < 4.65f && at.Y == 0, $"step {step}: {at}");
            }
        }

        foreach (var man in men)
            Assert.DoesNotContain(men, other => other != man && Vector3.Distance(man.Transform.Position, other.Transform.Position) < Width * 0.9f);
    }
}
