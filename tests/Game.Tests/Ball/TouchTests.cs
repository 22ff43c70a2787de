namespace Sevens.Tests.Balls;

/// <summary>Who touched the ball last decides restarts, control and what both teams do.</summary>
public class TouchTests
{
    private readonly TestMatch match = TestMatch.InOpenPlay();
    private int changes;

    public TouchTests() => match.Ball.onChangePosession = () => changes++;

    [Fact]
    public void Each_touch_is_told_to_whom_it_concerns()
    {
        match.Events.Clear();
        int told = 0;
        foreach (var (side, number) in new[] { (0, 3), (0, 4), (1, 3), (1, 3), (0, 3) })
        {
            IAManager.Instance.currentTeamPosesion = -1;
            match.Ball.LastPlayerTouched = match.Player(side, number);
            told += IAManager.Instance.currentTeamPosesion == side ? 1 : 0;
        }

        Assert.Equal((5, 3, 2, 3), (told, Count("playertouch"), Count("ball recover"), changes));
    }

    [Fact]
    public void Who_is_only_grazed_has_not_won_it()
    {
        match.Ball.LastPlayerTouched = match.Player(0, 3);
        match.Events.Clear();
        changes = 0;

        match.Ball.SetLastPlayerTouchOnly(match.Player(1, 3));
        Assert.Equal((0, 1, 0), (Count("playertouch"), Count("ball recover"), changes));

        // His victims were told to defend: now they must hear that the ball is theirs again.
        match.Ball.LastPlayerTouched = match.Player(0, 4);
        Assert.Equal((1, 2, 1), (Count("playertouch"), Count("ball recover"), changes));
    }

    private int Count(string name) => match.Events.Count(it => it.Name == name);
}
