/*
 * Tests the developer tools that a start with --debug adds: the debug panel and its scenes, the QA
 * panel, the tuning table, the kick rig and the state codes. OpenEntry reaches a tool through the
 * menu as a tester would, while OpenMatch loads a scene directly and hands back its TuningPanel.
 * The tuning tests read and set TuningTable entries through that panel's targets, which point at
 * the running match. Both helpers start the game anew, so a test calls one of them before it
 * touches a scene.
 */
namespace Sevens.Tests.DevTools;

public sealed class WorkbenchTests
{
    /// <summary>
    /// Makes a new platform at each use, so starts do not share one.
    /// </summary>
    private static HeadlessPlatform Debugging => new() { CommandLine = ["--debug"] };

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    [Fact]
    public void Without_the_debug_option_no_tool_exists()
    {
        // The start with the option proves that these names are registered at all; a misspelt name
        // would otherwise pass the check for absence below.
        TestMenu.Start(Debugging);
        string[] tools = [QaPanel.Name, ConsoleScene.Name, "Social log-in", "Kick rig", "State codes", "End screen", "Samples"];
        Assert.Empty(tools.Except(Scenes.Registered));

        var menu = TestMenu.Open();
        Assert.Empty(tools.Intersect(Scenes.Registered));
        Assert.Empty(DebugPanel.Entries);
        menu.Press(Key.Tab);
        Assert.DoesNotContain("Debug", menu.ShownTexts);
        Assert.False(TestMatch.Load().Manager.debugMode);
    }

