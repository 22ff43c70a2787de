/*
 * Checks what touches, typing and direct calls do to buttons, lists, scroll bars, text fields,
 * drop-downs, debug panels and objects in the world. The constructor resets the game and makes the
 * canvas object that tests build on; the Flat helpers place boxes and buttons, and most callbacks
 * write to log, which is compared at the end. Drag feeds a touch into the input devices and
 * advances the game between its events. Y grows upwards on the screen.
 */
namespace Sevens.EngineTests;

public sealed class ButtonTests
{
    private readonly List<string> log = [];
    private readonly SceneObject screen;

    public ButtonTests()
    {
        Game.Reset();
        screen = Canvas.Make("Screen").Object;
    }

    [Fact]
    public void Bound_actions_stay_and_follow_a_copy_while_added_ones_go()
    {
        var row = Flat.Button(screen, "Row", 0, 0).Object;
        row.Add<Named>();
        // Bind keeps the target apart from the static function, so the copy calls its own Named.
        // The lambda given to Add captures the test and stays with the first button alone.
        row.Get<Button>()!.Clicked.Bind(row.Get<Named>()!, static named => named.Log!.Add("bound of " + named.Object.Name));
        row.Get<Button>()!.Clicked.Add(() => log.Add("added"));
        var copy = row.Clone(screen);
        // Log is marked NotCopied, so both get the list by hand, before a press reads it through
        // Log!.
        row.Get<Named>()!.Log = copy.Get<Named>()!.Log = log;

        row.Get<Button>()!.Press();
        copy.Get<Button>()!.Press();
        row.Get<Button>()!.Clicked.RemoveAdded();
        row.Get<Button>()!.Press();

        Assert.Equal(["bound of Row", "added", "bound of Row(Clone)", "bound of Row"], log);
    }

    [Theory]
    // state of the button or its parents -> which of a click, Press and Clicked.Run fire the callback
    [InlineData("nothing", "click press run")]
    [InlineData("hidden", "run")]
    [InlineData("blocked", "run")]
    [InlineData("group blocked", "run")]
    [InlineData("group invisible", "run")]
    [InlineData("under a pop-up", "press run")]
    [InlineData("outside a mask", "press run")]
    public void A_click_needs_a_button_that_can_be_seen_and_used(string state, string expected)
    {
        var panel = Flat.Box(screen, "Panel", 0, 0, 500, 500);
        var button = Flat.Button(panel, "Button", 100, 100);
        Flat.Box(button.Object, "Icon").Add<Image>(); // part of the button
        string way = "";
        // The lambda captures the variable way itself, so it logs the route in use at that moment.
        button.Clicked.Add(() => log.Add(way));
        switch (state)
        {
            case "hidden": panel.Active = false; break;
            case "blocked": button.Interactable = false; break;
            case "group blocked": panel.Add<CanvasGroup>().Interactable = false; break;
            case "group invisible": panel.Add<CanvasGroup>().Alpha = 0; break;
            case "under a pop-up": Flat.Box(Canvas.Make("Pop-up", order: 6).Object, "Veil", 0, 0, 1920, 1080).Add<Image>(); break;
            // Shrunk to 120 by 120, the masked panel no longer shows the point 150, 150 that is
            // clicked below.
            case "outside a mask": panel.Add<Mask>(); panel.Place().Size = new Vector2(120, 120); break;
        }

        way = "click";
        Flat.Click(150, 150);
        way = "press";
        button.Press();
        way = "run";
        // Run fires in every state listed, Press only if the button is shown and usable, and a
        // click also needs the point to be uncovered and inside the mask.
        button.Clicked.Run();

        Assert.Equal(expected, string.Join(' ', log));
    }

