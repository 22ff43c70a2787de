/*
 * Sets up duels between a few players and checks who falls, who gets the ball and what is called.
 * The constructor waits, freezes the match and spreads the players out, so that a test starts with
 * the duellists away from the others. Meet brings ball, carrier and defender together, and Slide
 * or a SetState starts the action. The test then runs the match for some steps or seconds and
 * reads states, velocities and match.Events.
 */
namespace Sevens.Tests.PlayerStates;

/// <summary>Tackles, slides and pushes: who falls, who has the ball afterwards, and what the referee says.</summary>
public class DuelTests
{
    private readonly TestMatch match = TestMatch.InOpenPlay();
    private readonly GamePlayer attacker, defender;

    public DuelTests()
    {
        match.Seconds(1); // wait until the physics materials of ground and ball are set
        match.Freeze();
        // The number within the team spreads them along x and the side separates the teams: number
        // 5 stands at x = 15, with z at 30 or -30 by his side.
        foreach (var player in match.Everybody)
            player.Transform.Position = new Vector3(3 * player.iidd, 0, 30 * player.courtSide);
        attacker = match.Player(0, 5);
        defender = match.Player(1, 2);
    }

    /// <summary>Gives an idle human the ball at <c>x</c>, with the defender facing him from <c>ahead</c> metres.</summary>
    private void Meet(float x, float ahead)
    {
        match.GiveBall(match.Drive(attacker), new Vector3(x, 0, 0));
        defender.Transform.Position = new Vector3(x + ahead, 0, 0);
        // The sign turns him towards the carrier from either side: at 3 metres ahead he looks
        // along -x, at -3 he stands behind and looks along +x.
        defender.facingDirection = new Vector3(-MathF.Sign(ahead), 0, 0);
        defender.LookAlong(defender.facingDirection);
        match.Steps(2);
    }

    /// <summary>
    /// Takes its direction from facingDirection, so the caller must set that first, through Meet or
    /// by hand.
    /// </summary>
    private void Slide()
    {
        defender.rb.Velocity = 8 * defender.facingDirection;
        defender.SetState<GamePlayerState_SlideTackling>(null);
    }

    [Theory]
    // Where, from which side he slides -> what the referee calls, and whose ball it is
    [InlineData(0, 3, "", 1)]
    [InlineData(0, -3, "foul", 0)]
    [InlineData(58, 3, "", 1)]
    [InlineData(58, -3, "penalty", 0)]
    public void A_slide_is_fair_when_it_meets_the_ball_first(float x, float from, string call, int winner)
    {
        Meet(x, from);
        Slide();
        match.Until(() => match.Events.Exists(heard => heard.Name == "slideTackle"), limit: 1);

        // When nothing was called, Find returns a default entry whose Name is null, and the empty
        // string of the rows takes its place.
        Assert.Equal(call, match.Events.Find(heard => heard.Name is "foul" or "penalty").Name ?? "");
        Assert.Equal(winner, match.Ball.LastPlayerTouched!.team);
        // A call and a fallen carrier go together: a fair slide leaves the match in open play and
        // the man on his feet.
        Assert.Equal(call == "", match.Manager.CurrentState is GameManagerState_PlayOn);
        Assert.Equal(call != "", attacker.CurrentState is GamePlayerState_Hit);
    }

    [Theory]
    // Seconds after the slide began at which an opponent without the ball runs into the slider -> whether he falls
    [InlineData(0.4f, true)]
    [InlineData(0.7f, false)]
    public void Nobody_falls_over_a_man_who_gets_up_from_his_slide(float seconds, bool falls)
    {
        // With 20 metres between them the slide ends far short of the carrier, so the runner is
        // the only one whom the slider can bring down.
        Meet(0, 20);
        var runner = match.Player(0, 4);
        Slide();
        match.Seconds(seconds);
        runner.Transform.Position = defender.Transform.Position + 0.8f * defender.facingDirection;
        match.Steps(3);

        Assert.Equal(falls, runner.CurrentState is GamePlayerState_Hit);
        Assert.Equal(falls, match.Events.Exists(static heard => heard.Name == "foul"));
    }

