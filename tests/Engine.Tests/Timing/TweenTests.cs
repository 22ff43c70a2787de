/*
 * Checks tweens by the positions they give their target over time. The constructor makes one
 * object, Places advances the game by quarter seconds and notes x after each, and callbacks write
 * into log, so a test can compare both the way taken and the order of the reports.
 */
namespace Sevens.EngineTests.Timing;

public class TweenTests
{
    private readonly SceneObject it;
    private readonly List<string> log = [];

    public TweenTests()
    {
        Game.Reset();
        it = new SceneObject("it");
    }

    [Fact]
    public void It_sets_out_after_its_delay_from_where_its_target_is_then()
    {
        Tweens.MoveX(it.Transform, 10, 1).After(0.5f).Ease(Ease.Linear).Then(() => log.Add("there"));
        it.Transform.Position = new Vector3(2, 3, 0);

        // Two quarters of delay at x = 2, then from 2 to 10 in four steps of 2: the start is read
        // when the delay ends, not when the tween is made.
        Assert.Equal([2, 2, 4, 6, 8, 10, 10], Places(7));
        Assert.Equal(["there"], log);
        Assert.Equal(3, it.Transform.Position.Y);
    }

    [Fact]
    public void It_goes_back_from_where_it_is_and_reports_its_end()
    {
        var tween = Tweens.MoveX(it.Transform, 8, 1).Ease(Ease.Linear).RealTime().Then(() => log.Add("there"));
        Time.Scale = 0;
        Assert.Equal([2, 4, 6, 8], Places(4));

        tween.PlayBackwards(() => log.Add("back"));
        Assert.Equal([6, 4, 2, 0, 0], Places(5));
        tween.Restart();
        Assert.Equal([2, 4], Places(2));
        tween.PlayBackwards();
        Assert.Equal([2, 0], Places(2));

        // The last "there" comes from the final way back: given no callback, PlayBackwards reports
        // through Then, and the restarted run had been turned round at 4, before its end.
        Assert.Equal(["there", "back", "there"], log);
    }

    [Fact]
    public void Parts_of_a_chain_follow_each_other_there_and_back()
    {
        Tween Move(float x, float seconds) => Tweens.MoveX(it.Transform, x, seconds).Ease(Ease.Linear).Then(() => log.Add($"{x}"));
        var chain = Tweens.Chain(Move(1, 0), Move(3, 0.5f), Move(-1, 0), Move(1, 0.5f).After(0.25f)).Then(() => log.Add("end"));

        // The second part passes 2 and reaches 3 at 0.5 s, where the part of zero length jumps to
        // -1 at once, so 3 is not seen; the last part waits one quarter there and then climbs to
        // 1.
        Assert.Equal([2, -1, -1, 0, 1, 1], Places(6));
        Assert.Equal("1 3 -1 1 end", string.Join(' ', log));
        chain.PlayBackwards();
        Assert.Equal([0, -1, 3, 2, 0], Places(5));
    }

    [Fact]
    public void The_last_of_two_decides_and_a_destroyed_target_ends_it_without_a_word()
    {
        Tweens.MoveX(it.Transform, 4, 2);
        var last = Tweens.MoveX(it.Transform, -4, 1).Then(() => log.Add("there"));
        Assert.Equal(-4, Places(4)[^1]);

        last.Restart();
        it.Destroy();
        Places(5);
        Assert.Equal(["there"], log);
    }

    [Fact]
    public void A_path_runs_through_its_points_at_an_even_speed()
    {
        // The stretches are 3 and 1 long, yet each quarter must cover 1: time is shared out by
        // length, not by point.
        Tweens.Path(it.Transform, [new(3, 0, 0), new(4, 0, 0)], 1).Ease(Ease.Linear);

        Assert.All(Places(4).Zip([1f, 2, 3, 4]), pair => Assert.Equal(pair.Second, pair.First, 0.02f));
    }

    // The x position after each quarter of a second.
    private List<float> Places(int quarters)
    {
        var places = new List<float>();
        for (int i = 0; i < quarters; i++)
        {
            // A sixteenth of a second is exact in binary, so four frames make a quarter without
            // rounding.
            for (int part = 0; part < 4; part++)
                Game.AdvanceFrame(0.0625);
            places.Add(it.Transform.Position.X);
        }

        return places;
    }
}
