/*
 * Plays simulated matches through throw-ins, corners, goal kicks, free kicks and penalties, and
 * checks who gets the ball, where men stand and how the ball moves. A test builds a TestMatch,
 * then provokes the restart, either by letting one team touch the ball before it goes over a line
 * or by calling the manager's OnFreeKick or OnPenalty. It then advances the match with Steps,
 * Seconds and Until, feeds in stick and buttons, and asserts on the state reached. WaitForCorner,
 * WaitForGoalKick and WaitForFreeKick hold the shared lead-ins, and Receiver tells whom a kick was
 * meant for. Input is held: a tilt or press lasts until it is set again, so its order relative to
 * the steps is part of each test.
 */
namespace Sevens.Tests.PlayerStates;

/// <summary>The outcome of throw-ins, penalties and other set pieces.</summary>
public class SetPieceTests
{
    [Fact]
    public void Throw_ins_of_the_computer_reach_a_team_mate()
    {
        int arrived = 0;
        for (int i = 0; i < 10; i++)
        {
            var match = TestMatch.InOpenPlay(seed: (ulong)i + 1);
            match.Seconds(1);
            // The side that touches the ball last loses it, so the throw belongs to the other
            // team: for i = 0 team 0 touches and team 1 throws. That is why success below means a
            // dribbler whose team is not i % 2.
            match.TouchBall(team: i % 2);
            // Spreads the throws along the touchline, from X = -60 for i = 0 to X = 48 for i = 9.
            match.Ball.SetPosition(new Vector3(12 * i - 60, 0.2f, 40));
            match.Report("Lateral");
            match.Until(() => match.Everybody.Any(player => player.CurrentState is GamePlayerState_Lateral));
            var thrower = match.Everybody.Single(player => player.CurrentState is GamePlayerState_Lateral);
            match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
            match.Seconds(0.5f);
            // Also holds while the ball is in flight and has no dribbler. It rules out a thrower
            // who has simply kept the ball at his feet, which the wait below would otherwise count
            // as an arrival.
            Assert.NotEqual(thrower, match.Ball.Dribbler);
            match.Until(() => match.Ball.Dribbler.Exists());
            if (match.Ball.Dribbler!.team != i % 2)
                arrived++;
        }

        // Up to three of the ten throws may be lost to opponents. The seeds are fixed at 1 to 10,
        // so a changed count points to changed behaviour rather than to chance.
        Assert.InRange(arrived, 7, 10);
    }

    [Theory]
    [InlineData("pass")]
    [InlineData("shot")]
    public void A_person_throws_with_the_buttons_that_kick_and_his_team_mate_gets_it(string button)
    {
        int arrived = 0;
        for (int i = 0; i < 6; i++)
        {
            var match = TestMatch.InOpenPlay(seed: (ulong)i + 1, home: 1);
            match.Seconds(1);
            match.TouchBall(team: 1);
            match.Ball.SetPosition(new Vector3(20 * i - 50, 0.2f, 40));
            match.Report("Lateral");
            match.Until(() => match.Everybody.Any(player => player.CurrentState is GamePlayerState_Lateral));
            match.Seconds(1);
            match.Tap(0, button);
            // The limit ties the throw to the tap, so that a throw which comes much later for some
            // other reason is not credited to the button.
            match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn, limit: 2);
            match.Until(() => match.Ball.Dribbler.Exists());
            arrived += match.Ball.Dribbler!.team == 0 ? 1 : 0;
        }

