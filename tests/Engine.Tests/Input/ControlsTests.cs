/*
 * Checks how raw device events become the buttons, axes, touches and rumble that the game works
 * with. Tests feed keys, touches and pads into Controls.Devices, advance the game where time
 * matters, and read the result through Controls.Player, Pointer, events or the list that a Watcher
 * fills. The constructor resets the game with a platform that writes rumble messages to a list
 * instead of driving motors.
 */
namespace Sevens.EngineTests.Input;

public sealed class ControlsTests
{
    private readonly List<string> rumbles = [];

    public ControlsTests() => Game.Reset(new Platform { OnRumble = (joystick, left, right) => rumbles.Add($"{joystick}: {left} {right}") });

    /// <summary>
    /// A step is 0.04 s, so with short frames the frame sees the press before the step does, and
    /// from 0.04 s on the step runs first. Two steps in one frame of 0.09 s must still report a
    /// single press.
    /// </summary>
    [Theory]
    // seconds of each frame; frames between press and release -> what frames and steps see of the button
    [InlineData(0.01, 0, "frame down, frame up, step down, step up")] // four frames a step
    [InlineData(0.01, 1, "frame down, frame up, step down, step up")]
    [InlineData(0.04, 0, "step down, frame down, step up, frame up")]
    [InlineData(0.09, 0, "step down, frame down, step up, frame up")] // two steps a frame
    [InlineData(0.09, 2, "step down, frame down, step up, frame up")]
    public void Every_press_is_seen_once_by_frames_and_once_by_steps(double frame, int heldFrames, string expected)
    {
        var seen = Watch("shot");
        Game.AdvanceFrame(frame);
        Controls.Devices.KeyDown(Key.K);
        for (int i = 0; i < heldFrames; i++)
            Game.AdvanceFrame(frame);
        Controls.Devices.KeyUp(Key.K);
        // Twelve frames of 0.01 s cover three steps, room for the steps to see down and up one
        // after the other.
        for (int i = 0; i < 12; i++)
            Game.AdvanceFrame(frame);

        Assert.Equal(expected, string.Join(", ", seen));
    }

    [Fact]
    public void What_is_pressed_in_the_pause_is_no_kick_afterwards()
    {
        var seen = Watch("shot");
        Time.Scale = 0;
        // No step runs at scale 0, so steps cannot take up this press; it must lapse and not wait
        // for the first step after the pause.
        Tap(Key.K);
        Time.Scale = 1;
        Game.AdvanceStep();

        Assert.DoesNotContain("step down", seen);
    }

    [Theory]
    // The pause menu may open on Escape's press or on its release. The same key stroke must not close it again.
    [InlineData(true)]
    [InlineData(false)]
    public void Escape_opens_the_pause_and_closes_it(bool opensAtOnce)
    {
        var log = new List<string>();
        Controls.InPlay = true;
        new SceneObject("Pause").Add<EachFrame>().Run = () =>
        {
            var player = Controls.Player(0);
            bool opens = player.Released("Options") || (opensAtOnce && Controls.KeyPressed(Key.Escape));
            // The conditional binds weaker than ||, so while paused either Options released or
            // Back pressed closes the menu. A stroke that opened on its press must therefore not
            // report its own release, or the log would get an extra "closed".
            if (Controls.InPlay ? opens : player.Released("Options") || player.Pressed("Back"))
            {
                Controls.InPlay = !Controls.InPlay;
                log.Add(Controls.InPlay ? "closed" : "open");
            }
        };

        for (int i = 0; i < 4; i++)
            Tap(Key.Escape);

        Assert.Equal(["open", "closed", "open", "closed"], log);
    }