    [Fact]
    public void The_second_click_of_a_double_click_does_not_act_on_what_has_just_appeared()
    {
        var next = Flat.Button(screen, "Next", 0, 0);
        // First is made last and covers Next in the same place, so the first click exposes Next
        // under the pointer.
        var first = Flat.Button(screen, "First", 0, 0);
        next.Clicked.Add(() => log.Add("next"));
        first.Clicked.Add(() => log.Add("first"));
        first.Clicked.Add(() => first.Object.Active = false);

        Flat.Click(50, 50);
        Flat.Click(50, 50);
        Assert.Equal(["first"], log);

        for (int i = 0; i < 20; i++)
            Game.AdvanceFrame(0.02);
        Flat.Click(50, 50);
        Flat.Click(50, 50); // the same button may be clicked as fast as one likes
        Assert.Equal(["first", "next", "next"], log);
    }

    [Fact]
    public void A_finger_that_leaves_the_button_or_scrolls_its_list_does_not_click()
    {
        var view = Flat.Box(screen, "View", 0, 0, 300, 300);
        var content = Flat.Box(view, "Content", 0, 0, 300, 1000);
        var scroll = view.Add<ScrollView>(list => list.Content = content.Place());
        scroll.VerticalPosition = 1;
        Flat.Button(content, "Row", 0, 700, 300, 300).Clicked.Add(() => log.Add("row"));
        Flat.Button(screen, "Alone", 1000, 0).Clicked.Add(() => log.Add("alone"));

        // The row moves up with the finger, which is still on it at the end, so only the scrolling
        // prevents the click.
        Drag(new Vector2(150, 100), new Vector2(150, 250));
        Drag(new Vector2(1050, 50), new Vector2(1300, 50));

        Assert.Empty(log);
        // The content overhangs the view by 1000 - 300 = 700, and the finger moved 150 of them.
        Assert.Equal(1 - 150 / 700f, scroll.VerticalPosition, 0.001f);
    }

    [Theory]
    // from, to -> position of the list; the thumb is the upper third of a track of 300
    [InlineData(250, 150, 0.5f)] // dragged by half its way
    [InlineData(210, -500, 0)]
    [InlineData(100, 100, 0.25f)] // a press below it brings its middle there
    public void The_mouse_drags_a_scroll_bar(float from, float to, float expected)
    {
        var view = Flat.Box(screen, "View", 0, 0, 300, 300);
        var scroll = view.Add<ScrollView>(list => list.Content = Flat.Box(view, "Content", 0, 0, 300, 900).Place());
        scroll.VerticalPosition = 1;
        var track = Flat.Box(screen, "Track", 320, 0, 12, 300);
        ScrollBar.AddTo(Flat.Box(track, "Thumb", 0, 200, 12, 100).Place(), scroll);

        Drag(new Vector2(326, from), new Vector2(326, to));

        // The thumb can travel 300 - 100 = 200. From 250 to 150 it moves 100, half of that. A
        // press at 100 puts the thumb's middle there and its lower edge at 50: 50 / 200 = 0.25.
        // Dragging far below the track stops at 0.
        Assert.Equal(expected, scroll.VerticalPosition, 0.001f);
    }

    [Theory]
    // touch position; what is there -> the pointer events that the ball gets
    [InlineData(960, 540, "ball", "down held up")]
    [InlineData(300, 540, "nothing", "")]
    [InlineData(960, 540, "a button over the ball", "")]
    public void Fingers_reach_things_in_the_world(float x, float y, string there, string expected)
    {
        new SceneObject("Camera") { Transform = { Position = new Vector3(0, 1, -10) } }.Add<Camera>();
        var ball = new SceneObject("Ball") { Transform = { Position = new Vector3(0, 1, 0) } };
        ball.Add<SphereCollider>();
        ball.Add<Touched>().Log = log;
        if (there.StartsWith("a button"))
            Flat.Button(screen, "Button", 900, 500);
        Game.AdvanceStep();

        // The drag ends away from the ball, yet held and up still go to it because it got the
        // down.
        Drag(new Vector2(x, y), new Vector2(100, 100));

        Assert.Equal(expected, string.Join(' ', log));
    }

