/*
 * Checks who drives whom, from the kick-off through changes of man, half time and random input.
 * The tests set up a match, place men and ball by hand, send input for a person by number, and
 * read the result with DrivenBy or from the men's input and state. Two things have to agree after
 * a change: the input attached to a man and the state he is in. A man left by his person but still
 * in the player-controlled state would stand about, and several tests look for just that.
 */
namespace Sevens.Tests.Match;

/// <summary>Player switching: every human controls exactly one footballer, and no footballer has two.</summary>
public class ControlTests
{
    [Fact]
    public void At_the_kick_off_four_people_have_the_foremost_men_who_are_in_the_picture()
    {
        var match = TestMatch.InOpenPlay(home: 2, away: 2);
        match.Manager.MiddleKickOff(scorer: 1);
        // People 0 and 1 are at home, 2 and 3 away. On both sides the first gets man 6 and the
        // second man 5.
        Assert.Equal([6, 5, 6, 5], Enumerable.Range(0, 4).Select(person => match.DrivenBy(person)!.iidd));
    }

    [Fact]
    public void At_the_kick_off_nobody_is_left_with_a_man_further_back_because_a_friend_has_the_foremost()
    {
        var match = TestMatch.InOpenPlay(home: 2);
        // Person 1 already has the foremost man before the kick-off. He keeps him, and person 0
        // must get man 5 instead of someone further back.
        match.Drive(match.Player(0, 6), person: 1);
        match.Manager.MiddleKickOff(scorer: 1);
        Assert.Equal([5, 6], Enumerable.Range(0, 2).Select(person => match.DrivenBy(person)!.iidd));
    }

    [Fact]
    public void Change_picks_whoever_stands_where_the_stick_points_and_not_the_last_one_again()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        int xOfFirst = (int)match.DrivenBy(0)!.Transform.Position.X;
        // The stick stays tilted towards positive X during the taps below.
        TestMatch.Tilt(0, 1, 0);
        match.Steps(1);

        var chosen = new List<GamePlayer> { match.DrivenBy(0)! };
        for (int i = 0; i < 3; i++)
        {
            match.Tap(0, "change");
            chosen.Add(match.DrivenBy(0)!);
        }

        Assert.True(chosen[1].Transform.Position.X > xOfFirst);
        // Pairs neighbours in the list: four men give three pairs, and no change may return the
        // man who was just left.
        Assert.All(chosen.Zip(chosen.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        // Rules out going to and fro between two men: the order A, B, C, B would pass the check
        // above but fails here.
        Assert.NotEqual(chosen[1], chosen[3]);
        // Man 0 is the keeper, whom the button must not hand out.
        Assert.DoesNotContain(match.Player(0, 0), chosen);
    }

    [Fact]
    public void Change_gives_back_a_man_left_long_ago_if_he_is_the_nearest_to_the_ball()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Freeze();
        var near = match.Drive(match.Player(0, 4));
        near.Transform.Position = new Vector3(-4, 0, 0);
        match.Tap(0, "change");
        Assert.NotSame(near, match.DrivenBy(0));

        // Time must pass before the man may come back: he was refused as the one just left, and
        // after two seconds he counts as left long ago. He is placed again so that he is surely
        // the nearest.
        match.Seconds(2);
        near.Transform.Position = new Vector3(-4, 0, 0);
        match.Tap(0, "change");
        Assert.Same(near, match.DrivenBy(0));
    }

    [Fact]
    public void In_defence_only_the_button_gives_another_man_also_to_whoever_drives_one_out_of_view()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(1);
        match.Freeze();
        var far = match.Drive(match.Player(0, 6));
        // The man stands at X 60 and the ball is at X -35, so they are 95 apart. Even so, four
        // seconds without a press must not take him away.
        far.Transform.Position = new Vector3(60, 0, 0);
        match.GiveBall(match.Player(1, 6), new Vector3(-35, 0, 0));
        match.Player(1, 6).Rest();
        match.Seconds(4);
        Assert.Same(far, match.DrivenBy(0));

