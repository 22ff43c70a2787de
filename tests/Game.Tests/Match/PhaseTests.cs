/*
 * Leads matches through the states of the manager, from the opening over half-time, goals and set
 * pieces to the shoot-out, and checks which state or event follows and when. A typical test starts
 * in open play, freezes the players if they would disturb it, sets the clock, the ball or the last
 * touch, and then lets the match run until the expected state comes. The last touch has to be set
 * before an out or a goal is reported, because it decides who gets the restart. Conditions given
 * to Until often work the controls as well, since they are evaluated again and again while time
 * passes.
 */
namespace Sevens.Tests.Match;

/// <summary>The match phases, from kick-off to the shoot-out.</summary>
public class PhaseTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(1.3f)]
    public void A_match_opens_in_the_same_rhythm_at_any_time_scale(float timeScale)
    {
        var match = TestMatch.Load();
        match.Manager.stadium = new ScriptableStadium { name = "EstadioNieve" };
        Time.Scale = timeScale;
        // 600 frames make ten seconds, ample for the expected gaps, which add up to 4.3 s.
        for (int frame = 0; frame < 600; frame++)
            Game.AdvanceFrame(1 / 60f);

        string[] opening = ["welcome", "startGame", "match start", "kickOff", "weatherSnow"];
        var told = match.Events.Where(told => opening.Contains(told.Name)).ToList();
        Assert.Equal(opening, told.Select(told => told.Name));
        float[] gaps = [2, 0.8f, 0, 1.5f];
        // Gap i lies between event i and the next one. "startGame", for example, may follow
        // "welcome" after 1.999 to 2.25 s: hardly any tolerance for being early, a quarter of a
        // second for being late.
        for (int i = 0; i < gaps.Length; i++)
            Assert.InRange(told[i + 1].Time - told[i].Time, gaps[i] - 0.001f, gaps[i] + 0.25f);
    }

    // ---- clock and half-time

    [Fact]
    public void A_half_never_ends_while_the_ball_is_dangerous_unless_nobody_moves_it()
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        match.Ball.SetState<BallState_Loose>(null); // the clock stands while the ball is dead
        match.Seconds(30);
        // 30 s of play show 22:30, which is 1350 s on the clock, so the clock runs 45 times as
        // fast as the match and a half takes 60 s.
        Assert.Equal("22:30", match.Manager.hudManager.clockText.Text);

        match.Ball.SetPosition(new Vector3(40, 0.2f, 10));
        // These 35 s would bring the clock to 48:45. It stops at 45:00 instead, and play goes on
        // because the ball lies near a goal at X 40.
        match.Seconds(35);
        Assert.Equal("45:00", match.Manager.hudManager.clockText.Text);
        Assert.IsType<GameManagerState_PlayOn>(match.Manager.CurrentState);

        // X 29 no longer counts as dangerous, so a single step is enough to end the half.
        match.Ball.SetPosition(new Vector3(29, 0.2f, 10));
        match.Steps(1);
        Assert.IsType<GameManagerState_FirstTimeEnd>(match.Manager.CurrentState);

        // The other way out: play is resumed with the time already up and the ball lying still
        // near the goal. Nobody moves it, so the half has to end within 21 s all the same.
        match.Manager.SetState<GameManagerState_PlayOn>(null);
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetPosition(new Vector3(40, 0.2f, 10));
        match.Until(() => match.Manager.CurrentState is GameManagerState_FirstTimeEnd, limit: 21);
    }

    [Fact]
    public void Half_time_lasts_8_seconds_whatever_is_pressed()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
        // Time is taken from the moment the half-time event is the latest one, not from the change
        // of state.
        match.Until(() => match.Events[^1].Name == GameEvents.FirstTimeEnd);
        float begin = Time.Now;
        match.Until(() =>
        {
            // Pressed for 0.2 s and released for 0.2 s in turn, so that new presses keep coming
            // through the whole break.
            Controls.Player(0).Press("pass", Time.Now % 0.4f < 0.2f);
            // The time check leaves out a kick-off event from before the break.
            return match.Events.Exists(told => told.Name == GameEvents.KickOff && told.Time > begin);
        });

        Assert.InRange(Time.Now - begin, 8, 8.2f);
    }

    [Fact]
    public void The_second_half_does_not_begin_with_a_last_attack()
    {
        var match = TestMatch.InOpenPlay();
        // One second on the clock before the half is over at 2700.
        match.Manager.gameTime = 2699;
        match.Until(() => match.Manager is { isSecondTime: true, CurrentState: GameManagerState_PlayOn });
        match.Steps(1);
        Assert.False(match.Manager.hudManager.lastAttack.Active);
    }

    [Fact]
    public void Added_time_is_drawn_when_the_ball_has_left_the_goal_and_only_then_comes_the_last_attack()
    {
        var match = TestMatch.InOpenPlay();
        var hud = match.Manager.hudManager;
        match.Freeze();
        match.Manager.StartSecondTime();
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetPosition(new Vector3(40, 0.2f, 10));
        // One second before 90:00. With the ball at X 40 the clock then stands at 90:00, and
        // neither added time nor the last attack may begin.
        match.Manager.gameTime = 5399;
        match.Seconds(2);
        Assert.Equal(("90:00", false, false), (hud.clockText.Text, match.Manager.timeadd, hud.lastAttack.Active));

        match.Ball.SetPosition(new Vector3(29, 0.2f, 10));
        match.Until(() => match.Manager.timeadd);
        match.Steps(1);
        Assert.False(hud.lastAttack.Active);
        match.Seconds(0.5f);
        // Once added time is drawn the clock runs again: half a second adds about 22 to 5400, and
        // the band leaves room for the steps around it.
        Assert.InRange(match.Manager.gameTime, 5410, 5430);

        // Back near the goal, so that the last attack is announced when the added time has run
        // out.
        match.Ball.SetPosition(new Vector3(40, 0.2f, 10));
        match.Until(() => hud.lastAttack.Active, limit: 12);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_whistle_waits_for_an_attack_but_not_for_a_ball_carried_out_of_the_own_half(int side, bool waits)
    {
        // Side 0 attacks towards positive X, so at X 45 its carrier is near the goal he attacks,
        // and the whistle waits. For side 1 the same spot lies deep in its own half, and the half
        // ends.
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        var carrier = match.Player(side, 5);
        match.GiveBall(carrier, new Vector3(45, 0, 10));
        carrier.Rest();
        match.Ball.Dribbler = carrier;
        match.Manager.gameTime = 2699;
        match.Seconds(2);

        Assert.Equal(waits, match.Manager.CurrentState is GameManagerState_PlayOn);
    }

    [Fact]
    public void After_half_time_goals_count_for_the_clubs_that_shoot_them()
    {
        var match = TestMatch.InOpenPlay();
        var homeKeeper = match.Player(0, 0);
        // Side 0 attacks the right goal in both halves, but another club plays there after the
        // break. The same touch and the same report therefore count for score[1] in the first half
        // and for score[0] in the second.
        match.TouchBall(team: 0);
        match.Report("GoalRight");
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        Assert.Equal([0, 1], match.Manager.score);

        match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        // The sides are swapped at half-time: the same goalkeeper object is now number 0 of side
        // 1.
        Assert.Same(homeKeeper, match.Player(1, 0));
        Assert.Equal(2700, match.Manager.gameTime);

        match.Manager.SetState<GameManagerState_PlayOn>(null);
        match.TouchBall(team: 0);
        match.Report("GoalRight");
        Assert.Equal([1, 1], match.Manager.score);
        // The scoreboard shows score[1] in teamScore and score[0] in teamScore2. At 1:1 both texts
        // are the same.
        Assert.Equal(("1", "1"), (match.Manager.hudManager.teamScore.Text, match.Manager.hudManager.teamScore2.Text));
    }

    // ---- goals

    [Fact]
    public void After_a_goal_the_others_kick_off()
    {
        var match = TestMatch.InOpenPlay();
        // Side 1 has the last touch and scores on the left, so side 0 has to kick off.
        match.TouchBall(team: 1);
        match.Report("GoalLeft");
        match.Until(() => match.Events.Any(told => told.Name == "kickOff"));

        float goal = match.Events.Find(told => told.Name == "goal").Time, kickOff = match.Events.Find(told => told.Name == "kickOff").Time;
        Assert.InRange(kickOff - goal, 4.7f, 8); // includes a short replay
        Assert.Equal(("kick-off", 0), match.NextRestart());
    }

    [Fact]
    public void Nobody_robs_those_who_kick_off()
    {
        var match = TestMatch.Load(home: 1, away: 1);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Tap(0, "pass");
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        var robber = match.DrivenBy(1)!;
        float nearest = float.MaxValue;
        // The condition steers too: at every check it turns the robber's stick towards the ball,
        // so he presses on until play is on.
        match.Until(() =>
        {
            var way = match.Ball.Transform.Position - robber.Transform.Position;
            TestMatch.Tilt(1, way.X / way.Length(), way.Z / way.Length());
            nearest = MathF.Min(nearest, robber.Transform.Position.Flat().Length()); // from the spot: the ball may already roll towards him
            return match.Manager.CurrentState is GameManagerState_PlayOn;
        });

        // He runs at the ball all the time and still comes no nearer than about 12 m to the centre
        // spot, so he is held back until the kick is taken.
        Assert.InRange(nearest, 11.5f, 12.5f);
        // The last touch belongs to side 0, so the kick-off was really taken by those who had it.
        Assert.Equal(0, match.Ball.LastPlayerTouched!.team);
    }

    [Fact]
    public void Play_goes_on_when_the_takers_partner_shoots_from_the_kick_off()
    {
        var match = TestMatch.Load(home: 2);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Tap(0, "pass");
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        // Both people play for side 0. The first holds the pass button throughout, while the
        // second runs to the ball and presses shoot within 5 m of it. Play has to be on within 6
        // s.
        Controls.Player(0).Press("pass", true);
        match.Until(limit: 6, happened: () =>
        {
            var way = match.Ball.Transform.Position - match.DrivenBy(1)!.Transform.Position;
            TestMatch.Tilt(1, way.X / way.Length(), way.Z / way.Length());
            Controls.Player(1).Press("shot", way.Length() < 5);
            return match.Manager.CurrentState is GameManagerState_PlayOn;
        });
    }

    // ---- set pieces

    [Theory]
    // the human's set piece, seconds until it is taken automatically
    [InlineData("kick-off", 2.2f)]
    [InlineData("free kick", 5)]
    [InlineData("corner", 15)]
    [InlineData("penalty", 15)]
    public void A_set_piece_is_taken_for_a_person_who_does_nothing(string what, float seconds)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        // With side 1 as the last to touch, GoalLeft is a goal against side 0 and GoalSideRight
        // gives side 0 a corner. So all four restarts belong to the person's side.
        match.TouchBall(team: 1);
        if (what == "kick-off")
            match.Report("GoalLeft");
        else if (what == "free kick")
            match.Manager.OnFreeKick(new Vector3(20, 0, 5), 0);
        else if (what == "penalty")
            match.Manager.OnPenalty(match.Player(0, 3));
        else
            match.Report("GoalSideRight");

        Assert.Equal((what, 0), match.NextRestart());
        // Single also checks that exactly one player has a restart to take.
        var taker = match.Everybody.Single(player => TestMatch.RestartOf(player) != "");
        float start = Time.Now, clock = match.Manager.gameTime;
        match.Until(() => taker.CurrentState is GamePlayerState_Kicking);
        // The automatic kick may come at most 1 ms early, which allows for rounding, and 50 ms
        // late.
        Assert.InRange(Time.Now - start, seconds - 0.001f, seconds + 0.05f);
        Assert.Equal(what == "free kick", match.Manager.gameTime > clock); // the clock stands at all other restarts
    }

    [Theory]
    [InlineData("free kick", "goal")]
    [InlineData("free kick", "foul")]
    [InlineData("free kick", "half-time")]
    [InlineData("free kick", "full time")]
    [InlineData("goal kick", "foul")]
    [InlineData("corner", "goal")]
    [InlineData("corner", "half-time")]
    [InlineData("penalty", "goal")]
    [InlineData("penalty", "corner")]
    public void What_happens_right_after_a_set_piece_is_followed_through(string setPiece, string next)
    {
        var match = TestMatch.InOpenPlay();
        // The same report, GoalSideRight, gives a goal kick if side 0 touched the ball last and a
        // corner if side 1 did.
        match.TouchBall(setPiece == "goal kick" ? 0 : 1);
        if (setPiece == "free kick")
            match.Manager.OnFreeKick(new Vector3(20, 0, 5), 0);
        else if (setPiece == "penalty")
            match.Manager.OnPenalty(match.Player(0, 3));
        else
            match.Report("GoalSideRight");
        Assert.Equal(setPiece, match.NextRestart().Restart);
        var taker = match.Everybody.Single(player => TestMatch.RestartOf(player) != "");
        match.Until(() => taker.CurrentState is GamePlayerState_Kicking);
        // Waits for the start and then the end of the kick, so that the next event falls in the
        // moment right after it.
        match.Until(() => taker.CurrentState is not GamePlayerState_Kicking);

        switch (next)
        {
            case "goal":
                match.Report("GoalRight");
                Assert.Equal("kick-off", match.NextRestart().Restart);
                break;
            case "corner":
                match.TouchBall(1);
                match.Report("GoalSideRight");
                Assert.Equal("corner", match.NextRestart().Restart);
                break;
            case "foul":
                // Play is switched on by hand, so that the second foul falls in open play whatever
                // the first kick has led to.
                match.Manager.SetState<GameManagerState_PlayOn>(null);
                match.Manager.OnFreeKick(new Vector3(-10, 0, 5), 1);
                Assert.Equal("free kick", match.NextRestart().Restart);
                break;
            case "half-time":
                match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
                Assert.Equal("kick-off", match.NextRestart().Restart);
                break;
            case "full time":
                match.Manager.SetState<GameManagerState_SecondTimeEnd>(null);
                match.Until(() => match.Manager.CurrentState is GameManagerState_End);
                // After full time no play follows, so this case leaves before the wait for open
                // play that ends all the others.
                return;
        }

        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
    }

    [Fact]
    public void A_half_that_ends_before_the_free_kick_stays_over()
    {
        var match = TestMatch.InOpenPlay();
        match.TouchBall(1);
        match.Manager.OnFreeKick(new Vector3(20, 0, 5), 0);
        // Called only to let the match run up to the free kick; the answer is not needed.
        match.NextRestart();
        match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
        match.Until(() => match.Manager.CurrentState is not GameManagerState_FirstTimeEnd);

        // The state after half-time has to be the kick-off, not the free kick that was still
        // waiting.
        Assert.IsType<GameManagerState_InitialKick>(match.Manager.CurrentState);
    }

    [Theory]
    [InlineData(20, 44, "throw-in")]
    [InlineData(70, -20, "corner")]
    [InlineData(70, 2, "kick-off")]
    public void A_ball_that_went_out_while_nobody_watched_is_out(float x, float z, string restart)
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        match.TouchBall(1);
        // During the goal kick state the ball is put outside and left there for five steps. Play
        // then resumes with a ball that never crossed a line in play. Z 44 is over the touchline,
        // X 70 over the goal line: beside the goal at Z -20, inside it at Z 2.
        match.Manager.SetState<GameManagerState_GoalKick>(null);
        match.Ball.SetPosition(new Vector3(x, 0.2f, z));
        match.Steps(5);
        match.Manager.SetState<GameManagerState_PlayOn>(null);

        Assert.Equal(restart, match.NextRestart().Restart);
    }

    [Fact]
    public void A_ball_on_the_line_when_play_goes_on_is_out_once_it_is_behind_it()
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        match.TouchBall(1);
        match.Manager.SetState<GameManagerState_OutOfBounds>(null);
        match.Ball.SetPosition(new Vector3(20, 0.2f, 40.3f));
        match.Steps(5);
        match.Ball.SetState<BallState_Loose>(null);
        match.Manager.SetState<GameManagerState_PlayOn>(null);
        match.Steps(1);
        // The push comes after play has resumed, so the ball crosses the line in open play,
        // starting from a place where it was not yet out.
        match.Ball.SetVelocity(3 * Vector3.UnitZ);

        Assert.Equal("throw-in", match.NextRestart().Restart);
    }

    // ---- shoot-out

    [Theory]
    // Kicks in turn, x scored, o missed; side 1 begins and is the home row. -> over after the last of them, not before
    [InlineData("xoxoxo", 3, 0)]
    [InlineData("oxoxox", 0, 3)]
    [InlineData("oxxxxxxxo", 3, 4)]
    [InlineData("xxxxxxxxxo", 5, 4)]
    [InlineData("xxxxxxxxooxo", 5, 4)]
    [InlineData("xxxxxxxxooxx", 5, 5, false)]
    public void A_shoot_out_ends_as_soon_as_it_is_decided(string kicks, int home, int away, bool isOver = true)
    {
        var match = TestMatch.Load();
        // Set right after loading, so that the match goes to the shoot-out.
        match.Manager.GoToPenalties = true;
        for (int i = 0; i < kicks.Length; i++)
        {
            match.Until(() => match.Manager.CurrentState is GameManagerState_PenalTopDown);
            var kicker = match.Everybody.Single(player => player.CurrentState is GamePlayerState_PenaltyKick);
            // Side 1 takes the even kicks and side 0 the odd ones, and the shirt number rises with
            // each pair. Kick 0 is number 1 of side 1, kick 1 number 1 of side 0, kick 2 number 2
            // of side 1.
            Assert.Equal((1 - i % 2, i / 2 % 6 + 1), (kicker.team, kicker.iidd));

            match.Manager.SetState<GameManagerState_PenaltiesOn>(FSMData.Penalty(kicker));
            // The result is reported by hand, so the outcome does not depend on a real shot or
            // dive.
            match.Report(kicks[i] == 'x' ? "GoalRight" : "GoalSideRight");
        }

        var board = match.Manager.GetPenaltiesMgr();
        // In "xoxoxo" it stands 3:0 after three kicks each, and two more cannot level it. In
        // "oxxxxxxxo" the home row has used its five kicks and has 3 against 4, so the last away
        // kick is not needed.
        Assert.Equal((home, away), (board.homeScore, board.awayScore));
        Assert.Equal(isOver, match.Manager.CurrentState is GameManagerState_End);
        match.Seconds(2);
        // A mark in this colour announces the next kick, so none may be left once the shoot-out is
        // over.
        bool announcesKick = board.homeGoalsSprites.Concat(board.awayGoalsSprites).Any(mark => mark.Color == Style.Color("sun"));
        Assert.Equal(!isOver, announcesKick);
    }

    [Fact]
    public void Two_people_who_do_nothing_come_to_the_end_of_a_shoot_out()
    {
        var match = TestMatch.LoadShootOut(home: 1, away: 1);

        // Neither person presses anything, so every kick has to come by itself.
        match.Until(() => match.Manager.CurrentState is GameManagerState_End, limit: 900);
    }

    [Fact]
    public void A_partners_button_does_not_break_the_dive_at_a_penalty()
    {
        var match = TestMatch.LoadShootOut(home: 2);
        match.Until(limit: 300, happened: () =>
        {
            // The partner's button goes on and off every 0.2 s, and at each check the goalkeeper
            // must not have left his goal to chase the ball.
            Controls.Player(1).Press("gkrush", Time.Now % 0.4f < 0.2f);
            Assert.IsNotType<GamePlayerState_Chase>(match.Player(0, 0).CurrentState);
            return match.Manager.CurrentState is GameManagerState_End;
        });
    }

    [Fact]
    public void Nobody_but_kicker_and_goalkeeper_is_on_the_pitch_during_a_shoot_out()
    {
        var match = TestMatch.LoadShootOut(home: 3, away: 1);
        // All four people hold the stick to one side, so anyone who could still be steered would
        // run.
        for (int seat = 0; seat < 4; seat++)
            TestMatch.Tilt(seat, 1, 0);
        match.Until(limit: 200, happened: () =>
        {
            // Whoever is not needed has to be outside these bounds, behind X -80 or below the
            // ground, so only two may be counted.
            if (match.Manager.CurrentState is GameManagerState_PenaltiesOn)
                Assert.Equal(2, match.Everybody.Count(static man => man.Transform.Position is { X: > -80, Y: > -1 }));
            return match.Manager.GetPenaltiesMgr().awayTurns == 3;
        });
    }

    [Fact]
    public void A_penalty_that_rolls_in_slowly_counts()
    {
        var match = TestMatch.Load();
        match.Manager.GoToPenalties = true;
        match.Until(() => match.Manager.CurrentState is GameManagerState_PenaltiesOn);
        // Kicker and goalkeeper are stopped, and the goalkeeper is moved to the centre spot, so
        // nobody touches the ball on its way.
        match.Player(0, 0).Rest();
        match.Player(1, 1).Rest();
        match.Player(0, 0).Transform.Position = default;
        // About 2.5 m before the goal line. At 2 m/s the ball needs more than a second, and the
        // kick must not be written off before it is in.
        match.Ball.SetPosition(new Vector3(66, 0.2f, 1));
        match.Ball.SetVelocity(2 * Vector3.UnitX);
        match.Until(() => match.Manager.GetPenaltiesMgr().homeTurns == 1);

        Assert.Equal(1, match.Manager.GetPenaltiesMgr().homeScore);
    }

    [Fact]
    public void A_fully_charged_penalty_counts_when_it_goes_in()
    {
        var match = TestMatch.LoadShootOut(home: 1);
        match.Until(() => match.Manager.CurrentState is GameManagerState_PenalTopDown);
        match.Player(0, 0).Rest();
        match.Player(0, 0).Transform.Position = default;
        // Never released, so the shot charges to the full. The goalkeeper is out of the way, so a
        // ball on target goes in.
        Controls.Player(0).Press("shot", true);
        match.Until(() => match.Manager.GetPenaltiesMgr().homeTurns == 1);

        Assert.Equal(1, match.Manager.GetPenaltiesMgr().homeScore);
    }
}
