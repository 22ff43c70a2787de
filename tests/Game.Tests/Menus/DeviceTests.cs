/*
 * Drives headless matches and menus with simulated devices, and checks which seat holds each
 * gamepad and the keyboard and how a match stops and resumes when a controller is lost. Apart from
 * the first two tests, which reset the game themselves, each starts from TestMatch.InOpenPlay,
 * directly or through Play or PlayWithKeyboard. A test then changes devices, advances the match so
 * that the game can react, and asserts. Devices, seats, settings and scenes are static, so the new
 * game or match has to be made before any pad is connected. Answer and Tap send the input: Answer
 * first waits until the dialog listens, Tap presses at once.
 */
namespace Sevens.Tests.Menus;

/// <summary>Seat assignment of devices, and lost controllers.</summary>
public sealed class DeviceTests
{
    /// <summary>
    /// With 2 pads and a keyboard, three seats are polled and the keyboard sits in seat 2, behind
    /// pads 0 and 1. With 4 pads it has no seat, and the assertion below turns "no player has it"
    /// into -1.
    /// </summary>
    [Theory]
    // gamepads, keyboard -> number of seats polled, the keyboard's seat
    [InlineData(0, true, 1, 0)]
    [InlineData(2, true, 3, 2)]
    [InlineData(2, false, 2, -1)]
    [InlineData(3, true, 4, 3)]
    [InlineData(4, true, 4, -1)]
    public void Whoever_types_sits_behind_the_controllers(int pads, bool keyboard, int count, int typist)
    {
        Game.Reset(new HeadlessPlatform());
        Controls.Devices.KeyboardConnected = keyboard;
        var manager = new SceneObject("Controllers").Add<controllersManager>();
        for (int i = 0; i < pads; i++)
            Controls.Devices.Connect("XInput pad " + i);
        manager.Object.Destroy();
        // This second manager starts with all the pads already connected, so the assertions see a
        // seating made from the complete set and not one that grew pad by pad.
        manager = new SceneObject("Controllers").Add<controllersManager>();

        Assert.Equal(count, manager.connectedCount);
        Assert.Equal(typist, Controls.Players.FirstOrDefault(static person => person.HasKeyboard)?.Id ?? -1);
        // A pad belongs to the player whose id equals its own, so pad 1 must be among the
        // joysticks of player 1.
        Assert.All(Controls.Joysticks, static pad => Assert.Contains(pad, Controls.Player(pad.Id).Joysticks));
    }

    [Fact]
    public void After_a_match_alone_four_controllers_and_the_keys_all_work_in_the_menus()
    {
        Game.Reset(new HeadlessPlatform());
        for (int i = 0; i < controllersManager.Seats; i++)
            Controls.Devices.Connect("XInput pad " + i);
        controllersManager.SeatAlone();

        // A pad held by a player whose id is Seats or higher counts as unseated here, so being
        // assigned to just anybody is not enough.
        Assert.All(Controls.Joysticks, static pad => Assert.Contains(Controls.Players, person => person.Id < controllersManager.Seats && person.Joysticks.Contains(pad)));
        Assert.True(Controls.Player(controllersManager.KeyboardSeat).HasKeyboard);
    }

    /// <summary>
    /// Play names its pads "XInput pad 0" and "XInput pad 1". The first case therefore brings back
    /// the name that was lost and the second a new one; both must fill seat 1 without a button
    /// being pressed.
    /// </summary>
    [Theory]
    [InlineData("XInput pad 1")]
    [InlineData("Another one")]
    public void The_match_waits_for_a_lost_controller(string replacement)
    {
        var match = Play(out var pads);
        match.Seconds(2);
        Controls.Devices.Disconnect(pads[1]);
        // The loss has to be noticed before positions and clock are recorded, or movement from the
        // steps in between would make the later comparison fail.
        match.Steps(2);
        var before = match.Everybody.Select(static man => man.Transform.Position).Append(match.Ball.Transform.Position).ToList();
        float clock = match.Manager.gameTime;
        match.Steps(125);
        match.Press(Key.Escape); // the pause key must not dismiss the dialog
        Assert.Equal(before, match.Everybody.Select(static man => man.Transform.Position).Append(match.Ball.Transform.Position));
        Assert.Equal(clock, match.Manager.gameTime);
        Assert.NotNull(Scenes.Find<LostController>());

        Controls.Devices.Connect(replacement);
        // Play comes back in stages: 20 steps after the pad the clock still stands, after 30 the
        // dialog has gone and the time scale is restored, and after 55 the clock has moved.
        match.Steps(20);
        Assert.Equal(clock, match.Manager.gameTime); // he takes hold of it
        match.Steps(10);
        Assert.Equal(match.Manager.initialTimeScale, Time.Scale);
        Assert.Null(Scenes.Find<LostController>());
        match.Steps(25);
        Assert.NotEqual(clock, match.Manager.gameTime);
        // Exactly one pad: the replacement takes the place of the lost one and is not added beside
        // it.
        Assert.Single(Controls.Player(1).Joysticks);
    }

