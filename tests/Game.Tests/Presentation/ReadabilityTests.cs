/*
 * Plays matches on a headless platform and checks what reaches the player's eye: arrows, name
 * plates, the shot bar, goal signs and the men in a camera's picture. The tests bring a TestMatch
 * into a situation with simulated buttons, by placing men and ball, or by reporting a goal, and
 * then read positions, texts and visibility from the scene. Places are judged either in viewport
 * coordinates, where 0 to 1 lies inside the picture, or in screen pixels measured from the middle.
 * WatchArrows carries out the arrow theory step by step and returns a count, so that it can also
 * be run with another seed, width or length.
 */
namespace Sevens.Tests.Presentation;

/// <summary>What a player must be able to see: his footballer, set pieces, the charge bar and goals.</summary>
public class ReadabilityTests
{
    [Theory]
    [InlineData(1, 1440)]
    [InlineData(2, 2520)]
    public void A_freely_running_man_is_in_the_picture_or_one_arrow_at_the_edge_points_at_him(ulong seed, int width) => WatchArrows(seed, width, seconds: 60);

    /// <returns>The number of steps in which an arrow was needed.</returns>
    internal static int WatchArrows(ulong seed, int width, int seconds)
    {
        var match = TestMatch.InOpenPlay(seed, home: 1);
        // The chained assignment sets the platform's size and also keeps it for the pixel
        // arithmetic below.
        var screen = ((HeadlessPlatform)Game.Current.Platform).ScreenSize = new Vector2(width, 1080);
        match.Manager.OnStartPressed();
        var camera = match.Manager.gameCamera.Object.Get<Camera>()!;
        var indicator = Scenes.Find<outsideIndicator>()!;
        // Seeded like the match, so the random steering is the same in each run with this seed.
        var dice = new Dice(seed);
        int needed = 0;
        for (int step = 0; step < seconds / Time.Step; step++)
        {
            // A new direction every 40 steps lets him run far enough to leave the picture.
            if (step % 40 == 0)
                TestMatch.Tilt(0, dice.Int(-1, 2), dice.Int(-1, 2));
            // Held for one step in 200 and released in the next, which makes it a single press.
            Controls.Player(0).Press("change", step % 200 == 199);
            Controls.Player(0).Press("push", step % 60 == 59); // without the ball, he runs at somebody
            match.Steps(1);

            var man = match.Manager.gameInput[0]!.currentPlayer!;
            // While the match camera is off, its picture says nothing about where the arrow
            // belongs, so the step is not judged.
            if (!camera.Object.Shown || !camera.Enabled)
                continue;
            var arrows = new[] { indicator.imageLeft, indicator.imageRight, indicator.imageDown }.Where(static arrow => arrow.Enabled).ToList();
            // The feet's box decides, not the middle of the body: as long as the camera sees it,
            // an arrow would be superfluous. A man who is not under the player's control gets none
            // either.
            if (man.CurrentState is not GamePlayerState_PlayerControlled || camera.Sees(man.feetCollider.Object.Get<BoxCollider>()!.Bounds))
            {
                Assert.Empty(arrows);
                continue;
            }

            needed++;
            var arrow = (RectTransform)Assert.Single(arrows).Transform;
            // Distance from the middle on both axes without sign, so that one formula serves the
            // left, right and lower edge.
            var fromMiddle = Vector2.Abs(arrow.ScreenCenter - screen / 2);
            bool makesRoom = indicator.signs.Any(sign => MathF.Abs(sign.ScreenCenter.X - arrow.ScreenCenter.X) < (sign.Size.X + arrow.Size.X) / 2); // for a name plate or the score
            // The smaller remainder is the distance to the nearest edge, and below 0 the arrow's
            // centre would be off the screen. On a screen 1440 wide, an arrow at x = 1400 and half
            // height is 680 from the middle, which leaves min(40, 540) = 40 and passes. The wider
            // limit applies only if the arrow and a sign overlap horizontally.
            Assert.InRange(MathF.Min(screen.X / 2 - fromMiddle.X, screen.Y / 2 - fromMiddle.Y), 0, makesRoom ? 165 : 80);
            var seen = camera.WorldToViewport(man.Transform.Position);
            float turn = arrow.LocalEulerAngles.Z * Vectors.ToRadians;
            // The man's viewport position times the screen size gives pixels, and minus the middle
            // gives the way to him. The dot product of two unit vectors above 0.95 allows about 18
            // degrees of error. Behind the camera (Z not above 0) the projection is mirrored, so
            // the direction is not compared there.
            if (seen.Z > 0)
                Assert.True(Vector2.Dot(new Vector2(MathF.Cos(turn), MathF.Sin(turn)), Vector2.Normalize(new Vector2(seen.X, seen.Y) * screen - screen / 2)) > 0.95f);
        }

        // Without this, a run in which he never left the picture would pass without having tested
        // an arrow.
        Assert.NotEqual(0, needed);
        return needed;
    }

