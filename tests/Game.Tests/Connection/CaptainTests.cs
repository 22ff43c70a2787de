/*
 * Checks that one captain stays the same on the devices "a" and "b" and in the cloud. A test
 * starts a device, changes Save, stores it, lets some seconds pass for the upload and then starts
 * the other device. Where both copies have changed, Cloud.Other is set and the question screen
 * lets him keep his own copy or take the other. All tests share the TestDevices of their instance,
 * whose current menu, folder and cloud belong to whichever device was started last.
 */
using Sevens.Service;
using static Sevens.Tests.TestDevices;

namespace Sevens.Tests.Connection;

/// <summary>One captain on two machines.</summary>
public sealed class CaptainTests : IDisposable
{
    private const string Question = "screen_facebook_link_or_new";

    private readonly TestDevices devices = new();
    /// <summary>
    /// Null unless a test case asks for a server. Start then joins it at each start, and Clouds
    /// reads its database instead of the one in the devices' folder.
    /// </summary>
    private TestServer? server;

    /// <summary>
    /// The devices go first, because they may still be joined to the server.
    /// </summary>
    public void Dispose()
    {
        devices.Dispose();
        server?.Dispose();
    }

    // What he has done, in the order in which he did it. The list travels with him.
    private static List<string> Deeds => Save.packsBuyed;

    /// <summary>
    /// Starts the device and opens the page on which the game would go on: the question if the
    /// comparison with the cloud found another copy, otherwise the start page. Callers can
    /// therefore answer at once with Choose.
    /// </summary>
    private TestMenu Start(string device)
    {
        var menu = devices.Start(device, () =>
        {
            server?.Join();
            ValuesUtility.Instance.billsforFBLogin = 0; // they would be a change, too
        });
        menu.Load(TestDevices.Connection.Cloud.Other != null ? Question : "screen_start");
        return menu;
    }

    /// <summary>Both machines have the captain of the account "Tolvera".</summary>
    private void Share()
    {
        // Machine a brings its captain into the account. Machine b has one of its own by then, so
        // its sign-in leads to the question, and "account/other" replaces b's captain with that of
        // the account.
        Start("a");
        devices.SignIn("Tolvera");
        devices.Quit();
        Start("b");
        devices.SignIn("Tolvera");
        devices.Menu.Choose("account/other");
        devices.Menu.Seconds(1);
        devices.Menu.WaitForMenu();
        devices.Quit();
    }

