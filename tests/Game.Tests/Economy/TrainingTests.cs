/*
 * Compares the trained captain with his untrained counterpart on the other side in running,
 * sliding and shooting. The match is created once per test with three skills set to 100, and Begin
 * then brings it to the wanted half. Side numbers swap at half time, so the tests ask ClubOf for
 * the side on which a club now plays.
 */
namespace Sevens.Tests.Economy;

/// <summary>What the captain's training gives him in a match. In the second half his club plays at the other end.</summary>
public sealed class TrainingTests
{
    private readonly TestMatch match = TestMatch.InOpenPlay(home: 1, settings: static _ =>
    {
        var record = PlayerSaveData.Instance;
        record.speed = record.tackle = record.precision = 100;
    });

    /// <summary>
    /// Field initialisers run in textual order, so this must stay below the match, whose creation
    /// sets up the data read here.
    /// </summary>
    private readonly int captain = matchData.Instance.playerToCustomize;

    [Fact]
    public void The_own_captain_runs_faster_than_the_rivals() =>
        Assert.True(match.Player(0, captain).speed > match.Player(1, captain).speed + 0.3f);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void His_slides_are_faster(int half)
    {
        Begin(half);
        Assert.True(Slide(club: 0) > Slide(club: 1) + 0.3f);

        float Slide(int club)
        {
            match.Freeze();
            var man = match.Player(match.Manager.ClubOf(club), captain);
            man.Transform.Position = new Vector3(0, 0, 20);
            man.facingDirection = Vector3.UnitX;
            man.SetState<GamePlayerState_SlideTackling>(null);
            match.Steps(2);
            float speed = man.rb.Velocity.Length();
            // Lets this slide run out before the other captain is placed on the same spot.
            match.Seconds(2);
            return speed;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void His_shots_are_more_exact(int half)
    {
        Begin(half);
        match.Freeze();
        var man = match.Drive(match.Player(match.Manager.ClubOf(0), captain));
        // The spread falls from 50 at 1 to 0 at 1.5, so only a raised input makes the shot exact.
        man.GetState<GamePlayerState_Shooting>().aimSpread = new Curve((1, 50), (1.5f, 0)); // without training, the ball flies into the stands
        match.GiveBall(man, new Vector3(35 * man.courtSide, 0, 0));
        match.Steps(5);
        match.Tap(0, "shot");
        match.Until(() => match.Ball.CurrentState is BallState_Loose, limit: 2);

        var from = match.Ball.Transform.Position;
        var way = match.Ball.rb.Velocity;
        // Extends the flight in a straight line to the goal line. From X 35 and Z 0 with a
        // velocity of (20, 0, 2), a line at X 70 is crossed at Z 3.5.
        Assert.InRange(from.Z + way.Z / way.X * (man.goalPoint.X - from.X), -7, 7);
    }

    private void Begin(int half)
    {
        match.Seconds(1);
        if (half == 2)
            match.Manager.StartSecondTime();
    }
}
