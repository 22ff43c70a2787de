/*
 * Feeds key, pad, mouse and touch events into `Controls.Devices` and checks which state the driven
 * footballer enters, where he aims and where the ball goes. An event takes effect only when the
 * match advances, so the tests alternate between input and steps. `Give` and `ReceivePass` set up
 * the ball and the player, `Press` holds keys down, and `Swipe` reads the aim. The second half of
 * the tests is about aiming by stick, mouse and finger.
 */
namespace Sevens.Tests.Players;

/// <summary>What each button does, on the keyboard and on a controller, and where kicks and slides go.</summary>
public class InputTests
{
    private readonly TestMatch match = TestMatch.InOpenPlay();
    private readonly GamePlayer player;

    public InputTests()
    {
        match.Manager.easyMobileControllers = false;
        player = match.Drive(match.Player(0, 5));
    }

    private static InputDevices Devices => Controls.Devices;

    /// <summary>
    /// Whose ball it is decides what a button means: with `Ours` the tested player carries it, with
    /// `Theirs` player 5 of the other team does, and with `Loose` nobody.
    /// </summary>
    public enum Ball { Ours, Loose, Theirs }

    [Theory]
    [InlineData(Ball.Loose, Key.J, PadButton.South, typeof(GamePlayerState_LoosePassing))]
    [InlineData(Ball.Loose, Key.K, PadButton.East, typeof(GamePlayerState_SolveLooseInput))]
    [InlineData(Ball.Loose, Key.L, PadButton.West, typeof(GamePlayerState_LooseLobbing))]
    [InlineData(Ball.Loose, Key.I, PadButton.North, typeof(GamePlayerState_LooseDeepPass))]
    [InlineData(Ball.Theirs, Key.J, PadButton.South, typeof(GamePlayerState_Tackle))]
    [InlineData(Ball.Theirs, Key.K, PadButton.East, typeof(GamePlayerState_SlideTackling))]
    [InlineData(Ball.Theirs, Key.L, PadButton.West, typeof(GamePlayerState_TryToHit))]
    [InlineData(Ball.Ours, Key.J, PadButton.South, typeof(GamePlayerState_Passing))]
    [InlineData(Ball.Ours, Key.K, PadButton.East, typeof(GamePlayerState_SolveKicking))]
    [InlineData(Ball.Ours, Key.L, PadButton.West, typeof(GamePlayerState_Lobbing))]
    [InlineData(Ball.Ours, Key.I, PadButton.North, typeof(GamePlayerState_DeepPass))]
    [InlineData(Ball.Ours, Key.Space, PadButton.RightShoulder, typeof(GamePlayerState_DodgeAir))]
    public void Keys_and_controllers_do_the_same(Ball whose, Key key, PadButton button, Type action)
    {
        // The keyboard goes first, because afterwards person 0 is assigned the pad. `StateAfter`
        // sets the scene anew for both.
        Assert.Equal(action, StateAfter(whose, () => Devices.KeyDown(key), () => Devices.KeyUp(key)));

        var pad = Devices.Connect("pad");
        Controls.Player(0).Assign(pad);
        Assert.Equal(action, StateAfter(whose, () => Devices.ButtonDown(pad, button), () => Devices.ButtonUp(pad, button)));
    }

    // Some actions begin when the button goes down, others when it goes up.
    private Type StateAfter(Ball whose, Action press, Action release)
    {
        Give(whose);
        var before = player.CurrentState;
        press();
        match.Steps(1);
        release();
        // If pressing was enough, another step could already carry him past the state in question.
        // So time goes on only if the release has yet to be handled.
        if (player.CurrentState == before)
            match.Steps(1);
        return player.CurrentState!.GetType();
    }

    private void Give(Ball whose)
    {
        // Full strength keeps an earlier action's cost from getting the next one refused.
        player.staminaMeter = 1;
        player.Transform.Position = Vector3.Zero;
        // The ball is first freed from whatever the last call left behind, and only then handed to
        // a carrier, so `Give` can be called repeatedly in one test.
        match.Ball.Dribbler = null;
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.Transform.Position = new Vector3(3, 0.2f, 0);
        match.Ball.SetVelocity(Vector3.Zero);
        player.SetState<GamePlayerState_PlayerControlled>(null);
        if (whose != Ball.Loose)
            match.Ball.SetState<BallState_Dribbling>(FSMData.Carrier(whose == Ball.Ours ? player : match.Player(1, 5)));
        if (whose == Ball.Ours)
            player.GoDribbling();
        // This step lets the new states settle before the caller remembers the current one.
        match.Steps(1);
    }