        Assert.InRange(arrived, 5, 6);
    }

    [Fact]
    public void Who_throws_in_points_at_the_man_whom_he_means_and_opponents_keep_away()
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        match.TouchBall(team: 1);
        match.SendBallOver("Lateral");
        match.NextRestart();
        match.Seconds(1);
        var thrower = match.Everybody.Single(player => player.CurrentState is GamePlayerState_Lateral);
        var receiver = ((GamePlayerState_Lateral)thrower.CurrentState!).Receiver;
        var marker = match.DrivenBy(1)!;
        // Puts the opponent about 0.14 from the receiver. Two steps later he must be at least 4.9
        // away, so the game itself has to move him off; the upper bound of 12 keeps that from
        // flinging him across the pitch.
        marker.Transform.Position = receiver.Transform.Position + new Vector3(0.1f, 0, 0.1f);
        match.Steps(2);
        Assert.InRange(Vector3.Distance(marker.Transform.Position, receiver.Transform.Position), 4.9f, 12);

        // The current receiver is left out on purpose: the throw would go to him anyway, so only
        // another man can prove that the stick chooses the target.
        var meant = match.Manager.players[0].First(player => player.iidd > 0 && player != thrower && player != receiver);
        foreach (var other in match.Everybody.Where(player => player.iidd > 0 && player != thrower && player != receiver))
        {
            other.Rest();
            // The meant man stands 13 along X, where the stick will point, and 5 infield. The
            // others go 40 the opposite way, spaced by iidd, so that none of them is a rival
            // target in that direction.
            other.Transform.Position = thrower.Transform.Position + (other == meant ? new Vector3(13, 0, -5) : new Vector3(-40, 0, -8 * other.iidd));
        }

        TestMatch.Tilt(0, 1, 0);
        match.Tap(0, "pass");
        TestMatch.Tilt(0, 0, 0);
        match.Until(() => match.Ball.Dribbler.Exists());
        Assert.Same(meant, match.Ball.Dribbler);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(-20)]
    public void A_short_corner_reaches_the_man_whom_the_person_moves_and_a_cross_draws_no_crowd_of_defenders(float z)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        WaitForCorner(match, z);
        // Remembered before the tap, because the man under control may be another one by the time
        // the ball arrives.
        var moved = match.DrivenBy(0);
        match.Tap(0, "pass");
        match.Until(() => match.Ball.Dribbler.Exists());
        Assert.Same(moved, match.Ball.Dribbler);

        match = TestMatch.InOpenPlay(home: 1);
        WaitForCorner(match, z);
        match.Tap(0, "lob");
        match.Until(() => match.Ball.CurrentState is BallState_Loose);
        int most = 0;
        // The condition is also the probe: whenever it is evaluated it raises the peak number of
        // team 1's men going for the loose ball, then ends the wait once team 1 has touched the
        // ball or it is on the ground. The count comes first, so the last moment is included.
        match.Until(() =>
        {
            most = Math.Max(most, match.Manager.players[1].Count(static player => player.CurrentState is GamePlayerState_LooseBallStrike));
            return match.Ball.LastPlayerTouched!.team == 1 || match.Ball.onGround;
        });
        Assert.InRange(most, 0, 2);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void At_a_corner_a_person_moves_a_man_before_the_goal_whoever_stood_there_when_the_ball_went_out(int nearest)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        // Places this man before the goal while play is still open, so that he is already there
        // when the corner is given. The two cases run the same check with different men.
        match.Player(0, nearest).Transform.Position = new Vector3(63, 0, 0);
        WaitForCorner(match, 20);

        var place = match.DrivenBy(0)!.Transform.Position;
        Assert.True(place.X > 50 && MathF.Abs(place.Z) < 20, $"He stands at {place}.");
    }

    [Fact]
    public void After_a_short_corner_the_defenders_do_not_stand_and_watch()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        WaitForCorner(match, 20);
        match.Tap(0, "pass");
        match.Until(() => match.Ball.Dribbler is { team: 0 });
        // Skips index 0 and keeps the order, so that before[i] below belongs to the same man as
        // defenders[i].
        var defenders = match.Manager.players[1][1..];
        var before = Array.ConvertAll(defenders, static man => man.Transform.Position);
        // Takes the ball away from the corner, still with the man who received it, so that the
        // defenders have a reason to leave the places they took for the corner.
        match.GiveBall(match.Ball.Dribbler!, new Vector3(40, 0, 25));
        match.Seconds(3);

        Assert.InRange(defenders.Where((man, i) => Vector3.Distance(man.Transform.Position, before[i]) > 2).Count(), 4, 6);
    }

    [Fact]
    public void At_a_corner_about_half_of_the_markers_push_over_the_man_whom_they_mark()
    {
        int pushed = 0;
        for (int seed = 1; seed <= 20; seed++)
        {
            var match = TestMatch.InOpenPlay(seed: (ulong)seed);
            match.Freeze();
            match.GiveBall(match.Player(0, 1), new Vector3(0, 0, -30));
            match.Player(0, 1).Rest();
            GamePlayer marker = match.Player(1, 2), attacker = match.Player(0, 5);
            attacker.Transform.Position = new Vector3(50, 0, 5);
            marker.Transform.Position = new Vector3(50, 0, 6.5f);
            // Sets the marking state directly instead of playing a corner, with marker and
            // attacker 1.5 apart and the ball far away at Z = -30. Only the marker's own decision
            // is then left to vary with the seed.
            marker.SetState<GamePlayerState_AutoDefense_Corner>(null);
            match.Seconds(0.6f);
            pushed += attacker.CurrentState is GamePlayerState_Hit ? 1 : 0;
        }

        // The push is a matter of chance, so the range is wide around 10 of 20. It still fails if
        // markers push nearly always or hardly ever.
        Assert.InRange(pushed, 5, 15);
    }

    /// <summary>
    /// Gives team 0 a corner by letting team 1 touch the ball last; the sign of z picks the side of
    /// the goal. The two seconds after the restart let the men take their places, so callers can
    /// press a button at once. They need a match with a person on team 0.
    /// </summary>
    private static void WaitForCorner(TestMatch match, float z)
    {
        match.TouchBall(team: 1);
        match.SendBallOver("GoalSideRight", z);
        match.NextRestart();
        match.Seconds(2);
    }

    [Theory]
    [InlineData(1.4f)]
    [InlineData(5)]
    public void Who_runs_up_to_his_thrower_keeps_the_ball_and_stays_on_the_pitch(float seconds)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.TouchBall(team: 1);
        match.SendBallOver("Lateral");
        match.NextRestart();
        // Waits for the screen fade to end, so that the seconds of running counted below do not
        // pass behind it.
        match.Until(static () => !Fade.Instance.IsStaying);
        // Runs along +Z, towards the touchline and the thrower. The stick is centred again before
        // the pass, so it does not aim the throw. The final Z of 30 to 40 means near the line but
        // not beyond it.
        TestMatch.Tilt(0, 0, 1);
        match.Seconds(seconds);
        TestMatch.Tilt(0, 0, 0);
        match.Tap(0, "pass");
        match.Until(() => match.Ball.Dribbler.Exists());

        Assert.Equal(0, match.Ball.Dribbler!.team);
        Assert.InRange(match.Ball.Transform.Position.Z, 30, 40);
    }

    [Fact]
    public void A_tapped_throw_in_reaches_a_receiver_who_stands_still_before_it_bounces()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(1); // until the drags are set
        match.TouchBall(team: 1);
        match.SendBallOver("Lateral");
        match.NextRestart();
        match.Until(static () => !Fade.Instance.IsStaying);
        match.Tap(0, "pass");
        match.Until(() => match.Ball.Dribbler.Exists());

        Assert.Equal(0, match.Ball.Dribbler!.team);
        // The height at the moment someone gets the ball. At least 1 means that it was taken out
        // of the air and not off the ground.
        Assert.InRange(match.Ball.Transform.Position.Y, 1, 2.5f);
    }

    [Fact]
    public void A_throw_in_that_nobody_takes_is_braked_where_it_lands()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(1);
        match.TouchBall(team: 1);
        match.SendBallOver("Lateral");
        match.NextRestart();
        match.Until(static () => !Fade.Instance.IsStaying);
        match.Tap(0, "pass");
        match.Until(() => match.Ball.CurrentState is BallState_Loose);
        // Has to come after the ball is loose, since the thrower is still needed until then. From
        // here on nobody can touch the ball, and only the ground can slow it.
        foreach (var player in match.Everybody)
            player.Object.Active = false;
        float speed = match.Ball.rb.Velocity.Flat().Length();
        // Two waits find the first bounce. The ball may still be rising after the throw, and then
        // the second condition would hold at once, so it must first be seen falling. A level speed
        // of 12 in flight, for example, may be at most 6 after landing.
        match.Until(() => match.Ball.rb.Velocity.Y < 0);
        match.Until(() => match.Ball.rb.Velocity.Y >= 0);

        Assert.InRange(match.Ball.rb.Velocity.Flat().Length(), 0, speed / 2);
    }

    [Theory]
    [InlineData("lob", 1, 0)]
    [InlineData("pass", 1, 0)]
    [InlineData("pass", 0, 1)]
    [InlineData("pass", 0, -1)]
    public void A_tapped_goal_kick_reaches_a_team_mate_on_the_side_where_the_stick_pointed(string button, float x, float y)
    {
        var match = WaitForGoalKick();
        var from = match.Ball.Transform.Position;
        TestMatch.Tilt(0, x, y);
        match.Tap(0, button);
        TestMatch.Tilt(0, 0, 0);
        // Going out of bounds also ends the wait. The dribbler is then null and the team check
        // below fails, instead of the wait running on.
        match.Until(() => match.Ball.Dribbler.Exists() || match.Manager.CurrentState is GameManagerState_OutOfBounds);

        Assert.Equal(0, match.Ball.Dribbler?.team);
        var way = match.Ball.Transform.Position - from;
        // The product compares the side of the flight with that of the stick: y = -1 needs a Z of
        // zero or less, and y = 0 accepts either side. The kick must gain more than 10 upfield in
        // each case.
        Assert.True(way.X > 10 && way.Z * y >= 0, $"The ball has flown {way}.");
        Assert.False(match.Player(0, 3).Object.Get<Collider>()!.Enabled); // men run past each other again
    }

    [Theory]
    [InlineData("pass", typeof(GamePlayerState_LoosePassing))]
    [InlineData("lob", typeof(GamePlayerState_LooseLobbing))]
    [InlineData("deeppass", typeof(GamePlayerState_LooseDeepPass))]
    [InlineData("shot", typeof(GamePlayerState_LooseBallStrike))]
    public void A_goal_kick_is_the_kick_of_its_button_and_whoever_runs_for_the_ball_gets_it(string button, Type kick)
    {
        var match = WaitForGoalKick();
        TestMatch.Tilt(0, 0, 1);
        match.Tap(0, button);
        match.Until(() => match.Ball.CurrentState is BallState_Loose);
        // The goalkeeper has already left the kicking state when the ball is loose, so the kind of
        // kick is read from his previous state.
        Assert.IsType(kick, match.Player(0, 0).PreviousState);

        Controls.Player(0).Press("run", true);
        // Steers the person's man on each evaluation towards the point where the ball will be in
        // 0.3 seconds: a ball at X = 10 with a speed of 20 is chased at X = 16. While no man with
        // iidd above 0 is driven, the stick is centred.
        match.Until(() =>
        {
            var ahead = match.Ball.Transform.Position + 0.3f * match.Ball.rb.Velocity;
            var way = match.DrivenBy(0) is { iidd: > 0 } man ? (ahead - man.Transform.Position).Flat().Normalized() : Vector3.Zero;
            TestMatch.Tilt(0, way.X, way.Z);
            return match.Ball.Dribbler.Exists() || match.Manager.CurrentState is GameManagerState_OutOfBounds;
        });
        Assert.Equal(0, match.Ball.Dribbler?.team);
    }

    private static TestMatch WaitForGoalKick()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.TouchBall(team: 1);
        match.SendBallOver("GoalSideLeft");
        // Checks the lead-in itself, so that a restart of another kind or for the other team fails
        // here and not as a puzzling result in the caller.
        Assert.Equal(("goal kick", 0), match.NextRestart());
        match.Seconds(1.5f);
        return match;
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 1)]
    public void A_goal_kick_that_is_aimed_with_the_mouse_flies_away_from_his_own_goal(int right, int down)
    {
        var match = WaitForGoalKick();
        var from = Game.Current.Platform.ScreenSize * new Vector2(0.8f, 0.3f);
        Controls.Devices.MouseMove(from);
        Controls.Player(0).Press("shot", true);
        match.Steps(1);
        Controls.Devices.KeyDown(Key.MouseLeft);
        match.Steps(2);
        // Drags 400 to the left or downwards while button and mouse are held. The steps between
        // the events let the game see press, drag and release one after another. Even the drag to
        // the left must end in a kick along +X.
        Controls.Devices.MouseMove(from + 400 * new Vector2(right, down));
        match.Steps(2);
        Controls.Player(0).Press("shot", false);
        match.Until(() => match.Ball.CurrentState is BallState_Loose, limit: 10);
        Assert.True(match.Ball.rb.Velocity.X > 15, $"{match.Ball.rb.Velocity}");
    }

    [Theory]
    // seconds that the button is held -> whether the nearer of two team-mates gets the ball
    [InlineData(0.1f, true)]
    [InlineData(1.5f, false)]
    public void A_person_charges_his_pass_from_a_free_kick(float seconds, bool isNear)
    {
        var (match, mates) = WaitForFreeKick(new Vector3(18, 0, 0), new Vector3(44, 0, 0));
        TestMatch.Tilt(0, 1, 0);
        Controls.Player(0).Press("pass", true);
        match.Seconds(seconds);
        Controls.Player(0).Press("pass", false);

        Assert.Same(mates[isNear ? 0 : 1], Receiver(match));
    }

    [Fact]
    public void A_free_kick_goes_where_both_keys_pointed_though_one_is_let_go_a_moment_earlier()
    {
        // Both men are about 18 away, since 13 on each axis makes 18.4, so direction decides
        // between them and not distance. If the aim followed the single key that is let go last,
        // the ball would go to the second man.
        var (match, mates) = WaitForFreeKick(new Vector3(13, 0, 13), new Vector3(18, 0, 0));
        TestMatch.Tilt(0, 1, 1);
        match.Tap(0, "pass");
        TestMatch.Tilt(0, 1, 0);
        match.Steps(2);
        TestMatch.Tilt(0, 0, 0);

        Assert.Same(mates[0], Receiver(match));
    }

    [Fact]
    public void A_short_push_of_the_stick_while_a_free_kick_is_charged_aims_it()
    {
        var (match, mates) = WaitForFreeKick(new Vector3(18, 0, 0), new Vector3(0, 0, 18));
        Controls.Player(0).Press("pass", true);
        match.Steps(2);
        TestMatch.Tilt(0, 0, 1);
        match.Steps(2);
        TestMatch.Tilt(0, 0, 0);
        // The stick is back in the middle for a step before the button is released, so the pass
        // can only reach the second man if the push made during the charge was remembered.
        match.Steps(1);
        Controls.Player(0).Press("pass", false);

        Assert.Same(mates[1], Receiver(match));
    }

    [Fact]
    public void A_free_kick_passed_where_nobody_stands_goes_to_the_nearest_free_team_mate()
    {
        // With one place given, the first mate stands 18.4 from the taker and the next one at
        // (-20, 0, 10), which is 22.4 away. The first is therefore the nearest, although the stick
        // points to the opposite side.
        var (match, mates) = WaitForFreeKick(new Vector3(13, 0, 13));
        TestMatch.Tilt(0, 0, -1);
        match.Tap(0, "pass");
        match.Until(() => match.Ball.Dribbler.Exists());

        Assert.Same(mates[0], match.Ball.Dribbler);
    }

    /// <summary>A person's free kick, with team-mates at these places seen from the taker, and the others behind him.</summary>
    private static (TestMatch Match, List<GamePlayer> Mates) WaitForFreeKick(params Vector3[] places)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.TouchBall(team: 1);
        match.Manager.OnFreeKick(new Vector3(-20, 0, 0), 0);
        match.NextRestart();
        var taker = match.Everybody.Single(player => TestMatch.RestartOf(player) == "free kick");
        match.Seconds(1.5f);
        // Leaves out the taker and the man with iidd 0. The order stays that of the team, and
        // mates[i] goes to places[i]; callers rely on this when they compare with mates[0] or
        // mates[1].
        List<GamePlayer> mates = [.. match.Manager.players[0].Where(player => player != taker && player.iidd > 0)];
        for (int i = 0; i < mates.Count; i++)
        {
            mates[i].Rest();
            // The mates are moved only after the wait, so that they do not walk off before the
            // caller acts. Those without a given place go 20 behind the taker, 10 apart in Z.
            mates[i].Transform.Position = taker.Transform.Position + (i < places.Length ? places[i] : new Vector3(-20, 0, 10 * i));
        }

        return (match, mates);
    }

    private static GamePlayer Receiver(TestMatch match)
    {
        GamePlayer? receiver = null;
        // The assignment inside the condition keeps the man who met it, which saves a second
        // search after the wait. The result is non-null only because the wait ends with the
        // condition true.
        match.Until(() => (receiver = match.Everybody.FirstOrDefault(static player => player.CurrentState is GamePlayerState_RecivePass)) != null, limit: 3);
        return receiver!;
    }

    [Theory]
    [InlineData(10, 41)]
    [InlineData(-69, 20)]
    public void A_foul_on_a_man_beyond_the_line_does_not_give_the_ball_to_the_others(float x, float z)
    {
        var match = TestMatch.InOpenPlay();
        match.Seconds(1);
        match.Manager.OnFreeKick(new Vector3(x, 0, z), victimTeam: 0);
        Assert.Equal(("free kick", 0), match.NextRestart());
        match.Seconds(0.5f);

        Assert.IsType<GameManagerState_PlayOn>(match.Manager.CurrentState);
        // The restart must still be team 0's free kick after play has run for half a second. A
        // ball placed at Z = 41 or X = -69 lies over a line and could otherwise bring a throw-in
        // or goal kick for the other team.
        Assert.Equal(("free kick", 0), match.NextRestart());
    }

    [Fact]
    public void The_others_stand_still_until_a_free_kick_is_taken()
    {
        var (match, _) = WaitForFreeKick();
        var others = match.Manager.players[1][1..];
        var before = Array.ConvertAll(others, static man => man.Transform.Position);
        match.Seconds(2);

        Assert.All(others.Zip(before), static man => Assert.InRange(Vector3.Distance(man.First.Transform.Position, man.Second), 0, 0.5f));
    }

    [Fact]
    public void The_computer_lets_a_person_choose_his_dive()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Manager.FirstPenaltyTutorial = true;
        match.Manager.OnPenalty(match.Player(1, 4));
        match.Until(() => match.Everybody.Any(static player => player.CurrentState is GamePlayerState_PenaltyKick));
        match.Until(static () => !Fade.Instance.IsStaying);
        // Timing starts after the fade, when the person can see the scene. The second that passes
        // before the hint is checked counts towards the 2 to 4 seconds.
        float begin = Time.Now;
        match.Seconds(1);
        Assert.False(match.Manager.penaltyTutorial!.Get<Image>()!.Enabled); // only the first penalty of a match has the hint
        match.Until(() => match.Everybody.Any(static player => player.CurrentState is GamePlayerState_Kicking));

        Assert.InRange(Time.Now - begin, 2, 4);
    }

    [Fact]
    public void The_first_penalty_between_people_waits_until_the_goalkeeper_has_moved()
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        match.Manager.OnPenalty(match.Player(0, 4));
        match.Until(() => match.Everybody.Any(static player => player.CurrentState is GamePlayerState_PenaltyKick));
        var kick = match.Everybody.Select(static player => player.CurrentState).OfType<GamePlayerState_PenaltyKick>().Single();
        // Ten seconds without any input: the hint must still be there and the kick still barred,
        // so time alone does not release it. Only then does the second person, who has the
        // goalkeeper, move his stick.
        match.Seconds(10);
        Assert.True(match.Manager.penaltyTutorial!.Get<Image>()!.Enabled);
        Assert.False(kick.MayKick);

        TestMatch.Tilt(1, 1, 0);
        match.Seconds(2);
        Assert.True(kick.MayKick);
    }

    [Theory]
    // kicking side, way of the stick -> z at the goal line
    [InlineData(0, 1, -4.99f)]
    [InlineData(0, -1, 4.99f)]
    [InlineData(1, 1, 4.99f)]
    [InlineData(1, -1, -4.99f)]
    public void A_person_aims_his_penalty_from_behind_the_kicker_and_may_let_go_of_the_stick(int team, float stick, float across)
    {
        // Puts the only person on the kicking side, so that controller 0 drives the kicker in all
        // four cases.
        var match = TestMatch.InOpenPlay(home: 1 - team, away: team);
        match.Seconds(1);
        match.Manager.OnPenalty(match.Player(team, 4));
        match.Until(() => match.Everybody.Any(player => player.CurrentState is GamePlayerState_PenaltyKick));
        var kicker = match.Everybody.Single(player => player.CurrentState is GamePlayerState_PenaltyKick);
        match.Player(1 - team, 0).Rest();
        TestMatch.Tilt(0, stick, 0);
        match.Seconds(0.6f);
        TestMatch.Tilt(0, 0, 0);
        match.Seconds(0.6f);
        Controls.Player(0).Press("shot", true);
        match.Seconds(0.6f);
        Controls.Player(0).Press("shot", false);

        // Multiplying by courtSide turns the goal line into a positive X for either team, so one
        // condition serves both goals. The allowed Z is 0.8 to each side: for -4.99 that is -5.79
        // to -4.19.
        match.Until(() => match.Ball.Transform.Position.X * kicker.courtSide > 67.5f, limit: 5);
        Assert.InRange(match.Ball.Transform.Position.Z, across - 0.8f, across + 0.8f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Both_goalkeepers_see_a_penalty_at_the_same_moment(int team)
    {
        var match = TestMatch.InOpenPlay();
        match.Manager.OnPenalty(match.Player(team, 4));
        match.Until(() => match.Player(1 - team, 0).CurrentState is GamePlayerState_PenaltyDefense);
        // Stops at the first step in which the ball moves. The goalkeeper must still be waiting
        // then and react exactly one step later, for both teams, so neither side gains from the
        // order in which men are updated.
        match.Until(() => match.Ball.rb.Velocity.X != 0);
        Assert.IsType<GamePlayerState_PenaltyDefense>(match.Player(1 - team, 0).CurrentState);
        match.Steps(1);
        Assert.IsType<GamePlayerState_SavingPenalties>(match.Player(1 - team, 0).CurrentState);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void At_a_penalty_in_play_the_plates_name_taker_and_goalkeeper(int team)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.GiveBall(match.Player(team, 5), new Vector3(0, 0, 10));
        match.Steps(2);
        match.Manager.OnPenalty(match.Player(team, 5));
        match.Until(() => match.Everybody.Any(player => player.CurrentState is GamePlayerState_PenaltyKick));
        match.Seconds(1);

        var kicker = match.Everybody.Single(player => player.CurrentState is GamePlayerState_PenaltyKick);
        // The plates of a team start at 4 * team: if team 1 kicks, the kicker is at index 4 and
        // the goalkeeper at 0.
        Assert.Equal(kicker.playerName, match.Manager.UiNames[4 * team].Text);
        Assert.Equal(match.Player(1 - team, 0).playerName, match.Manager.UiNames[4 * (1 - team)].Text);
    }

    [Fact]
    public void The_penalty_camera_shows_the_ball_until_it_arrives()
    {
        var match = TestMatch.InOpenPlay();
        match.Manager.OnPenalty(match.Player(0, 4));
        match.Until(() => match.Everybody.Any(player => player.CurrentState is GamePlayerState_PenaltyKick));
        // X = 62 is shortly before the goal line, so the camera is checked while the ball is still
        // on its way.
        match.Until(() => match.Ball.Transform.Position.X > 62);

        Assert.True(Scenes.Find<CameraManager>()!.GetCamera("cameraPenalRight")!.Object.Shown);
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn or GameManagerState_Goal, limit: 2);
    }

    [Fact]
    public void The_button_for_the_next_man_does_not_shoot_a_penalty_that_is_being_charged()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(1);
        match.Manager.OnPenalty(match.Player(0, 4));
        match.Until(() => match.Everybody.Any(player => player.CurrentState is GamePlayerState_PenaltyKick));
        match.Seconds(1.2f);
        Controls.Player(0).Press("shot", true);
        match.Seconds(0.2f);
        var kicker = match.DrivenBy(0)!;
        // The shot button stays down throughout. If the tap ended the charge, the ball would move,
        // so its speed must be exactly zero, and the same man must still be driven.
        match.Tap(0, "change");
        match.Seconds(0.2f);

        Assert.Same(kicker, match.DrivenBy(0));
        Assert.Equal(0, match.Ball.rb.Velocity.Length());
    }

    [Theory]
    [InlineData("Lateral")]
    [InlineData("GoalSideRight")]
    public void Nobody_can_shove_the_taker_away(string line)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        match.TouchBall(team: 1);
        match.SendBallOver(line);
        match.NextRestart();
        match.Steps(5);
        var taker = match.Everybody.Single(player => TestMatch.RestartOf(player) != "");
        var place = taker.Transform.Position;
        // Stands 1.5 from the taker and pushes along +Z straight into him for three seconds. The
        // wait at the end makes sure that the restart is still taken despite the shoving.
        match.DrivenBy(1)!.Transform.Position = place - new Vector3(0, 0, 1.5f);
        TestMatch.Tilt(1, 0, 1);
        match.Seconds(3);

        Assert.InRange(Vector3.Distance(place, taker.Transform.Position), 0, 0.1f);
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn, limit: 20);
    }

    [Fact]
    public void Who_has_fouled_cannot_run_up_and_take_the_free_kick_for_himself()
    {
        var match = TestMatch.InOpenPlay(away: 1);
        match.Seconds(1);
        match.Manager.OnFreeKick(new Vector3(0, 0, 10), victimTeam: 0);
        match.NextRestart();
        var fouler = match.DrivenBy(0)!;
        // Only 8 from the ball and running towards it. A distance of at least 10 when the ball is
        // kicked shows that he was moved back and held off.
        fouler.Transform.Position = new Vector3(8, 0, 10);
        TestMatch.Tilt(0, -1, 0);
        match.Until(() => match.Ball.CurrentState is BallState_Loose);

        Assert.Equal(0, match.Ball.LastPlayerTouched!.team);
        Assert.InRange(Vector3.Distance(fouler.Transform.Position, match.Ball.Transform.Position), 10, 13);
    }

    [Fact]
    public void Who_fouls_at_the_touchline_is_not_sent_into_the_stands()
    {
        var match = TestMatch.InOpenPlay(away: 1);
        match.Seconds(1);
        match.Manager.OnFreeKick(new Vector3(0, 0, 39), victimTeam: 0);
        // He stands 3 beyond the ball, on the side of the stands. Moving him 10 straight away from
        // it would put him at about Z = 49, outside the range checked below.
        match.DrivenBy(0)!.Transform.Position = new Vector3(0.1f, 0, 42);
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
        match.Steps(2);

        Assert.InRange(match.DrivenBy(0)!.Transform.Position.Z, 25, 46);
    }
}