        match.Tap(0, "change");
        Assert.InRange(Vector3.Distance(match.DrivenBy(0)!.Transform.Position, match.Ball.Transform.Position), 0, 15);
        // The man left behind must also drop the state for human control, or nobody would move
        // him.
        Assert.IsNotType<GamePlayerState_PlayerControlled>(far.CurrentState);
    }

    [Fact]
    public void The_plate_names_the_man_whom_the_match_hands_to_a_person()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        // The condition iidd > 0 leaves out the keepers, and the second one makes sure that the
        // switch really changes the man.
        var next = match.Everybody.First(player => player.iidd > 0 && player != match.DrivenBy(0));
        match.Manager.SwitchPlayerTo(next, 0, goAuto: true, ignoreBallDribbler: false);

        Assert.Equal(next.playerName, match.Manager.UiNames[0].Text);
    }

    [Fact]
    public void At_the_kick_off_the_plates_name_the_men_of_all_four_people()
    {
        var match = TestMatch.InOpenPlay(home: 2, away: 2);
        match.Manager.SetState<GameManagerState_InitialKick>(null);
        match.Seconds(1);

        string[] names = [.. match.Manager.UiNames.Select(static label => label.Text)];
        // The eight plates are split in two groups of four, one for each side. Each group fills
        // from its start, so people 2 and 3 have plates 4 and 5, and the rest stay empty.
        Assert.Equal([match.DrivenBy(0)!.playerName, match.DrivenBy(1)!.playerName, "", ""], names[..4]);
        Assert.Equal([match.DrivenBy(2)!.playerName, match.DrivenBy(3)!.playerName, "", ""], names[4..]);
    }

    [Fact]
    public void Two_people_of_a_side_never_drive_the_same_man_and_follow_their_club_at_half_time()
    {
        var match = TestMatch.InOpenPlay(home: 2);
        match.Manager.timeMultiplier = 0; // stop the clock; the test starts the second half itself
        var dice = new Dice(7);
        for (int i = 0; i < 7500; i++)
        {
            int person = dice.Int(0, 2);
            TestMatch.Tilt(person, dice.Float(-1, 1), dice.Float(-1, 1));
            // About one round in five taps "change"; the others let two steps pass, so that men
            // move between the changes.
            if (dice.Int(0, 5) == 0)
                match.Tap(person, "change");
            else
                match.Steps(2);
            if (i == 3000)
                match.Manager.StartSecondTime();

            if (match.Manager.CurrentState is not GameManagerState_PlayOn)
                continue; // whoever takes a corner or throw-in also drives its receiver
            var driven = match.Everybody.Where(player => player.PlayerInput is Input_Human).ToList();
            // Sorting the ids and comparing the whole list fails if a person has no man, has two,
            // or if a stranger drives one.
            Assert.Equal([0, 1], driven.Select(player => player.PlayerInput.GetId()).Order());
            // The club of the two people is side 0 up to round 2999 and side 1 from round 3000,
            // because the half was started earlier in that same round. The input must also point
            // back to the man it is attached to.
            Assert.All(driven, player => Assert.Equal((i < 3000 ? 0 : 1, player), (player.team, player.PlayerInput.currentPlayer)));
        }

        Assert.Empty(match.Errors);
    }

    [Fact]
    public void Whoever_changes_sides_leaves_nobody_standing_about()
    {
        var match = TestMatch.InOpenPlay(home: 2);
        matchData.Instance.playersTeam[1] = matchData.playerTeam.away;
        // Changing the seat's side in the data is not enough; this call deals out the men again.
        match.Manager.AssignAllControls();

        Assert.Equal((0, 1), (match.DrivenBy(0)!.team, match.DrivenBy(1)!.team));
        // Counts the state over everybody on the pitch, so the man whom person 1 left would show
        // up as a third.
        Assert.Equal(2, match.Everybody.Count(player => player.CurrentState is GamePlayerState_PlayerControlled));
    }

    [Fact]
    public void The_button_that_skips_the_intro_does_not_push_anybody()
    {
        var match = TestMatch.Load(home: 1);
        match.Until(() => match.DrivenBy(0) != null);
        var man = match.DrivenBy(0)!;
        // One push comes before the intro and one during it; neither may reach the man. An event,
        // spent stamina or a changed state would each betray it.
        match.Tap(0, "push");
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Tap(0, "push");

        Assert.DoesNotContain(match.Events, heard => heard.Name == GameEvents.PushTry);
        Assert.Equal(1, man.staminaMeter);
        Assert.IsType<GamePlayerState_PlayerControlled>(man.CurrentState);
    }

    [Fact]
    public void Who_holds_his_stick_during_the_intro_does_not_begin_before_the_others_goal()
    {
        var match = TestMatch.Load(home: 4);
        TestMatch.Tilt(3, 1, 0);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        // Gives the held stick six seconds in which it could carry a man over the halfway line
        // before the intro is skipped.
        match.Seconds(6);
        match.Tap(0, "pass");
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);

        // Side 0 begins in the half with negative X; the limit of 1 leaves a little room at the
        // halfway line.
        Assert.All(match.Manager.players[0], static man => Assert.InRange(man.Transform.Position.X, -70, 1));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_pass_without_direction_right_after_the_kick_off_goes_back_to_the_man_beside(int people)
    {
        var match = TestMatch.InOpenPlay(home: people, away: 1);
        match.Manager.OnKickOff(0);
        match.Manager.HabilitarKickOff(0);
        match.Until(() => match.Ball.Dribbler == match.Player(0, 5));
        match.Seconds(0.3f);

        // With one person this is person 0, with two it is person 1, who then has man 5 on the
        // ball.
        match.Tap(people - 1, "pass");
        // The ball has no dribbler while it is on its way, so his existence is checked before he
        // is compared.
        match.Until(() => match.Ball.Dribbler.Exists() && match.Ball.Dribbler != match.Player(0, 5));

        Assert.Equal(match.Player(0, 6), match.Ball.Dribbler);
    }

    [Fact]
    public void Who_stands_near_the_ball_at_the_kick_off_can_run_after_it()
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        var man = match.Drive(match.Player(1, 6), person: 1);
        man.Transform.Position = new Vector3(5, 0, 0);
        match.Manager.OnKickOff(0); // the first of a match, at which nobody is put back into his place
        match.Manager.HabilitarKickOff(0);
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);

        var before = man.Transform.Position;
        TestMatch.Tilt(1, 1, 0);
        match.Seconds(1);

        // Less than 3 in a second would mean that he is still being held back, and more than 20
        // that he was moved and did not run.
        Assert.InRange(man.Transform.Position.X - before.X, 3, 20);
    }

    [Theory]
    [InlineData("tackle")]
    [InlineData("push")]
    [InlineData("slide")]
    public void Nobody_has_to_wait_for_his_man_before_he_changes(string action)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        // The ball is with a rival far away, so the action under test cannot win it and thereby
        // affect the change.
        match.GiveBall(match.Player(1, 3), new Vector3(50, 0, 30));
        var man = match.Drive(match.Player(0, 4));
        if (action == "tackle")
            man.SetState<GamePlayerState_Tackle>(null);
        else if (action == "push")
            man.SetState<GamePlayerState_TryToHit>(null);
        else
            man.SetState<GamePlayerState_SlideTackling>(null);
        // The change comes five steps into the action, while it is still going on.
        match.Steps(5);
        match.Tap(0, "change");

        Assert.NotSame(man, match.DrivenBy(0));
        match.Seconds(2);
        // After the action a man can fall back into the player-controlled state. With computer
        // input attached, he would then stand still.
        Assert.False(man is { PlayerInput: Input_AI, CurrentState: GamePlayerState_PlayerControlled });
    }

    [Theory]
    [InlineData("slide")]
    [InlineData("fall")]
    public void Who_changes_just_as_his_man_gets_up_leaves_nobody_standing_about(string action)
    {
        // The first match only measures how long the man needs to get up. The argument is
        // evaluated before the call, so "first" is already set when the local function reads it.
        int steps = StepsUntilHeStands(Begin(out var first));
        // One step early, on time and one step late: after 40 measured steps the taps come at 39,
        // 40 and 41. Each try needs a fresh match with the same start, or the measured count would
        // not apply.
        for (int early = -1; early <= 1; early++)
        {
            var match = Begin(out var man);
            match.Steps(steps + early);
            match.Tap(0, "change");
            match.Steps(2);

            Assert.NotSame(man, match.DrivenBy(0));
            Assert.IsNotType<GamePlayerState_PlayerControlled>(man.CurrentState);
        }

        TestMatch Begin(out GamePlayer man)
        {
            var match = TestMatch.InOpenPlay(home: 1);
            match.GiveBall(match.Player(1, 3), new Vector3(50, 0, 30));
            man = match.Drive(match.Player(0, 4));
            man.Transform.Position = new Vector3(-30, 0, -20);
            if (action == "slide")
                man.SetState<GamePlayerState_SlideTackling>(null);
            else
                man.SetState<GamePlayerState_Hit>(FSMData.Blow(Vector3.UnitX));
            return match;
        }

        int StepsUntilHeStands(TestMatch match)
        {
            int steps = 0;
            // The first call gives false because steps++ yields 0, so the state is looked at from
            // the second call on. If the third call succeeds, steps is 3 and the result 2.
            match.Until(() => steps++ > 0 && first.CurrentState is GamePlayerState_PlayerControlled, limit: 5);
            return steps - 1;
        }
    }

    [Theory]
    [InlineData(1, 1, 0)]
    [InlineData(2, 1, 2)]
    public void Whatever_people_press_the_match_comes_to_its_end(ulong seed, int home, int away)
    {
        string[] buttons = ["pass", "deeppass", "shot", "lob", "jump", "run", "change", "gkrush", "tackle", "push", "steal", "Select"];
        var match = TestMatch.Load(seed, home, away);
        var dice = new Dice(seed);
        match.Until(limit: 600, happened: () =>
        {
            for (int person = 0; person < home + away; person++)
            {
                if (dice.Int(0, 15) == 0)
                    TestMatch.Tilt(person, dice.Int(-1, 2), dice.Float(-1, 1));
                // Two draws in three press the button and one releases it, so buttons are often
                // held while others are tried.
                if (dice.Int(0, 6) == 0)
                    Controls.Player(person).Press(buttons[dice.Int(0, buttons.Length)], dice.Int(0, 3) > 0);
            }

            // Ids below zero are left out, and the remaining ones must be exactly the people, one
            // man each. This is checked only in open play, since at other times a person may drive
            // more than one man.
            if (match.Manager.CurrentState is GameManagerState_PlayOn)
                Assert.Equal(Enumerable.Range(0, home + away), match.Everybody.Select(player => player.PlayerInput.GetId()).Where(id => id >= 0).Order());
            return match.Manager.CurrentState is GameManagerState_End;
        });
        Assert.Empty(match.Errors);
    }
}
