/*
 * Drives the pause menu with keys and controller buttons as a person would and checks what the
 * match does meanwhile. Most tests bring a match to a certain moment, press a sequence of keys
 * through TestMatch and then read the pause, its panels or the stored settings. The key sequences
 * depend on the order of the menu's entries, so a new or moved entry changes what they reach. Some
 * tests go on into the next scene, to see that nothing of the pause is left behind.
 */
using Sevens.Tests.Competitions;
using static Sevens.Match.matchData;

namespace Sevens.Tests.Presentation;

/// <summary>The pause menu and its panels, by keyboard.</summary>
public sealed class PauseTests
{
    /// <summary>
    /// Looked up anew at each use, because a test may load another match and a kept reference would
    /// then point to the old menu.
    /// </summary>
    private static pauseGame Pause => Scenes.Find<pauseGame>()!;

    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    public void Nothing_moves_in_the_pause_and_every_match_ends_in_spite_of_it(ulong seed)
    {
        var match = TestMatch.Load(seed: seed, home: 1);
        // A fixed seed for the moments of pausing, so that a failure can be repeated.
        var dice = new Random(5);
        int pauses = 0;
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Tap(0, "pass");
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
        // A drawn match does not reach its end by itself: it stops at the question about
        // penalties, which therefore ends the loop as well.
        while (match.Manager.CurrentState is not GameManagerState_End && Scenes.Find<goToPenaltiesConfirm>() == null)
        {
            // The upper bound is exclusive, so 5 to 89 steps pass between two attempts.
            match.Steps(dice.Next(5, 90));
            match.Press(Key.Escape);
            // There are moments in which the key does not open the pause. Then the match simply
            // runs on to the next attempt.
            if (!Pause.inPauseMenu)
                continue;
            pauses++;
            var before = Everything(match);
            match.Steps(10);
            Assert.Equal(before, Everything(match));
            match.Press(Key.Escape);
            Assert.False(Pause.pausedGame);
            // The scale has to return to the one that this match began with, which need not be 1.
            Assert.Equal(match.Manager.initialTimeScale, Time.Scale);
        }

        // The lower bound makes sure that the loop has really tested pauses and did not skip
        // nearly all of them.
        Assert.InRange(pauses, 50, 1000);
        Assert.Empty(match.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_pause_opens_while_the_first_kick_off_waits_also_for_a_press_just_before(bool isEarly)
    {
        var match = TestMatch.Load(home: 1);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Press(Key.Escape); // skips the intro
        match.Steps(2);
        // This press comes while the intro is already left but the kick-off has not begun. It must
        // not be lost, so the menu has to be open later on.
        if (isEarly)
            match.Press(Key.Escape);
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        if (!isEarly)
            match.Press(Key.Escape);
        match.Seconds(4); // longer than the HUD needs to fade in after the intro
        Assert.True(Pause.inPauseMenu);
        // The fade-in of the HUD after the intro would have ended by now, and it must not have
        // brought the HUD back behind the menu.
        Assert.Equal(0, Pause.gameCanvas.Alpha);

        match.Press(Key.Escape);
        match.Seconds(4);
        Assert.False(Pause.pausedGame);
        Assert.Equal(1, Pause.gameCanvas.Alpha);
    }

    [Fact]
    public void The_menu_button_that_skips_the_intro_does_not_pause()
    {
        var match = TestMatch.Load(home: 1);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        var pad = Controls.Devices.Connect("XInput pad");
        match.Steps(2);
        // The button stays down beyond the start of the kick-off and is let go afterwards, so
        // neither holding nor releasing it may open the pause.
        Controls.Devices.ButtonDown(pad, PadButton.Menu);
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        match.Steps(3);
        Controls.Devices.ButtonUp(pad, PadButton.Menu);
        match.Steps(3);
        Assert.False(Pause.inPauseMenu);
    }

    /// <summary>
    /// A snapshot of the ball, the clock, and the place and animation of each man. The values are
    /// compared by content, so two snapshots are equal when nothing has moved.
    /// </summary>
    private static List<object> Everything(TestMatch match) =>
        [match.Ball.Transform.Position, match.Manager.gameTime, .. match.Everybody.SelectMany(static man => new object[] { man.Transform.Position, man.animator.Progress })];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_match_waits_while_another_window_has_the_keys(bool wasPaused)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Seconds(1);
        if (wasPaused)
            match.Press(Key.Escape);
        Game.Current.SetFocus(false);
        // Two steps let the loss of focus take effect before the snapshot is taken.
        match.Steps(2);
        var before = Everything(match);
        match.Steps(50);
        Assert.Equal(before, Everything(match));

        Game.Current.SetFocus(true);
        match.Steps(50);
        // A match that was paused before stays paused and unchanged when the focus returns. One
        // that was running must run on, so the snapshots have to differ.
        Assert.Equal((wasPaused, wasPaused), (Pause.pausedGame, before.SequenceEqual(Everything(match))));
    }

    [Fact]
    public void Whoever_plays_on_with_the_pass_button_does_not_pass()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        var pad = Controls.Devices.Connect("XInput pad");
        match.Freeze();
        match.GiveBall(match.Drive(match.Player(0, 5)), Vector3.Zero);
        match.Steps(5);
        match.Press(Key.Escape);

        // The button confirms the entry that has the focus when the menu opens, which is to play
        // on. It is held and then released, and neither may reach the carrier as a pass.
        Controls.Devices.ButtonDown(pad, PadButton.South);
        match.Steps(20);
        Controls.Devices.ButtonUp(pad, PadButton.South);
        match.Steps(20);

        Assert.False(Pause.pausedGame);
        Assert.IsType<GamePlayerState_Dribbling>(match.Player(0, 5).CurrentState);
    }