    [Theory]
    [InlineData("Default", Key.J, "pass steal")]
    [InlineData("Default", Key.U, "solvepass")]
    [InlineData("Type2", Key.J, "shot steal")]
    [InlineData("Type2", Key.L, "deeppass push")]
    public void Keys_feed_the_actions_of_the_chosen_layout(string layout, Key key, string expected)
    {
        Controls.Player(0).EnableMap("Game", "Default", layout == "Default");
        Controls.Player(0).EnableMap("Game", "Type2", layout == "Type2");
        Controls.Devices.KeyDown(key);
        Game.AdvanceStep();

        string[] actions = ["pass", "solvepass", "deeppass", "shot", "lob", "jump", "run", "change", "gkrush", "tackle", "push", "steal"];
        Assert.Equal(expected, string.Join(' ', actions.Where(Controls.Player(0).Pressed)));
    }

    [Fact]
    public void Signs_show_the_letters_of_the_players_keyboard()
    {
        Game.Reset(new FrenchKeyboard());
        var signs = new[] { "change", "move", "pass", "Select" }.Select(Controls.Player(0).SignOf);
        // The key labelled A on this keyboard is Key.Q, hence key_a for change; J keeps its
        // letter.
        Assert.Equal(["key_a", "keys_move_azerty", "key_j", "key_enter"], signs);
    }

    [Fact]
    public void Letters_for_a_text_field_press_no_buttons_but_one_can_leave_it()
    {
        Controls.IsTyping = true;
        foreach (var key in new[] { Key.J, Key.Backspace, Key.Down })
            Controls.Devices.KeyDown(key);
        Controls.Devices.Type("j");

        var player = Controls.Player(0);
        // The first step delivers the text and holds back even UIDown. In the second UIDown is
        // held, while J and Backspace, still pressed, give neither pass nor Back.
        Game.AdvanceStep();
        Assert.Equal((false, "j"), (player.Held("UIDown"), Controls.Typed));
        Game.AdvanceStep();
        Assert.Equal((false, false, true), (player.Held("pass"), player.Held("Back"), player.Held("UIDown")));
    }

    [Fact]
    public void A_short_tap_begins_in_one_frame_and_ends_in_the_next()
    {
        var phases = new List<string>();
        Controls.Devices.TouchDown(5, new Vector2(10, 20));
        Controls.Devices.TouchUp(5);
        Controls.Devices.MouseMove(new Vector2(1, 2));
        Controls.Devices.KeyDown(Key.MouseLeft);
        for (int i = 0; i < 3; i++)
        {
            Game.AdvanceStep();
            phases.Add(string.Join(' ', Pointer.Touches.ToArray().Select(touch => $"{touch.Id} {touch.Phase}")));
        }

        // Down and up arrive before the first frame, so the end is put off by one frame. The mouse
        // joins the list as touch -1 and stays Held.
        Assert.Equal(["5 Began -1 Began", "5 Ended -1 Held", "-1 Held"], phases);
    }

    [Fact]
    public void Sticks_and_keys_move_the_same_axis_and_rest_at_zero()
    {
        var player = Controls.Player(0);
        var pad = Controls.Devices.Connect("Pad");
        // The order of calls matters: each one sets the tilt, advances 0.05 s and then reads, so a
        // key's ramp goes on from call to call.
        float Axis(float tilt)
        {
            Controls.Devices.Tilt(pad, PadAxis.LeftX, tilt);
            Game.AdvanceFrame(0.05);
            return player.Axis("Move Horizontal");
        }

        Assert.Equal([0, 0, -1, 0], new[] { Axis(0), Axis(0.19f), Axis(-1), Axis(0.1f) });
        Assert.InRange(Axis(0.5f), 0.3f, 0.5f);

        Axis(0);
        Controls.Devices.KeyDown(Key.A);
        // A key moves the axis by 0.5 in a frame of 0.05 s, so it needs two frames to reach -1;
        // letting go returns it to 0 within one frame.
        Assert.Equal(-0.5f, Axis(0), 0.001f);
        Assert.Equal(-1, Axis(0), 0.001f);
        Controls.Devices.KeyUp(Key.A);
        Assert.Equal(0, Axis(0));
    }

