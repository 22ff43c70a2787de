/*
 * Disturbs matches at awkward moments and checks that the ball comes back into play. The main test
 * combines restarts with disturbances: WithPads sets up the seats, Begin brings about the restart,
 * Disturb interferes, and the test then waits for play while both seats press buttons.
 * PlayAtRandom does the same over a whole match with random input. LosePad and ChangeSides serve
 * both, and both finally check that people and driven men match one to one. The remaining tests
 * each stage a single awkward case.
 */
namespace Sevens.Tests.Match;

/// <summary>No push, pause, change of sides or lost controller may leave the ball dead.</summary>
public class DisturbanceTests
{
    private static readonly string[] restarts = ["kick-off", "throw-in", "corner", "goal kick", "free kick", "penalty", "shoot-out"];

    private static readonly string[] disturbances =
        ["taker pushed", "taker's pad given up", "other pad given up", "pad back", "taker changes sides", "somebody joins the computer's taker", "pause"];

    /// <summary>
    /// Seven restarts with seven disturbances make 49 cases. A name added to either list must also
    /// be handled in Begin or Disturb, whose default branches would otherwise take it for something
    /// else.
    /// </summary>
    public static IEnumerable<object[]> EveryPair => restarts.SelectMany(restart => disturbances.Select(disturbance => new object[] { restart, disturbance }));

    private static pauseGame Pause => Scenes.Find<pauseGame>()!;

    [Theory]
    [MemberData(nameof(EveryPair))]
    public void Play_goes_on_after_every_restart_whatever_disturbs_it(string restart, string disturbance)
    {
        // Side 1 takes every restart, as it does the first kick of a shoot-out. Seat 1 plays for it, unless he joins later.
        bool joins = disturbance.StartsWith("somebody", StringComparison.Ordinal);
        // For the joining case both people begin at home, so that the computer takes the restart
        // for side 1 until seat 1 comes over.
        var match = WithPads(seed: 1, home: joins ? 2 : 1, away: joins ? 0 : 1, inOpenPlay: true);
        var taker = Begin(match, restart);
        match.Seconds(0.4f);

        Disturb(match, disturbance, taker);

        // A push may cost the taker his restart, so he is checked only after the other
        // disturbances. He must still have it, driven by a person exactly if side 1 has one.
        if (disturbance != "taker pushed")
        {
            Assert.NotEqual("", TestMatch.RestartOf(taker));
            Assert.Equal(!match.Manager.IsTeamIA(1), taker.PlayerInput is Input_Human);
        }

        int steps = 0;
        match.Until(limit: 10, happened: () =>
        {
            // People move their sticks and tap "shot" once a second.
            for (int seat = 0; seat < 2; seat++)
            {
                Controls.Player(seat).Tilt("Vertical", 1);
                // The button is down for 4 of 25 steps, at the remainders 21 to 24. The release in
                // between matters, since a button held for good would be one press only.
                Controls.Player(seat).Press("shot", steps % 25 > 20);
            }

            steps++;
            // A shoot-out never returns to open play, so there the first counted turn ends the
            // wait.
            return restart == "shoot-out" ? match.Manager.GetPenaltiesMgr().homeTurns == 1 : IsInPlay(match);
        });
        match.Seconds(1);
        Assert.Empty(match.Errors);
        if (match.Manager.CurrentState is GameManagerState_PlayOn)
            AssertEverybodyDrivesOneMan(match);
    }

    [Fact]
    public void A_foul_while_the_keeper_catches_leaves_the_ball_on_the_spot_of_the_free_kick()
    {
        var match = TestMatch.InOpenPlay();
        var keeper = match.Player(0, 0);
        match.Seconds(1);
        match.Ball.SetState<BallState_Loose>(null);
        // Just beside the keeper at the height of his hands, so that he catches the ball within
        // the second allowed.
        match.Ball.SetPosition(keeper.Transform.Position + new Vector3(0.3f, 1.2f, 0));
        match.Until(() => match.Ball.Dribbler == keeper, limit: 1);

        match.Manager.OnFreeKick(new Vector3(-20, 0, 10), victimTeam: 1);
        match.NextRestart();
        match.Seconds(0.8f);

        Assert.IsType<BallState_OutOfBounds>(match.Ball.CurrentState);
        // The keeper held the ball when the foul was given. If he kept hold of it, it would be
        // with him and not within 0.1 of the spot.
        Assert.InRange(Vector3.Distance(new Vector3(-20, 0.2f, 10), match.Ball.Transform.Position), 0, 0.1f);
    }

