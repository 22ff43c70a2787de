/*
 * Checks what happens between launching the game and a ready connection, and what the connection
 * then does with saves, purchases, messages and reminders. Start waits until the connection is
 * ready, Begin does not and so suits starts that are meant to fail, and Launch stops before the
 * connection so that files and faults can be put in place. All three clear Calls and TimesReady,
 * so those describe the latest run only. The data folder outlives a run, which lets a test damage
 * files or switch backends and then start again.
 */
using static Sevens.Tests.TestDevices;

namespace Sevens.Tests.Connection;

public sealed class StartUpTests : IDisposable
{
    private readonly TestDevices devices = new();

    public void Dispose() => devices.Dispose();

    /// <summary>
    /// Start, Begin and Launch use device "a" unless told otherwise, so this is the folder of the
    /// running game.
    /// </summary>
    private string FileOf(string name) => Path.Combine(devices.Folder, "a", name);

    [Fact]
    public void The_first_start_creates_one_player_with_a_random_name_and_the_second_logs_him_in()
    {
        devices.Begin();
        devices.Menu.Seconds(1);
        string id = PlayerId;
        Assert.Equal((1, true), (devices.TimesReady, TestDevices.Connection.isFirstRun));
        Assert.Single(devices.Calls, "CreatePlayer");
        // Two capitalised words, of which the first may contain a hyphen.
        Assert.Matches("^[A-Z][a-z-]+ [A-Z][a-z]+$", Back.CurrentPlayer!.displayName);
        devices.Menu.Load("screen_start");
        Assert.Contains(Back.CurrentPlayer.displayName, devices.Menu.ShownTexts);

        devices.Start();
        Assert.Equal((id, 1, false), (PlayerId, devices.TimesReady, TestDevices.Connection.isFirstRun));
        Assert.DoesNotContain("CreatePlayer", devices.Calls);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_first_run_sets_old_files_aside_only_when_there_is_no_save(bool hasSave)
    {
        // Runs the game without a connection, so that the old files lie there before the first
        // real start.
        devices.Launch();
        DataFiles.Replace("ligue1.json", "{}");
        Save.coins = 7777;
        // Without this call the 7777 coins exist only in memory and are gone after the restart,
        // which then begins with 1500.
        if (hasSave)
            Save.Save();

        devices.Start();

        Assert.Equal((hasSave ? 7777 : 1500, hasSave), (Save.coins, DataFiles.Exists("ligue1.json")));
        // The star also matches a longer name: without a save the table has gone from its own name
        // but must still lie beside it. With a save the pattern finds the table itself.
        Assert.NotEmpty(Directory.GetFiles(FileOf(""), "ligue1.json*"));
    }

    /// <summary>
    /// Four steps with three faults each make twelve cases.
    /// </summary>
    public static TheoryData<string, BackendFault> FailingSteps()
    {
        var cases = new TheoryData<string, BackendFault>();
        foreach (string step in new[] { "CreatePlayer", "LogIn", "GetPlayerDetails", "GetPlayerData" })
        {
            foreach (var fault in new[] { BackendFault.Unreachable, BackendFault.Error, BackendFault.Silent })
                cases.Add(step, fault);
        }

        return cases;
    }

    [Theory]
    [MemberData(nameof(FailingSteps))]
    public void A_failed_step_asks_on_the_loading_screen_and_only_that_step_runs_again(string step, BackendFault fault)
    {
        if (step == "GetPlayerData")
            devices.Start(); // an account, but no save file yet
        var menu = devices.Launch();
        // Armed after the launch, which creates the game, and before the first scene, which starts
        // the connection.
        Back.Faults.Once(step, fault);
        Scenes.Load(Football.FirstScene);
        // The connection does not exist until the first scene has made it. The question mark turns
        // that into "not shown yet" and the wait goes on.
        menu.Until(static () => ConexionManager.instance?.PopUps.Shown != null);
        menu.Settle();
        Assert.Equal(fault == BackendFault.Error ? "connection/failed" : "No Internet connection", TestDevices.Connection.PopUps.Shown);

        menu.Press(PadButton.South);
        menu.Until(static () => LoadMultipleScenes.Current != null);

        // Keeps the operations that were asked for more than once. If "LogIn" failed, it is there
        // twice and the others once, so the list is just "LogIn".
        Assert.Equal([step], devices.Calls.GroupBy(call => call).Where(calls => calls.Count() > 1).Select(calls => calls.Key));
    }

    [Fact]
    public void Back_at_the_retry_pop_up_quits()
    {
        devices.Begin(prepare: static () => Back.Faults.Once("CreatePlayer", BackendFault.Error));
        devices.Menu.Seconds(1);
        devices.Menu.Press(Key.Escape);

        Assert.Equal((true, 0), (Game.Current.Quitting, devices.TimesReady));
    }

    [Fact]
    public void The_update_pop_up_does_not_hold_up_the_start_and_keeps_the_input_over_the_menu()
    {
        var menu = devices.Start(prepare: static () =>
        {
            TestBackend.Init();
            // One more than the game's own version, so the game counts as too old.
            Back.serverInfoData.min_internal_version = TavrelBack.APP_INTERNAL_VERSION + 1;
        });
        menu.Load("screen_start");
        menu.Flow.OpenPopUp(PopUpUIID.popupSettings);
        menu.Settle();
        // The settings were opened after the update message, yet the focus must be on the
        // message's "yes", where the next press quits.
        Assert.Equal(("update game", "yes"), (TestDevices.Connection.PopUps.Shown, menu.Focused));

        menu.Press(PadButton.South);

        Assert.True(Game.Current.Quitting);
    }

    [Fact]
    public void A_message_from_a_slow_backend_does_not_cover_the_match_but_waits_for_the_menu()
    {
        var menu = devices.Start();
        menu.Load("screen_start");
        QuickMatch.Begin();
        // One message comes before the match is on screen and one during it. Both have to be held
        // back.
        TestDevices.Connection.PopUps.ThereIsNoInternetPopup();
        menu.WaitForMatch();
        TestDevices.Connection.PopUps.Tell("challenge/refused");
        menu.Seconds(1);
        Assert.Null(TestDevices.Connection.PopUps.Shown);

        menu.EndMatch(1, 0);
        menu.WaitForMenu();
        menu.Flow.OpenPopUp(PopUpUIID.popupSettings);
        menu.Settle();
        // Each press closes one message, the later one first, while the settings stay open
        // underneath. In the last round no message is left.
        foreach (string? message in new[] { "challenge/refused", "No Internet connection", null })
        {
            Assert.Equal((message, "popupSettings"), (TestDevices.Connection.PopUps.Shown, menu.PopUp));
            menu.Press(PadButton.South);
        }
    }

    [Fact]
    public void A_backend_that_has_lost_the_account_makes_a_new_one_with_his_name_and_leaves_the_save_alone()
    {
        devices.Start();
        devices.SaveToCloud(coins: 4242);
        string id = PlayerId;
        string name = Back.CurrentPlayer!.displayName;
        devices.Quit();
        // The game has to quit first, as it holds the database. The star also takes the files that
        // SQLite keeps beside it.
        Array.ForEach(Directory.GetFiles(devices.Folder, "backend.db*"), File.Delete);
        byte[] save = File.ReadAllBytes(FileOf("items.bin"));

        devices.Start();

        Assert.NotEqual(id, PlayerId);
        Assert.Equal((name, false), (Back.CurrentPlayer!.displayName, TestDevices.Connection.isFirstRun));
        Assert.Equal(save, File.ReadAllBytes(FileOf("items.bin")));
        // The secret of the lost account stays stored under its old id although a new account is
        // in use.
        Assert.NotEqual("", KvCachePlayer.GetCachedPlayer(id)!.HublineSecret);
    }

    [Fact]
    public void A_server_gets_an_account_of_its_own_under_his_name_and_is_named_when_it_fails()
    {
        devices.Start();
        devices.SaveToCloud(coins: 4242);
        string id = PlayerId;
        string name = Back.CurrentPlayer!.displayName;
        using var server = new TestServer();
        devices.Begin(prepare: () =>
        {
            server.Join();
            // The fault is set on "CreatePlayer" because the player is still unknown to this
            // server: his own account is not tried there.
            Back.Faults.Once("CreatePlayer", BackendFault.Unreachable);
        });
        devices.Menu.Seconds(1);
        Assert.Contains(devices.Menu.ShownTexts, text => text.Contains(Back.ServerName!));
        devices.Menu.Press(PadButton.South);
        devices.Menu.Until(() => devices.TimesReady > 0);
        Assert.NotEqual(id, PlayerId);
        Assert.Equal((name, false, 4242), (Back.CurrentPlayer!.displayName, TestDevices.Connection.isFirstRun, Save.coins));

        // Without Join the game is back on its usual backend and must find the first account
        // again.
        devices.Start();
        Assert.Equal(id, PlayerId);
    }

    [Fact]
    public void Moving_between_backends_keeps_the_save_and_tries_no_secret_on_another_backend()
    {
        using TestServer first = new(), second = new();
        devices.Start();
        devices.SaveToCloud(coins: 4242);
        string id = PlayerId;
        string save = Save.ToJson();

        // Null stands for the return to the usual backend, where the stored account logs in. Both
        // servers must be met with a new account instead, so the stored secret is not sent to
        // them.
        foreach (var server in new[] { first, second, null })
        {
            devices.Start(prepare: () => server?.Join());
            Assert.Equal(server == null ? "LogIn" : "CreatePlayer", devices.Calls[1]); // after the server information
            Assert.Equal((save, server == null), (Save.ToJson(), PlayerId == id));
        }
    }

    [Fact]
    public void A_game_killed_while_it_replaced_the_captain_leaves_the_former_account_alone()
    {
        devices.Start();
        string former = PlayerId;
        // Leaves the mark that a replacement was under way. The next start finds it and must not
        // log in to the former account.
        StoredAccount.IsReplacingCaptain = true;

        devices.Start();

        Assert.NotEqual(former, PlayerId);
    }

    [Fact]
    public void A_lost_save_comes_back_from_the_cloud_also_after_a_start_that_was_broken_off()
    {
        devices.Start();
        devices.SaveToCloud(coins: 4242);
        string cloud = devices.CloudOf(PlayerId);
        Array.ForEach(Directory.GetFiles(FileOf(""), "items.bin*"), File.Delete);

        devices.Begin(prepare: static () => Back.Faults.Once("GetPlayerData", BackendFault.Error));
        devices.Menu.Seconds(1);
        // This run has neither the old save nor the cloud's answer. Uploading its single coin
        // would destroy the last copy of the 4242.
        devices.SaveToCloud(coins: 1);
        Assert.Equal(cloud, devices.CloudOf(PlayerId));

        devices.Start();
        Assert.Equal(4242, Save.coins);
    }

    [Fact]
    public void A_purchase_whose_upload_fails_goes_out_with_the_next_save()
    {
        var menu = devices.Start();
        // The number counts calls instead of naming one, so the first two pass and the third, the
        // upload of the purchase, fails.
        Back.Faults.Once(3, BackendFault.Unreachable); // after the profile and the progress
        TestDevices.Connection.OnAndroidPurchaseConsumed(new KvAndroidPurchaseData("order-1", "coins"));
        menu.Seconds(1);
        Assert.DoesNotContain("order-1", devices.CloudOf(PlayerId));

        devices.SaveToCloud(coins: 1);
        Assert.Contains("order-1", devices.CloudOf(PlayerId));

        devices.Calls.Clear();
        devices.SaveToCloud(coins: 2);
        // Two calls are the profile and the progress. A third would mean that the purchase was
        // sent again although it had arrived.
        Assert.Equal(2, devices.Calls.Count);
    }

    [Fact]
    public void The_restore_books_each_registered_purchase_once_and_grants_nothing()
    {
        var menu = devices.Start();
        foreach (string order in new[] { "A", "B" })
            Back.RunCloudScript("REGISTER_PURCHASE_ANDROID", new() { ["transaction_id"] = order, ["product_id"] = "coins" }, _ => { }, _ => { });
        // The cloud counts only "A" as consumed, while the backend has both registered. The
        // restore has to add "B" without repeating "A", and a second round must change nothing.
        Back.SetPlayerData(new("AndroidPurchasesConsumed", """{"purchases":[{"transaction_id":"A","product_id":"coins"}]}"""), null, null);
        for (int i = 0; i < 2; i++)
        {
            TestDevices.Connection.RestorePurchases();
            menu.Seconds(1);
        }

        Assert.Equal(["A", "B"], KvAndroidPurchasesData.Read(PersistenceUtils.GetString("AndroidPurchasesConsumed")).purchases.Select(purchase => purchase.transaction_id));
        Assert.Equal(1500, Save.coins);
    }

    [Fact]
    public void Losing_the_focus_plans_one_reminder_for_each_sent_challenge_and_one_for_the_energy()
    {
        devices.Start();
        Save.energy = 97.5f;
        // The 900 seconds expected below are three steps of 300, which at 1 each take the energy
        // from 97.5 past 100.
        ValuesUtility.Instance.energyRecoverSeconds = 300;
        ValuesUtility.Instance.energyRecoverCuantity = 1;
        var rival = new KvPlayer("", "other", "", "<size=900>Moppel");
        // One challenge is sent by the player and one by his rival. Only the sent one gets a
        // reminder.
        foreach (bool isSent in new[] { true, false })
        {
            TestDevices.Connection.Challenges.AddMatchToList(new KvMatch
            {
                MatchId = $"{isSent}", State = KvMatch.InProgress, TurnTimeout = new KvTimeout(3600, default),
                CreatedBy = isSent ? Back.CurrentPlayer : rival, ChallengedPlayer = isSent ? rival : Back.CurrentPlayer,
            });
        }

        Game.Current.SetFocus(false);
        // The second loss of focus must replace the plan, not add to it: two reminders are
        // expected, not four.
        Game.Current.SetFocus(false);
        Assert.Equal([4800, 900], Back.Reminders.Scheduled.Select(reminder => reminder.Delay.TotalSeconds));
        // No angle bracket may come before the name, so the size tag in the rival's name has to be
        // gone from the message.
        Assert.Matches("^[^<]*Moppel", Back.Reminders.Scheduled[0].Message);

        Game.Current.SetFocus(true);
        Assert.Empty(Back.Reminders.Scheduled);
    }

    /// <summary>
    /// Spaces and a line break around the code do no harm, but a lower-case code, a text that is no
    /// JSON and an error status all give Argentina. Valid JSON without a code leaves the team
    /// empty.
    /// </summary>
    [Theory]
    [InlineData(200, "{\"countryCode\":\"ES\"}", "Espania")]
    [InlineData(200, "{ \"countryCode\": \"GB\" }\n", "Inglaterra")]
    [InlineData(200, "{\"countryCode\":\"es\"}", "Argentina")]
    [InlineData(200, "<html>", "Argentina")]
    [InlineData(500, "", "Argentina")]
    [InlineData(200, "{}", "")]
    public void A_first_run_takes_its_team_from_the_geolocation_service(int status, string body, string team)
    {
        devices.Start(prepare: () =>
        {
            ServiceSettings.Current.geolocationAddress = "https://geo.example";
            // Answers the request inside the test, so the result does not depend on a network.
            Http.StandIn = _ => new HttpReply(status, body);
        });

        Assert.Equal(team, Preferences.GetText("tutorial_team"));
    }
}