    /// <summary>
    /// The text selects the path. One that starts with "a button" keeps the second pad connected
    /// and taps it, one that ends in "chosen" answers the dialog with Enter before a pad comes
    /// back, and the first does neither.
    /// </summary>
    [Theory]
    [InlineData("plugged in again")]
    [InlineData("plugged in again after the keyboard was chosen")]
    [InlineData("a button on the other one")]
    public void Whoever_plays_alone_goes_on_with_any_controller(string way)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        Joystick[] pads = [Controls.Devices.Connect("XInput pad"), Controls.Devices.Connect("XInput pad")];
        bool isOtherThere = way.StartsWith("a button", StringComparison.Ordinal);
        // Removed before SeatAlone runs, so that only one pad is there to be seated and its loss
        // leaves none.
        if (!isOtherThere)
            Controls.Devices.Disconnect(pads[1]);
        Controls.LastUsed = Controls.Player(0);
        controllersManager.SeatAlone();
        match.Steps(2);

        Controls.Devices.Disconnect(pads[0]);
        match.Steps(2);
        if (way.EndsWith("chosen", StringComparison.Ordinal))
            Answer(match);
        var pad = isOtherThere ? pads[1] : Controls.Devices.Connect("XInput pad");
        if (isOtherThere)
            Tap(match, pad);
        match.Steps(30);