    /// <summary>
    /// Plays 20 random turns and holds the game against a model made of sets of deeds. The seed
    /// fixes the dice, so a failure can be repeated, and the story in the message tells which steps
    /// led to it. A new call of the dice anywhere changes all later steps of a seed.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_week_on_two_machines_loses_nothing_and_asks_only_if_both_have_changed(int seed, bool onServer)
    {
        server = onServer ? new TestServer() : null;
        Share();
        var dice = new Random(seed);
        // Deeds that lost when he chose the other copy. A machine or cloud may still hold them,
        // but they count neither as a loss nor as a reason to ask.
        var givenUp = new HashSet<string>();
        var story = new List<string>();
        // What lay on each machine when its last turn ended, before the sign-out or quit. The next
        // start of that machine is judged by it.
        var onDevice = new Dictionary<string, List<string>> { ["a"] = [], ["b"] = [] };
        for (int turn = 0; turn < 20; turn++)
        {
            string device = dice.Next(2) == 0 ? "a" : "b";
            Expect(onDevice[device], $"start {device}", () => Start(device));
            for (int i = dice.Next(4); i > 0; i--)
                Do($"deed{turn}.{i}");
            // Deeds is the live list of the save, which the log-in may change, so a copy is handed
            // over.
            if (!Back.FBIsLoggedIn() && dice.Next(2) == 0)
                Expect([.. Deeds], "sign in", SignIn);
            onDevice[device] = [.. Deeds];
            End();
        }

        // Runs a log-in, and compares what he has afterwards with what lay here and in the cloud of that account.
        void Expect(List<string> here, string step, Action logIn)
        {
            // Read before the log-in, which may itself write to the cloud. The account is known
            // only afterwards by PlayerId, so the copies of all players are fetched here and the
            // right one is picked later.
            var clouds = Clouds();
            logIn();
            var cloud = clouds.GetValueOrDefault(PlayerId, []);
            // With x and y here and x and z in the cloud, y is only here and z only there, so he
            // must be asked. With just x in the cloud, nothing is only there: no question may
            // come, and y must still be among his deeds afterwards.
            var onlyHere = here.Except(cloud).Except(givenUp).ToList();
            var onlyThere = cloud.Except(here).Except(givenUp).ToList();
            story.Add($"{step}; only here: {string.Join(' ', onlyHere)}; only there: {string.Join(' ', onlyThere)}");
            bool asks = TestDevices.Connection.Cloud.Other != null;
            Assert.True(asks == (onlyHere.Count > 0 && onlyThere.Count > 0), string.Join('\n', story));
            if (asks)
                Choose(onlyHere, onlyThere);
            else
                Assert.True(!onlyHere.Concat(onlyThere).Except(Deeds).Any(), string.Join('\n', story));
        }

        // Picks one of three answers and checks that the copy he keeps has lost nothing. Going
        // back without an answer keeps this machine's copy for now, but gives up neither, so the
        // same question may come again at a later log-in.
        void Choose(List<string> onlyHere, List<string> onlyThere)
        {
            string choice = new[] { "no answer", "account/mine", "account/other" }[dice.Next(3)];
            story.Add(choice);
            Assert.Equal(Question, devices.Menu.Screen);
            if (choice == "no answer")
                devices.Menu.Press(PadButton.East);
            else
                devices.Menu.Choose(choice);
            devices.Menu.Seconds(1);
            devices.Menu.WaitForMenu();
            Assert.Equal("screen_start", devices.Menu.Screen);
            Assert.Empty((choice == "account/other" ? onlyThere : onlyHere).Except(Deeds));
            // The deeds of the copy that lost are expected nowhere from now on.
            if (choice != "no answer")
                givenUp.UnionWith(choice == "account/other" ? onlyHere : onlyThere);
        }

        void Do(string deed)
        {
            story.Add(deed);
            // One deed in four meets a backend fault. The upper bound of Next is exclusive, so the
            // first number is 1 or 2 and the fault one of the values 1 to 4.
            if (dice.Next(4) == 0)
                Back.Faults.Once(dice.Next(2) + 1, (BackendFault)dice.Next(1, 5));
            Deeds.Add(deed);
            if (dice.Next(2) == 0)
                TestDevices.Connection.Save(); // as a mission or a medal does
            else
                Save.Save(); // as a match or a purchase does
            // Waits for 0 to 2 frames, so that the next deed can come while the upload of this one
            // is still under way.
            devices.Menu.Frames(dice.Next(3));
        }

        // Faults left over from earlier deeds are dropped first, so that they cannot hit the
        // sign-in itself.
        void SignIn()
        {
            Back.Faults = new BackendFaults();
            devices.SignIn("Tolvera");
        }

        // Ends the turn in one of three ways. A sign-out is followed by a normal quit, while a
        // kill skips Quit, so that the cloud has just what went up before, including the second
        // that passes here.
        void End()
        {
            string way = new[] { "quit", "kill", "sign out" }[dice.Next(3)];
            story.Add(way);
            if (dice.Next(3) == 0 && server == null)
                Back.MoveServiceClock(TimeSpan.FromDays(2)); // energy and offers are no change
            devices.Menu.Seconds(1);
            if (way == "sign out")
                TestDevices.Connection.FBLogOut();
            if (way != "kill")
                devices.Quit();
        }
    }

