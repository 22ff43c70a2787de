namespace Sevens.Tests.Balls;

/// <summary>Footballers run to where the ball will be: what is foretold must come true.</summary>
public class BallFlightTests
{
    [Theory]
    [InlineData(0.04f)]
    [InlineData(0.02f)]
    public void A_cross_comes_down_where_it_was_foretold(float step)
    {
        var match = TestMatch.WithoutPeople();
        var ball = match.Ball;
        Time.Step = step;
        ball.SetState<BallState_Loose>(FSMData.Flight(isCross: true));
        ball.SetPosition(new Vector3(0, 0.2f, 0));
        ball.SetVelocity(new Vector3(20, 9, 4));
        ball.SetCenterDrag();

        float seconds = ball.GetTimeToPosition(0.2f);
        var place = ball.getPositionToTime(seconds);
        Assert.Equal(2.57f, seconds, 0.01f);
        Assert.InRange(Vector3.Distance(place, new Vector3(35.5f, 0.2f, 7.1f)), 0, 0.1f);

        int steps = 0;
        for (; ball.wasCenter; steps++)
            match.Steps(1);
        Assert.InRange(steps * step, seconds - 2 * step, seconds + 2 * step);
        Assert.InRange(Vector3.Distance(ball.Transform.Position, place), 0, 1.5f);
    }

    [Theory]
    // height, upward speed, gravity, wanted height -> seconds
    [InlineData(0, 10, -10, 3.75f, 1.5f)] // passed on the way up, too: the later time counts
    [InlineData(5, 0, -10, 0, 1)]
    [InlineData(1, 0, -10, 1, 0)]
    [InlineData(0, 10, -10, 6, -1)] // never so high
    [InlineData(0, -1, -10, 1, -1)] // only in the past
    // A carried ball has no gravity.
    [InlineData(1, 2, 0, 5, 2)]
    [InlineData(1, 2, 0, 0, -1)]
    [InlineData(1, 0, 0, 2, -1)]
    public void The_time_to_a_height_is_a_number_whatever_pulls_the_ball(float from, float speed, float gravity, float to, float seconds) =>
        Assert.Equal(seconds, Ball.TimeToPosition(from, speed, gravity, to), 4);
}