    [Theory]
    // Pass, lob, through ball
    [InlineData(Key.J)]
    [InlineData(Key.L)]
    [InlineData(Key.I)]
    public void Whoever_keeps_holding_the_stick_still_gets_his_own_pass(Key key)
    {
        match.Freeze();
        // The others line up far behind, spread by their `iidd`, which leaves the mate as the one
        // sensible receiver.
        foreach (var other in match.Everybody)
            other.Transform.Position = new Vector3(-60, 0, 4 * other.iidd);
        var mate = match.Player(0, 3);
        mate.Transform.Position = new Vector3(8, 0, 5);
        match.GiveBall(player, new Vector3(-10, 0, 0));
        mate.SetState<GamePlayerState_AutoAttack>(null);
        // The stick points almost at the mate: he is 18 m ahead and 5 m aside, a slope of 0.28
        // against 0.3. It is not let go before the ball has arrived.
        TestMatch.Tilt(0, 1, 0.3f);
        Press(key);
        match.Seconds(0.2f);
        Devices.KeyUp(key);
        match.Until(() => match.Ball.Dribbler == mate, limit: 3);
    }

    [Fact]
    public void Who_is_missed_by_a_pass_runs_after_it_though_he_still_holds_the_stick_of_the_kick()
    {
        match.Freeze();
        // The stick has to be tilted, and a step passed, before he starts to receive; only then is
        // it the stick of the kick.
        TestMatch.Tilt(0, 1, 0);
        match.Steps(1);
        // The ball passes 5 m to his side, out of reach, so he gets ahead along x only by running
        // after it.
        ReceivePass(new Vector3(-10, 0.2f, 5), new Vector3(25, 0, 0));
        match.Seconds(2);

        Assert.InRange(player.Transform.Position.X, 3, 20);
    }

    /// <summary>
    /// A stick held unchanged since the kick is ignored (1, 1 gives 0), but a changed one counts
    /// (1, -1 gives -1). Without a landing point he goes towards the ball, yet not away from it.
    /// </summary>
    [Theory]
    // stick at the kick and afterwards, landing point known -> his direction along x; the ball is to his left
    [InlineData(0, 0, true, 0)]
    [InlineData(0, -1, true, -1)]
    [InlineData(0, 1, true, 1)]
    [InlineData(1, 1, true, 0)]
    [InlineData(1, -1, true, -1)]
    [InlineData(0, 0, false, 0)]
    [InlineData(0, -1, false, -1)]
    [InlineData(0, 1, false, 0)]
    public void A_receiver_moves_only_as_the_stick_says_and_the_stick_of_the_kick_says_nothing(float atKick, float later, bool isLob, int way)
    {
        match.Freeze();
        TestMatch.Tilt(0, atKick, 0);
        match.Steps(1);
        ReceivePass(new Vector3(-25, 0.2f, 0), isLob ? new Vector3(10, 9, 0) : new Vector3(8, 0, 0), isLob ? FSMData.Landing(new Vector3(-8, 0, 0)) : null);
        // The new tilt comes after the receiving state has begun, so it differs from the one held
        // at the kick.
        TestMatch.Tilt(0, later, 0);
        match.Seconds(0.5f);

        // Rounding to whole metres first makes a drift of less than half a metre count as standing
        // still.
        Assert.Equal(way, MathF.Sign(MathF.Round(player.Transform.Position.X)));
    }

    [Theory]
    [InlineData(Key.J, typeof(GamePlayerState_Passing))]
    [InlineData(Key.K, typeof(GamePlayerState_SolveKicking))]
    public void A_button_pressed_just_before_the_ball_arrives_counts(Key key, Type kick)
    {
        match.Freeze();
        ReceivePass(new Vector3(-5, 0.2f, 0), new Vector3(20, 0, 0));
        // The ball needs about 0.25 seconds for its 5 m. The key goes down after 0.12 and up after
        // 0.16, so the wish must be remembered until the ball is there.
        match.Steps(3);
        Devices.KeyDown(key);
        match.Steps(1);
        Devices.KeyUp(key);
        match.Until(() => player.CurrentState!.GetType() == kick, limit: 0.6f);
    }

