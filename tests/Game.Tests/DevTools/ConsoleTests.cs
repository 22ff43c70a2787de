/*
 * Drives the backend console by its buttons and methods, with test accounts and injected faults,
 * and checks both its answers and that the player's own session, cloud data and matches survive a
 * visit. OpenConsole comes first in a test: it starts the game, runs the test's preparation, then
 * loads the console scene and presses Init. LogIn, Press and Do act on that scene, and Do waits
 * for the loading overlay to go before a result is read. Faults are set on the shared backend
 * after the preparation, so that only the operations under test meet them.
 */
namespace Sevens.Tests.DevTools;

public sealed class ConsoleTests : IDisposable
{
    /// <summary>
    /// Null until OpenConsole has run; Log and the helpers depend on it.
    /// </summary>
    private TestMenu game = null!;

    /// <summary>None: the backend runs inside the game.</summary>
    private TestServer? server;

    private static TavrelBack Back => TavrelBack.Instance;

    private static BackendTester Console => Scenes.Find<BackendTester>()!;

    private string Log => string.Join('\n', game.Platform.LogLines);

    /// <summary>
    /// xUnit makes a new instance for each case, so a server lives for one case only.
    /// </summary>
    public void Dispose() => server?.Dispose();

    [Theory]
    [InlineData(BackendFault.None, 0, "success: ")]
    [InlineData(BackendFault.Error, 0, "error: ")]
    [InlineData(BackendFault.None, 3, "success: ")]
    public void Every_operation_logs_its_outcome_and_takes_the_overlay_away(BackendFault fault, float lateSeconds, string outcome)
    {
        OpenConsole(fromLoadingScreen: false);
        LogIn(1);
        LogIn(0);
        Do(Console.OfferTestAccounts);
        Console.opponentDD.Index = Console.opponentDD.Options.ToList().IndexOf("Tester2");
        Do(Console.CreateMatch);
        var match = Console.matches.Single();
        LogIn(1);
        // Set after the log-ins and the match, which must succeed because GetMatch and SubmitTurn
        // need a real match.
        Back.Faults.Always = fault;
        Back.Faults.LateSeconds = lateSeconds;

        (string Name, Action Run)[] operations =
        [
            ("GetPlayerDetails", Console.GetPlayerDetails), ("SetPlayerData", () => Console.SetPlayerData("Progress")), ("GetPlayerData", Console.GetPlayerData),
            ("GetPlayersDataFromFBFriendsList", Console.GetPlayersDataFromFBFriendsList), ("GetGameConfigs", Console.GetGameConfig),
            ("GetGameConfigFromCatalog", Console.GetGameConfigFromCatalog), ("GetActivePlayers", Console.GetActivePlayers),
            ("CheckInAsActivePlayer", Console.CheckInAsActivePlayer), ("GetPlayerMatches", Console.GetPlayerMatches), ("GetMatch", () => Console.GetMatch(match.MatchId)),
            ("SubmitTurn", () => Console.SubmitTurn(match, "{}", complete: true)), ("GetPlayerData (Purchases)", Console.OnShopClosed),
        ];
        foreach (var (name, run) in operations)
        {
            // Without this, a line from an earlier operation or from the preparation could pass
            // for this one's outcome.
            game.Platform.LogLines.Clear();
            run();
            // The overlay must be up as soon as the call returns, even with no delay; otherwise
            // the wait below would end at once and prove nothing.
            Assert.True(Console.loadingOverlay.Active, name);
            game.Until(static () => !Console.loadingOverlay.Active);
            Assert.Contains($"[BackendTester] - {name} {outcome}", Log);
            Assert.Empty(game.Errors);
        }
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void After_a_whole_challenge_by_console_the_player_is_himself_with_his_cloud_data(bool isSignedIn, bool onServer)
    {
        // Must exist before OpenConsole, which joins it ahead of the first scene.
        server = onServer ? new TestServer() : null;
        string player = "", cloud = "";
        // Notes who the player is and what his cloud holds while the console is not yet loaded;
        // both are compared after leaving it.
        OpenConsole(fromLoadingScreen: true, before: () =>
        {
            if (isSignedIn)
                SignInAsPlayer();
            ConexionManager.instance!.Save();
            player = Back.CurrentPlayer!.hublineID;
            cloud = ReadCloud();
        });

        LogIn(1);
        Press("CheckInAsActivePlayer");
        string secret = Console.hublineSecretText.Text;
        LogIn(0);
        PlayerSaveData.Instance.coins++;
        ConexionManager.instance!.Save();
        // The save above was made under a test account and must not reach that account's cloud, so
        // both keys come back empty.
        Assert.Equal("", ReadCloud());

        Press("OfferTestAccounts");
        Console.opponentDD.Index = Console.opponentDD.Options.ToList().IndexOf("Tester2");
        game.Choose("challenger's score");
        // Goes three entries down the open list and accepts with South; the list of new scores
        // checked below must then run from 3 to 19.
        game.Press(PadButton.Down, PadButton.Down, PadButton.Down, PadButton.South);
        Press("CreateMatch");
        LogIn(1);
        Press("GetPlayerMatches");
        // "is var scores" matches whatever it is given; it only names the list so that its first
        // and last entries can be compared.
        Assert.Equal(("3", "19"), game.Find<DropDown>("challenger's new score").Options is var scores ? (scores[0], scores[^1]) : default);
        Press("Submit turn");
        Assert.Equal(KvMatch.Completed, Console.matches.Single().State);

        // A social sign-in of the console must not stay, or replace the player's.
        Back.SignInDialog = new Typist("Somebody");
        Do(Console.FBLogin);
        Assert.Contains("Successfully linked Hubline account: Somebody", Log);
        // Read before leaving, because the console's sign-in is gone afterwards and the token is
        // still needed for the search of the log.
        string token = Back.FBAccessTokenString;

        game.Press(PadButton.East);
        game.WaitForMenu();
        Assert.Equal((player, cloud, isSignedIn), (Back.CurrentPlayer!.hublineID, ReadCloud(), Back.FBIsLoggedIn()));
        // Matches made in the console must not stay in the player's cache; only those whose id
        // begins with "fake" may be there.
        Assert.DoesNotContain(KvCacheMatch.GetCachedMatches().Matches, static match => !match.MatchId.StartsWith("fake"));
        // This test does not clear the log, so the search covers the console visit and the return
        // to the menu.
        Assert.All([secret, token, Typist.Password], hidden => Assert.DoesNotContain(hidden, Log));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_console_does_not_overwrite_the_save_of_a_real_player()
    {
        OpenConsole(fromLoadingScreen: true, before: () =>
        {
            SignInAsPlayer();
            ConexionManager.instance!.Save();
        });
        LogIn(0);
        // The dialog still types "Player", a name already linked to the real player, so the
        // console has to ask what to do. Loading the linked user then makes the console act as
        // that player.
        Do(Console.FBLogin);
        Assert.True(Console.FBError_AccountLinkedToAnotherUserContainer.Shown);
        Press("FBErrorLoadLinkedUser");
        string cloud = ReadCloud();

        Do(() => Console.SetPlayerData("Progress"));
        // Shows that the cloud was filled, so the comparison below is not between two empty
        // strings.
        Assert.Contains("hardCoins", cloud);
        Assert.Equal(cloud, ReadCloud());
    }

    [Fact]
    public void A_log_in_that_is_answered_after_leaving_does_not_replace_the_player()
    {
        string player = "";
        OpenConsole(fromLoadingScreen: true, before: () =>
        {
            player = Back.CurrentPlayer!.hublineID;
            Back.SignInDialog = new Typist("Somebody");
        });
        // Account 1 links "Somebody" first, so that the same sign-in by account 0 meets an account
        // that is already linked and brings up the question.
        LogIn(1);
        Do(Console.FBLogin);
        LogIn(0);
        Do(Console.FBLogin);

        Back.Faults.LateSeconds = 3;
        // Choose is used instead of Press, which would wait for the overlay: the console has to be
        // left while the answer is still 3 seconds away.
        game.Choose("FBErrorLoadLinkedUser");
        game.Press(PadButton.East);
        game.WaitForMenu();
        Assert.Equal((player, true), (Back.CurrentPlayer!.hublineID, Back.HasSession));
    }

    [Fact]
    public void A_purchase_in_the_console_never_reaches_the_player()
    {
        OpenConsole(fromLoadingScreen: false, before: static () => Back.Store = new TestStore());
        LogIn(0);
        // The script call fails once, during the purchase below. From then on the witness fails
        // the test if the call is made again on the way back to the menu.
        Back.Faults.Once("RunScript", BackendFault.Error);
        Do(Console.RemoveAds);
        Back.Faults.Witness = static call => Assert.NotEqual("RunScript", call);
        game.Press(PadButton.East);
        game.WaitForMenu();
        Assert.Empty(game.Errors);

        // Carries the store's ledger into a second start, where the player must reach the menu
        // without an error whatever the console's purchase left in it.
        string ledger = DataFiles.Read("store.json")!;
        game = TestMenu.Start();
        DataFiles.Replace("store.json", ledger);
        Back.Store = new TestStore();
        Scenes.Load(Football.FirstScene);
        game.WaitForMenu();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_match_that_arrives_twice_has_one_row_and_a_friend_who_is_no_candidate_becomes_one()
    {
        OpenConsole(fromLoadingScreen: false);
        Console.AddMatchToList(new KvMatch { MatchId = "a", State = "OLD" });
        Console.AddMatchToList(new KvMatch { MatchId = "a", State = KvMatch.Completed });
        // Single fails on none or two, so this proves both that there is one row and that the
        // later state replaced "OLD".
        Assert.Equal(KvMatch.Completed, Console.matches.Single().State);

        Console.PrepareFBFriendChallenge(new KvFacebookPlayerWithProfileImage("id", "Zuri", "Zuri", "7", "Zuri", ""));
        Assert.Equal("Zuri", Console.newMatchChallengedTxt.Text);
    }

    [Fact]
    public void The_web_shop_reports_each_purchase_once()
    {
        OpenConsole(fromLoadingScreen: false);
        LogIn(0);
        var bought = new KvFmPurchasesData { purchases = [new KvFmPurchaseData { notificationId = "n1", gameItemId = "ball", itemsQuantity = 2 }] };
        Back.SetPlayerData(new KvPlayerData("Purchases", bought.ToJson()), null, null);

        Do(Console.OnShopClosed);
        Assert.Equal("PURCHASES:\n{ball x 2 - notificationId: n1}\n", Console.purchaseResultText.Text);
        Do(Console.OnShopClosed);
        // The data still came with purchase n1 the first time; now it counts as reported and only
        // the heading is left.
        Assert.Equal("PURCHASES:\n", Console.purchaseResultText.Text);
    }

    [Theory]
    [InlineData(BackendFault.None, 0, "success")]
    [InlineData(BackendFault.Error, 0, "error")]
    [InlineData(BackendFault.None, 3, "success")]
    public void Store_adverts_and_friends_answer_their_buttons(BackendFault fault, float lateSeconds, string outcome)
    {
        OpenConsole(fromLoadingScreen: false, before: static () =>
        {
            Back.Store = new TestStore();
            Back.SignInDialog = new Typist("Somebody");
        });
        LogIn(0);
        Do(Console.FBLogin);
        // Set after the sign-in, which the friends' buttons need even in the error case.
        Back.Faults.Always = fault;
        Back.Faults.LateSeconds = lateSeconds;
        // The order matters: the store is initialised before it sells, and RemoveAds comes twice
        // because the second try has to report AlreadyOwned.
        string[] buttons =
        [
            "IAPs", "InitIAPs", "RemoveAds", "RemoveAds", "Facebook", "FBGetFriends", "GetFBFriendsData", "Fenrimo", "OpenFenrimoShop",
            "Notifications", "ScheduleAllLocalNotifications", "ADS", "ADSRequestAdRewarded", "ADSTestSuite", "ADSShowAdRewarded",
        ];
        foreach (string button in buttons)
        {
            Do(() => game.Click(button));
            game.Seconds(0.5f);
        }

        // The rewarded advert has to play to its end before its response can be in the log.
        game.Seconds(AdvertFilm.Seconds + 2);
        string[] lines =
        [
            "Product id: " + TestStore.ConsoleRemoveAdsProduct, "Failure reason: AlreadyOwned", "GetFBFriends " + outcome, "GetFBFriendsData " + outcome,
            "OpenFenrimoShop error: No address", "KvShowAdRewardedResponse",
        ];
        Assert.All(lines, line => Assert.Contains(line, Log));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Units above the largest one in use are left out, but smaller ones are written even when
    /// zero: 86400 s is one day and gives "1d 0h 0m 0s ", while 3661 = 3600 + 60 + 1 has no day
    /// part. The trailing space belongs to the text.
    /// </summary>
    [Theory]
    [InlineData(86400, "1d 0h 0m 0s ")]
    [InlineData(3661, "1h 1m 1s ")]
    [InlineData(59, "59s ")]
    public void The_time_left_begins_with_its_largest_unit(int seconds, string text) => Assert.Equal(text, MatchesListElement.TimeLeftText(seconds));

    /// <summary>
    /// With fromLoadingScreen the game first runs from its first scene to the menu, so a player
    /// exists who can be compared later; otherwise the console opens straight away. The preparation
    /// in before runs after that and ahead of the console scene.
    /// </summary>
    private void OpenConsole(bool fromLoadingScreen, Action? before = null)
    {
        // The console scene is registered only with this option.
        game = TestMenu.Start(new HeadlessPlatform { CommandLine = ["--debug"] });
        server?.Join();
        if (fromLoadingScreen)
        {
            Preferences.SetInt("tutorial", 1);
            Scenes.Load(Football.FirstScene);
            game.WaitForMenu();
        }

        before?.Invoke();
        game.Frames(10);
        Scenes.Load(ConsoleScene.Name);
        game.Frames(3);
        Press("Init");
    }

    /// <summary>
    /// No callbacks are passed, so success is seen by polling the current player for a Facebook id.
    /// Needs the game to be running with its ConexionManager.
    /// </summary>
    private void SignInAsPlayer()
    {
        Back.SignInDialog = new Typist("Player");
        ConexionManager.instance!.FBLogin(null, null);
        game.Until(static () => Back.CurrentPlayer!.HasFacebookId());
        game.Settle();
    }

    /// <summary>
    /// account is the index in the console's list of log-ins. The log-in menu must be shown before
    /// its button can be chosen.
    /// </summary>
    private void LogIn(int account)
    {
        Console.ShowMenu(UIMenu.MenuID.PlayerLogin);
        Console.playerLoginDD.Index = account;
        game.Frames(1);
        Press("LoginPlayerUsingHubline");
    }

    private void Press(string button) => Do(() => game.Choose(button));

    /// <summary>
    /// Waits until the overlay is gone, then five frames more. An operation that raises no overlay
    /// goes straight to those frames.
    /// </summary>
    private void Do(Action operation)
    {
        operation();
        game.Until(static () => !Console.loadingOverlay.Active);
        game.Frames(5);
    }

    /// <summary>
    /// Joins the JSON of both keys into one string for comparison. Null means that no answer has
    /// come yet, and with no error handler only a successful answer ends the wait.
    /// </summary>
    private string ReadCloud()
    {
        string? values = null;
        Back.GetPlayerData(["Progress", "Customization"], answer => values = string.Concat(answer.Values.Select(static value => value.JsonValue)), null);
        game.Until(() => values != null);
        return values!;
    }

    /// <summary>
    /// Answers inside the call itself, so a sign-in never waits for input. It agrees to register,
    /// which lets a test use a name that has no account yet.
    /// </summary>
    private sealed class Typist(string name) : ISignInDialog
    {
        public const string Password = "offside-trap-77";

        public void Ask(SignInProblem problem, Action<string, string> entered, Action cancelled) => entered(name, Password);

        public void AskToRegister(string name, Action<bool> answered) => answered(true);

        public void Close() { }
    }
}
