/*
 * Plays the tutorial from a test by sending real key or pad events through Controls.Devices and
 * reading progress back from SimpleGameManager, TutorialManager and the log. InSchool builds the
 * game and has to come first, because the static properties look at the singletons of the running
 * game. Wait advances the game frame by frame, and Until, Tap and the lesson methods are built on
 * it, so game time stands still between calls. Whatever is pressed stays pressed until it is let
 * go.
 */
using System.Text.RegularExpressions;

namespace Sevens.Tests.Tutorial;

/// <summary>A player in the ball school without a window. He uses real keys or a real pad, and knows how to pass each lesson.</summary>
public sealed class TestLearner
{
    /// <summary>
    /// Pad buttons serve several actions: South is both pass and Select, and East is shot, tackle
    /// and Back, so a press means what the current phase makes of it. Hold indexes this table
    /// directly, and an action that is missing here throws.
    /// </summary>
    private static readonly Dictionary<string, (Key Key, PadButton Button)> buttons = new()
    {
        ["pass"] = (Key.J, PadButton.South), ["shot"] = (Key.K, PadButton.East), ["tackle"] = (Key.K, PadButton.East), ["push"] = (Key.L, PadButton.West),
        ["jump"] = (Key.Space, PadButton.RightShoulder), ["run"] = (Key.Shift, PadButton.RightTrigger),
        ["Select"] = (Key.Enter, PadButton.South), ["Back"] = (Key.Escape, PadButton.East), ["Options"] = (Key.Escape, PadButton.Menu),
        ["UILeft"] = (Key.Left, PadButton.Left), ["UIRight"] = (Key.Right, PadButton.Right),
    };

    private readonly Joystick? pad;

    /// <param name="pad">What he holds; null for the keyboard.</param>
    public TestLearner(Joystick? pad)
    {
        this.pad = pad;
        var before = Log.Listener;
        // The former listener still gets each line first. Only lines logged from now on are
        // recorded, so the learner has to exist before the scene loads if errors of the loading
        // are to be seen.
        Log.Listener = line =>
        {
            before?.Invoke(line);
            Lines.Add(line);
        };
    }

    public List<string> Lines { get; } = [];

    /// <summary>Runs after every frame.</summary>
    public Action? Watch { get; set; }

    /// <summary>
    /// A live query over Lines: each enumeration also finds errors logged since the last one.
    /// </summary>
    public IEnumerable<string> Errors => Lines.Where(static line => line.StartsWith("Error", StringComparison.Ordinal));

    /// <summary>The first-run steps that reached the analytics, in order.</summary>
    public static IEnumerable<string> Steps =>
        TavrelBack.Instance.Journals!.Analytics.Lines.Select(static line => Regex.Match(line, @"tutorial_step\W+(\w+)").Groups[1].Value).Where(static step => step != "");

    public static SimpleGameManager Manager => SimpleGameManager.Instance;
    /// <summary>
    /// Null while there is no manager; a type test on it is then simply false.
    /// </summary>
    public static GameManagerState? Phase => Manager?.CurrentState;
    public static GamePlayer Own => Manager.players[0][1];
    public static GamePlayer Opponent => Manager.players[1][1];
    public static bool IsPraised => TutorialManager.instance.board.check.Shown;
    public static float Gap => Vector3.Distance(Own.Transform.Position, Opponent.Transform.Position);

    /// <summary>Starts a new game with a pad plugged in and opens the school.</summary>
    public static TestLearner InSchool(bool byPad, matchData.GameMode mode = matchData.GameMode.tutorialMatchInitial, Action? before = null, HeadlessPlatform? platform = null)
    {
        Game.Reset(platform ?? new HeadlessPlatform());
        Football.Register();
        Chance.Seed(1);
        var pad = Controls.Devices.Connect("pad", PadKind.XInput);
        var learner = new TestLearner(byPad ? pad : null);
        matchData.Instance.gameMode = mode;
        // Runs after the reset and after the mode is set, so a test can still change either before
        // the scene loads.
        before?.Invoke();
        var load = Scenes.Load(SoccerTutorial.Name);
        learner.Until(() => load.Done);
        learner.Wait(0.5f);
        return learner;
    }

    /// <summary>Jumps in the script to a command such as "-pass" and starts it.</summary>
    public void Begin(string command)
    {
        // The position has to be set before the tap, because Select starts the command that the
        // counter points at.
        TutorialManager.instance.counter = TutorialManager.instance.text.IndexOf(command);
        Tap("Select");
    }

    // ---- time and fingers

    /// <summary>Game seconds.</summary>
    public void Wait(float seconds)
    {
        // Rounds to whole frames: less than half a step runs none, and Time.Step itself runs
        // exactly one.
        for (int i = 0; i < MathF.Round(seconds / Time.Step); i++)
        {
            Game.AdvanceStep();
            Watch?.Invoke();
        }
    }