    [Theory]
    [InlineData(typeof(GamePlayerState_Dodge), 0.04f)]
    [InlineData(typeof(GamePlayerState_Dodge), 0.5f)]
    [InlineData(typeof(GamePlayerState_DodgeAir), 0.04f)]
    [InlineData(typeof(GamePlayerState_DodgeAir), 0.5f)]
    public void A_kick_asked_for_during_a_trick_follows_it(Type trick, float after)
    {
        Give(Ball.Ours);
        if (trick == typeof(GamePlayerState_Dodge))
            player.TryToDodge();
        else
            player.TryToDodgeAir();
        match.Seconds(after);
        Assert.IsType(trick, player.CurrentState);
        match.Press(Key.J);
        // The limit shrinks by the time already spent, so the pass has to start within about a
        // second of the trick's beginning, however early it was asked for.
        match.Until(() => player.CurrentState is GamePlayerState_Passing, limit: 1 - after);
    }

    // ---- gestures

    [Fact]
    public void A_shot_goes_along_the_stick_and_without_one_towards_the_goal()
    {
        player.Transform.Position = new Vector3(60, 0, 20);
        Press(Key.K);
        Assert.Equal((player.goalPoint - player.Transform.Position).Normalized(), Swipe(player));

        // K is still down from above, so the aim changes during the charge. Left and up together
        // give (-1, 0, 1), which is 0.707 each way at length 1.
        Press(Key.A, Key.W);
        Devices.KeyUp(Key.K);
        match.Steps(1);
        Assert.Equal(new Vector3(-0.707f, 0, 0.707f), Swipe(player), Near);
    }

    [Theory]
    // aim key, seconds of charge -> z at the goal line, minimum speed
    [InlineData(Key.W, 1.2f, 4.8f, 32)]
    [InlineData(Key.S, 0.1f, -4.4f, 27)]
    public void The_stick_aims_into_a_corner_and_a_long_press_shoots_hard(Key aim, float seconds, float z, float speed)
    {
        // A curve that is 0 at both ends takes the scatter out of the shot; otherwise half a metre
        // of tolerance would be a matter of luck.
        player.GetState<GamePlayerState_Shooting>().aimSpread = new Curve((1, 0), (2, 0));
        match.GiveBall(player, new Vector3(52, 0, 8));
        Press(Key.D, aim, Key.K);
        // `Press` has already held the key for four steps, so the charge lasts that much longer
        // than `seconds`.
        match.Seconds(seconds);
        Devices.KeyUp(Key.K);
        match.Until(() => match.Ball.CurrentState is BallState_Loose, limit: 1);

        var from = match.Ball.Transform.Position;
        var way = match.Ball.rb.Velocity;
        // The ball's path is extended in a straight line to x = 68.5. From (52, 8) with a velocity
        // of 20 along x and -4 along z it gets there at 8 - 0.2 * 16.5 = 4.7.
        Assert.InRange(from.Z + way.Z / way.X * (68.5f - from.X), z - 0.5f, z + 0.5f);
        Assert.InRange(way.Length(), speed, speed + 10);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(-1.5f)]
    public void A_shot_without_aim_goes_to_the_side_that_the_goalkeeper_leaves_open(float keeperZ)
    {
        match.Freeze();
        player.GetState<GamePlayerState_Shooting>().aimSpread = new Curve((1, 0), (2, 0));
        match.Player(1, 0).Transform.Position = new Vector3(66, 0, keeperZ);
        match.GiveBall(player, new Vector3(45, 0, 0));
        Press(Key.K);
        match.Seconds(0.4f);
        Devices.KeyUp(Key.K);
        match.Until(() => match.Ball.CurrentState is BallState_Loose, limit: 1);

        // He shoots from z = 0, so the sign of the ball's z velocity alone tells the side.
        Assert.Equal(-MathF.Sign(keeperZ), MathF.Sign(match.Ball.rb.Velocity.Z));
    }

