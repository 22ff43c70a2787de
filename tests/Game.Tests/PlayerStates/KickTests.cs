/*
 * Lets a human-controlled kicker pass, lob, cross and shoot, and measures when the ball leaves,
 * where it goes and who gets it. The constructor waits, freezes the match and hands over control
 * of the kicker. GiveBall clears the field, so tests place the men they need after it. Input
 * usually goes through Controls, and StepsUntilTheBallLeaves or match.Until then runs the match up
 * to the moment that is checked.
 */
namespace Sevens.Tests.PlayerStates;

/// <summary>When the ball leaves the foot, to whom, and where it comes down.</summary>
public class KickTests
{
    private readonly TestMatch match = TestMatch.InOpenPlay(home: 1);
    private readonly GamePlayer kicker;

    public KickTests()
    {
        match.Seconds(1); // wait until the physics materials of ground and ball are set
        match.Freeze();
        kicker = match.Drive(match.Player(0, 5));
    }

    /// <summary>Gives the kicker the ball and moves everybody else away.</summary>
    private void GiveBall(Vector3 at)
    {
        // Can be called again for a second kick in the same test. The loop moves the kicker too,
        // so he gets the ball only after it.
        match.Freeze();
        foreach (var player in match.Everybody)
            player.Transform.Position = new Vector3(-40 - 3 * player.iidd, 0, 45 * player.courtSide);
        match.GiveBall(kicker, at);
        match.Steps(5);
    }

    private int StepsUntilTheBallLeaves()
    {
        int steps = 0;
        // The count is a side effect of the condition: ++steps is reached only while the ball is
        // not loose and is never below 0, so it cannot end the wait. A ball that is loose already
        // gives 0.
        match.Until(() => match.Ball.CurrentState is BallState_Loose || ++steps < 0, limit: 4);
        return steps;
    }

    [Fact]
    public void The_ball_leaves_when_the_foot_strikes()
    {
        GiveBall(Vector3.Zero);
        match.Tap(0, "lob");
        int steps = StepsUntilTheBallLeaves();

        GiveBall(Vector3.Zero);
        // Slowed only after the ball is his again, so the two kicks differ in nothing but speed.
        // Comparing them cancels the steps that both share: 10 - 3 leaves 7.
        kicker.animator.Speed = 0.25f;
        match.Tap(0, "lob");

        // The standing wind-up takes 0.1 s, or 3 steps; the lengthened one takes 10.
        Assert.Equal(steps + 7, StepsUntilTheBallLeaves());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(45)]
    [InlineData(90)]
    [InlineData(135)]
    [InlineData(180)]
    [InlineData(225)]
    [InlineData(270)]
    [InlineData(315)]
    public void A_tapped_pass_reaches_the_man_whom_the_stick_points_at(float degrees)
    {
        GiveBall(Vector3.Zero);
        var target = match.Player(0, 6);
        target.Transform.Position = 15 * Towards(degrees);
        // Together with the target these four form a ring with 72 degrees between neighbours, so
        // the stick points clearly at one man.
        for (int i = 1; i < 5; i++)
            match.Player(0, i).Transform.Position = 15 * Towards(degrees + 72 * i);

        TestMatch.Tilt(0, Towards(degrees).X, Towards(degrees).Z);
        Controls.Player(0).Press("pass", true);
        match.Steps(1);
        float pressed = Time.Now;
        Controls.Player(0).Press("pass", false);
        match.Until(() => match.DrivenBy(0) != kicker, limit: 1);
        // Control must pass to the receiver while the ball is still at the kicker's foot, so that
        // the person can already move him during the pass.
        Assert.Equal((target, match.Ball.CurrentState is BallState_Dribbling), (match.DrivenBy(0), true));
        Assert.IsType<GamePlayerState_RecivePass>(target.CurrentState);

        match.Until(() => match.Ball.Dribbler == target, limit: 3);
        Assert.InRange(Time.Now - pressed, 0, 1.5f);
    }