    public void Until(Func<bool> happened, float limit = 30)
    {
        // The condition is tested before the first frame, so what is already true costs no time.
        // The limit counts game seconds, not real ones.
        for (float waited = 0; !happened(); waited += Time.Step)
        {
            if (waited > limit)
                throw new TimeoutException($"It has not happened within {limit} s, in {Phase?.GetType().Name}. {string.Join('\n', Errors.Take(3))}");
            Wait(Time.Step);
        }
    }

    public void Hold(string action, bool down = true)
    {
        var (key, button) = buttons[action];
        if (pad == null)
            Set(key, down);
        else if (down)
            Controls.Devices.ButtonDown(pad, button);
        else
            Controls.Devices.ButtonUp(pad, button);
    }

    public void Tap(params string[] actions)
    {
        // Press and release get a frame each, or the game might never see the button down. Two
        // actions take four frames.
        foreach (string action in actions)
        {
            Hold(action);
            Wait(Time.Step);
            Hold(action, false);
            Wait(Time.Step);
        }
    }

    /// <param name="x">-1 left, 0 at rest, 1 right.</param>
    public void Move(int x)
    {
        if (pad != null)
        {
            Controls.Devices.Tilt(pad, PadAxis.LeftX, x);
            return;
        }

        // Both keys are set each time, so a turn from right to left releases D as it presses A,
        // and 0 releases both.
        Set(Key.A, x < 0);
        Set(Key.D, x > 0);
    }

    private static void Set(Key key, bool down)
    {
        if (down)
            Controls.Devices.KeyDown(key);
        else
            Controls.Devices.KeyUp(key);
    }

    // ---- the lessons

    /// <summary>Reads every text for three seconds and passes every lesson, until the school closes.</summary>
    public void GoThroughSchool(bool fewButtons)
    {
        // One transition video has to end before the loop starts, and the next one to play ends
        // it.
        Until(static () => !transitionVideoManager.Instance.playing);
        for (int turns = 0; !transitionVideoManager.Instance.playing; turns++)
        {
            if (turns > 40)
                throw new TimeoutException($"He is stuck in {Phase?.GetType().Name}. {string.Join('\n', Errors.Take(3))}");
            if (Phase is Lesson)
            {
                Try();
                continue;
            }

            Wait(3);
            if (Phase is GameManagerState_ChooseControlls)
                Tap(fewButtons ? "UILeft" : "UIRight");
            // The phase is read again, since a lesson may have begun during the wait; on a pad,
            // Select would then be a pass.
            if (Phase is not Lesson)
                Tap("Select");
        }
    }

    /// <summary>One honest try at the current lesson. Returns when it is passed or restarts.</summary>
    public void Try()
    {
        // Kept for comparison: the try is over when the current phase is no longer this object.
        var lesson = Phase;
        switch (lesson)
        {
            case MovementLesson:
                Move(1);
                Hold("run", lesson is GameManagerState_TutorialRun);
                break;
            case GameManagerState_TutorialPass:
                PassTo(Manager.players[0][2], 1);
                PassTo(Own, -1);
                break;
            case GameManagerState_TutorialDodge:
                Approach(running: true, gap: 4, "jump");
                break;
            case GameManagerState_TutorialDodgeSlideTackle:
                Approach(running: false, gap: 4.5f, "jump");
                break;
            case GameManagerState_TutorialSlideTackle:
                Approach(running: false, gap: 5, "tackle");
                break;
            default:
                Shoot();
                break;
        }

        // Input stays held until praise or a change of phase, because a movement lesson needs it
        // to go on. If the phase has already changed, the last wait returns at once.
        Until(() => Phase != lesson || IsPraised);
        LetGo();
        Until(() => Phase != lesson);
    }

    public void LetGo()
    {
        Move(0);
        Hold("run", false);
    }

    /// <summary>Goes straight at the opponent and presses a button so many metres before him.</summary>
    public void Approach(bool running, float gap, string action)
    {
        Move(1);
        Hold("run", running);
        // Also stops when the lesson ends before the gap is reached. The direction is still held
        // afterwards: Try lets go of it, and a direct caller has to do so himself.
        Until(() => Phase is not Lesson || Gap < gap);
        Tap(action);
    }

    /// <summary>
    /// Turns towards the mate for 0.2 s, passes, and waits until that mate has the ball, so that
    /// two calls in a row make a pass and its return.
    /// </summary>
    private void PassTo(GamePlayer mate, int x)
    {
        Wait(1);
        Move(x);
        Wait(0.2f);
        Tap("pass");
        Move(0);
        Until(() => Manager.ball.Dribbler == mate || IsPraised || Phase is not Lesson);
    }

    public void Shoot(float chargeSeconds = 0.5f)
    {
        Wait(1.5f);
        Hold("shot");
        Wait(chargeSeconds);
        Hold("shot", false);
    }
}