    [Fact]
    public void Typed_letters_reach_the_text_field_alone()
    {
        var field = Flat.Box(screen, "Field", 0, 0).Add<TextField>(field => field.MostLetters = 5);
        field.Object.Add<Image>();
        field.Changed += log.Add;

        Controls.Devices.Type("lost");
        Game.AdvanceFrame(0.02);
        Flat.Click(50, 50);
        Controls.Devices.KeyDown(Key.J);
        Controls.Devices.Type("Jör\bñdan");
        Game.AdvanceFrame(0.02);

        // "lost" came before the field was clicked and is dropped. Then the backspace removes the
        // r, and the limit of 5 letters cuts off the n; the typing of the whole frame gives one
        // Changed.
        Assert.Equal(["Jöñda"], log);
        Assert.False(Controls.Player(0).Held("pass"));
    }

    [Fact]
    public void A_list_of_choices_may_be_empty_and_never_points_past_its_end()
    {
        var chooser = Flat.Box(screen, "Accounts", 500, 500, 300, 50).Add<DropDown>();
        chooser.Object.Add<Image>();
        chooser.Changed += index => log.Add($"{index}");
        chooser.Index = 3;
        Flat.Click(600, 520);
        // With no options the index falls back to 0 and the click opens nothing.
        Assert.Equal((0, false), (chooser.Index, chooser.IsOpen));

        chooser.Options = ["Ana", "Bo", "Cleo"];
        Flat.Click(600, 520);
        Flat.Click(600, 500 - 2.5f * 50); // the third row below it
        chooser.Options = ["Ana"];
        // Shortening the options moves index 2 to 0 and tells it through Changed.
        Assert.Equal(["2", "0"], log);
        Assert.False(chooser.IsOpen);
    }

    [Fact]
    public void Test_panels_are_pressed_and_keep_what_lies_below_from_it()
    {
        Flat.Button(screen, "Below", 0, 980).Clicked.Add(() => log.Add("below"));
        var panel = screen.Add<Panel>();
        Game.AdvanceFrame(0.02);

        // Debug rectangles count from the top: 1030 of 1080 is 50 below it, inside the panel's
        // button and also over Below, which must not notice.
        Flat.Click(50, 1030);
        Flat.Click(250, 1030);
        Controls.Devices.Type("Hi");
        Game.AdvanceFrame(0.02);

        Assert.Equal((1, "Hi"), (panel.Presses, panel.Text));
        Assert.Empty(log);
    }

    /// <summary>
    /// The frame after each event lets down, held and up be seen one by one.
    /// </summary>
    private static void Drag(Vector2 from, Vector2 to)
    {
        Controls.Devices.TouchDown(1, from);
        Game.AdvanceFrame(0.02);
        Controls.Devices.TouchMove(1, to);
        Game.AdvanceFrame(0.02);
        Controls.Devices.TouchUp(1);
        Game.AdvanceFrame(0.02);
    }

    private sealed class Touched : Component, IPointerListener
    {
        public List<string> Log { get; set; } = [];

        public void OnPointerDown(Touch touch) => Log.Add("down");

        public void OnPointerHeld(Touch touch) => Log.Add("held");

        public void OnPointerUp(Touch touch) => Log.Add("up");
    }

    private sealed class Panel : Component
    {
        public int Presses { get; private set; }
        public string Text { get; private set; } = "";

        protected override void OnDebugGui()
        {
            // The press comes back as the return value, and the edited text must be stored and
            // handed in again on the next call.
            if (DebugGui.Button(new Rect(0, 0, 100, 100), "Press me"))
                Presses++;
            Text = DebugGui.TextField(new Rect(200, 0, 100, 100), Text);
        }
    }

    private sealed class Named : Component
    {
        [NotCopied]
        public List<string>? Log { get; set; }
    }
}