    [Fact]
    public void The_arrows_at_the_edge_cover_neither_name_plates_nor_the_score_nor_each_other()
    {
        var match = TestMatch.InOpenPlay(home: 2);
        match.Manager.OnStartPressed();
        match.Seconds(3);
        var hud = match.Manager.hudManager;
        GamePlayer man = match.DrivenBy(0)!, friend = match.DrivenBy(1)!;
        var arrow = (RectTransform)outsideIndicator.Of(man.PlayerInput)!.Transform;
        var friends = (RectTransform)outsideIndicator.Of(friend.PlayerInput)!.Transform;
        // The friend's arrow is treated as one more sign, which covers the case of two arrows at
        // the same spot.
        RectTransform[] signs = [(RectTransform)hud.plate.Transform, (RectTransform)hud.plate2.Transform, hud.people[0], friends];
        for (int degrees = 0; degrees < 360; degrees += 5)
        {
            var (sine, cosine) = MathF.SinCos(degrees * Vectors.ToRadians);
            // Leads him round a circle of radius 200 whose centre lies 60 in front of the camera's
            // spot on the ground, so that his arrow is tried in 72 directions. The centre is taken
            // anew each time because the camera may have moved.
            man.Transform.Position = match.Manager.gameCamera.Transform.Position.Flat() + new Vector3(200 * cosine, 0, 60 + 200 * sine);
            // Close beside him, so both arrows want nearly the same place on the edge.
            friend.Transform.Position = man.Transform.Position + new Vector3(2, 0, 2);
            match.Steps(1);
            // Too close means less than half the sign's size plus 40 pixels on both axes at once.
            // Beside a sign 200 wide, an arrow 130 to the side fails if its height is near too,
            // while one 150 to the side passes. The var pattern matches whatever the value is and
            // merely names the distance.
            Assert.DoesNotContain(signs, sign => Vector2.Abs(arrow.ScreenCenter - sign.ScreenCenter) is var way && way.X < sign.Size.X / 2 + 40 && way.Y < sign.Size.Y / 2 + 40);
        }
    }

    [Theory]
    [InlineData("Lateral", -40)]
    [InlineData("Lateral", 40)]
    [InlineData("GoalSideRight", -20)]
    [InlineData("GoalSideRight", 20)]
    public void Taker_and_receiver_of_a_throw_in_or_corner_are_in_the_picture(string line, float z)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Manager.OnStartPressed(); // ends the camera's close-up
        match.Seconds(3);
        // The side that touched the ball last loses it, so team 1's touch gives the restart to the
        // human's team.
        match.TouchBall(team: 1);
        match.Ball.SetState<BallState_Loose>(null);
        match.Ball.SetPosition(new Vector3(line == "Lateral" ? 20 : 67, 0.2f, z));
        // Drives the ball outwards: with z = -40 the speed is -20 along z, over the nearer
        // touchline; for a corner it is 20 along x, over the goal line.
        match.Ball.SetVelocity(line == "Lateral" ? new Vector3(0, 0, z / 2) : new Vector3(20, 0, 0));
        match.NextRestart();
        match.Seconds(3);

        var camera = match.Manager.gameCamera.Object.Get<Camera>()!;
        var both = match.Everybody.Where(static man => man.PlayerInput is Input_Human).ToList();
        // Taker and receiver both have the human's input during the restart; the next check
        // demands that just one of them carries the active mark.
        Assert.Equal(2, both.Count);
        Assert.Single(both, static man => man.controlledIndicator!.Transform.ChildAt(0).Object.Active); // the plate names him, too
        Assert.All(both, man => Assert.True(camera.WorldToViewport(man.Transform.Position) is { X: > 0 and < 1, Y: > 0 and < 1 }));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Before_the_goal_of_a_penalty_stand_only_taker_and_goalkeeper(int team)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Manager.OnPenalty(match.Player(team, 4));
        GamePlayer? kicker = null;
        // The kicker is found by his state instead of being assumed to be the man passed above.
        // SingleOrDefault would throw if two men were in that state.
        match.Until(() => (kicker = match.Everybody.SingleOrDefault(static man => man.CurrentState is GamePlayerState_PenaltyKick)) != null);

