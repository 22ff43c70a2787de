/*
 * Sends a ball at a single footballer standing on the pitch and checks whether he gets it, falls,
 * deflects it or lets it through. Stand puts the receiver in place, then Send names a shooter,
 * launches the ball and lets 0.6 seconds pass before the test looks. Stand has to come first,
 * because Send measures from the receiver's position.
 */
namespace Sevens.Tests.Balls;

public class ReceptionTests
{
    private readonly TestMatch match = TestMatch.WithoutPeople();

    [Theory]
    // speed, whether it is a shot, how far away the shooter is -> what it does to a defender
    [InlineData(10, false, 30, "he has it")]
    [InlineData(20, true, 5, "he falls")]
    [InlineData(7, true, 5, "he has it")] // a harmless one
    [InlineData(20, true, 20, "he has it")]
    [InlineData(28, true, 20, "it bounces off")]
    [InlineData(40, true, 5, "it flies on")]
    public void Only_the_hardest_shots_get_past_a_defender(float speed, bool isShot, float shooterAway, string expected)
    {
        var defender = Stand(match.Player(1, 3), 20);
        Send(defender, speed, isShot, shooterAway);

        // The ball was sent towards positive X, so a negative velocity means a rebound. That is
        // asked only after possession and the fall are ruled out.
        string happened = match.Ball.Dribbler == defender ? "he has it"
            : match.Events.Exists(it => it.Name == "hitByBall") ? "he falls"
            : match.Ball.rb.Velocity.X < 0 ? "it bounces off"
            : "it flies on";
        Assert.Equal(expected, happened);
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(30, false)] // he left his area
    public void Goalkeepers_have_hands_in_their_own_area(float x, bool holds)
    {
        var keeper = Stand(match.Player(1, 0), x);
        Send(keeper, 15, isShot: true, shooterAway: 25);

        Assert.Same(keeper, match.Ball.Dribbler);
        // He ends up with the ball in both cases; only inside his area is it grabbed and within
        // 0.3 of his right hand.
        Assert.Equal(holds, match.Ball.ballPlayerFollow.IsBallGrabbed);
        Assert.Equal(holds, Vector3.Distance(match.Ball.Transform.Position, keeper.rightHand.Position) < 0.3f);
    }

    private GamePlayer Stand(GamePlayer player, float x)
    {
        player.Object.Active = true;
        player.SetState<GamePlayerState_Iddle>(null);
        player.Transform.Position = new Vector3(x, 0, 0);
        player.enableAreaColliders(true);
        match.Seconds(0.2f);
        return player;
    }

    private void Send(GamePlayer to, float speed, bool isShot, float shooterAway)
    {
        var shooter = match.Player(0, 5);
        // The shooter's distance is set apart from the ball's, which starts three units before the
        // receiver whatever the case says.
        shooter.Transform.Position = to.Transform.Position - new Vector3(shooterAway, 0, 0);
        match.Ball.LastPlayerTouched = shooter;
        match.Ball.SetPosition(to.Transform.Position + new Vector3(-3, 0.4f, 0));
        match.Ball.SetState<BallState_Loose>(FSMData.Flight(isShot));
        match.Ball.SetVelocity(new Vector3(speed, 0.5f, 0));
        match.Seconds(0.6f);
    }
}