    [Theory]
    // How far ahead of a runner's ball he slides in from the side -> whose ball it is
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void A_slide_from_the_side_must_aim_at_where_the_carrier_will_be(float ahead, int winner)
    {
        // The defender waits at x = 10, out of the way, while the carrier gets up to speed from x
        // = -20.
        Meet(-20, 30);
        match.Manager.EnablePlayersColliders(false);
        Controls.Player(0).Press("run", true);
        TestMatch.Tilt(0, 1, 0);
        match.Seconds(0.8f);
        // He starts 1.4 metres beside the ball and slides across its path. Aimed at where the ball
        // is now, he arrives after it has passed; aimed one metre ahead, he meets it.
        defender.Transform.Position = match.Ball.Transform.Position.Flat() + new Vector3(ahead, 0, -1.4f);
        defender.facingDirection = Vector3.UnitZ;
        defender.LookAlong(Vector3.UnitZ);
        Slide();
        match.Seconds(0.6f);

        Assert.Equal(winner, match.Ball.Dribbler!.team);
    }

    [Fact]
    public void Who_jumps_over_a_slide_keeps_the_ball()
    {
        Meet(0, 3);
        // The jump has to begin before the slide, so that he is off the ground when the defender
        // arrives.
        attacker.TryToDodgeAir();
        Slide();
        match.Seconds(0.4f);

        Assert.Equal(attacker, match.Ball.Dribbler);
    }

    [Fact]
    public void A_slide_slows_down_in_steps_and_ends()
    {
        defender.Transform.Position = Vector3.Zero;
        defender.facingDirection = Vector3.UnitX;
        Slide();
        match.Seconds(0.08f);
        // The 10 comes from the sliding state itself, since Slide sets only 8 before entering it.
        Assert.Equal(10, defender.rb.Velocity.X, 2);
        match.Seconds(0.4f);
        // Four reductions to 60 percent fall into these 0.4 seconds: 10 * 0.6^4 is about 1.3.
        Assert.Equal(10 * MathF.Pow(0.6f, 4), defender.rb.Velocity.X, 2);

        match.Until(() => defender.CurrentState is not GamePlayerState_SlideTackling, limit: 1);
        Assert.InRange(defender.Transform.Position.X, 2, 3.5f);
    }

    [Theory]
    // How far the ball is from his foot -> the carrier falls and the ball is free
    [InlineData(0.75f, true)]
    [InlineData(0.9f, false)]
    public void A_tackle_reaches_as_far_as_the_foot(float distance, bool wins)
    {
        Meet(0, 3);
        // Works back from the foot to the man: his foot reaches 0.9 metres ahead of him, and
        // -foot.Y puts him on the ground. A foot 0.75 metres from the ball thus means a man 1.65
        // metres from it, and 0.9 means 1.8.
        var foot = match.Ball.Transform.Position + new Vector3(distance, 0, 0);
        defender.Transform.Position = foot + new Vector3(0.9f, -foot.Y, 0);
        defender.SetState<GamePlayerState_Tackle>(null);
        match.Steps(2);

        Assert.Equal(wins, match.Ball.CurrentState is BallState_Loose);
        Assert.Equal(wins, attacker.CurrentState is GamePlayerState_WaitAnimation);
        // Won or missed, the tackle must come to an end by itself.
        match.Until(() => defender.CurrentState is not GamePlayerState_Tackle, limit: 0.6f);
    }

    [Fact]
    public void A_ball_won_from_a_runner_does_not_roll_on_at_his_speed()
    {
        Meet(-20, 30);
        TestMatch.Tilt(0, 1, 0);
        match.Seconds(0.8f);
        float before = attacker.rb.Velocity.Length();
        // He still looks along -x from Meet, so he faces the runner, and 1.4 metres is within the
        // 1.65 at which a tackle wins the ball.
        defender.Transform.Position = match.Ball.Transform.Position.Flat() + new Vector3(1.4f, 0, 0);
        defender.SetState<GamePlayerState_Tackle>(null);
        match.Until(() => match.Ball.CurrentState is BallState_Loose, limit: 0.2f);

        Assert.True(match.Ball.rb.Velocity.Length() < before / 2);
    }