    /// <summary>
    /// In the first row the men are about 13.2 and 2 metres from the point 20 metres ahead, so the
    /// second is meant; in the other row they are about 10.3 and 14 metres from it, so the first
    /// is.
    /// </summary>
    [Theory]
    // metres to two men on the way of a tapped pass, which is aimed 20 m ahead -> whether the first gets it
    [InlineData(7, 22, false)]
    [InlineData(10, 34, true)]
    public void A_pass_goes_to_the_man_nearest_to_the_point_at_which_it_is_aimed(float first, float second, bool isFirst)
    {
        GiveBall(Vector3.Zero);
        match.Player(0, 6).Transform.Position = new Vector3(-first, 0, 2.5f);
        match.Player(0, 4).Transform.Position = new Vector3(-second, 0, 0);
        // A third man on the same line, 25 metres beyond that point and so farther from it than
        // the other two in both rows.
        match.Player(0, 0).Transform.Position = new Vector3(-45, 0, 0);
        TestMatch.Tilt(0, -1, 0);
        match.Tap(0, "pass");

        // The ball has no dribbler on its way, and at first it is still the kicker's; both must be
        // ruled out before the receiver can be read.
        match.Until(() => match.Ball.Dribbler.Exists() && match.Ball.Dribbler != kicker, limit: 4);
        var meant = match.Player(0, isFirst ? 6 : 4);
        Assert.Equal((meant, meant), (match.Ball.Dribbler, match.DrivenBy(0)));
    }

    [Theory]
    // degrees between the stick and the only team-mate -> whether he is meant
    [InlineData(50, true)]
    [InlineData(72, false)]
    public void A_pass_aimed_beside_the_only_man_goes_to_him_unless_the_stick_points_elsewhere(float degrees, bool isMeant)
    {
        GiveBall(Vector3.Zero);
        var only = match.Player(0, 6);
        only.Transform.Position = 25 * Towards(degrees);
        TestMatch.Tilt(0, 1, 0);
        match.Tap(0, "pass");
        StepsUntilTheBallLeaves();

        // If he is not meant, the ball must go exactly where the stick points, which is +x.
        var expected = isMeant ? only.Transform.Position.Normalized() : Vector3.UnitX;
        Assert.InRange(Vector3.Dot(match.Ball.rb.Velocity.Flat().Normalized(), expected), 0.996f, 1); // within 5 degrees
    }

    [Fact]
    public void A_pass_without_a_direction_goes_to_a_free_team_mate_if_nobody_stands_ahead()
    {
        GiveBall(Vector3.Zero);
        match.Player(1, 5).Transform.Position = new Vector3(14, 0, 0);
        // He is the nearer of the two, about 8.9 metres away against 12.6, but has an opponent
        // within 3 metres of him. The other must therefore be chosen for being free, not for being
        // near.
        match.Player(0, 3).Transform.Position = new Vector3(-4, 0, 8);
        match.Player(1, 3).Transform.Position = new Vector3(-6, 0, 10); // covers him
        match.Player(0, 4).Transform.Position = new Vector3(-12, 0, -4);
        match.Tap(0, "pass");

        match.Until(() => match.Ball.Dribbler.Exists() && match.Ball.Dribbler != kicker, limit: 4);
        Assert.Same(match.Player(0, 4), match.Ball.Dribbler);
    }

    /// <summary>
    /// A unit vector on the ground: +x turned about the vertical axis, so 0 gives +x and 180 gives
    /// -x. Tests multiply it by metres for a place, or use X and Z as the tilt of the stick.
    /// </summary>
    private static Vector3 Towards(float degrees) => Vector3.Transform(Vector3.UnitX, Vectors.FromAngles(new Vector3(0, degrees, 0)));

    [Fact]
    public void A_pass_runs_straight_however_the_ball_span_before()
    {
        GiveBall(Vector3.Zero);
        var target = match.Player(0, 6);
        target.Transform.Position = new Vector3(30, 0, 0);
        Controls.Player(0).Tilt("Move Horizontal", 1);
        // The spin must be set after GiveBall, which runs some steps, and before the kick that has
        // to get rid of it.
        match.Ball.rb.AngularVelocity = new Vector3(0, 30, 30);
        match.Tap(0, "pass");
        StepsUntilTheBallLeaves();
        match.Until(() => match.Ball.Transform.Position.X > 25, limit: 3);

        Assert.InRange(match.Ball.Transform.Position.Z, -0.5f, 0.5f);
    }