    /// <summary>
    /// Machine b gives up "alone" when it takes the copy of the account. Although b then signs out
    /// and a plays on, b's next start must bring a's two deeds without a question, and "alone" must
    /// not come back.
    /// </summary>
    [Fact]
    public void A_copy_that_he_gave_up_is_not_offered_again_once_the_other_machine_has_played()
    {
        Share();
        SignOut("b"); // from now on machine b has an account of its own, too
        Play("b", "alone");
        Play("a", "at home");
        Start("b");
        devices.SignIn("Tolvera");
        devices.Menu.Choose("account/other");
        devices.Menu.Seconds(1);
        devices.Quit();
        Play("a", "later");
        SignOut("b");
        Start("b");

        Assert.Null(TestDevices.Connection.Cloud.Other);
        Assert.Equal(["at home", "later"], Deeds);

        void Play(string device, string deed)
        {
            Start(device);
            Deeds.Add(deed);
            TestDevices.Connection.Save();
            devices.Menu.Seconds(1);
            devices.Quit();
        }

        void SignOut(string device)
        {
            Start(device);
            TestDevices.Connection.FBLogOut();
            devices.Quit();
        }
    }

    [Fact]
    public void A_captain_whom_another_one_has_replaced_can_be_put_back_by_hand()
    {
        Start("a");
        devices.SignIn("Tolvera");
        Start("b");
        // This deed makes b's own captain differ from that of the account, so that there is
        // something to replace and to put back.
        Do("as a guest");
        devices.SignIn("Tolvera");
        devices.Menu.Choose("account/other");
        devices.Menu.Seconds(1);
        Start("a");
        Do("later");
        Start("b"); // the same captain played on, which must not replace the kept file
        Assert.Equal(["later"], Deeds);
        devices.Quit();
        // ChangeExtension makes items.former.bin out of items.bin. That file holds the replaced
        // captain, and it is moved over the save while the game is closed, because a running game
        // could write its own save over it.
        string file = Path.Combine(devices.Folder, "b", "items.bin");
        File.Move(Path.ChangeExtension(file, "former.bin"), file, overwrite: true);

        // The restored save and the cloud now differ on both sides, so the question comes again,
        // and this time he keeps the copy of the machine.
        Start("b");
        Assert.NotNull(TestDevices.Connection.Cloud.Other);
        devices.Menu.Choose("account/mine");
        devices.Menu.Seconds(1);
        // Machine b comes first, to show that the choice has lasted there; machine a must then
        // take it over from the cloud without being asked, and lose "later".
        foreach (string device in new[] { "b", "a" })
        {
            Start(device);
            Assert.Null(TestDevices.Connection.Cloud.Other);
            Assert.Equal(["as a guest"], Deeds);
        }

        void Do(string deed)
        {
            Deeds.Add(deed);
            TestDevices.Connection.Save();
            devices.Menu.Seconds(0.5f);
        }
    }

    [Fact]
    public void He_has_one_name_everywhere()
    {
        Share();
        foreach (var (device, name) in new[] { ("a", "Moppel"), ("b", "Knut"), ("a", "Ada") })
        {
            Start(device);
            Back.SetPlayerDetails(name, name, static _ => TestDevices.Connection.Save(), null);
            devices.Menu.Seconds(0.5f);
            // The machine that changed the name is started twice, then both in turn, so that a
            // start which puts an old name back is noticed even if it shows only one start later.
            foreach (string next in new[] { device, device, "b", "a" })
            {
                Start(next);
                Assert.Equal((name, name), (DisplayName.OfPlayer, TestDevices.Connection.Cloud.RefreshProfile().displayName));
            }
        }

        // Neither signing out nor signing in again gives him back the name of the account.
        TestDevices.Connection.FBLogOut();
        devices.Quit();
        Start("a");
        Assert.Equal("Ada", DisplayName.OfPlayer);
        devices.SignIn("Tolvera");
        Assert.Equal("Ada", DisplayName.OfPlayer);
    }