    [Fact]
    public void Who_jumps_keeps_the_ball_from_a_standing_tackle()
    {
        Meet(0, 3);
        attacker.TryToDodgeAir();
        // At 0.6 metres the foot is nearer than the 0.75 that wins the ball from a man on the
        // ground, so only the jump can explain that he keeps it.
        var foot = match.Ball.Transform.Position + new Vector3(0.6f, 0, 0);
        defender.Transform.Position = foot + new Vector3(0.9f, -foot.Y, 0);
        defender.SetState<GamePlayerState_Tackle>(null);
        match.Steps(3);

        Assert.Equal(attacker, match.Ball.Dribbler);
    }

    [Fact]
    public void A_push_sends_him_flying_and_he_gets_up_again()
    {
        // The defender stands behind him and looks along +x, which is why the fall must end at a
        // positive x.
        Meet(0, -1.2f);
        defender.TryToPushHit();
        match.Until(() => attacker.CurrentState is GamePlayerState_Hit, limit: 0.35f);
        Assert.IsType<BallState_Loose>(match.Ball.CurrentState);

        // The height has to be sampled at every step, because he is down at 0 again when the loop
        // ends.
        float highest = 0;
        for (int i = 0; i < 20; i++)
        {
            match.Steps(1);
            highest = MathF.Max(highest, attacker.Transform.Position.Y);
        }

        Assert.InRange(highest, 0.4f, 1);
        Assert.InRange(attacker.Transform.Position.X, 1.5f, 4);
        Assert.Equal(0, attacker.Transform.Position.Y);
        Assert.True(attacker.animator.IsIn("Fall Face"));
        match.Until(() => attacker.CurrentState is not GamePlayerState_Hit, limit: 3);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_on_the_grass_receives_no_ball(bool slides)
    {
        defender.Transform.Position = new Vector3(10, 0, 0);
        defender.facingDirection = Vector3.UnitX;
        
        // Near the ball, GamePlayerState_Auto schedules a retry that enables his reception triggers later.
        match.Ball.SetState<BallState_OutOfBounds>(null);
        match.Ball.SetPosition(new Vector3(10, 0.2f, 3));
        defender.SetState<GamePlayerState_Auto>(null);
        match.Ball.SetPosition(new Vector3(30, 0.2f, 30));
        if (slides)
            Slide();
        else
            defender.SetState<GamePlayerState_Hit>(FSMData.Blow(Vector3.UnitX));
        // Kept so that the end of the test can tell this very state from a new one: leaving it,
        // even for another of the same type, would fail.
        var down = defender.CurrentState;
        // Leaves time for the scheduled retry to come due while he is still down; the ball is laid
        // on him only afterwards.
        match.Seconds(0.7f);

        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetPosition(defender.Transform.Position + new Vector3(0, 0.2f, 0));
        match.Ball.SetVelocity(Vector3.Zero);
        match.Steps(2);

        Assert.Same(down, defender.CurrentState);
        Assert.IsType<BallState_Loose>(match.Ball.CurrentState);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Of_two_who_jump_for_a_ball_only_one_heads_it_and_his_place_decides_and_not_his_side(int side)
    {
        // The roles swap between the rows while the attacker enters his state first in both. If
        // that order or the team decided, one of the rows would fail.
        var (winner, loser) = side == 0 ? (attacker, defender) : (defender, attacker);
        winner.Transform.Position = new Vector3(0, 0, -1.5f);
        loser.Transform.Position = new Vector3(0, 0, 0.5f);
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetPosition(new Vector3(0, 9, 0));
        match.Ball.SetVelocity(new Vector3(0, -1, 0));
        match.Steps(1);
        // Forgets what was heard so far, so that the two jumps and the one header counted below
        // belong to this ball.
        match.Events.Clear();
        attacker.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot());
        defender.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot());
        match.Until(() => match.Events.Exists(heard => heard.Name == "onlyShoot"), limit: 2);
        // Gives the second man time to strike as well, which the single "onlyShoot" would then
        // disprove.
        match.Steps(3);

        Assert.Equal(2, match.Events.Count(heard => heard.Name == "jump"));
        Assert.Single(match.Events, heard => heard.Name == "onlyShoot");
        Assert.Equal(winner, match.Ball.LastPlayerTouched);
    }
}
