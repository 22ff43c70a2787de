/*
 * Tests goalkeepers with single shots, long series of shots, penalties and balls in their hands.
 * There is no constructor: StandInGoal, HoldBall or the test itself must fill match and keeper
 * before anything else. StandInGoal leaves the goalkeeper alone with the ball, Shoot computes a
 * flight to a chosen point, Saves follows it to the goal line and SavesOf100 counts the results.
 * Tests about passing, carrying and being shoved use a full match instead.
 */
namespace Sevens.Tests.PlayerStates;

/// <summary>Goalkeepers: which shots they reach, what they hold, and how a save ends.</summary>
public class SaveTests
{
    /// <summary>
    /// The goal that team 0 defends, at the negative end of x; a ball with a smaller x is past the
    /// line.
    /// </summary>
    private const float GoalLine = -68.5f;

    private TestMatch match = null!;
    private GamePlayer keeper = null!;

    /// <summary>Leaves only the goalkeeper and the ball, with the boundary triggers off.</summary>
    private void StandInGoal(matchData.Difficulty difficulty = matchData.Difficulty.hard, int people = 0)
    {
        match = TestMatch.InOpenPlay(home: people, settings: settings => settings.difficulty = difficulty);
        match.Seconds(1); // wait until the physics materials of ground and ball are set
        match.Freeze();
        keeper = match.Player(0, 0);
        foreach (var player in match.Everybody)
            player.Object.Active = player == keeper;
        // Without these triggers a ball that crosses the line does not interrupt the match, so a
        // series can go on and Saves can judge by position alone.
        foreach (int line in new[] { Layers.GoalLeft, Layers.GoalSideLeft, Layers.Lateral, Layers.Net })
            Physics.SetLayers(Layers.Ball, line, false);
    }

    /// <summary>Shoots so that the ball would cross the goal line at that z and height.</summary>
    private void Shoot(float distance, float speed, float z, float height)
    {
        var ball = match.Ball;
        var from = new Vector3(GoalLine + distance, 0.2f, 2);
        // Series shoot again and again in one match, so the save before must be over first.
        match.Until(() => keeper.CurrentState is not GamePlayerState_Saving, limit: 6);
        match.Manager.ResetGameTime();
        keeper.Transform.Position = new Vector3(-65, 0, 0.3f);
        ball.SetState<BallState_Loose>(null);
        ball.SetPosition(from);
        ball.LastPlayerTouched = match.Player(1, 6);
        ball.SetState<BallState_Loose>(FSMData.Flight(isShot: true));
        var way = new Vector3(GoalLine, height, z) - from;
        // The way covered under drag is speed / drag * (1 - e^(-drag * t)); this solves it for t.
        // With a drag of 0.5, 20 metres at 32 m/s would take about 0.75 seconds instead of 0.63.
        // The distance times the drag must stay below the speed, or the ball never gets there and
        // the logarithm has no usable value.
        float drag = ball.GetState<BallState_Loose>().shootDrag, seconds = -MathF.Log(1 - way.Flat().Length() * drag / speed) / drag;
        // The upward speed solves height = v * t + gravity * t * t / 2 for v, so the ball is at
        // the wanted height just when it reaches the line.
        ball.SetVelocity(way.Flat().Normalized() * speed + new Vector3(0, way.Y / seconds - ball.GetCurrentGravity() * seconds / 2, 0));
        // Entered last, so that he finds the ball already on its way.
        keeper.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
    }

    private bool Saves(float distance, float speed, float z, float height)
    {
        Shoot(distance, speed, z, height);
        var ball = match.Ball;
        for (int i = 0; i < 50 && ball.Transform.Position.X > GoalLine; i++)
            match.Steps(1);
        // A ball that crosses the line beside or above the goal counts as saved too, for instance
        // one turned aside to z = 7.
        return ball.Transform.Position.X > GoalLine || MathF.Abs(ball.Transform.Position.Z) > 6.5f || ball.Transform.Position.Y > 4;
    }

    private int SavesOf100(matchData.Difficulty difficulty, params float[] speeds)
    {
        StandInGoal(difficulty);
        int saved = 0;
        // The remainders run in cycles of different length, so that distance, speed, side and
        // height combine anew in each shot. Shot 9 comes from 16 metres at the speed with index 9
        // % speeds.Length, to z = 4 and a height of 1.1.
        for (int i = 0; i < 100; i++)
            saved += Saves(13 + i % 4 * 3, speeds[i % speeds.Length], i % 11 - 5, 0.3f + i % 7 * 0.4f) ? 1 : 0;
        Assert.Empty(match.Errors);
        return saved;
    }