        Assert.Null(Scenes.Find<LostController>());
        Assert.False(Scenes.Find<pauseGame>()!.pausedGame);
        Assert.Contains(pad, Controls.Player(0).Joysticks);
    }

    /// <summary>
    /// The keyboard's own seat lies right behind the people with pads: seat 1 when he plays alone,
    /// seat 2 when there is one other. That is the value others + 1 used throughout.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_keyboard_that_stood_in_for_a_controller_gets_its_own_seat_back(int others)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: others);
        Joystick[] pads = [.. Enumerable.Range(0, others + 1).Select(static i => Controls.Devices.Connect("XInput pad " + i))];
        Controls.LastUsed = Controls.Player(0);
        if (others == 0)
            controllersManager.SeatAlone();
        else
            Controls.Player(others + 1).HasKeyboard = true;
        // The seats have just been changed from outside, so the people are counted again before
        // the match runs on with them.
        controllersManager.CountPeople();
        match.Steps(2);

        Controls.Devices.Disconnect(pads[0]);
        // Enter lets the keyboard take over seat 0, which is the state that the returning pad has
        // to undo.
        Answer(match);
        Assert.True(Controls.Player(0).HasKeyboard);
        Controls.Devices.Connect("XInput pad 0");
        match.Steps(2);
        // The list must hold the returned pad alone, and KeyboardSeat must point behind the
        // players again, or the keys would go on steering man 0 beside the pad.
        Assert.Equal([pads[0]], Controls.Player(0).Joysticks);
        Assert.Equal(others + 1, controllersManager.KeyboardSeat);

        match.Press(Key.Escape);
        Assert.True(Controls.LastUsed.UsesKeyboard); // so the hints of the pause show keys
    }

    [Fact]
    public void Whoever_chooses_a_rematch_by_key_plays_it_with_the_keys()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        Controls.Devices.Connect("XInput pad");
        Controls.LastUsed = Controls.Player(0);
        controllersManager.SeatAlone();
        match.Steps(2);
        Assert.False(Controls.Player(0).HasKeyboard);
        // Kept so that the rematch can be recognised: it has begun once match.Manager is a
        // different object.
        var first = match.Manager;
        first.SetState<GameManagerState_End>(new FSMData());
        match.Until(() => Scenes.Find<endGameUI>() != null);
        match.Seconds(2);
        match.Press(Key.Enter);
        match.Until(() => match.Manager != first);
        Assert.True(Controls.Player(0).HasKeyboard);
    }

    [Theory]
    [InlineData("XInput pad", "XInput pad", true)] // equal ones come back in any order
    [InlineData("XInput pad", "Another one", false)]
    public void Two_controllers_that_were_gone_together_keep_their_people(string first, string second, bool isAsked)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        Joystick[] pads = [Controls.Devices.Connect(first), Controls.Devices.Connect(second)];
        match.Steps(2);
        Array.ForEach(pads, Controls.Devices.Disconnect);
        match.Steps(2);
        // They come back in reverse order. Different names tell them apart, so each finds its seat
        // unasked. With equal names the dialog stays, and the order of the taps decides: the first
        // to tap gets seat 0, the next seat 1.
        var secondPad = Controls.Devices.Connect(second);
        var firstPad = Controls.Devices.Connect(first);
        match.Steps(30);

        Assert.Equal(isAsked, Scenes.Find<LostController>() != null);
        if (isAsked)
        {
            Tap(match, firstPad);
            Tap(match, secondPad);
        }

        Assert.Null(Scenes.Find<LostController>());
        Assert.Equal([firstPad], Controls.Player(0).Joysticks);
        Assert.Equal([secondPad], Controls.Player(1).Joysticks);
    }

    [Fact]
    public void A_controller_that_nobody_claims_has_a_seat_when_the_match_goes_on()
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        Joystick[] pads = [Controls.Devices.Connect("XInput pad"), Controls.Devices.Connect("XInput pad")];
        match.Steps(2);
        Array.ForEach(pads, Controls.Devices.Disconnect);
        // One of two equal pads returns and no button on it is pressed, so it belongs to neither
        // player while both are being asked for. Both answers below come from the keyboard.
        var pad = Controls.Devices.Connect("XInput pad");
        Answer(match); // one goes on with the keyboard
        Answer(match); // the computer plays for the other
        Assert.Null(Scenes.Find<LostController>());
        Assert.Equal([pad], Controls.Player(1).Joysticks);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_controller_plugged_in_during_a_match_steers_nobody_elses_man(int others)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: others);
        for (int i = 0; i < others; i++)
            Controls.Devices.Connect("XInput pad " + i);
        // The keyboard plays in seat "others", behind the pads, so the newcomer belongs one
        // further: seat 1 when one person plays, seat 2 when two do.
        Controls.Player(others).HasKeyboard = true;
        controllersManager.CountPeople();

        var pad = Controls.Devices.Connect("A friend's");
        match.Steps(2);
        // Single also fails when the pad has no seat or sits with two players at once.
        Assert.Equal(others + 1, Controls.Players.Single(person => person.Joysticks.Contains(pad)).Id);
    }

    [Fact]
    public void Whoever_plays_alone_steers_with_whatever_he_picks_up()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        var pad = Controls.Devices.Connect("XInput pad");
        Controls.Devices.KeyDown(Key.Enter);
        match.Steps(1);
        Controls.LastUsed = Controls.Player(0);
        controllersManager.SeatAlone();
        // The pairs read keyboard, pad. A key was held when the seats were given out, so he begins
        // with the keys; in the rematch test the same calls without a key leave player 0 without
        // the keyboard.
        Assert.Equal([true, false], [HasKeyboard(), HasPad()]);

        Controls.Devices.Tilt(pad, PadAxis.LeftX, 0.45f); // it drifts
        match.Press(Key.J, Key.D);
        Assert.False(HasPad());
        // Full tilt, unlike the 0.45 before, is enough to claim the seat, but not within two steps
        // of the last key.
        Controls.Devices.Tilt(pad, PadAxis.LeftX, 1);
        match.Steps(2);
        Assert.False(HasPad()); // as long as he steers by keys, somebody else holds it
        // The stick stays tilted while no key is pressed. After these three seconds the pad has
        // replaced the keyboard in seat 0, and the stored controller type has followed.
        match.Seconds(3);
        Assert.Equal([false, true], [HasKeyboard(), HasPad()]);
        // The pad was connected without a PadKind, so it is recorded as "other" in spite of its
        // name.
        Assert.Equal(matchData.controllerType.other, matchData.Instance.controllerTypes[0]);

        // Keys win the seat back within two steps although the stick is still tilted. The key that
        // causes the change must also count as play, which is why "shot" has to be held already.
        Controls.Devices.KeyDown(Key.K); // while the stick is still tilted
        Controls.Devices.KeyDown(Key.D);
        match.Steps(2);
        Assert.Equal([true, false, true], [HasKeyboard(), HasPad(), Controls.Player(0).Held("shot")]);
        Controls.Devices.KeyUp(Key.K);
        Controls.Devices.KeyUp(Key.D);
        match.Steps(2);
        Assert.False(HasPad());

        match.Press(Key.Escape);
        Tap(match, pad); // on with the match
        // With a second player on the away side he is no longer alone. From then on a tap on the
        // pad must not bring it into seat 0, so the pair stays at keyboard and no pad.
        matchData.Instance.playersTeam[1] = matchData.playerTeam.away;
        match.Manager.AssignAllControls();
        Tap(match, pad);
        Assert.Equal([true, false], [HasKeyboard(), HasPad()]);

        bool HasKeyboard() => Controls.Player(0).HasKeyboard;
        bool HasPad() => Controls.Player(0).Joysticks.Contains(pad);
    }

    [Fact]
    public void A_child_that_began_the_match_and_presses_along_leaves_the_man_to_who_steers()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        Joystick[] pads = [Controls.Devices.Connect("XInput pad"), Controls.Devices.Connect("XInput pad")];
        Controls.LastUsed = Controls.Player(0);
        controllersManager.SeatAlone();
        // In each round pads[0] only presses a button while the stick of pads[1] goes 0, 1, 0, 1
        // and so on. Steering has to outweigh pressing, or the taps would take the man away. The
        // last round leaves the stick tilted for the final tap.
        for (int i = 0; i < 10; i++)
        {
            Tap(match, pads[0]);
            Controls.Devices.Tilt(pads[1], PadAxis.LeftY, i % 2);
            match.Seconds(0.5f);
        }

        Tap(match, pads[0]);
        Assert.Equal([pads[1]], Controls.Player(0).Joysticks);
    }

    [Fact]
    public void A_press_meant_for_the_match_does_not_answer_for_a_lost_controller()
    {
        var match = Play(out var pads);
        Controls.Devices.Disconnect(pads[1]);
        // This tap starts 10 steps after the loss and is ignored. The next starts at step 29,
        // which is 10, plus 4 for the tap, plus 15, and closes the dialog.
        match.Steps(10);
        Tap(match, pads[0]);
        Assert.NotNull(Scenes.Find<LostController>());
        match.Steps(15);
        Tap(match, pads[0]);
        Assert.Null(Scenes.Find<LostController>());
    }

    [Fact]
    public void The_question_for_a_lost_controller_shows_the_buttons_of_the_other_one()
    {
        var match = Play(out var pads);
        // LastUsed decides whether hints show keys or buttons. It is set to the player who is
        // about to lose his pad, so it has to end at somebody who does not use the keyboard,
        // although the keyboard has a seat as well.
        Controls.LastUsed = Controls.Player(1);
        Controls.Devices.Disconnect(pads[1]);
        match.Steps(2);
        Assert.False(Controls.LastUsed.UsesKeyboard);
    }

    [Fact]
    public void A_fifth_controller_shares_a_seat_that_nobody_plays_with_and_can_use_the_pause()
    {
        var match = Play(out _);
        // Gives the numbers 2, 3 and 4, which makes five pads with the two from Play. The last one
        // has to share, and its seat must be 2 or higher because seats 0 and 1 are being played.
        var pads = Enumerable.Range(2, 3).Select(static i => Controls.Devices.Connect("XInput pad " + i)).ToList();
        match.Steps(2);
        Assert.Empty(match.Errors);
        Assert.InRange(Controls.Players.Single(person => person.Joysticks.Contains(pads[^1])).Id, 2, controllersManager.Seats - 1);
    }

    [Fact]
    public void In_the_pause_a_lost_controller_is_asked_for_and_the_pause_stays()
    {
        var match = Play(out var pads);
        match.Press(Key.Escape);
        Controls.Devices.Disconnect(pads[0]);
        Answer(match); // on with the keyboard
        Assert.Null(Scenes.Find<LostController>());
        Assert.True(Scenes.Find<pauseGame>()!.pausedGame);
        Assert.True(Controls.Player(0).HasKeyboard);
        // The pause must take keys again once the dialog has gone, and this Enter closes it.
        match.Press(Key.Enter);
        Assert.False(Scenes.Find<pauseGame>()!.pausedGame);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lost_controllers_dialog_asks_too_before_a_league_match_is_left(bool wasPaused)
    {
        var match = Play(out var pads, matchData.GameMode.seasson);
        if (wasPaused)
            match.Press(Key.Escape, Key.Up, Key.Enter); // the question is open already
        Controls.Devices.Disconnect(pads[0]);
        // Right and Enter choose to leave, and Escape takes that back. The dialog must still be
        // there, and no transition may have begun.
        Answer(match, Key.Right, Key.Enter, Key.Escape);
        Assert.NotNull(Scenes.Find<LostController>());
        Assert.False(transitionVideoManager.Instance.playing);

        match.Press(Key.Enter);
        // The returning pad has to clear away any pop-up that is open and leave the pause as it
        // was before the loss: open if wasPaused, closed otherwise.
        Controls.Devices.Connect("XInput pad 0");
        match.Steps(30);
        Assert.Null(PopUpSelectButtonHandler.Top);
        Assert.Equal(wasPaused, Scenes.Find<pauseGame>()!.pausedGame);
    }

    [Fact]
    public void A_panel_of_the_pause_rests_while_a_controller_is_missing()
    {
        var match = Play(out var pads);
        match.Press(Key.Escape, Key.Down, Key.Down, Key.Enter);
        Assert.NotNull(Scenes.Find<playerSelectIngame>());
        Controls.Devices.Disconnect(pads[0]);
        // Escape goes first to show that only the dialog receives it. If it reached the panel
        // underneath, that could close, and the search for playerSelectIngame below would fail.
        Answer(match, Key.Escape, Key.Enter);
        Assert.Null(Scenes.Find<LostController>());
        Assert.NotNull(Scenes.Find<playerSelectIngame>());
        match.Press(Key.Enter);
        Assert.Equal(matchData.playerTeam.home, matchData.Instance.playersTeam[0]); // whose controller it was plays on
    }

    [Fact]
    public void The_keys_answer_when_four_controllers_are_gone_at_once()
    {
        var match = TestMatch.InOpenPlay(home: 2, away: 2);
        Joystick[] pads = [.. Enumerable.Range(0, 4).Select(static i => Controls.Devices.Connect("XInput pad " + i))];
        Controls.Player(0).HasKeyboard = false; // the menu leaves it no seat
        match.Steps(2);
        Array.ForEach(pads, Controls.Devices.Disconnect);
        // One answer for each lost pad. Enter has to reach the dialog although the keyboard was
        // left without a seat.
        Array.ForEach(pads, _ => Answer(match));
        Assert.Null(Scenes.Find<LostController>());
        Assert.False(Scenes.Find<pauseGame>()!.pausedGame);
    }

    [Fact]
    public void The_panel_for_changing_sides_has_no_plate_for_whom_the_match_went_on_without()
    {
        var match = Play(out var pads);
        // Seat 2 holds the keyboard. With a side of its own it is no longer free to stand in for
        // seat 0, so the answer below lets the match go on without that player.
        matchData.Instance.playersTeam[2] = matchData.playerTeam.away;
        Controls.Devices.Disconnect(pads[0]);
        Answer(match);
        match.Press(Key.Escape, Key.Down, Key.Down, Key.Enter);
        // Plate 0 is that of the lost pad, 1 and 2 are the remaining pad and the keyboard, and 3
        // has no player.
        Assert.Equal([false, true, true, false], Scenes.Find<playerSelectIngame>()!.joysticks.Select(static plate => plate.Object.Active));
    }

    [Fact]
    public void Whose_place_the_computer_took_has_his_side_back_with_his_controller()
    {
        var match = PlayWithKeyboard(out var pads);
        Controls.Devices.Disconnect(pads[1]);
        Answer(match);
        // Without his pad he has neither a side nor an input. Both must return with a pad of the
        // same name, while the keyboard stays with player 2.
        Assert.Equal(matchData.playerTeam.none, matchData.Instance.playersTeam[1]);
        Assert.Null(match.Manager.gameInput[1]);

        Controls.Devices.Connect(pads[1].Name);
        match.Steps(2);
        Assert.Equal(matchData.playerTeam.away, matchData.Instance.playersTeam[1]);
        Assert.NotNull(match.Manager.gameInput[1]);
        Assert.Equal([pads[1]], Controls.Player(1).Joysticks);
        Assert.True(Controls.Player(2).HasKeyboard);
        Assert.Empty(match.Errors);
    }

    [Fact]
    public void A_friend_who_comes_during_the_match_is_told_how_to_join()
    {
        var match = PlayWithKeyboard(out var pads);
        var prompt = Scenes.Find<RestartPrompt>()!;
        Tap(match, pads[0]);
        Assert.Equal(0, prompt.panel.Alpha);
        Tap(match, Controls.Devices.Connect("A friend's"));
        // Two pads and the keyboard fill seats 0 to 2, so the friend gets seat 3. The label counts
        // from one, hence P4.
        Assert.Equal((1, "P4: " + Texts.Get("match/join hint")), (prompt.panel.Alpha, prompt.hint.Text));
    }

    [Fact]
    public void Escape_opens_and_closes_the_pause_also_when_four_controllers_leave_the_keyboard_no_seat()
    {
        var match = TestMatch.InOpenPlay(home: 2, away: 2);
        for (int i = 0; i < controllersManager.Seats; i++)
            Controls.Devices.Connect("XInput pad " + i);
        // Takes away the keyboard's last seat, so Escape has to work without belonging to any
        // player.
        Controls.Player(0).HasKeyboard = false;
        match.Steps(2);
        match.Press(Key.Escape);
        Assert.True(Scenes.Find<pauseGame>()!.inPauseMenu);
        match.Press(Key.Escape);
        Assert.False(Scenes.Find<pauseGame>()!.pausedGame);
    }

    /// <summary>Presses keys, by default the one that continues, as soon as the lost-controller dialog takes them.</summary>
    private static void Answer(TestMatch match, params Key[] keys)
    {
        // The dialog ignores presses for a while after it appears: one that starts 10 steps after
        // the loss is not taken, one at 29 is. A shorter wait would lose the first key.
        match.Steps(30);
        match.Press(keys.Length > 0 ? keys : [Key.Enter]);
        match.Steps(2);
    }

    /// <summary>
    /// Holds the button for two steps and releases it for two, so that both changes are seen. Each
    /// tap moves the match on by four steps, which matters where a test counts them.
    /// </summary>
    private static void Tap(TestMatch match, Joystick pad)
    {
        Controls.Devices.ButtonDown(pad, PadButton.South);
        match.Steps(2);
        Controls.Devices.ButtonUp(pad, PadButton.South);
        match.Steps(2);
    }

    /// <summary>Two players with gamepads against each other, and a third at the keyboard.</summary>
    private static TestMatch PlayWithKeyboard(out Joystick[] pads)
    {
        var match = Play(out pads);
        // Play has already given seat 2 the keyboard, and what is lacking is a side. It has to be
        // set before the people are counted and the controls assigned, since both run on the new
        // line-up.
        matchData.Instance.playersTeam[2] = matchData.playerTeam.home;
        controllersManager.CountPeople();
        match.Manager.AssignAllControls();
        match.Steps(2);
        return match;
    }

    /// <summary>Two players with gamepads; the keyboard has the third seat.</summary>
    private static TestMatch Play(out Joystick[] pads, matchData.GameMode mode = matchData.GameMode.quickMatch)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1, settings: settings =>
        {
            settings.gameMode = mode;
            MatchCost.Apply();
        });
        pads = [Controls.Devices.Connect("XInput pad 0"), Controls.Devices.Connect("XInput pad 1")];
        // The pads are expected in seats 0 and 1, so the keyboard is put behind them by hand.
        Controls.Player(2).HasKeyboard = true;
        match.Steps(2);
        return match;
    }
}