    [Theory]
    // matches here and in the cloud; what he has spent since on another machine, whose newer game numbers changes -> is asked
    [InlineData(5, 5, null, false)]
    [InlineData(6, 5, null, false)]
    [InlineData(5, 6, null, true)]
    [InlineData(5, 5, 0, false)]
    [InlineData(5, 5, 100, true)]
    public void A_save_of_an_older_game_asks_only_if_the_cloud_has_more(int here, int inCloud, int? spentElsewhere, bool asks)
    {
        devices.Start();
        Write(inCloud);
        // Null leaves the cloud with a save that has no numbered changes, as the local one.
        // Otherwise the cloud's copy gets numbers and a change by another machine: at a price of
        // 100 it has 900 coins against 1000 here and he is asked, at 0 there is no difference
        // worth a question.
        if (spentElsewhere is { } price)
        {
            Save.name = Back.CurrentPlayer!.displayName;
            Save.coins -= price;
            Save.NoteChanges();
            Save.version.changes = new() { ["another machine"] = 1 };
        }

        Back.SetPlayerData(new("Progress", Save.ToJson()), null, null);
        devices.Menu.Seconds(0.5f);
        // Puts the local save back to an unnumbered one, after the cloud's copy was made from the
        // same Save object.
        Write(here);

        Start("a");
        Assert.Equal((asks, here), (TestDevices.Connection.Cloud.Other != null, Save.matchCounter));

        // He plays on without an answer: that is none.
        Save.matchCounter = 9;
        Save.Save();
        Start("a");
        Assert.Equal((asks, 9), (TestDevices.Connection.Cloud.Other != null, Save.matchCounter));

        // The empty name and the new CaptainVersion leave a save without any record of who changed
        // it, which is how the save of an older game looks.
        static void Write(int matches)
        {
            Save.coins = 1000;
            Save.matchCounter = matches;
            Save.name = "";
            Save.version = new CaptainVersion();
            Save.Save();
        }
    }

    /// <summary>
    /// The stored content is the hash of a save with 5 coins. With 5 coins nothing has changed, and
    /// the one entry of the other machine stays alone; with 6 the hash no longer fits, so
    /// NoteChanges adds an entry for this machine and there are 2.
    /// </summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(6, 2)] // he has won a coin since
    public void An_update_of_the_game_which_adds_and_drops_fields_of_the_save_is_no_change_of_the_captain(int coins, int changes)
    {
        devices.Start();
        string content = Ciphers.Md5("""{"coins":5,"lvl":2,"birthplace":"den"}""");
        var save = PlayerSaveData.FromCloud($$$"""
            {"coins":{{{coins}}},"lvl":2,"birthplace":"den","unfinishedMatch":"screen_season_1","version":{"captain":"Ann","changes":{"another machine":1},"content":"{{{content}}}"}}
            """)!;
        save.NoteChanges();
        Assert.Equal(changes, save.version.changes.Count);

        // The sum is compared, not the count of entries, because a further change by a machine
        // that is already listed would raise its number without adding an entry.
        int numbered = save.version.changes.Values.Sum();
        save.energy--; // time brings it back
        save.NoteChanges();
        Assert.Equal(numbered, save.version.changes.Values.Sum());
    }

    [Fact]
    public void Of_two_games_at_once_the_second_to_save_asks_at_its_next_start()
    {
        Start("a");
        devices.SaveToCloud(coins: 100);
        // Builds the copy that a second running game would have stored: other coins and one change
        // under another machine's name. The replacements rely on the exact JSON text, so a new
        // format of the save would leave the copy unaltered.
        string others = Save.ToJson().Replace("\"coins\":100", "\"coins\":5000").Replace("\"changes\":{", "\"changes\":{\"another machine\":1,");
        Back.SetPlayerData(new("Progress", others), null, null);
        devices.SaveToCloud(coins: 200);
        devices.SaveToCloud(coins: 300);
        devices.Quit();
        // Neither of the two later saves may overwrite the other game's copy.
        Assert.Contains("\"coins\":5000", devices.CloudOf(PlayerId));

        // Goes through the first scene and not through Start, which would open the question by
        // itself. Here the game has to find its own way there.
        var menu = devices.Launch();
        Scenes.Load(Football.FirstScene);
        menu.WaitForMenu();
        Assert.Equal(Question, menu.Screen);
        Assert.Contains("5000", menu.ShownTexts);
        menu.Press(PadButton.South); // the first button keeps this machine's captain
        menu.Seconds(1);
        Assert.Equal("screen_start", menu.Screen);
        Assert.Contains("\"coins\":300", devices.CloudOf(PlayerId));
    }