    [Theory]
    [InlineData(ConsoleScene.Name)]
    [InlineData("Social log-in")]
    [InlineData("Kick rig")]
    [InlineData("State codes")]
    [InlineData("End screen")]
    [InlineData("Samples")]
    public void The_debug_panel_leads_to_each_scene_and_back_leaves_it(string scene)
    {
        var menu = OpenEntry(scene);
        menu.Until(() => Scenes.Open[0].Name == scene);
        menu.Seconds(1);
        menu.Press(Key.Escape);
        menu.WaitForMenu();
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void The_buttons_of_the_qa_panel_change_the_purse_and_the_save()
    {
        var menu = OpenEntry("QA panel");
        int coins = Record.coins;
        int bills = Record.hardCoins;
        // The soft plus and minus cancel out and leave the 10000; one hard step up and two down
        // leave 100 fewer bills.
        foreach (string button in new[] { "CoinsSoftPlus10000", "CoinsSoftPlus", "CoinsSoftLess", "CoinsHardPlus", "CoinsHardLess", "CoinsHardLess", "EnergyEmpty", "Award FirstWin" })
            menu.Click(button);
        menu.Seconds(5);
        Assert.Equal((coins + 10000, bills - 100, 0), (Record.coins, Record.hardCoins, (int)Record.energy));
        // Whitespace is taken out of the shown texts, so a number written with gaps between its
        // digits still matches.
        Assert.Superset(new HashSet<string> { $"{coins + 10000}", $"{bills - 100}", "0" }, menu.ShownTexts.Select(static text => string.Concat(text.Where(static letter => !char.IsWhiteSpace(letter)))).ToHashSet());

        menu.Click("EnergyFull");
        menu.Click("LevelUp");
        menu.Seconds(3);
        Assert.Equal("popupDivision", menu.PopUp);
        Assert.Empty(menu.Errors);

        // The save is carried into a fresh start, so the last comparison tests what was written to
        // the file, including full energy (100) and level 2.
        string file = DataFiles.Read("items.bin")!;
        TestMenu.Start();
        DataFiles.Replace("items.bin", file);
        Assert.Equal((coins + 10000, bills - 100, 100, 2), (Record.coins, Record.hardCoins, (int)Record.energy, Record.lvl));
    }

    [Fact]
    public void Every_tuning_entry_is_read_set_and_kept_in_its_bounds()
    {
        var (game, panel) = OpenMatch("Kick rig");
        var targets = panel.targets;
        // Camera entries read and write through targets, so the scene's camera is filled in here
        // before any entry is read.
        targets.MatchCamera = Scenes.Find<GameCamera1>();
        // A function entry is an action with no value to read back. The counts below leave exactly
        // one, which the gravity test relies on when it asks for a Single.
        var values = TuningTable.Entries.Where(static entry => entry.Marker is not DebuggableFunction).ToList();
        Assert.Equal((44, 43), (TuningTable.Entries.Count, values.Count));

        // Showing a group for a frame must not change a value, so all are read before and after
        // every group has been on the panel.
        var before = values.ConvertAll(entry => entry.Read(targets));
        foreach (string group in values.Select(static entry => entry.Marker.Group).Distinct())
        {
            panel.group = group;
            Game.AdvanceFrame(0);
        }

        Assert.Equal(before, values.ConvertAll(entry => entry.Read(targets)));
        foreach (var entry in values)
        {
            // A float carries its own bounds, a switch goes from 0 to 1, and any other marker from
            // 0 to 3.
            var (least, most) = entry.Marker switch { DebuggableFloat number => (number.minValue, number.maxValue), DebuggableBool => (0, 1), _ => (0f, 3f) };
            var others = values.Where(other => !ReferenceEquals(other, entry)).ToList();
            var untouched = others.ConvertAll(other => other.Read(targets));
            // Both numbers lie far outside the bounds, so what is read back is the bound itself.
            // Comparing the others shows that no two entries change the same value.
            entry.Set(targets, -1000);
            Assert.Equal(least, entry.Read(targets));
            entry.Set(targets, 1000);
            Assert.Equal(most, entry.Read(targets));
            Assert.Equal(untouched, others.ConvertAll(other => other.Read(targets)));
        }

        // The loop leaves each entry at its maximum; 3 on all players of both sides shows that the
        // setting reaches everyone.
        Assert.All(targets.Match.players.SelectMany(static side => side), static player => Assert.Equal(3, player.runFactor));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Doubled_gravity_drops_the_ball_faster_until_the_match_ends()
    {
        var (game, panel) = OpenMatch(SoccerIngame.Name);
        var match = panel.targets.Match;
        match.SetState<GameManagerState_PlayOn>(null);
        game.Seconds(3); // the kick-off that was under way holds the ball
        foreach (var player in match.players.SelectMany(static side => side))
            player.Rest();
        var gravity = TuningTable.Entries.Single(static entry => entry.Marker.ShortName == "Gravity");
        var usual = Physics.Gravity;

        float slow = Drop();
        // The entry takes a positive number while usual.Y points down: a usual.Y of -10 would give
        // 20.
        gravity.Set(panel.targets, -2 * usual.Y);
        // Fall time goes with one over the root of gravity, so doubling it gives about 0.71; the
        // range leaves room for whole frames.
        Assert.InRange(Drop() / slow, 0.67f, 0.74f);

        var striker = match.players[0][6];
        striker.Transform.Position = new Vector3(60, 0, 30);
        TuningTable.Entries.Single(static entry => entry.Marker is DebuggableFunction).Set(panel.targets, 1);
        Assert.NotEqual(60, striker.Transform.Position.X);

        // Loading the scene again ends the old match, and gravity must return to usual though the
        // test never sets it back.
        Scenes.Load(SoccerIngame.Name);
        game.Seconds(1);
        Assert.Equal(usual, Physics.Gravity);

        // Returns the game seconds a ball needs from height 20 to below 3. The speed is cleared so
        // that both falls begin at rest and can be compared.
        float Drop()
        {
            match.ball.ResetPosition();
            game.Seconds(1);
            match.ball.SetPosition(new Vector3(20, 20, 30));
            match.ball.SetVelocity(Vector3.Zero);
            float start = Time.Now;
            game.Until(() => match.ball.Transform.Position.Y < 3);
            return Time.Now - start;
        }
    }

    [Fact]
    public void The_buttons_of_a_match_score_and_end_the_half()
    {
        var (game, panel) = OpenMatch(SoccerIngame.Name);
        var match = panel.targets.Match;
        panel.rightGoal.OnClick(); // too early
        game.Until(() => match.CurrentState is GameManagerState_PlayOn);
        panel.rightGoal.OnClick();
        // A sum of exactly 1 also shows that the early click did not score.
        game.Until(() => match.score.Sum() == 1);

        panel.endTime.OnClick();
        game.Until(() => game.Events.Contains(GameEvents.FirstTimeEnd), limit: 120);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_keys_0_to_6_give_power_ups()
    {
        var (game, panel) = OpenMatch(SoccerIngame.Name);
        var match = panel.targets.Match;
        var powerUps = match.powerupsManager!;
        game.Until(() => match.CurrentState is GameManagerState_PlayOn);
        game.Press(Key.D0);
        Assert.True(powerUps.IsPowerUpActive<PowerUp_Speed>(0));
        // One key must give its own power-up alone; side 0 receives it.
        Assert.False(powerUps.IsPowerUpActive<PowerUp_Tackle>(0));
        game.Press(Key.D6);
        Assert.True(powerUps.IsPowerUpActive<PowerUp_Tackle>(0));
    }

    [Fact]
    public void Every_ball_of_the_kick_rig_comes_to_rest_and_none_goes_through_the_net()
    {
        const float behindTheNet = 72.5f, halfGoal = 6.5f;
        var (game, _) = OpenMatch("Kick rig");
        var rig = Scenes.Find<ConfigRedManager>()!;
        rig.randomKick = true;
        // Puts the next automatic kick out of reach, so that only KickBall moves the ball.
        rig.kickTime = float.MaxValue;
        game.Seconds(3); // the last automatic kick

        for (int kick = 0; kick < 30; kick++)
        {
            rig.KickBall();
            game.Seconds(12); // the net may nudge a ball along for 10 s
            Assert.InRange(rig.ballRB.Velocity.Length(), 0, 0.2f);
            // Behind the net and between the posts means that the ball went through; passing the
            // line beside the goal is allowed.
            Assert.False(rig.ballRB.Transform.Position is { X: > behindTheNet, Z: > -halfGoal and < halfGoal });
        }
    }

    /// <summary>
    /// The type fills the low four bits and the number the twelve above: 100 x 16 + 3 = 1603. Too
    /// large values wrap: type 18 becomes 2 and number 4096 becomes 0.
    /// </summary>
    [Theory]
    [InlineData(3, 100, 1603)]
    [InlineData(18, 0, 2)]
    [InlineData(0, 4096, 0)]
    public void A_state_code_keeps_four_bits_of_the_type_and_twelve_of_the_number(ushort type, ushort number, ushort code)
    {
        Assert.Equal(code, bitTesting.codificate(type, number));
        bitTesting.unDecode(code, out ushort numberBack, out ushort typeBack);
        Assert.Equal((type % 16, number % 4096), (typeBack, numberBack));
    }

    private static TestMenu OpenEntry(string entry)
    {
        var menu = TestMenu.Open(platform: Debugging);
        menu.Press(PadButton.Menu, PadButton.LeftShoulder);
        menu.Choose(entry);
        return menu;
    }

    private static (TestMenu Game, TuningPanel Panel) OpenMatch(string scene)
    {
        var game = TestMenu.Start(Debugging);
        // The teams must be chosen before the scene loads, since a match is built from them.
        QuickMatch.ChooseTeams();
        Scenes.Load(scene);
        game.Seconds(2);
        return (game, Scenes.Find<TuningPanel>()!);
    }
}