    /// <summary>
    /// Drags of 300 and about 283 pixels set the aim, while the 141 pixels of the last row are too
    /// short and leave it on the goal.
    /// </summary>
    [Theory]
    // drag in pixels from the middle of the screen's right half -> the aim; a short drag aims at the goal
    [InlineData(0, 300, 0, 1)]
    [InlineData(-200, -200, -0.707f, -0.707f)]
    [InlineData(100, 100, 1, 0)]
    public void A_drag_of_the_mouse_points_where_it_goes(float right, float up, float x, float z)
    {
        var start = new Vector2(1440, 540);
        Devices.MouseMove(start);
        // The button goes down before the mouse moves, which makes `start` the origin of the drag.
        Press(Key.K, Key.MouseLeft);
        Devices.MouseMove(start + new Vector2(right, up));
        match.Steps(2);

        // With z at 0 the goal lies exactly along +x, the (1, 0) that the last row expects.
        player.Transform.Position = player.Transform.Position with { Z = 0 }; // the goal lies to the right
        match.Steps(1);
        Assert.Equal(new Vector3(x, 0, z), Swipe(player), Near);
    }

    [Fact]
    public void Nobodys_shot_follows_somebody_elses_finger()
    {
        var pad = Devices.Connect("pad");
        Controls.Player(1).Assign(pad);
        var other = match.Drive(match.Player(1, 4), person: 1);
        Devices.Tilt(pad, PadAxis.LeftY, -1);
        Devices.ButtonDown(pad, PadButton.East);
        // The four steps in here handle the pad's input as well, so both people aim at the same
        // time and in opposite directions.
        Press(Key.K, Key.W);

        Assert.Equal((Vector3.UnitZ, -Vector3.UnitZ), (Swipe(player), Swipe(other)));
        Assert.False(match.Player(0, 3).PlayerInput.gesture.gestureIsSwipe);
    }

    [Fact]
    public void A_drag_alone_slides_into_the_opponent()
    {
        // Here no action key is held: with the touch controls active, the drag itself has to start
        // the slide.
        match.Manager.touchControls!.Active = true;
        Give(Ball.Theirs);
        Devices.MouseMove(new Vector2(1440, 540));
        Press(Key.MouseLeft);
        Devices.MouseMove(new Vector2(1440, 840));
        match.Steps(2);
        Devices.KeyUp(Key.MouseLeft);
        match.Steps(2);

        Assert.IsType<GamePlayerState_SlideTackling>(player.CurrentState);
        Assert.Equal(Vector3.UnitZ, Swipe(player), Near);
    }

    [Fact]
    public void The_pad_is_there_for_fingers_only()
    {
        var pad = match.Manager.GetTouchInputHandler()!.pad!;
        match.Manager.touchControls!.Active = true;
        match.Steps(1);
        // Active touch controls alone do not show the pad; it takes a finger.
        Assert.Equal(0, pad.Alpha);

        var start = player.Transform.Position;
        Devices.TouchDown(7, new Vector2(300, 300));
        match.Steps(1);
        Devices.TouchMove(7, new Vector2(300, 500));
        match.Steps(20);
        Assert.Equal(1, pad.Alpha);
        Assert.True(player.Transform.Position.Z > start.Z + 1);

        Devices.TouchUp(7);
        match.Steps(20);
        // Lifting the finger does not hide the pad, but the next key does.
        Assert.Equal(1, pad.Alpha);
        Press(Key.D);
        Assert.Equal(0, pad.Alpha);
    }

    private static Vector3 Swipe(GamePlayer of)
    {
        Assert.True(of.PlayerInput.gesture.gestureIsSwipe);
        return of.PlayerInput.gesture.swipeDirection;
    }

    /// <summary>
    /// The keys stay down when this returns. Callers that want a release must send `KeyUp`
    /// themselves and advance the match.
    /// </summary>
    private void Press(params Key[] keys)
    {
        foreach (var key in keys)
            Devices.KeyDown(key);
        match.Steps(4);
    }

    /// <summary>
    /// Serves `Assert.Equal` as its comparer, because expected values such as 0.707 are rounded.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.01f;

    /// <summary>The player waits on the centre spot for a team-mate's pass.</summary>
    private void ReceivePass(Vector3 from, Vector3 velocity, FSMData? data = null)
    {
        player.Transform.Position = Vector3.Zero;
        // With a team-mate as the last to touch it, the moving ball is a pass from his own side.
        match.Ball.LastPlayerTouched = match.Player(0, 3);
        match.Ball.SetPosition(from);
        match.Ball.SetVelocity(velocity);
        // The state comes last, so that it begins with the ball already placed and moving. Without
        // `data` no landing point is known.
        player.SetState<GamePlayerState_RecivePass>(data);
    }
}