    /// <summary>
    /// Machine a holds a win for the first stop that is not booked yet, while b changes the
    /// captain. When a starts again, it must take b's 4000 coins and book its own win. From -1 the
    /// progress rises to 0; from 0 it must stay there, because that stop is beaten already.
    /// </summary>
    [Theory]
    // the last stop of the tour that he has beaten on the other machine meanwhile; -1: none
    [InlineData(-1)]
    [InlineData(0)]
    public void A_result_that_waits_to_be_booked_stays_here_and_counts_once_for_the_captain_who_comes_back(int beatenThere)
    {
        Share();
        Start("a");
        Save.unbooked.Add(new MatchResult { mode = matchData.GameMode.worldtour, goals = [1, 0] });
        Save.Save();
        devices.Quit();
        Start("b");
        // The waiting result belongs to machine a, so b sees neither it nor any progress.
        Assert.Equal((-1, 0), (Save.worldTourProgress, Save.unbooked.Count));
        Save.coins = 4000;
        Save.worldTourProgress = beatenThere;
        Save.Save();
        devices.Quit();

        Start("a");
        Assert.Equal((4000, 0, 0, null), (Save.coins, Save.worldTourProgress, Save.unbooked.Count, TestDevices.Connection.Cloud.Other));
    }

    [Fact]
    public void A_challenge_that_one_machine_has_counted_is_not_counted_by_the_other()
    {
        Share();
        Start("a");
        var state = new ChallengeMatchData { scoreChallenger = 2, scoreChallenged = 1, challengerData = new PlayerInfoAux().ToJson() };
        TestBackend.NewStranger().Ask(new CreateMatchRequest("CHALLENGE", PlayerId, state.ToJson()));
        // Both machines see the challenge before it is played, so b knows it in a state that is
        // out of date once a has counted it.
        foreach (string device in new[] { "a", "b", "a" })
            OpenChallenges(device);
        devices.Menu.Choose("slot 4");
        devices.Menu.Seconds(1);
        // The captain is the challenged one and has the second number, so 2 to 4 is his win.
        MatchResult.Store((2, 4));
        ResultBook.Book();
        OpenChallenges("a");
        var earned = (Save.lvl, Save.currentXP);
        devices.Quit();

        // Machine b must end with the one win and the same level and experience as a; counting the
        // challenge again would raise them.
        OpenChallenges("b");
        Assert.Equal((1, 0, 0), (Save.win, Save.draw, Save.lose));
        Assert.Equal(earned, (Save.lvl, Save.currentXP));

        void OpenChallenges(string device)
        {
            Start(device);
            devices.Menu.Load("screen_challenge");
            devices.Menu.Seconds(1);
        }
    }

    [Fact]
    public void A_save_while_the_cloud_is_being_asked_for_its_copy_does_not_stop_later_ones()
    {
        Start("a");
        devices.SaveToCloud(coins: 100);
        // The comparison is started and not waited for, so the save of 200 falls into it. The save
        // of 300 must still go up.
        TestDevices.Connection.Cloud.Compare(static _ => { }, static _ => { });
        devices.SaveToCloud(coins: 200);
        devices.SaveToCloud(coins: 300);

        Assert.Contains("\"coins\":300", devices.CloudOf(PlayerId));
    }

    /// <summary>
    /// Quit must send the 700 coins that were saved, not the 1 that is just in memory.
    /// </summary>
    [Fact]
    public void At_quit_the_cloud_gets_what_the_save_file_holds()
    {
        Start("a");
        Save.coins = 700;
        Save.Save();
        Save.coins = 1; // a half-played match
        devices.Quit();

        Assert.Contains("\"coins\":700", devices.CloudOf(PlayerId));
    }

    [Fact]
    public void A_match_and_its_booking_reach_the_cloud_while_the_game_is_open()
    {
        var menu = Start("a");
        Save.PP_Medal_Achieved.Add("medal002"); // a medal for the win would be saved there anyway
        QuickMatch.ChooseTeams();
        matchData.Instance.gameMode = matchData.GameMode.worldtour;
        Scenes.Load(SoccerIngame.Name);
        menu.WaitForMatch();
        menu.EndMatch(2, 0);
        // The match is looked for before he leaves its result, the booking after it, so each has
        // to go up by itself. The comma at the end keeps 1 from matching 10 or 12.
        Assert.Contains("\"matchCounter\":1,", devices.CloudOf(PlayerId));

        menu.WaitForMenu();
        menu.Choose("next");
        menu.Seconds(1);
        Assert.Contains("\"worldTourProgress\":0,", devices.CloudOf(PlayerId));
    }

