/*
 * Plays matches through TestMatch and checks how the computer's men move, press, block and change
 * state around the ball. Most tests begin in open play, often freeze the match, put men and ball
 * in chosen places, advance some steps and then look at states or positions. Two tests instead let
 * whole minutes run and count what happens in them. The order of the set-up matters, because
 * giving the ball or setting a state may send men elsewhere.
 */
namespace Sevens.Tests.Players;

/// <summary>The AI without the ball: teams keep their shape and do not swarm round the ball.</summary>
public class TeamPlayTests
{
    [Theory]
    // whether the other has the ball -> whether he gives way; nobody could attack a carrier from whom he keeps away
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Men_without_the_ball_give_way_to_each_other(bool isCarrier, bool givesWay)
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        GamePlayer first = match.Player(0, 2), second = match.Player(1, 5);
        // In the other case a team mate carries the ball, so possession is the same both times and
        // only the carrier differs.
        match.GiveBall(isCarrier ? second : match.Player(1, 6), Vector3.Zero);
        second.Transform.Position = Vector3.Zero;
        // He stands 0.3 to the left of the second man, so giving way means a velocity towards
        // negative X.
        first.Transform.Position = new Vector3(-0.3f, 0, 0);
        first.rb.Velocity = Vector3.Zero;
        // Called directly and not through a step, so from a velocity of zero the result is the
        // work of this call alone.
        first.KeepApart();

