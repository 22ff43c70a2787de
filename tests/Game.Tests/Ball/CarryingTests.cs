/*
 * Plays real match steps to check two rules of carrying the ball: it stays close enough to be
 * kicked through sharp turns, and a computer player under pressure does not run into his own goal.
 * Both tests place the people by hand, let the match run, and then look at distances or at the
 * events it has told.
 */
namespace Sevens.Tests.Balls;

public class CarryingTests
{
    /// <summary>Squared: on the ground a foot reaches no further.</summary>
    private const float Reach = 0.6f;

    /// <summary>
    /// Reach is a squared distance, so 0.6 allows the ball to be about 0.77 away from the carrier.
    /// </summary>
    [Theory]
    // walking, jogging, sprinting, sprinting with the speed power-up
    [InlineData(0.4f, false, false)]
    [InlineData(1, false, false)]
    [InlineData(1, true, false)]
    [InlineData(1, true, true)]
    public void The_ball_stays_within_reach_of_a_kick_in_every_turn(float stick, bool runs, bool powerUp)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        // With everyone else switched off, nobody can take the ball or block the way.
        foreach (var other in match.Everybody)
            other.Object.Active = other == match.Player(0, 5);
        var carrier = match.Drive(match.Player(0, 5));
        carrier.Transform.Position = new Vector3(-30, 0, 10);
        if (powerUp)
            match.Manager.powerupsManager!.ActivatePowerUp<PowerUp_Speed>(0);
        match.Ball.SetPosition(new Vector3(-29, 0.2f, 10));
        TestMatch.Tilt(0, stick, 0);
        Controls.Player(0).Press("run", runs);
        match.Until(() => carrier.CurrentState is GamePlayerState_Dribbling, limit: 3);

        float farthest = 0;
        for (int turn = 0; turn < 6; turn++)
        {
            // Even turns go along the first axis, odd ones along the second, alternately forwards
            // and back. Every change is therefore a right angle, and the path does not drift off
            // to one side.
            TestMatch.Tilt(0, turn % 2 == 0 ? stick : 0, turn % 2 == 0 ? 0 : turn % 4 == 1 ? stick : -stick);
            // A leg is measured in distance covered, not time, so walking and sprinting are tested
            // over equally long legs.
            for (float leg = 0; leg < 10;)
            {
                var before = carrier.Transform.Position;
                match.Steps(1);
                leg += Vector3.Distance(before, carrier.Transform.Position);
                farthest = MathF.Max(farthest, Vector3.DistanceSquared(carrier.Transform.Position, match.Ball.Transform.Position.Flat()));
                Assert.Same(carrier, match.Ball.Dribbler);
            }
        }

        Assert.InRange(farthest, 0, Reach);
        Assert.Empty(match.Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_computer_does_not_flee_from_an_opponent_into_its_own_goal(int side)
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        var carrier = match.Player(side, 2);
        // Multiplying by courtSide mirrors the scene for the other team. With a courtSide of 1 the
        // carrier stands at x = -62 and the opponent at -56, so the way directly away from him
        // leads further towards the carrier's own end.
        match.GiveBall(carrier, new Vector3(-62 * carrier.courtSide, 0, 2));
        match.Steps(2); // he decides to keep the ball
        match.Player(1 - side, 3).Transform.Position = new Vector3(-56 * carrier.courtSide, 0, 2);
        carrier.SetState<GamePlayerState_DribblingUTurn>(null);
        match.Seconds(2);
        Assert.DoesNotContain(match.Events, static told => told.Name == GameEvents.Goal);
    }
}