    [Theory]
    [InlineData("shoes")]
    [InlineData("training")]
    [InlineData("league")]
    [InlineData("kick-off")]
    [InlineData("lost challenge")]
    [InlineData("stadium")]
    [InlineData("ball")]
    [InlineData("tour end")]
    public void What_he_pays_for_and_a_lost_challenge_reach_the_cloud_while_the_game_is_open(string deed)
    {
        var menu = Start("a");
        Save.PP_Medal_Achieved.AddRange(["medal004", "medal008", "medal009"]); // a medal for the first of its kind would be saved there anyway
        // Stores the medals now, so that the upload checked at the end has to come from the deed.
        TestDevices.Connection.Save();
        switch (deed)
        {
            case "shoes":
                menu.Load("screen_character_customization_snickers");
                menu.Click("snicker_0");
                menu.Choose("yes");
                break;
            case "stadium":
            case "ball":
                Save.coins = 100000;
                TestDevices.Connection.Save();
                menu.Load("screen_team_management");
                menu.Seconds(1);
                menu.Press(PadButton.LeftShoulder);
                if (deed == "ball") menu.Press(PadButton.LeftShoulder);
                menu.Choose(deed == "ball" ? "balls_3" : "stadiums_1");
                menu.Choose("yes");
                // Proves that the purchase went through. Otherwise the check at the end would also
                // pass if nothing had been bought, since the cloud would already have the same
                // content.
                Assert.NotEqual(100000, Save.coins);
                break;
            case "tour end":
                // 13 is the index of the last of the 14 stops, so the map offers "end".
                Save.worldTourProgress = 13;
                TestDevices.Connection.Save();
                menu.Seconds(1);
                menu.Flow.GoToScreen(ScreensUIID.screen_world_tour);
                menu.Settle();
                menu.Choose("end");
                break;
            case "training":
                menu.Flow.OpenPopUp(PopUpUIID.popupUpgrades);
                menu.Settle();
                menu.Choose("speed");
                menu.Choose("yes");
                break;
            case "league":
                menu.Choose("menu/league");
                menu.Choose("card 1");
                menu.Choose("yes");
                break;
            case "kick-off":
                QuickMatch.ChooseTeams();
                matchData.Instance.gameMode = matchData.GameMode.worldtour;
                Scenes.Load(SoccerIngame.Name);
                menu.WaitForMatch();
                break;
            case "lost challenge":
                TestBackend.NewStranger().Ask(new CreateMatchRequest("CHALLENGE", PlayerId, new ChallengeMatchData { challengerData = new PlayerInfoAux().ToJson() }.ToJson()));
                TestDevices.Connection.Challenges.needsToUpdateMatches = true;
                menu.Load("screen_challenge");
                menu.Seconds(1);
                menu.Choose("slot 4");
                MatchResult.Store((2, 0));
                ResultBook.Book();
                menu.Load("screen_challenge");
                break;
        }

        menu.Seconds(1);
        // Brings the hash of the content up to date with what is in memory. The cloud's copy
        // contains the same hash only if it was sent after the last change that counts, so one
        // check serves all deeds.
        Save.NoteChanges();
        Assert.Contains(Save.version.content, devices.CloudOf(PlayerId));
    }

    /// <summary>The deeds in the cloud, by player.</summary>
    private Dictionary<string, List<string>> Clouds()
    {
        // Opens the database for this one reading and closes it again. PlayerId is the key later
        // on, and two rows of one player would make ToDictionary throw.
        using var database = new SqliteDatabase(server?.DatabaseFile ?? Path.Combine(devices.Folder, SqliteDatabase.FileName));
        return database.Read(sql => sql.All<Row>("SELECT player, content FROM cloud WHERE name = 'Progress'"))
            .ToDictionary(row => row.Player, row => PlayerSaveData.FromCloud(row.Content)!.packsBuyed);
    }

    private sealed class Row
    {
        public string Player { get; init; } = "";
        public string Content { get; init; } = "";
    }
}