    [Fact]
    public void The_button_that_closes_the_pause_takes_no_penalty()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        var pad = Controls.Devices.Connect("XInput pad");
        match.Seconds(1);
        match.Manager.OnPenalty(match.Player(0, 5));
        // The penalty is taken from the ordinary course of the game, so the kicker has to be
        // looked up by his state.
        match.NextRestart();
        var taker = match.Everybody.First(static man => man.CurrentState is GamePlayerState_PenaltyKick);
        match.Seconds(3);
        match.Press(Key.Escape);
        Assert.True(Pause.pausedGame);

        // The same press that goes back to the match must not count as a shot, so the kicker is
        // still waiting after it.
        Controls.Devices.ButtonDown(pad, PadButton.East);
        match.Steps(12);
        Controls.Devices.ButtonUp(pad, PadButton.East);
        match.Steps(5);

        Assert.False(Pause.pausedGame);
        Assert.IsType<GamePlayerState_PenaltyKick>(taker.CurrentState);
    }

    [Theory]
    [InlineData("goal")]
    [InlineData("half-time")]
    public void After_a_pause_in_a_celebration_or_at_half_time_no_second_score_lies_over_the_banner(string what)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        var hud = match.Manager.hudManager.Object.Get<CanvasGroup>()!;
        hud.Alpha = 1;
        // An even number of presses leaves the pause closed again, so the HUD has to end up fully
        // visible although its fades cut into each other.
        match.Press(Key.Escape, Key.Escape, Key.Escape, Key.Escape); // in quick succession, so that the fades overlap
        match.Seconds(1);
        Assert.Equal(1, hud.Alpha);

        match.TouchBall(team: 0);
        if (what == "goal")
            match.Report("GoalRight");
        else
            match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
        match.Seconds(1);
        match.Press(Key.Escape, Key.Escape);
        match.Seconds(1);
        // Closing the pause normally brings the HUD back. Here the banner shows the score, so the
        // HUD has to stay hidden until play goes on.
        Assert.Equal(0, hud.Alpha);

        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
        match.Seconds(1);
        Assert.Equal(1, hud.Alpha);
    }

    [Fact]
    public void Buttons_do_not_shorten_half_time_while_the_match_waits_for_a_controller()
    {
        var match = TestMatch.InOpenPlay(home: 2);
        Controls.Devices.Connect("XInput pad 0");
        var lost = Controls.Devices.Connect("XInput pad 1");
        match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
        match.Until(() => match.Manager.isSecondTime);
        match.Seconds(1.5f); // the banner of the second half
        // The loss of a person's controller stops the match, as the check for the pause below
        // shows.
        Controls.Devices.Disconnect(lost);
        match.Steps(3);
        match.Press(Key.Space);
        match.Steps(10);

        Assert.True(Pause.pausedGame);
        // A kick-off among the events would mean that the key had cut half-time short behind the
        // pause.
        Assert.DoesNotContain(match.Events, static e => e.Name == GameEvents.KickOff);
    }

    [Fact]
    public void It_shows_the_score_of_the_match()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.TouchBall(team: 0);
        match.Report("GoalRight");
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
        match.Press(Key.Escape);

        Assert.Equal(("1", "0"), (Pause.pointsHome.Text, Pause.pointsAway.Text));
    }

    /// <summary>
    /// The second half is tested as well, because the team that a side stands for is asked from the
    /// match and need not be the same as in the first.
    /// </summary>
    [Theory]
    [InlineData(1, matchData.playerTeam.away)]
    [InlineData(2, matchData.playerTeam.away)]
    [InlineData(2, matchData.playerTeam.none)]
    public void Whoever_changes_sides_drives_the_man_nearest_to_the_ball_there(int half, matchData.playerTeam to)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        if (half == 2)
            match.Manager.StartSecondTime();
        match.Seconds(3);
        // The third entry is the choice of sides. One press to the right leads from home to none,
        // a second one to away.
        match.Press(Key.Escape, Key.Down, Key.Down, Key.Enter, Key.Right);
        if (to == matchData.playerTeam.away)
            match.Press(Key.Right);
        match.Press(Key.Enter, Key.Escape);

        Assert.False(Pause.pausedGame);
        Assert.Equal(to, matchData.Instance.playersTeam[0]);
        if (to == matchData.playerTeam.none)
        {
            // With the choice none the person drives nobody, so there is no nearest man to
            // compare.
            Assert.Null(match.DrivenBy(0));
            return;
        }

        int side = match.Manager.ClubOf(1);
        Assert.Equal(match.Manager.GetClosetPlayerToPoint(side, match.Ball.Transform.Position, match.Player(side, 0)), match.DrivenBy(0));
        // Within a second the states of all men must be enabled, so that the switch leaves nobody
        // standing idle.
        match.Until(() => match.Everybody.All(static man => man.CurrentState!.Enabled), limit: 1);
    }

    /// <summary>
    /// The number of steps moves the change of sides to different moments of the shoot-out.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    [InlineData(200)]
    public void In_the_shoot_out_too(int steps)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        // Ending the second half by hand leads to the question about penalties, which is then
        // answered with yes.
        match.Manager.SetState<GameManagerState_SecondTimeEnd>(null);
        match.Choose<goToPenaltiesConfirm>("Select");
        match.Until(() => match.Manager.CurrentState is GameManagerState_PenalTopDown);
        Controls.Player(0).Tilt("Vertical", 1); // dismisses the goalkeeper's penalty hint
        match.Steps(steps);
        match.Press(Key.Escape, Key.Down, Key.Down, Key.Enter, Key.Right, Key.Right, Key.Enter, Key.Escape);

        Assert.Equal(matchData.playerTeam.away, matchData.Instance.playersTeam[0]);
        Assert.Equal(match.Manager.ClubOf(1), match.DrivenBy(0)!.team);
        // The condition taps the shot button whenever it is asked, so that kicks by the person are
        // taken and the shoot-out cannot wait for him.
        match.Until(() =>
        {
            match.Tap(0, "shot");
            return Scenes.Find<endGameUI>() != null;
        }, limit: 400);
        Assert.Empty(match.Errors);
    }

    [Fact]
    public void Options_survive_the_end_of_the_program_and_labels_speak_the_new_language()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        PrefsContainer.Instance.SetInt("powerups", 0); // chosen in an older version, which showed the switch
        match.Press(Key.Escape, Key.Up, Key.Up, Key.Enter);
        var options = Scenes.Find<PauseInMenu>()!;
        match.Press(Key.Right, Key.Right, Key.Down, Key.Right); // hard, 8 minutes
        // Kept because the next sequence walks through other rows on its way to the language, and
        // must not change the music.
        bool music = matchData.Instance.music;
        match.Press(Key.Up, Key.Up, Key.Up, Key.Up, Key.Down, Key.Down, Key.Down, Key.Down, Key.Down, Key.Right); // French

        Assert.Equal("fr", Texts.Language);
        Assert.Equal("Difficile", options.difficulty_text.Text);
        Assert.Equal(music, matchData.Instance.music);

        var settings = matchData.Instance;
        // The settings in memory are set to other values than those chosen, so what the loader
        // leaves in them can only come from the stored preferences.
        settings.difficulty = matchData.Difficulty.easy;
        settings.duration = matchData.Duration.three;
        settings.powerups = true;
        options.updateMusic();
        // Both are set to true after updateMusic, so the false expected below shows that the
        // loader has overwritten them.
        settings.music = settings.sfx = true;
        PauseInMenu.PreferencesLoader();
        Assert.False(settings.music || settings.sfx);
        Assert.Equal((matchData.Difficulty.hard, matchData.Duration.eight, false, matchData.Language.fr), (settings.difficulty, settings.duration, settings.powerups, settings.language));

        match.Press(Key.Escape, Key.Escape);
        Assert.False(Pause.pausedGame);
    }

    [Fact]
    public void The_first_match_stays_easy_and_the_chosen_difficulty_is_for_the_next()
    {
        // The tutorial match is held at easy, so there are two values: the one in force and the
        // stored one for later.
        var match = TestMatch.InOpenPlay(home: 1, settings: static data => data.gameMode = matchData.GameMode.tutorialMatchInitial);
        // The options are left and opened again, so the label read below is the one of a freshly
        // opened panel.
        match.Press(Key.Escape, Key.Up, Key.Up, Key.Enter, Key.Right, Key.Escape, Key.Enter);
        Assert.Equal("Medium", Scenes.Find<PauseInMenu>()!.difficulty_text.Text);
        Assert.Equal((matchData.Difficulty.easy, matchData.Difficulty.medium), (matchData.Instance.difficulty, PauseInMenu.StoredDifficulty));
    }

    [Fact]
    public void The_press_that_ends_the_credits_does_nothing_else()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        // Two steps up from the first entry wrap round the end of the menu to the settings. There
        // six steps down reach the credits.
        match.Press(Key.Escape, Key.Up, Key.Up, Key.Enter, Key.Down, Key.Down, Key.Down, Key.Down, Key.Down, Key.Down, Key.Enter);
        var options = Scenes.Find<PauseInMenu>()!;
        Assert.True(options.inCredits);

        // The focus is still on the entry for the credits, so a press that was used twice would
        // close them and open them again at once.
        match.Press(Key.Enter);
        match.Steps(5);
        Assert.False(options.inCredits);
        // Now the first key opens the credits once more and the second one closes them, but not
        // the options behind them.
        match.Press(Key.Enter, Key.Escape);
        Assert.False(options.inCredits);
        Assert.True(options.Object.Shown);
    }

    [Fact]
    public void A_formation_is_for_the_next_match()
    {
        var match = TestMatch.InOpenPlay(home: 1, settings: static data => data.homeTeam.formation = 1);
        // Opens the board from the second entry, moves the formation from 1 to 2 and confirms.
        match.Press(Key.Escape, Key.Down, Key.Enter, Key.Right, Key.Enter);
        Assert.Equal(2, matchData.Instance.homeTeam.formation);
        // This round ends with Escape instead of a confirmation. The formation stays 2 and the
        // person is still in the pause.
        match.Press(Key.Down, Key.Enter, Key.Right, Key.Escape);
        Assert.Equal(2, matchData.Instance.homeTeam.formation);
        Assert.True(Pause.pausedGame);
    }

    [Fact]
    public void Who_has_changed_sides_keeps_his_own_formation_through_the_rematch()
    {
        // His own team has formation 2 and is entered as the home team, before he goes over to the
        // away side below.
        var match = TestMatch.InOpenPlay(home: 1, settings: static _ =>
        {
            OwnTeam.Formation = 2;
            OwnTeam.SetAsHome();
        });
        matchData.Instance.playersTeam = [playerTeam.away, default, default, default];
        match.Manager.AssignAllControls();
        // Several rematches in a row, because each takes over the settings that the one before has
        // left.
        for (int rematch = 0; rematch < 3; rematch++)
        {
            var before = match.Manager;
            transitionVideoManager.Instance.GoToScene(SoccerIngame.Name, null, showInstructions: true);
            // The scene is ready when another manager has taken the place of the old one and the
            // transition has ended. Either alone would be too early.
            match.Until(() => match.Manager != before && !transitionVideoManager.Instance.playing);
            Assert.Equal(2, OwnTeam.Formation);
        }
    }

    [Fact]
    public void Who_answers_a_challenge_chooses_his_own_formation_although_he_plays_away()
    {
        // In this mode the person's own team is the second one, although it is entered as home.
        // The board has to show its country first and that of the opponent beside it.
        var match = TestMatch.InOpenPlay(settings: static data =>
        {
            data.gameMode = GameMode.challengeReceive;
            OwnTeam.SetAsHome();
        });
        match.Press(Key.Escape, Key.Down, Key.Enter);
        var board = Scenes.Find<formacionesMenuIngame>()!;
        Assert.Equal((match.Manager.team2.country!.NameKey, match.Manager.team1.country!.NameKey), (board.header.countryName.Key, board.otherHeader!.countryName.Key));
        board.Choose(2);
        // The choice has to arrive in the team and in the saved data, or it would be lost later.
        Assert.Equal((2, 2), (OwnTeam.Formation, PlayerSaveData.Instance.formationSelected));
    }

    [Fact]
    public void Whoever_confirms_closes_both_boards_and_only_his_formation_counts()
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1, settings: static data => data.homeTeam.formation = data.awayTeam.formation = 1);
        Joystick[] pads = [Controls.Devices.Connect("XInput pad 0"), Controls.Devices.Connect("XInput pad 1")];
        match.Steps(2);
        // The first pad opens the pause and the boards and moves home from 1 to 2. The second pad
        // moves away from 1 to 2 and confirms, so home falls back to 1 and the pair is (1, 2).
        Press(0, PadButton.Menu, PadButton.Down, PadButton.South, PadButton.Right);
        Press(1, PadButton.Right, PadButton.South);
        AssertChosen(1, 2);

        // This time the last button is East, which gives up the choices, so the pair stays as it
        // was.
        Press(0, PadButton.South, PadButton.Right);
        Press(1, PadButton.Right, PadButton.East);
        AssertChosen(1, 2);

        // Checks that no board is left open and which formations have come into the settings.
        void AssertChosen(int home, int away)
        {
            Assert.Null(Scenes.Find<formacionesMenuIngame>());
            Assert.Equal((home, away), (matchData.Instance.homeTeam.formation, matchData.Instance.awayTeam.formation));
        }

        void Press(int pad, params PadButton[] buttons)
        {
            // One step with the button down and one with it up make each entry a press of its own,
            // even when the same button follows.
            foreach (var button in buttons)
            {
                Controls.Devices.ButtonDown(pads[pad], button);
                match.Steps(1);
                Controls.Devices.ButtonUp(pads[pad], button);
                match.Steps(1);
            }
        }
    }

    /// <summary>
    /// The modes fall into three groups: single matches, in which little is at stake, competitions
    /// and challenges, and the cup of nations with a text of its own.
    /// </summary>
    [Theory]
    // mode -> what the question says
    [InlineData(GameMode.quickMatch, "menu/leave friendly")]
    [InlineData(GameMode.local, "menu/leave friendly")]
    [InlineData(GameMode.wRanking, "menu/leave friendly")]
    [InlineData(GameMode.tutorialMatchInitial, "menu/leave friendly")]
    [InlineData(GameMode.seasson, "menu/leave warning")]
    [InlineData(GameMode.tournament, "menu/leave warning")]
    [InlineData(GameMode.worldtour, "menu/leave warning")]
    [InlineData(GameMode.challenge, "menu/leave warning")]
    [InlineData(GameMode.challengeReceive, "menu/leave warning")]
    [InlineData(GameMode.intCup, "nations/leave")]
    public void Leaving_asks_first_and_says_what_is_lost(GameMode mode, string warning)
    {
        var match = PlayIn(mode);
        match.Press(Key.Escape, Key.Up, Key.Enter);
        Assert.False(transitionVideoManager.Instance.playing);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Key == warning);
        match.Press(Key.Enter); // "Stay" has the focus
        Assert.Null(PopUpSelectButtonHandler.Top);
        // Asks again and closes the question with the first Escape and the pause with the second,
        // so Escape must not count as a yes.
        match.Press(Key.Enter, Key.Escape, Key.Escape);
        Assert.False(transitionVideoManager.Instance.playing);
        Assert.False(Pause.pausedGame);

        // One step to the right leads from staying to leaving, and now the transition starts.
        match.Press(Key.Escape, Key.Up, Key.Enter, Key.Right, Key.Enter);
        Assert.True(transitionVideoManager.Instance.playing);
    }

    /// <summary>
    /// The match is left by calling the menu directly, without the question. The second visit to
    /// the panel and the second kick-off show that the competition can go on after it.
    /// </summary>
    [Theory]
    [InlineData("league", "screen_season_1")]
    [InlineData("cup", "screen_tournament_1")]
    [InlineData("tour", "screen_world_tour")]
    public void Who_leaves_a_match_is_back_where_it_can_be_played_again(string competition, string screen)
    {
        using var career = new Career();
        career.Open(competition);
        career.GoToPanel();
        career.KickOff();
        Scenes.Find<pauseGame>()!.ReturnToMenu();
        career.Menu.WaitForMenu();
        Assert.Equal(screen, career.Menu.Screen);

        career.GoToPanel();
        career.KickOff();
        Assert.Empty(career.Menu.Errors);
    }

    /// <summary>
    /// After leaving, the person is on the map of the tour. One step back has to put the focus on
    /// the card from which he came.
    /// </summary>
    [Fact]
    public void From_the_map_of_a_tour_match_that_was_left_back_leads_to_its_card()
    {
        using var career = new Career();
        career.OpenTour();
        career.GoToPanel();
        career.KickOff();
        Scenes.Find<pauseGame>()!.ReturnToMenu();
        career.Menu.WaitForMenu();
        career.Menu.Press(Key.Escape);
        Assert.Equal("world tour", career.Menu.Focused);
    }

    [Fact]
    public void Only_quick_and_sofa_matches_offer_to_swap_sides_and_no_gap_is_left()
    {
        // Both matches are played inside the query, and ToArray runs them one after the other. The
        // pause is read right after its match was opened, because the next one replaces it.
        var places = new[] { GameMode.quickMatch, GameMode.seasson }.Select(static mode =>
        {
            PlayIn(mode).Press(Key.Escape);
            return Pause.opciones.ToDictionary(static option => option.Object.Name, static option => ((RectTransform)option.Transform).AnchoredPosition);
        }).ToArray();

        Assert.Equal(["pause/play on", "team/formation", "pause/sides", "menu/settings", "pause/leave"], places[0].Keys);
        Assert.Equal(["pause/play on", "team/formation", "menu/settings", "pause/leave"], places[1].Keys);
        // Without the swap of sides the later entries move up, so the four that remain stand in
        // the first four places of the full menu.
        Assert.Equal(places[0].Values.Take(4), places[1].Values);
    }

    /// <summary>
    /// Starts open play in the given mode with one person at home. Both screen names are set
    /// whatever the mode is, and the cost is applied after the mode has been chosen.
    /// </summary>
    private static TestMatch PlayIn(GameMode mode) => TestMatch.InOpenPlay(home: 1, settings: settings =>
    {
        settings.gameMode = mode;
        settings.seasonScreen = nameof(ScreensUIID.screen_season_1);
        settings.tournamentScreen = nameof(ScreensUIID.screen_tournament_1);
        MatchCost.Apply();
    });

    [Fact]
    public void Whoever_leaves_finds_the_first_screen_at_normal_speed()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Press(Key.Escape, Key.Up, Key.Enter, Key.Right, Key.Enter);
        // Waits until the next scene is loaded and the transition is over, since the checks below
        // concern the state in which the person finds it.
        match.Until(static () => LoadMultipleScenes.Current is { IsLoaded: true } && !transitionVideoManager.Instance.playing);
        // The match was left from within the pause, so a time scale or input mode that belongs to
        // it would otherwise be carried into the menu.
        Assert.Equal(1, Time.Scale);
        Assert.False(Controls.InPlay);
        Assert.Empty(match.Errors);
    }
}