    [Theory]
    // what is unplugged, what is plugged in afterwards -> ids and players, in the order of the new ones
    [InlineData("0", "A", "0/0")]
    [InlineData("0 1", "B A", "1/1 0/0")] // each gets its old slot back
    [InlineData("0", "C", "0/0")] // a replacement
    [InlineData("0 1", "B C", "1/1 0/0")]
    [InlineData("", "C", "2/2")]
    public void A_joystick_that_is_plugged_in_takes_the_place_of_the_missing_one(string unplugged, string plugged, string expected)
    {
        var pads = new[] { Controls.Devices.Connect("A"), Controls.Devices.Connect("B") };
        var told = new List<string>();
        // Connected is subscribed after A and B, so told holds just the later pads. Single throws
        // unless exactly one player owns the pad.
        Controls.Connected += pad => told.Add($"{pad.Id}/{Controls.Players.Single(player => player.Joysticks.Contains(pad)).Id}");
        Controls.Disconnecting += pad => Assert.Contains(pad, Controls.Joysticks);
        Controls.Disconnected += pad => Assert.DoesNotContain(pad, Controls.Joysticks);

        // Without the option an empty string would yield one empty entry, which int.Parse rejects.
        foreach (string pad in unplugged.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Controls.Devices.Disconnect(pads[int.Parse(pad)]);
        foreach (string model in plugged.Split(' '))
            Controls.Devices.Connect(model);

        Assert.Equal(expected, string.Join(' ', told));
        Assert.Equal(Controls.Joysticks.OrderBy(pad => pad.Id), Controls.Joysticks);
    }

    [Fact]
    public void Motors_stop_by_themselves_and_get_few_messages()
    {
        var pad = Controls.Devices.Connect("Pad");
        Time.Scale = 0; // rumble uses real time
        pad.Rumble(1, 0.5f, 0.2f, 0.1f);
        pad.Rumble(0.75f, 0.5f, 0.2f, 0.1f);
        for (int i = 0; i < 50; i++)
            Game.AdvanceFrame(0.01);

        // Each motor has its own duration: the right one ends after 0.1 s, the left after 0.2 s.
        // The 50 frames send no repeats, only the changes.
        Assert.Equal(["0: 1 0.5", "0: 0.75 0.5", "0: 0.75 0", "0: 0 0"], rumbles);
    }

    /// <summary>
    /// Two frames of 0.02 s on each side of the release make one step each at scale 1, so frames
    /// and steps both get to see either half of the stroke.
    /// </summary>
    private static void Tap(Key key)
    {
        Controls.Devices.KeyDown(key);
        Game.AdvanceFrame(0.02);
        Game.AdvanceFrame(0.02);
        Controls.Devices.KeyUp(key);
        Game.AdvanceFrame(0.02);
        Game.AdvanceFrame(0.02);
    }

    private static List<string> Watch(string action)
    {
        var seen = new List<string>();
        new SceneObject("Watcher").Add<Watcher>(watcher =>
        {
            watcher.Action = action;
            watcher.Seen = seen;
        });
        return seen;
    }

    private sealed class Watcher : Component
    {
        public string Action = "";
        public List<string> Seen = [];

        protected override void OnPhysicsStep() => Look("step");

        protected override void OnFrame() => Look("frame");

        private void Look(string rhythm)
        {
            if (Controls.Player(0).Pressed(Action))
                Seen.Add($"{rhythm} down");
            if (Controls.Player(0).Released(Action))
                Seen.Add($"{rhythm} up");
        }
    }

    private sealed class EachFrame : Component
    {
        public Action? Run;

        protected override void OnFrame() => Run?.Invoke();
    }

    /// <summary>AZERTY.</summary>
    private sealed class FrenchKeyboard : HeadlessPlatform, IPlatform
    {
        /// <summary>
        /// This is no override. Calls through IPlatform reach it because the class names that
        /// interface again; otherwise they would go past it.
        /// </summary>
        public Key LabelOf(Key key) => key switch { Key.Q => Key.A, Key.A => Key.Q, Key.W => Key.Z, Key.Z => Key.W, _ => key };
    }

    private sealed class Platform : HeadlessPlatform
    {
        public required Action<int, float, float> OnRumble;

        public override void Rumble(int joystick, float left, float right, float leftSeconds, float rightSeconds) => OnRumble(joystick, left, right);
    }
}