        var camera = Scenes.FindByTag(kicker!.courtSide == 1 ? "cameraPenalRight" : "cameraPenalLeft")!.Get<Camera>()!;
        // Measured one unit above a man's position. Height in the picture is left out, so a man
        // counts as seen if he is in front of the camera and between its left and right edge.
        var seen = match.Everybody.Where(man => camera.WorldToViewport(man.Transform.Position + Vector3.UnitY) is { X: > 0 and < 1, Z: > 0 });
        // Sorting by iidd gives the comparison a fixed order, goalkeeper first.
        Assert.Equal([match.Player(kicker.otherteam, 0), kicker], seen.OrderBy(static man => man.iidd));
    }

    [Fact]
    public void At_every_penalty_the_bar_comes_with_the_button_and_the_plates_name_keeper_and_taker()
    {
        var match = TestMatch.InOpenPlay(away: 1);
        match.Manager.SetState<GameManagerState_PenalTopDown>(null);
        var bar = Scenes.FindByTag("penaltyShotBar")!.Get<Image>()!;
        Controls.Player(0).Tilt("Vertical", 1); // dismisses the goalkeeper's penalty hint
        for (int kick = 0; kick < 2; kick++)
        {
            match.Until(() => match.DrivenBy(0)!.CurrentState is GamePlayerState_PenaltyKick);
            match.Seconds(1.2f);
            // The kick has been ready for 1.2 s without a press: the prompt for aiming is there,
            // the bar is not.
            Assert.False(bar.Enabled);
            Assert.True(Scenes.Find<PenaltyPrompt>()!.aim.Active);

            Controls.Player(0).Press("shot", true);
            match.Seconds(1);
            Assert.True(bar.Enabled);
            // The button has been held for one second, which must fill the bar about half.
            Assert.InRange(bar.Fill, 0.4f, 0.55f);
            // Label 0 belongs to the goalkeeper of team 0 and label 4 to the taker, as the human
            // plays for the away side.
            Assert.Equal((match.Player(0, 0).playerName, match.DrivenBy(0)!.playerName), (match.Manager.UiNames[0].Text, match.Manager.UiNames[4].Text));
            Controls.Player(0).Press("shot", false);
        }
    }

    [Fact]
    public void Every_countrys_name_fits_on_the_scoreboard_in_every_language()
    {
        var match = TestMatch.Load().Manager;
        var name = match.hudManager.teamName;
        foreach (string language in Texts.Languages)
        {
            Texts.Language = language;
            foreach (var country in ScriptableCountry.All)
            {
                match.team1.country = country;
                // Writes the name into the label again, since the width measured next depends on
                // both language and country. One unit of tolerance absorbs rounding.
                HUDManager.Show(match.team1, match.team2, match.hudManager.plate, match.hudManager.flag, name);
                Assert.True(name.TextSize.X <= ((RectTransform)name.Transform).Size.X + 1, $"{country.TranslatedName} does not fit.");
            }
        }
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_plate_after_a_goal_names_the_scorer_or_says_own_goal(int lastTouch, bool isOwnGoal)
    {
        var match = TestMatch.InOpenPlay();
        // A goal on the right counts for team 0, so a last touch by team 1 makes it an own goal.
        match.TouchBall(lastTouch);
        match.Ball.SetPosition(new Vector3(60, 0.2f, 0));
        match.Report("GoalRight");

        var signs = Scenes.Find<UIEffects>()!;
        Assert.Equal(isOwnGoal ? "Own goal" : match.Player(0, 3).playerName, signs.scorer.Text);
        Assert.True(signs.GoalText.AnchoredPosition.X < 0, "It comes in over the goal.");
    }

    [Theory]
    // speed of the shot to the side, who touches it, its speed towards the goal afterwards -> is it the shooter's goal
    [InlineData(0, 2, 20, true)]
    [InlineData(12, 2, 20, false)] // it flew past the goal until he touched it
    [InlineData(0, 0, -0.3f, true)] // it drops from the goalkeeper's hands and rolls in later
    public void A_deflected_shot_on_target_is_the_shooters_goal(float aside, int toucher, float speed, bool isShooters)
    {
        var match = TestMatch.InOpenPlay();
        match.TouchBall(team: 0);
        match.Ball.SetState<BallState_Loose>(FSMData.Flight(isShot: true));
        match.Ball.SetPosition(new Vector3(50, 1, 0));
        // From x = 50 the ball needs 0.6 s to the goal line at 68. With 12 to the side it would be
        // 7.2 off the middle by then, hence wide; with 0 it stays on target.
        match.Ball.SetVelocity(new Vector3(30, 3, aside));
        match.Steps(3);
        // Changes the last touch but leaves the ball in flight, so the match must still remember
        // whose shot it was.
        match.Ball.SetLastPlayerTouchOnly(match.Player(1, toucher));
        match.Ball.SetVelocity(new Vector3(speed, 3, 0));
        match.Steps(1);
        match.Report("GoalRight");

        Assert.Equal(isShooters ? match.Player(0, 3).playerName : "Own goal", Scenes.Find<UIEffects>()!.scorer.Text);
        Assert.Equal(isShooters, match.Player(0, 3).CurrentState is GamePlayerState_GoalCheer);
    }
}
