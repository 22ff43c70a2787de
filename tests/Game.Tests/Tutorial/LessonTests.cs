/*
 * Plays the lessons of the ball school through TestLearner and checks which deeds pass a lesson,
 * which restart it and what is left behind afterwards. Most tests open the school with InSchool,
 * jump to a lesson by its command, such as "-walk", and then let the learner act or wait. Watch
 * holds a check that runs while time passes, so it must be set before the wait it is to cover.
 * Phase, Manager, Own, IsPraised and Steps come from TestLearner through the static using and show
 * the running game.
 */
using static Sevens.Tests.Tutorial.TestLearner;

namespace Sevens.Tests.Tutorial;

/// <summary>The ball school, played with real keys and pads.</summary>
public sealed class LessonTests
{
    [Theory]
    [InlineData(false, true)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void A_learner_passes_all_lessons_in_three_minutes(bool byPad, bool fewButtons)
    {
        // The analytics start before the school opens, because the expected steps begin with
        // "awake" and "start".
        var learner = InSchool(byPad, before: static () => TavrelBack.Instance.StartAnalytics());
        learner.Watch = static () =>
        {
            // During a talk the men stay active but are parked far off the pitch, at Z -1000.
            // Skip(1) leaves out the first place of each side.
            if (Phase is GameManagerState_TutorialTalk)
                Assert.All(Manager.players.SelectMany(static side => side.Skip(1)), static man => Assert.Equal((true, 0, -1000), (man.Object.Active, man.Transform.Position.Y, man.Transform.Position.Z)));
        };

        learner.GoThroughSchool(fewButtons);
        learner.Tap("Select", "Select"); // the end does not repeat

        // The lower bound fails a run in which lessons pass without being played.
        Assert.InRange(Time.RealNow, 30, 180);
        // The whole list is compared, so a missing, repeated or swapped step fails. The ninth step
        // depends on the chosen buttons.
        Assert.Equal(
            ["awake", "start", "move_done", "run_done", "pass_done", "dodge_done", "dodge_tackle_done", "tackle_done", fewButtons ? "controls_easy" : "controls_pro", "goal_done", "complete"],
            Steps);
        Assert.Equal(fewButtons, PlayerSaveData.Instance.easyController);
        Assert.Contains("medal001", PlayerSaveData.Instance.PP_Medal_Achieved);
        Assert.Empty(learner.Errors);
    }

    [Theory]
    [InlineData("-walk")]
    [InlineData("-run")]
    [InlineData("-pass")]
    [InlineData("-dodgetwist")]
    [InlineData("-dodgejump")]
    [InlineData("-slidetackle")]
    [InlineData("-goal")]
    public void Who_does_nothing_passes_nothing(string lesson)
    {
        var learner = InSchool(byPad: true);
        learner.Begin(lesson);
        // Set after Begin, so it fails the test at any praise during the long wait below.
        learner.Watch = static () => Assert.False(IsPraised);
        learner.Wait(78); // a real minute
        Assert.Empty(learner.Errors);
    }

    [Fact]
    public void Who_jumps_in_time_lands_behind_the_man_who_slides()
    {
        var learner = InSchool(byPad: true);
        learner.Begin("-dodgejump");
        learner.Approach(running: false, gap: 4.5f, "jump");
        learner.Until(static () => IsPraised);
        // The learner runs towards greater X. If the man who slid lies at 10, the learner must
        // have landed beyond 12.
        Assert.True(Own.Transform.Position.X > Manager.players[1][1].Transform.Position.X + 2);
    }

    [Fact]
    public void The_attacker_of_the_sliding_lesson_walks_around_a_learner_who_stands_still_and_on_to_the_line()
    {
        var learner = InSchool(byPad: true);
        learner.Begin("-slidetackle");
        var start = Own.Transform.Position;
        float reached = 0;
        // Keeps the attacker's last X from the lesson itself. In other phases the old value stays,
        // so a later change of place cannot spoil it.
        learner.Watch = () => reached = Phase is GameManagerState_TutorialSlideTackle ? Manager.players[1][1].Transform.Position.X : reached;
        learner.Until(static () => Phase is GameManagerState_OutOfBounds);
        Assert.Equal(start, Own.Transform.Position);
        // The attacker begins at 30 and the learner stands at -10, so an end near -30 means that
        // he went past him and 20 metres on.
        Assert.InRange(reached, -31, -29);
    }

    [Theory]
    [InlineData("-walk", "push")]
    [InlineData("-run", "shot")]
    public void Whom_the_first_tried_buttons_have_tired_can_still_pass_the_lesson(string lesson, string button)
    {
        var learner = InSchool(byPad: false);
        learner.Begin(lesson);
        for (int i = 0; i < 25; i++)
            learner.Tap(button);

        // The 25 taps have used up strength. Try must still bring the praise, after which the
        // school goes on to its next talk.
        learner.Try();
        Assert.IsType<GameManagerState_TutorialTalk>(Phase);
    }

    [Theory]
    // the lesson -> where the learner and the other man begin
    [InlineData("-pass", -2, 20)]
    [InlineData("-dodgetwist", -10, 30)]
    [InlineData("-dodgejump", -10, 30)]
    [InlineData("-slidetackle", -10, 30)]
    [InlineData("-goal", 40, null)]
    public void A_failed_lesson_starts_again_with_everybody_in_his_place(string command, float own, int? other)
    {
        var learner = InSchool(byPad: false, matchData.GameMode.tutorialMatchFromSettings);
        learner.Begin(command);
        // The state object is kept, because the restart is recognised by the same object coming
        // back as Phase.
        var lesson = Phase;
        var advice = TutorialManager.instance.board.advice;
        Assert.False(advice.Object.Shown);
        learner.Watch = static () => Assert.False(IsPraised);
        // Failing 20 times in a row shows that places and advice do not drift from one restart to
        // the next.
        for (int i = 0; i < 20; i++)
        {
            learner.Wait(0.5f);
            Fail(learner, command);
            learner.Until(static () => Phase is GameManagerState_OutOfBounds);
            Assert.All(Manager.players, static side => Assert.True(side[1].Object.Active && side[2].Object.Active));
            learner.Until(() => Phase == lesson);

            // OfType drops the empty places, so the list holds just the men who take part, side by
            // side in order.
            var men = Manager.players.SelectMany(static side => side).OfType<GamePlayer>().Select(static man => man.Transform.Position);
            // A null for the other man is dropped here as well: "-goal" expects the single place
            // (40, 0, 0), "-pass" expects (-2, 0, 0) and (20, 0, 0).
            Assert.Equal(new float?[] { own, other }.OfType<float>().Select(static x => new Vector3(x, 0, 0)), men);
            Assert.True(advice.Object.Shown);
        }

        // Replaces the check that forbids praise, since the next try is meant to succeed. The
        // advice must be hidden by the time the praise comes.
        learner.Watch = () => Assert.False(IsPraised && advice.Object.Shown);
        learner.Try();
        Assert.IsType<GameManagerState_TutorialTalk>(Phase);
        Assert.Empty(learner.Errors);
    }

    [Theory]
    // where a stray ball stops -> the lesson restarts
    [InlineData(9, 5, false)]
    [InlineData(-50, 30, true)]
    public void A_stray_pass_outside_the_picture_restarts_the_lesson(float x, float z, bool restarts)
    {
        var learner = InSchool(byPad: true);
        learner.Begin("-pass");
        learner.Wait(1);
        Own.Rest();
        Manager.ball.SetState<BallState_Loose>(null);
        Manager.ball.SetPosition(new Vector3(x, 0.2f, z));
        bool hasRestarted = false;
        // Remembers a restart once seen, because the lesson may be running again when the five
        // seconds are over.
        learner.Watch = () => hasRestarted |= Phase is GameManagerState_OutOfBounds;
        learner.Wait(5);
        Assert.Equal(restarts, hasRestarted);
    }

    [Fact]
    public void A_pass_without_a_direction_reaches_the_partner()
    {
        var learner = InSchool(byPad: true);
        learner.Begin("-pass");
        learner.Wait(1);
        learner.Tap("pass");
        // Place 2 of the learner's own side is the partner. He has to have the ball himself within
        // five seconds.
        learner.Until(static () => Manager.ball.Dribbler == Manager.players[0][2], limit: 5);
        Assert.Empty(learner.Errors);
    }

    // In the other lessons it is enough to stand still.
    private static void Fail(TestLearner learner, string command)
    {
        if (command == "-pass")
        {
            // Sets the ball loose at Z 35 and sends it further outwards, so that it cannot reach
            // the partner.
            Manager.ball.SetState<BallState_Loose>(null);
            Manager.ball.SetPosition(new Vector3(0, 0.2f, 35));
            Manager.ball.SetVelocity(new Vector3(0, 0, 25));
        }
        else if (command == "-goal")
        {
            Controls.Devices.KeyDown(Key.W); // aims at the far touchline
            learner.Shoot();
            learner.Wait(1);
            // W stays down through the shot and the second after it. It must be released, because
            // the caller fails the lesson many times over and then plays it properly.
            Controls.Devices.KeyUp(Key.W);
        }
    }

    [Theory]
    // in the spin lesson: running or not, metres before the opponent, the button
    [InlineData(true, 25, "jump")] // a spin without a push
    [InlineData(false, 4, "jump")] // a jump
    [InlineData(true, 4, "pass")]
    [InlineData(true, 4, "shot")]
    public void Only_a_spin_during_the_push_counts(bool running, float gap, string button)
    {
        // Each row breaks one condition of the right move: the first is too far away, the second
        // does not run, and the last two press another button.
        var learner = InSchool(byPad: true);
        learner.Begin("-dodgetwist");
        learner.Watch = static () => Assert.False(IsPraised);
        learner.Approach(running, gap, button);
        learner.Until(static () => Phase is GameManagerState_OutOfBounds);
    }

    [Fact]
    public void The_mouse_reads_on_chooses_the_buttons_pauses_and_leaves()
    {
        var menu = TestMenu.Open();
        menu.Press(Key.Tab);
        menu.Click("tab controls");
        menu.Click("menu/school");
        var school = menu.WaitFor<TutorialManager>();
        menu.Click("read on");
        // Reading on raises the counter from 1 to 2. Asking to skip and then staying must not move
        // it.
        Assert.Equal(2, school.counter);
        menu.Click("skip");
        menu.Click("menu/stay");
        Assert.Equal(2, school.counter);

        // The counter is a position in school.text, so this jumps straight to the choice of
        // buttons instead of playing up to it.
        school.counter = school.text.IndexOf("-easymobile");
        menu.Click("read on");
        menu.Seconds(1);
        menu.Click("school/few");
        Assert.True(PlayerSaveData.Instance.easyController);

        menu.Seconds(1);
        menu.Click("read on");
        menu.Seconds(1);
        menu.Click("pause");
        menu.Click("menu/leave");
        menu.WaitForMenu();
        // He leaves out of the pause, so the time scale must be back at 1.
        Assert.Equal(("screen_start", 0, 1), (menu.Screen, TutorialManager.FTUEstep, Time.Scale));
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void The_sign_shows_the_buttons_of_the_device_last_used()
    {
        var learner = InSchool(byPad: true);
        var second = Controls.Devices.Connect("another pad", PadKind.DualShock);
        learner.Begin("-run");
        // The marks follow the device: 18 and 13 for the first pad, 19 and 14 for the keys, 18 and
        // 12 for the second pad.
        AssertSign("<sprite=18>+<sprite=13>", "18", "stick_left");

        Controls.Devices.KeyDown(Key.D);
        learner.Wait(0.1f);
        Controls.Devices.KeyUp(Key.D);
        AssertSign("<sprite=19>+<sprite=14>", "14", "key_shift");
        AssertSign("<sprite=19>", "move", "keys_move");

        // A press on the second pad must change the sign, although the first pad is still
        // connected.
        Controls.Devices.ButtonDown(second, PadButton.North);
        learner.Wait(0.1f);
        AssertSign("<sprite=18>+<sprite=12>", "pass", "pad_cross");

        static void AssertSign(string marks, string name, string glyph)
        {
            Assert.Contains(marks, TutorialManager.instance.signText.Text);
            // Compares references, so the lookup must return the very sprite that the resources
            // hold, not one that looks alike.
            Assert.Same(Resources.Need<Sprite>("Glyphs/" + glyph), TextPictures.Lookup(name));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_gets_his_settings_and_his_seat_back(bool inLesson)
    {
        var brazil = default(ScriptableCountry);
        var learner = InSchool(byPad: false, matchData.GameMode.tutorialMatchFromSettings, before: () =>
        {
            // Country, kit, duration, difficulty and seat are set before the school opens, so that
            // the end can tell whether they came back.
            brazil = ScriptableCountry.Load("Brasil");
            PlayerSaveData.Instance.country = brazil.shortName;
            OwnTeam.ChosenKit = 1;
            matchData.Instance.duration = matchData.Duration.eight;
            matchData.Instance.difficulty = matchData.Difficulty.hard;
            Controls.Player(1).HasKeyboard = true;
        });
        Assert.Same(brazil, Manager.team1.country);

        // He changes his mind once.
        if (inLesson)
        {
            learner.Begin("-walk");
            // The pause opens on the answer that stays, so Select alone goes on with the lesson.
            // UIRight first leads to the one that leaves.
            learner.Tap("Options", "Select");
            learner.Wait(0.5f);
            learner.Tap("Options", "UIRight", "Select");
        }
        else
        {
            // The first two answers stay and the third leaves. The check at the start of each
            // round shows that the answer before has not left.
            foreach (string[] answer in new[] { ["Select"], ["Back"], new[] { "UILeft", "Select" } })
            {
                Assert.False(transitionVideoManager.Instance.playing);
                learner.Tap("Back");
                learner.Wait(0.5f);
                learner.Tap(answer);
            }

            // None of the taps may have turned a page of the talk, so the counter is still at its
            // first value.
            Assert.Equal(1, TutorialManager.instance.counter);
        }

        // The match scene has to be gone before the settings are compared, since they are given
        // back on leaving.
        learner.Until(static () => Manager == null);
        var settings = matchData.Instance;
        Assert.Equal((1, matchData.Duration.eight, matchData.Difficulty.hard), (OwnTeam.Kit, settings.duration, settings.difficulty));
        Assert.Equal(brazil!.shortName, PlayerSaveData.Instance.country);
        Assert.True(Controls.Player(1).HasKeyboard);
        Assert.Empty(learner.Errors);
    }
}