    [Fact]
    public void A_loose_ball_can_be_struck_soon_after_a_goalkeeper_has_kicked_one_from_his_hands()
    {
        var keeper = match.Player(1, 0);
        match.GiveIntoHands(keeper);
        match.Until(() => keeper.CurrentState is GamePlayerState_Kicking, limit: 10);
        match.Until(() => keeper.CurrentState is not GamePlayerState_Kicking, limit: 3);
        match.Seconds(1.2f); // no ball can be struck for 1 s

        GiveBall(new Vector3(-2, 0, 0));
        // The ball now lies loose two metres in front of the kicker, so the button has to start a
        // strike at a free ball and not a shot out of a dribble.
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetPosition(new Vector3(0, 0.2f, 0));
        match.Seconds(1.2f);
        match.Press(Key.K);

        match.Until(() => match.Ball.rb.Velocity.Length() > 8, limit: 3);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_cross_can_be_headed_at_either_end(int side)
    {
        // Used only to clear the field. Control then goes to the crosser of the given side, and
        // courtSide mirrors the places, so the second row plays the same scene at the other goal.
        GiveBall(Vector3.Zero);
        var crosser = match.Drive(match.Player(side, 5));
        var mate = match.Player(side, 6);
        mate.Transform.Position = new Vector3(54 * mate.courtSide, 0, 0);
        match.GiveBall(crosser, new Vector3(55 * crosser.courtSide, 0, 32));
        match.Steps(5);
        match.Tap(0, "lob");
        StepsUntilTheBallLeaves();
        match.Seconds(0.3f);
        // The header is charged while the cross is in the air: the button goes down 0.3 seconds
        // after the kick and is held for another 0.3.
        Controls.Player(0).Press("shot", true);
        match.Seconds(0.3f);
        Controls.Player(0).Press("shot", false);

        match.Until(() => match.Events.Exists(static heard => heard.Name == GameEvents.Header), limit: 3);
        Assert.Equal(mate, match.DrivenBy(0));
    }

    [Fact]
    public void Who_changes_his_man_while_a_cross_is_charged_leaves_nobody_standing_in_front_of_the_goal()
    {
        GiveBall(Vector3.Zero);
        var crosser = match.Drive(match.Player(0, 5));
        var mate = match.Player(0, 6);
        mate.Transform.Position = new Vector3(54, 0, 0);
        match.Player(0, 4).Transform.Position = new Vector3(57, 0, 20); // nearer to the ball: he is the next man
        match.GiveBall(crosser, new Vector3(55, 0, 32));
        match.Steps(5);
        Controls.Player(0).Press("lob", true);
        match.Seconds(0.4f);
        // The lob button is still down here and is not released in this test, so the ball has to
        // leave without that.
        match.Tap(0, "change");
        StepsUntilTheBallLeaves();

        Assert.NotSame(mate, match.DrivenBy(0));
        // A man in this state waits for a person's input; with nobody driving him he would just
        // stand there.
        Assert.IsNotType<GamePlayerState_PlayerControlled>(mate.CurrentState);
    }

    [Fact]
    public void Lobs_come_down_at_the_receiver_and_at_their_mark()
    {
        for (int i = 0; i < 20; i++)
        {
            // Anywhere but near the goal, where crosses are aimed ahead of the receiver.
            var from = new Vector3(Chance.Float(-30, 40), 0, Chance.Float(-5, 5));
            var to = from + Towards(Chance.Float(0, 360)) * Chance.Float(12, 30);
            GiveBall(from);
            var receiver = match.Player(0, 6);
            receiver.Transform.Position = to;
            kicker.SetState<GamePlayerState_Lobbing>(FSMData.Lob(receiver));
            StepsUntilTheBallLeaves();
            // He may go only once the ball has left, since the lob is aimed at him. Then he must
            // go, or he would take the ball before it lands.
            receiver.Rest();
            receiver.Transform.Position = new Vector3(-70, 0, 45);
            match.Until(() => match.Ball.onGround, limit: 4);

            var landing = match.Ball.Transform.Position.Flat();
            Assert.InRange(Vector3.Distance(landing, to), 0, 1.5f);
            Assert.InRange(Vector3.Distance(landing, match.Manager.hudManager.ballPrediction.Transform.Position.Flat()), 0, 1);
        }
    }

    /// <summary>
    /// The rows fit a charge that grows by half a unit per second and ends at 1. The shortest press
    /// gives 0.1 and not 0.05, so a tap has a minimum.
    /// </summary>
    [Theory]
    // seconds that the button is held -> the charge
    [InlineData(0.1f, 0.1f)]
    [InlineData(1, 0.5f)]
    [InlineData(2.5f, 1)]
    public void With_simplified_controls_a_shot_is_charged_while_the_button_is_held(float seconds, float charge)
    {
        match.Manager.easyMobileControllers = true;
        float told = 0;
        EventManager.StartListening(GameEvents.Shoot, data => told = data.floatData);
        // The second kick shows that the charge starts afresh and does not add to that of the
        // first.
        for (int kick = 0; kick < 2; kick++)
        {
            GiveBall(new Vector3(48, 0, 0));
            match.Drive(kicker).GoDribbling();
            Controls.Player(0).Press("shot", true);
            match.Seconds(seconds);
            Controls.Player(0).Press("shot", false);
            StepsUntilTheBallLeaves();

            Assert.InRange(told, charge - 0.03f, charge + 0.03f);
        }
    }

    [Fact]
    public void With_simplified_controls_a_drag_of_the_mouse_shoots_past_the_goalkeeper()
    {
        match.Manager.easyMobileControllers = true;
        match.Manager.touchControls!.Active = true;
        GiveBall(new Vector3(46, 0, 0));
        match.Player(1, 0).Transform.Position = new Vector3(66, 0, 0);
        Controls.Devices.MouseMove(new Vector2(1400, 500));
        match.Steps(1);
        Controls.Devices.KeyDown(Key.MouseLeft);
        match.Steps(1);
        Controls.Devices.MouseMove(new Vector2(1650, 500));
        match.Seconds(0.4f);
        Controls.Devices.KeyUp(Key.MouseLeft);
        StepsUntilTheBallLeaves();

        Vector3 at = match.Ball.Transform.Position, velocity = match.Ball.rb.Velocity;
        // Extends the ball's path to the goal: z changes by velocity.Z / velocity.X for each metre
        // of x. With 22 metres to go, a ratio of 0.2 leads to z = 4.4, which is inside the range.
        // The goalkeeper stands at z = 0, so anything below 2 would be too close to him.
        Assert.InRange(MathF.Abs(at.Z + velocity.Z / velocity.X * (kicker.goalPoint.X - at.X)), 2, 6.4f);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_person_scores_against_a_goalkeeper(bool simplified, bool hasPad)
    {
        match.Manager.easyMobileControllers = simplified;
        var devices = Controls.Devices;
        // The pad is connected in all rows but assigned only in some, so the keyboard must also
        // work while an unused pad is plugged in.
        var pad = devices.Connect("pad");
        if (hasPad)
            Controls.Player(0).Assign(pad);

        // One goal in 15 attempts is enough, since the goalkeeper may save some. The index is not
        // the scorer's team: goals of this kicker, who is in team 0, count in score[1].
        for (int tries = 0; tries < 15 && match.Manager.score[1] == 0; tries++)
        {
            GiveBall(new Vector3(50, 0, 2));
            var keeper = match.Player(1, 0);
            keeper.Transform.Position = new Vector3(66, 0, 0);
            keeper.SetState<GamePlayerState_Auto>(null);
            match.Drive(kicker);
            kicker.GoDribbling();
            // The aim must be there before the button goes down and stay for 0.3 seconds after its
            // release, while the kick is carried out. The last wait gives the ball time to reach
            // the goal.
            Aim(true);
            Press(true);
            match.Seconds(0.3f);
            Press(false);
            match.Seconds(0.3f);
            Aim(false);
            match.Seconds(1.2f);
        }

        Assert.Equal(1, match.Manager.score[1]);

        // Aims at a corner of the goal.
        void Aim(bool aims)
        {
            if (hasPad)
            {
                devices.Tilt(pad, PadAxis.LeftX, aims ? 1 : 0);
                devices.Tilt(pad, PadAxis.LeftY, aims ? -0.7f : 0);
            }
            else
            {
                (aims ? devices.KeyDown : (Action<Key>)devices.KeyUp)(Key.D);
                (aims ? devices.KeyDown : (Action<Key>)devices.KeyUp)(Key.S);
            }
        }

        void Press(bool down)
        {
            // East on the pad and K on the keyboard both shoot. The cast gives the conditional a
            // delegate type, which two bare method names do not have.
            if (hasPad)
                (down ? devices.ButtonDown : (Action<Joystick, PadButton>)devices.ButtonUp)(pad, PadButton.East);
            else
                (down ? devices.KeyDown : (Action<Key>)devices.KeyUp)(Key.K);
        }
    }
}