    [Fact]
    public void The_charge_bar_goes_when_the_carrier_runs_over_the_line()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        var carrier = match.Drive(match.Player(0, 5));
        match.GiveBall(carrier, new Vector3(0, 0, 30));
        // The button stays down, so the bar is still charging when the ball is reported over the
        // line.
        Controls.Player(0).Press("shot", true);
        match.Steps(3);
        Assert.True(carrier.shootingBarBackground.Active);

        match.Report("Lateral");

        Assert.False(carrier.shootingBarBackground.Active);
    }

    [Fact]
    public void The_formation_board_closes_when_nobody_plays()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        // These keys walk through the pause menu to the formation board, so they depend on the
        // order of its entries.
        match.Press(Key.Escape, Key.Down, Key.Down, Key.Enter, Key.Right, Key.Enter, Key.Up, Key.Enter);
        Assert.NotNull(Scenes.Find<formacionesMenuIngame>());

        match.Press(Key.Escape);

        Assert.Null(Scenes.Find<formacionesMenuIngame>());
    }

    [Fact]
    public void Who_has_no_side_can_close_the_formation_board_that_he_opened()
    {
        var match = WithPads(seed: 1, home: 1, away: 1, inOpenPlay: true);
        // Seat 1 keeps his pad but plays for nobody, and must still be able to work the menus.
        matchData.Instance.playersTeam[1] = matchData.playerTeam.none;
        foreach (string action in new[] { "Options", "UIDown", "Select" })
            match.Tap(1, action);
        Assert.NotNull(Scenes.Find<formacionesMenuIngame>());

        match.Tap(1, "Back");

        Assert.Null(Scenes.Find<formacionesMenuIngame>());
    }

    [Theory]
    [InlineData(2)]
    [InlineData(20)]
    public void A_pad_unplugged_under_the_curtain_of_a_rematch_is_asked_for(int stepsIntoCurtain)
    {
        var match = WithPads(seed: 1, home: 1, away: 0, inOpenPlay: true);
        // WithPads has switched the keyboard off. Here it has to be there as the way to go on
        // without the pad.
        Controls.Devices.KeyboardConnected = true;
        Controls.Player(1).HasKeyboard = true;
        var first = match.Manager;
        transitionVideoManager.Instance.GoToScene(SoccerIngame.Name, null, showInstructions: true);
        match.Steps(stepsIntoCurtain);
        Controls.Devices.Disconnect(Controls.Joysticks[0]);
        // The rematch brings a new manager, so a different one, together with the end of the
        // curtain, shows that the new match is on.
        match.Until(() => match.Manager != first && !transitionVideoManager.Instance.playing);
        Assert.NotNull(Scenes.Find<LostController>());

        match.Press(Key.Enter); // on with the keyboard
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        // The key can skip the intro only if the keyboard really took over from the lost pad.
        match.Press(Key.J);

        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(2, 2, 1)]
    [InlineData(3, 2, 2)]
    public void People_who_press_pause_change_sides_and_lose_pads_at_random_reach_the_end(ulong seed, int home, int away) => PlayAtRandom(seed, home, away);

    /// <returns>The longest time in seconds for which the ball was dead, not counting goals and breaks.</returns>
    internal static float PlayAtRandom(ulong seed, int home, int away)
    {
        string[] buttons = ["pass", "deeppass", "shot", "lob", "jump", "run", "change", "gkrush", "tackle", "push", "steal"];
        var match = WithPads(seed, home, away, inOpenPlay: false);
        var dice = new Dice(seed);
        int people = home + away;
        float dead = 0, longest = 0;
        match.Manager.GoToPenalties = seed % 10 == 0;
        match.Until(limit: 900, happened: () =>
        {
            for (int seat = 0; seat < people; seat++)
                PressAtRandom(seat);
            // Rare on purpose: about one step in 150 brings a disturbance, which leaves play time
            // to recover before the next.
            if (dice.Int(0, 150) == 0)
                DisturbAtRandom(dice.Int(0, people));

            var phase = match.Manager.CurrentState;
            bool isBreak = phase is GameManagerState_Goal or GameManagerState_FirstTimeEnd or GameManagerState_Intro or GameManagerState_InitialKick;
            // Adds up the time without a break: 3 seconds out of reach and then one step in reach
            // give 0 again. Goals and breaks also reset it, because the ball rightly rests there.
            dead = isBreak || IsInReach(match.Ball) ? 0 : dead + Time.Delta;
            longest = MathF.Max(longest, dead);
            Assert.True(dead <= 20, $"The ball is out of reach in {phase!.GetType().Name}, at {match.Ball.Transform.Position}.");
            // During an aimed restart the rule of one man per person is not checked.
            if (phase is GameManagerState_PlayOn && match.Everybody.All(static man => man.CurrentState is not GamePlayerState_AimedRestart))
                AssertEverybodyDrivesOneMan(match);
            return phase is GameManagerState_SecondTimeEnd or GameManagerState_End;
        });
        Assert.Empty(match.Errors);
        return longest;

        void PressAtRandom(int seat)
        {
            if (dice.Int(0, 15) == 0)
            {
                TestMatch.Tilt(seat, dice.Int(-1, 2), dice.Float(-1, 1));
                Controls.Player(seat).Tilt("Vertical", dice.Int(-1, 2));
            }

            if (dice.Int(0, 6) == 0)
                Controls.Player(seat).Press(buttons[dice.Int(0, buttons.Length)], dice.Int(0, 3) > 0);
        }

        void DisturbAtRandom(int seat)
        {
            // 0 loses a pad, while 1, 2 and 3 open the pause menu and move the seat by 0, 1 or 2
            // presses. If no pause is possible just then, nothing happens.
            int kind = dice.Int(0, 4);
            if (kind == 0)
                LosePad(match, seat, comesBack: dice.Int(0, 2) == 0);
            else if (Pause.activePause && !transitionVideoManager.Instance.playing && !replayManager.Instance!.IsPlaying)
                ChangeSides(match, seat, dice.Int(0, 2) == 0 ? "UILeft" : "UIRight", kind - 1);
        }
    }

    // ---- set-up

    /// <summary>Everybody has a pad, and there is no keyboard as a fallback.</summary>
    private static TestMatch WithPads(ulong seed, int home, int away, bool inOpenPlay)
    {
        var match = inOpenPlay ? TestMatch.InOpenPlay(seed, home, away) : TestMatch.Load(seed, home, away);
        Controls.Devices.KeyboardConnected = false;
        for (int seat = 0; seat < home + away; seat++)
            Controls.Devices.Connect("XInput pad " + seat);
        // Leaves a second for the pads to be taken up before a test relies on them.
        match.Seconds(1);
        return match;
    }

    /// <returns>The taker, who has just got the ball.</returns>
    private static GamePlayer Begin(TestMatch match, string restart)
    {
        var manager = match.Manager;
        // Side 0 touches the ball last, so when it goes out the restart falls to side 1.
        match.TouchBall(team: 0);
        switch (restart)
        {
            case "kick-off":
                manager.MiddleKickOff(scorer: 0);
                manager.MiddleKickOffPartTwo(scorer: 0);
                break;
            case "throw-in":
                match.SendBallOver("Lateral");
                break;
            case "corner":
                match.SendBallOver("GoalSideLeft");
                break;
            case "goal kick":
                match.SendBallOver("GoalSideRight");
                break;
            case "free kick":
                manager.OnFreeKick(new Vector3(-10, 0, 5), victimTeam: 1);
                break;
            case "penalty":
                manager.OnPenalty(match.Player(1, 4));
                break;
            default:
                manager.SetState<GameManagerState_PenalTopDown>(null);
                break;
        }

        // A shoot-out kick reports itself as a penalty. The check also makes sure that side 1 has
        // the restart, on which the seat numbers in Disturb rely.
        Assert.Equal((restart == "shoot-out" ? "penalty" : restart, 1), match.NextRestart());
        // Single throws if nobody or more than one man is taking the restart.
        return match.Everybody.Single(static man => TestMatch.RestartOf(man) != "");
    }

    // ---- disturbances

    private static void Disturb(TestMatch match, string disturbance, GamePlayer taker)
    {
        switch (disturbance)
        {
            // The guarded case must stand before the plain one, which would otherwise catch the
            // throw-in too.
            case "taker pushed" when taker.CurrentState is GamePlayerState_Lateral: // no opponent gets near him
                taker.SetState<GamePlayerState_Hit>(FSMData.Blow(Vector3.UnitX, isPush: true));
                break;
            case "taker pushed":
                var pusher = match.Player(0, 3);
                pusher.Transform.Position = taker.Transform.Position + new Vector3(0, 0, -1);
                // Without enough energy the push might not come about, and the wait below would
                // run into its limit.
                pusher.RefillEnergy();
                pusher.TryToPushHit();
                match.Until(() => taker.CurrentState is GamePlayerState_Hit, limit: 0.5f);
                break;
            case "taker's pad given up" or "other pad given up":
                LosePad(match, disturbance.StartsWith("taker", StringComparison.Ordinal) ? 1 : 0, comesBack: false);
                break;
            case "pad back":
                LosePad(match, 1, comesBack: true);
                break;
            default:
                // Two presses carry seat 1 from one side over to the other: left for the taker who
                // leaves, right for the one who joins. A plain pause takes 0 presses and changes
                // nothing.
                ChangeSides(match, 1, disturbance == "taker changes sides" ? "UILeft" : "UIRight", disturbance == "pause" ? 0 : 2);
                break;
        }
    }

    /// <param name="comesBack">If false, the others choose "Go on", and the pad is reconnected only afterwards.</param>
    private static void LosePad(TestMatch match, int seat, bool comesBack)
    {
        Controls.Devices.Disconnect(Controls.Player(seat).Joysticks[0]);
        match.Steps(30); // the dialog's buttons come on after a second
        // Does nothing if no dialog is open, as can happen when the pad's loss stops nobody.
        if (!comesBack)
            Scenes.Find<LostController>()?.wayOn.Press();
        Controls.Devices.Connect("XInput pad " + seat);
        match.Steps(comesBack ? 30 : 2); // its person has a second to take hold of it
        // Whether the pad came back or the others went on without it, the game must be running
        // again.
        Assert.False(Pause.pausedGame);
    }

    private static void ChangeSides(TestMatch match, int seat, string direction, int presses)
    {
        Pause.pausar();
        Pause.Sides();
        // Gives the page with the sides two steps to open before it receives presses.
        match.Steps(2);
        for (int i = 0; i < presses; i++)
            match.Tap(seat, direction);
        match.Tap(seat, "Select");
        Pause.volverAlJuego();
    }

    // ---- what must hold

    private static bool IsInPlay(TestMatch match) => match.Manager.CurrentState switch
    {
        GameManagerState_PlayOn => match.Ball.CurrentState is not BallState_OutOfBounds,
        GameManagerState_Goal => true,
        _ => false,
    };

    /// <summary>
    /// A ball counts as reachable if it is not out of play and lies a little inside or just beyond
    /// the pitch. At X 73, or 3 or more above the ground, it counts as dead.
    /// </summary>
    private static bool IsInReach(Ball ball) =>
        ball.CurrentState is not BallState_OutOfBounds && ball.Transform.Position is { X: > -72 and < 72, Y: > -0.1f and < 3, Z: > -43 and < 43 };

    private static void AssertEverybodyDrivesOneMan(TestMatch match)
    {
        var playing = Enumerable.Range(0, 4).Where(static seat => matchData.Instance.playersTeam[seat] != matchData.playerTeam.none);
        var driven = match.Everybody.Where(static man => man.PlayerInput is Input_Human).ToList();
        // Both lists are in ascending order. With seats 0 and 2 on a side and the others on none,
        // the driven ids must be 0 and 2, with no gap and no repeat.
        Assert.Equal(playing, driven.Select(static man => man.PlayerInput.GetId()).Order());
        Assert.All(driven, static man => Assert.Same(man, man.PlayerInput.currentPlayer));
    }
}