        Assert.Equal(givesWay, first.rb.Velocity.X < -1);
    }

    /// <summary>
    /// The case (0, 0) puts both men on the very same spot, where no direction leads from one to
    /// the other. The other two cases give a small offset along one axis.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.3f, 0)]
    [InlineData(0, 0.3f)]
    public void Who_stands_in_the_carrier_is_moved_aside_until_both_can_be_seen(float x, float z)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        match.Freeze();
        GamePlayer winner = match.Player(0, 5), loser = match.Player(1, 5);
        // Both men are driven by persons who press nothing, so neither walks away by himself and
        // the distance comes from the game's separation.
        match.Drive(loser, person: 1);
        match.GiveBall(match.Drive(winner), Vector3.Zero);
        loser.Transform.Position = new Vector3(x, 0, z);
        match.Seconds(1);

        Assert.Same(winner, match.Ball.Dribbler);
        // The lower bound demands that they are parted, the upper one that the loser is not thrown
        // further than needed.
        Assert.InRange(Vector3.Distance(winner.Transform.Position, loser.Transform.Position), 0.8f, 1.1f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_goalkeeper_guards_his_goal_while_his_own_defender_has_the_ball_before_it(int side)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        var defender = match.Player(side, 2);
        var keeper = match.Player(side, 0);
        // The factor courtSide mirrors the place, so that both teams are tested at the same
        // distance from their own goal.
        match.GiveBall(match.Drive(defender, side), new Vector3(-55 * defender.courtSide, 0, 10));
        match.Seconds(3);

        // goalPoint belongs to the goal that he attacks. Negating X gives his own goal, and Y is
        // set to 0 to measure along the ground.
        Assert.InRange(Vector3.Distance(keeper.Transform.Position, defender.goalPoint with { X = -defender.goalPoint.X, Y = 0 }), 0, 5);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Both_sides_keep_their_shape_for_a_minute(ulong seed)
    {
        var match = TestMatch.InOpenPlay(seed);
        // Holds for each pair of team mates how many steps in a row they have been closer than 1.
        // One step apart sets the count back to 0.
        var close = new Dictionary<(GamePlayer, GamePlayer), int>();
        int carried = 0, hunted = 0, crowded = 0;
        float depth = 0;
        for (int step = 0; step < 1500; step++)
        {
            match.Steps(1);
            foreach (var (mate, other) in Pairs(match))
            {
                bool touch = Vector3.Distance(mate.Transform.Position, other.Transform.Position) < 1;
                close[(mate, other)] = touch ? close.GetValueOrDefault((mate, other)) + 1 : 0;
                // At 0.04 seconds a step, 100 steps in a row make the 4 seconds that are allowed.
                // This is checked in stoppages too, unlike the figures below.
                Assert.True(close[(mate, other)] * Time.Step <= 4, $"{mate.iidd} and {other.iidd} stand on each other at {mate.Transform.Position}.");
            }

            if (match.Manager.CurrentState is not GameManagerState_PlayOn || match.Ball.Dribbler is not { } carrier)
                continue;
            // The goalkeeper is at index 0 and is skipped, since he would stretch the depth
            // whatever the others do.
            var places = match.Manager.players[carrier.team].Skip(1).Select(player => player.Transform.Position.X).ToList();
            depth += places.Max() - places.Min();
            // Counts steps, not men: a step adds 1 when at least three opponents chase the
            // carrier.
            hunted += match.Manager.players[carrier.otherteam].Count(player => player.CurrentState is GamePlayerState_Chase) > 2 ? 1 : 0;
            // The carrier is at distance 0 from himself and is counted, so a crowd begins with six
            // others from either team.
            crowded += match.Everybody.Count(player => Vector3.Distance(player.Transform.Position, carrier.Transform.Position) < 8) > 6 ? 1 : 0;
            carried++;
        }

        // If nobody had carried the ball, this would be 0 / 0, which is NaN and lies outside the
        // range, so an empty run fails.
        Assert.InRange(depth / carried, 18, 60);
        // A twentieth of the steps may be bad. The division is between integers, so 990 steps with
        // a carrier allow 49.
        Assert.InRange(hunted, 0, carried / 20);
        Assert.InRange(crowded, 0, carried / 20);
        Assert.Empty(match.Errors);
    }

    // A carrier may receive, turn and pass within a second. More state changes than that mean that the AI is
    // oscillating.
    [Fact]
    public void Nobody_is_sent_to_and_fro()
    {
        var match = TestMatch.InOpenPlay(seed: 7);
        for (int second = 0; second < 60; second++)
        {
            // The counts start afresh for each second, so a few busy moments spread over the
            // minute do not add up.
            var changes = match.Everybody.ToDictionary(player => player, _ => 0);
            for (int step = 0; step < 25; step++)
            {
                // The list is copied before the step and paired with the men by position, which
                // relies on Everybody keeping its order. Several changes within one step count as
                // one.
                var before = match.Everybody.Select(player => player.CurrentState).ToList();
                match.Steps(1);
                foreach (var (player, state) in match.Everybody.Zip(before))
                    changes[player] += player.CurrentState == state ? 0 : 1;
            }

            Assert.All(changes, change => Assert.InRange(change.Value, 0, 8));
        }
    }

    /// <summary>
    /// Pairs men of the same team only, and each pair once: of three men it yields (0, 1), (0, 2)
    /// and (1, 2). The order inside a pair is fixed, so it can serve as a key from step to step.
    /// </summary>
    private static IEnumerable<(GamePlayer, GamePlayer)> Pairs(TestMatch match) =>
        match.Manager.players.SelectMany(side => side.SelectMany((mate, i) => side.Skip(i + 1).Select(other => (mate, other))));

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void When_the_ball_changes_sides_everybody_changes_with_it(int team)
    {
        var match = TestMatch.InOpenPlay();
        // The other team has the ball for half a second first, so that the men really have to
        // change over and do not merely start in the right state.
        match.GiveBall(match.Player(1 - team, 5), Vector3.Zero);
        match.Seconds(0.5f);
        match.GiveBall(match.Player(team, 3), Vector3.Zero);
        match.Steps(1);

        foreach (var player in match.Everybody)
        {
            bool attacks = player.CurrentState is GamePlayerState_AutoAttack or GamePlayerState_HelpAtack or GamePlayerState_Dribbling;
            bool defends = player.CurrentState is GamePlayerState_AutoDefense or GamePlayerState_Chase;
            // Comparing both flags at once also rules out a man who is in neither kind of state,
            // such as one who is still waiting.
            Assert.Equal((player.team == team, player.team != team), (attacks, defends));
        }

        // The patterns above accept derived states as well. IsType wants exactly this one, so the
        // goalkeeper may not defend like a man of the field.
        Assert.IsType<GamePlayerState_AutoDefenseGoalKeeper>(match.Player(1 - team, 0).CurrentState);
    }

    [Fact]
    public void Who_has_finished_before_play_goes_on_waits_for_it()
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        // While the ball is out of bounds, a man who finishes something has no attack or defence
        // to join, so he has to stay in Auto until play goes on.
        match.Manager.SetState<GameManagerState_OutOfBounds>(null);
        var player = match.Player(0, 3);
        player.Transform.Position = new Vector3(-2, 0, 0);
        player.areaColliders.Active = false;
        player.SetState<GamePlayerState_Auto>(null);
        match.Seconds(1);

        Assert.IsType<GamePlayerState_Auto>(player.CurrentState);
        Assert.False(player.areaColliders.Active); // his reception triggers stay off while the ball is near
        // The ball is now 12 away from him instead of near, and that alone has to switch his
        // triggers on again.
        match.Ball.SetPosition(new Vector3(10, 0.2f, 0));
        match.Seconds(0.3f);
        Assert.True(player.areaColliders.Active);

        match.Manager.SetState<GameManagerState_PlayOn>(null);
        match.Steps(1);
        Assert.IsType<GamePlayerState_AutoDefense>(player.CurrentState);
    }

    [Theory]
    // the person's side, his goals and those of the defending AI -> a presser is sent at once
    [InlineData(0, 0, 0, true)]
    [InlineData(0, 1, 0, true)]
    [InlineData(0, 0, 1, false)]
    [InlineData(1, 0, 0, true)]
    public void A_leading_computer_lets_a_person_come(int side, int own, int computer, bool presses)
    {
        var match = TestMatch.InOpenPlay(home: 1 - side, away: side);
        // The score is kept crosswise: place 0 holds the goals of team 1's side. For a person in
        // team 0 the computer's goals therefore come first.
        match.Manager.score = side == 0 ? [computer, own] : [own, computer];
        var person = match.Drive(match.Player(side, 5));
        match.GiveBall(person, new Vector3(-25 * person.courtSide, 0, 0));
        match.Steps(2);

        // Without a chaser the left side is null, which does not match the pattern and so counts
        // as no pressing.
        Assert.Equal(presses, IAManager.Instance.chaser?.CurrentState is GamePlayerState_Chase);
    }

    [Theory]
    // where he stands, and the computer's goals
    [InlineData(-10, 0)]
    [InlineData(66, 0)]
    [InlineData(-50, 2)]
    public void Who_stands_with_the_ball_at_the_touch_line_soon_loses_it(float x, int lead)
    {
        var match = TestMatch.InOpenPlay(home: 1, settings: static settings => settings.difficulty = matchData.Difficulty.easy);
        // Place 0 holds the goals of the opponents of team 0, here the computer. The case with 2
        // checks that even a leading computer, which otherwise lets a person come, does not wait
        // for ever.
        match.Manager.score[0] = lead;
        var person = match.Drive(match.Player(0, 5));
        match.GiveBall(person, new Vector3(x, 0, 38));

        match.Until(() => match.Ball.Dribbler != person, limit: 15);
    }

    [Theory]
    // where the tackler stands, with his back to the ball at (0.5, 0): inside the carrier, on the ball, beside it
    [InlineData(0.2f, 0)]
    [InlineData(0.5f, 0)]
    [InlineData(0.5f, 1.2f)]
    public void A_tackle_at_a_waiting_carrier_wins_the_ball(float x, float z)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Freeze();
        var person = match.Drive(match.Player(0, 5));
        match.GiveBall(person, Vector3.Zero);
        var opponent = match.Player(1, 5);
        opponent.Transform.Position = new Vector3(x, 0, z);
        opponent.LookAlong(new Vector3(-1, 0, z));
        // The aim is taken before the tackle state begins and needs the squared distance to the
        // ball, which is about 0 in the second case and 1.44 in the third, height apart.
        opponent.AimAtCarrier(person, Vector3.DistanceSquared(opponent.Transform.Position, match.Ball.Transform.Position));
        opponent.SetState<GamePlayerState_Tackle>(null);
        match.Steps(2);

        Assert.Null(match.Ball.Dribbler);
    }

    [Theory]
    [InlineData(10, 30)]
    [InlineData(-60, 30)]
    public void A_ball_that_a_person_leaves_alone_is_fetched_by_the_computer(float x, float z)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(2);
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetPosition(new Vector3(x, 0.2f, z));
        // Marks the person's team as the last to touch the ball. He gives no input, so it is left
        // to the computer to fetch it.
        match.TouchBall(team: 0);
        match.Until(() => match.Ball.CurrentState is BallState_Dribbling, limit: 15);
        Assert.Equal(1, match.Ball.Dribbler!.team);
    }

    [Fact]
    public void Nobody_runs_at_a_goalkeeper_while_he_throws()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(2);
        var keeper = match.Player(0, 0);
        match.GiveIntoHands(keeper);
        match.Seconds(1);
        // Sends the field players into defence before the throw, so that a chase seen below has
        // begun during the throw.
        foreach (var opponent in match.Manager.players[1].Skip(1))
            opponent.GoDefend();

        match.Tap(0, "pass");
        // The check sits inside the condition so that it is repeated until the ball is loose,
        // instead of looking at the end alone.
        match.Until(limit: 2, happened: () =>
        {
            Assert.DoesNotContain(match.Manager.players[1], static man => man.CurrentState is GamePlayerState_Chase);
            return match.Ball.CurrentState is BallState_Loose;
        });
    }

    [Fact]
    public void A_person_sends_his_goalkeeper_out_for_as_long_as_he_holds_the_button()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Freeze();
        match.Drive(match.Player(0, 5));
        var keeper = match.Player(0, 0);
        match.GiveBall(match.Player(1, 5), new Vector3(-30, 0, 0));
        match.Player(1, 5).Rest();

        // The button stays down until it is released below, and the goalkeeper has to remain in
        // the chase for these 2 seconds.
        Controls.Player(0).Press("gkrush", true);
        match.Seconds(2);
        Assert.IsType<GamePlayerState_Chase>(keeper.CurrentState);
        Assert.InRange(keeper.Transform.Position.X, -60, -40);

        Controls.Player(0).Press("gkrush", false);
        match.Steps(2);
        Assert.IsType<GamePlayerState_AutoDefenseGoalKeeper>(keeper.CurrentState);
    }

    /// <summary>
    /// The first case shows a lower limit: 0.5 seconds are asked for, but he runs for 1. In the
    /// last case the 20 seconds are not used up, because the test itself gives the ball away after
    /// 3.
    /// </summary>
    [Theory]
    // requested seconds, loose ball -> seconds that he runs; a loose ball is chased until it is taken
    [InlineData(0.5f, false, 1)]
    [InlineData(2, false, 2)]
    [InlineData(20, true, 3)]
    public void A_run_at_the_ball_ends(float seconds, bool isLoose, float lasts)
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        var runner = match.Player(0, 3);
        // He starts 60 away from the ball, so that the run ends by its time and not by his
        // arrival.
        runner.Transform.Position = new Vector3(-60, 0, 0);
        if (!isLoose)
            match.GiveBall(match.Player(1, 5), Vector3.Zero);
        runner.SetState<GamePlayerState_GoToBallAWhile>(FSMData.Seconds(seconds));

        float start = Time.Now;
        match.Until(() =>
        {
            // Half a step of tolerance keeps rounding in the sum of the steps from delaying the
            // handover by a whole step.
            if (isLoose && Time.Now - start > 3 - Time.Step / 2 && match.Ball.CurrentState is BallState_Loose)
                match.GiveBall(match.Player(1, 5), Vector3.Zero);
            return runner.CurrentState is not GamePlayerState_GoToBallAWhile;
        });
        Assert.InRange(Time.Now - start, lasts - 0.05f, lasts + 0.1f);
    }

    [Fact]
    public void Who_comes_too_late_for_a_loose_ball_does_not_run_beside_the_carrier()
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        match.TouchBall(team: 1); // possession does not change, so nobody else sends him to defend
        var runner = match.Player(0, 3);
        runner.SetState<GamePlayerState_GoToBallAWhile>(FSMData.Seconds(20));
        match.GiveBall(match.Player(1, 5), Vector3.Zero); // in the same step
        match.Steps(2);

        // He had asked for 20 seconds, so it is the new carrier that ends his run, within two
        // steps.
        Assert.IsType<GamePlayerState_AutoDefense>(runner.CurrentState);
    }

    [Fact]
    public void A_blocker_stands_between_the_carrier_and_the_goal()
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        match.GiveBall(match.Player(1, 5), new Vector3(-5, 0, 10));
        match.Player(1, 5).Rest();
        var blocker = match.Player(0, 2);
        blocker.Transform.Position = new Vector3(-40, 0, 0);
        blocker.SetState<GamePlayerState_AutoDefense>(null);
        IAManager.Instance.FindBlocker(0);
        // If he were not chosen as blocker, the wait would end at once with him still at X -40,
        // and the range below would fail.
        match.Until(() => blocker.CurrentState is not GamePlayerState_AutoDefenseBlock, limit: 8);

        // Near the ball he returns to zonal defence.
        Assert.InRange(blocker.Transform.Position.X, -25, -8);
        Assert.InRange(blocker.Transform.Position.Z, 4, 12);
    }
}