    [Fact]
    public void Nobody_shoves_a_goalkeeper_into_the_goal_who_holds_the_ball()
    {
        // These locals hide the fields of the same names; the test needs a full match with a
        // person in the other team.
        var match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(0.5f);
        var keeper = match.Player(1, 0);
        keeper.Transform.Position = new Vector3(67, 0, 0);
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetVelocity(Vector3.Zero);
        match.Ball.SetPosition(new Vector3(66.7f, 1.2f, 0));
        match.Until(() => match.Ball.Dribbler == keeper, limit: 1);
        match.DrivenBy(0)!.Transform.Position = new Vector3(65.5f, 0, 0);
        TestMatch.Tilt(0, 1, 0);
        Controls.Player(0).Press("run", true);
        match.Seconds(3);

        Assert.Equal(0, match.Manager.GoalsOf(0));
        Assert.InRange(keeper.Transform.Position.X, 50, 68);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_still_runs_back_when_his_goalkeeper_has_the_ball_does_not_carry_it_into_his_goal(int side)
    {
        // The person is put into the goalkeeper's own team, whichever side that is, and then holds
        // the stick towards his own goal.
        match = TestMatch.InOpenPlay(home: 1 - side, away: side);
        match.Seconds(0.5f);
        keeper = match.Player(side, 0);
        keeper.Transform.Position = new Vector3(-67 * keeper.courtSide, 0, 0);
        match.GiveIntoHands(keeper);
        TestMatch.Tilt(0, -keeper.courtSide, 0);
        match.Seconds(3);

        Assert.Equal([0, 0], match.Manager.score);
        Assert.True(match.Ball.ballPlayerFollow.IsBallGrabbed);
    }

    [Fact]
    public void Who_throws_the_ball_from_his_goal_line_does_not_swing_it_into_his_goal()
    {
        match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(0.5f);
        keeper = match.Player(0, 0);
        keeper.Transform.Position = new Vector3(GoalLine + 0.3f, 0, 0);
        match.GiveIntoHands(keeper);
        match.Tap(0, "pass");
        match.Until(() => match.Ball.Dribbler != keeper, limit: 3);

        // A goal would have taken the match out of open play.
        Assert.IsType<GameManagerState_PlayOn>(match.Manager.CurrentState);
    }

    [Theory]
    [InlineData(4, "")]
    [InlineData(12, "pass")]
    public void A_defender_who_still_runs_back_neither_carries_the_ball_into_his_goal_nor_passes_it_there(float distance, string button)
    {
        match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(1.5f);
        TestMatch.Tilt(0, -1, 0);
        match.GiveBall(match.Drive(match.Player(0, 3)), new Vector3(GoalLine + distance, 0, 5));
        match.Seconds(0.3f);
        if (button != "")
            match.Tap(0, button);
        match.Seconds(2);

        Assert.IsType<GameManagerState_PlayOn>(match.Manager.CurrentState);
        // With nobody on the ball the left-hand null is not 0 either, so this demands that his
        // team still has it.
        Assert.Equal(0, match.Ball.Dribbler?.team);
    }

    [Fact]
    public void They_can_be_beaten_by_hard_shots_and_the_good_ones_less_often()
    {
        // Each call starts a match of its own with the same series of shots, so easy and hard
        // differ only in the goalkeeper, and the two medium runs only in speed.
        int easy = SavesOf100(matchData.Difficulty.easy, 24, 28, 32, 36, 40);
        int hard = SavesOf100(matchData.Difficulty.hard, 24, 28, 32, 36, 40);
        int slow = SavesOf100(matchData.Difficulty.medium, 25), fast = SavesOf100(matchData.Difficulty.medium, 40);

        Assert.InRange(easy, 30, hard - 5); // 50 to 63 against 67 to 70, by the seed
        Assert.InRange(hard, 50, 85);
        Assert.InRange(fast, 20, slow - 10);
    }

    [Theory]
    // z and height at the goal line -> the save animation
    [InlineData(3, 2.4f, "Top Left Save")]
    [InlineData(-3, 2.4f, "Top Right Save")]
    [InlineData(3, 1, "Goalkeeper Diving Save L")]
    [InlineData(-3, 0.3f, "Bottom Right Save")]
    [InlineData(0, 2.4f, "catch 2")]
    [InlineData(0, 0.3f, "clear chest ball")]
    public void The_place_of_a_shot_decides_how_he_meets_it(float z, float height, string save)
    {
        StandInGoal();
        Shoot(20, 32, z, height);
        match.Until(() => keeper.animator.HasTag("Save"), limit: 1);

        // Only the beginning is compared, because a name can go on: "Bottom Right Save Fast" is
        // also a low save to the right.
        Assert.StartsWith(save, keeper.animator.StateName);
    }

    [Theory]
    [InlineData(18.7f, false)]
    [InlineData(20, true)]
    public void A_slow_ball_is_no_reason_to_dive(float speed, bool dives)
    {
        StandInGoal();
        keeper.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        match.Ball.SetState<BallState_Loose>(null);
        match.Manager.looseTime = 1;
        // From 6 metres the ball needs about 0.3 seconds in both rows, so it is the speed that
        // decides, with the limit between 18.7 and 20.
        match.Ball.SetPosition(keeper.Transform.Position + new Vector3(6, 0.2f, 1));
        match.Ball.SetVelocity(new Vector3(-speed, 0, 0));
        match.Steps(1);

        Assert.Equal(dives, keeper.CurrentState is GamePlayerState_Saving);
    }

    [Theory]
    // ball speed at contact in a dive -> caught or not, upward speed of the parry
    [InlineData(8.9f, true, 0)]
    [InlineData(9.5f, false, 3.08f)]
    [InlineData(30, false, 7)]
    public void Slow_balls_are_held_and_fast_ones_parried(float speed, bool holds, float upwards)
    {
        StandInGoal();
        match.Ball.SetPosition(new Vector3(-40, 0.2f, 0));
        match.Ball.SetState<BallState_Loose>(null);
        keeper.Transform.Position = new Vector3(-65, 0, 0);
        // Works as a squared speed: 8.9 squared is 79.2 and the ball is held, 9.5 squared is 90.3
        // and it is parried.
        keeper.GetState<GamePlayerState_Saving>().catchSpeed = 80;
        keeper.SetState<GamePlayerState_Saving>(FSMData.Save(new Vector3(-64, 1.6f, 3), 0.3f));
        match.Ball.SetPosition(new Vector3(-64, 1.2f, 2));
        match.Ball.SetVelocity(new Vector3(-speed, 0, 0));
        // Reports the contact directly, with no step in between, so that the ball still has
        // exactly the speed of the row.
        keeper.OnPlayerTriggerEnter(match.Ball.ownCollider);

        Assert.Equal(holds, match.Ball.Dribbler == keeper);
        if (!holds)
            Assert.Equal(upwards, match.Ball.rb.Velocity.Y, 1);
        match.Until(() => keeper.CurrentState is not GamePlayerState_Saving, limit: 6);
        Assert.Equal(holds, keeper.CurrentState is GamePlayerState_GoalKeeperGrabbing);
    }

    [Fact]
    public void No_parry_lifts_the_ball_faster_than_the_cap()
    {
        StandInGoal();
        var ball = match.Ball;
        float fastest = 0;
        for (int i = 0; i < 60; i++)
        {
            Shoot(13 + i % 4 * 3, 28 + i % 5 * 3, i % 11 - 5, 0.3f + i % 7 * 0.5f);
            for (int step = 0; step < 25 && ball.LastPlayerTouched != keeper; step++)
                match.Steps(1);
            // In this animation he tips the ball over the goal, which may add to its upward speed,
            // so the cap does not apply.
            bool pushesUp = keeper.animator.StateName.StartsWith("Goalie Middle Backward", StringComparison.Ordinal);
            if (ball.LastPlayerTouched == keeper && !pushesUp)
                fastest = MathF.Max(fastest, ball.rb.Velocity.Y);
        }

        // The lower bound also proves that there were parries: without any, fastest would still be
        // 0.
        Assert.InRange(fastest, 3, 7);
    }

    [Fact]
    public void A_ball_that_he_tips_over_gains_seven_upwards_once()
    {
        StandInGoal();
        var ball = match.Ball;
        ball.SetPosition(new Vector3(-40, 0.2f, 0));
        ball.SetState<BallState_Loose>(null);
        keeper.Transform.Position = new Vector3(-64, 0, 0);
        keeper.SetState<GamePlayerState_Saving>(FSMData.Save(new Vector3(-65, 3.8f, 0), 0.3f));
        ball.SetVelocity(new Vector3(-20, -2, 0));

        keeper.OnPlayerTriggerEnter(ball.ownCollider);
        keeper.OnPlayerTriggerEnter(ball.ownCollider);

        // -2 + 7 = 5. If the second contact counted as well, it would be 12.
        Assert.Equal(5, ball.rb.Velocity.Y);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void High_balls_are_punched_when_an_opponent_waits_for_them_and_held_otherwise(bool isContested)
    {
        StandInGoal();
        var ball = match.Ball;
        // Only his place differs between the rows. Ignoring drag, the cross is at about x = -59
        // and z = 3.5 after 1.5 seconds, right beside him if he waits there.
        match.Player(1, 5).Transform.Position = new Vector3(isContested ? -59 : 0, 0, 4);
        keeper.Transform.Position = new Vector3(-65, 0, 0);
        ball.SetPosition(new Vector3(-45, 0.2f, 20));
        ball.LastPlayerTouched = match.Player(1, 4);
        ball.SetState<BallState_Loose>(FSMData.Flight(isCross: true));
        ball.SetCenterDrag();
        ball.SetVelocity(new Vector3(-9.5f, 9, -11));
        keeper.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        match.Until(() => ball.LastPlayerTouched == keeper, limit: 4);

        Assert.Equal(isContested, match.Events.Exists(heard => heard.Name == "clear"));
        Assert.Equal(isContested, ball.Dribbler != keeper);
    }

    [Theory]
    // stick before the kick, the ball's direction and upward speed -> the save animation and its direction
    [InlineData(1, 1, 3, 9, "Top Left Save", 1)]
    [InlineData(1, 1, 3, 6, "Goalkeeper Diving Save L", 1)] // it would fly under a high save
    [InlineData(-1, 0.4f, 3, 3, "Goalkeeper Diving Save R", -1)]
    [InlineData(-1, 0, -3, 3, "Bottom Right Save Fast", -1)]
    [InlineData(-1, 0, -3, 6, "Goalkeeper Diving Save R", -1)] // it would fly over a low save
    [InlineData(1, 0.4f, 0, 5, "Goalkeeper Diving Save L", 1)] // past a shot at the middle
    public void Before_a_penalty_the_last_push_of_the_stick_counts(float side, float up, float ballTo, float ballUp, string save, int way)
    {
        StandInGoal(people: 1);
        match.Ball.SetPosition(new Vector3(-55.5f, 0.2f, 0));
        keeper.Transform.Position = new Vector3(-68, 0, 0);
        keeper.SetState<GamePlayerState_PenaltyDefense>(null);
        TestMatch.Tilt(0, side, up);
        match.Steps(3);
        // The stick is let go before the kick, so the dive must come from a remembered push and
        // not from the current tilt.
        TestMatch.Tilt(0, 0, 0);
        match.Steps(3);
        // The line is 13 metres away, about half a second at 25 m/s, so twice ballTo as sideways
        // speed brings the ball to roughly z = ballTo there.
        match.Ball.SetVelocity(new Vector3(-25, ballUp, 2 * ballTo));
        match.Steps(2);

        // Rounding first removes a slight drift, so that a goalkeeper who stays where he is gets 0
        // and not a direction.
        Assert.Equal((save, way), (keeper.animator.StateName, MathF.Sign(MathF.Round(keeper.rb.Velocity.Z))));
    }

    [Fact]
    public void A_person_who_has_not_chosen_a_side_dives_too_when_the_penalty_leaves_its_spot()
    {
        StandInGoal(people: 1);
        match.Ball.SetPosition(new Vector3(-55.5f, 0.2f, 0));
        keeper.Transform.Position = new Vector3(-68, 0, 0);
        keeper.SetState<GamePlayerState_PenaltyDefense>(null);
        match.Steps(2);
        match.Ball.SetVelocity(new Vector3(-25, 3, 6));
        match.Steps(2);

        Assert.IsType<GamePlayerState_SavingPenalties>(keeper.CurrentState);
    }

    [Fact]
    public void A_penalty_straight_at_a_person_who_stays_in_the_middle_is_saved()
    {
        StandInGoal(people: 1);
        match.Ball.SetPosition(new Vector3(-55.5f, 0.2f, 0));
        keeper.Transform.Position = new Vector3(-68, 0, 0);
        keeper.SetState<GamePlayerState_PenaltyDefense>(null);
        match.Steps(2);
        match.Ball.SetVelocity(new Vector3(-37, 5.4f, 0));
        // Unhindered, the ball would be over the line after about 0.35 seconds, so its place after
        // 0.6 shows that it was stopped.
        match.Seconds(0.6f);

        Assert.Same(keeper, match.Ball.LastPlayerTouched);
        Assert.InRange(match.Ball.Transform.Position.X, -68.5f, 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_slow_motion_of_the_last_minute_ends_with_the_save(bool isInterrupted)
    {
        StandInGoal();
        match.Manager.isSecondTime = true;
        match.Manager.gameTime = 5700;
        match.Manager.CurrentState!.Enabled = false;
        keeper.SetState<GamePlayerState_Saving>(FSMData.Save(new Vector3(-64, 2, 3), 0.3f));
        match.Seconds(0.3f);
        Assert.Equal(0.3f, Time.Scale);

        // The save can end by itself or be cut short from outside; either way has to restore the
        // normal speed, or the match would go on in slow motion.
        if (isInterrupted)
            keeper.Rest();
        else
            match.Until(() => keeper.CurrentState is not GamePlayerState_Saving, limit: 6);
        Assert.Equal(match.Manager.initialTimeScale, Time.Scale);
    }

    [Theory]
    [InlineData("pass", -1, 0)] // he was still running back
    [InlineData("pass", 0, 1)]
    [InlineData("lob", -1, 0)]
    [InlineData("lob", 0, 1)]
    [InlineData("lob", 1, -1)]
    public void What_a_person_passes_or_lobs_from_his_goalkeepers_hands_reaches_a_team_mate_wherever_the_stick_points(string button, float x, float y)
    {
        HoldBall();
        TestMatch.Tilt(0, x, y);
        match.Seconds(1);

        match.Tap(0, button);
        match.Until(() => match.Ball.CurrentState is BallState_Loose);
        TestMatch.Tilt(0, 0, 0);
        // His own goal is at negative x, so the ball must go up the field even when the stick
        // points back.
        Assert.True(match.Ball.rb.Velocity.X > 5, $"He plays it with {match.Ball.rb.Velocity}.");

        match.Until(() => match.Ball.Dribbler.Exists(), limit: 5);
        Assert.Equal(0, match.Ball.Dribbler!.team);
    }

    [Theory]
    [InlineData("pass", typeof(GamePlayerState_Passing))]
    [InlineData("deeppass", typeof(GamePlayerState_DeepPassGK))]
    [InlineData("shot", typeof(GamePlayerState_Shooting))]
    [InlineData("lob", typeof(GamePlayerState_Lobbing))]
    public void A_goalkeeper_has_a_kick_of_its_own_for_each_button(string button, Type kick)
    {
        HoldBall();
        match.Tap(0, button);
        match.Until(() => match.Ball.CurrentState is BallState_Loose);

        // The kick is already over when the ball is loose, so its state has to be read as the
        // previous one.
        Assert.IsType(kick, keeper.PreviousState);
        Assert.True(match.Ball.rb.Velocity.X > 5, $"He plays it with {match.Ball.rb.Velocity}.");
    }

    /// <summary>
    /// Unlike StandInGoal, this keeps all players active and lets them spread out for two seconds,
    /// so there are team-mates to receive the ball.
    /// </summary>
    private void HoldBall()
    {
        match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(2);
        keeper = match.Player(0, 0);
        match.GiveIntoHands(keeper);
    }

    [Fact]
    public void He_must_get_rid_of_a_held_ball()
    {
        StandInGoal(people: 1);
        Hold(-40);
        match.Until(() => !match.Ball.ballPlayerFollow.IsBallGrabbed, limit: 3); // outside his area he drops it at once

        Hold(-62);
        // Inside his area he may hold it this long, but has to play it within the next second.
        match.Seconds(5.4f);
        Assert.InRange(Vector3.Distance(match.Ball.Transform.Position, keeper.rightHand.Position), 0, 0.25f);

        match.Until(() => match.Ball.CurrentState is BallState_Loose, limit: 1);
        match.Seconds(1);
        // From x = -62 the ball must get 17 metres up the field, which rules out that he just
        // dropped it.
        Assert.True(match.Ball.Transform.Position.X > -45);

        void Hold(float x)
        {
            keeper.Transform.Position = new Vector3(x, 0, 0);
            match.GiveIntoHands(keeper);
        }
    }
}
