/*
 * Exercises signing in by name, the conflict between two captains and the loss of a link, through
 * the game's own menus on simulated devices that share one backend. The conflict tests begin in
 * ReachConflict, which leaves device "b" running at the choice and fills owner and guest. A test
 * then presses buttons, often after arming a single fault for a named backend operation, and
 * compares the running save, PlayerId and the cloud rows read from the database. Starting a device
 * kills the running game but keeps its folder, so a second start of the same device is a restart.
 */
using Sevens.Service;
using static Sevens.Tests.TestDevices;

namespace Sevens.Tests.Connection;

public sealed class SignInTests : IDisposable
{
    private const string Conflict = "screen_facebook_link_or_new";

    /// <summary>
    /// xUnit builds a new instance for each case, so no case sees the folder or backend of another.
    /// </summary>
    private readonly TestDevices devices = new();
    /// <summary>
    /// Player ids of the accounts on devices "a" and "b". They stay empty until ReachConflict has
    /// run.
    /// </summary>
    private string owner = "", guest = "";

    public void Dispose() => devices.Dispose();

    /// <summary>Device "a" has the account "Merlino". Device "b" has a captain of its own, signs in with that name, and has to choose.</summary>
    private TestMenu ReachConflict(Action? prepareOwner = null)
    {
        devices.Start("a");
        // Differs from the guest's 2750, so the coins alone show later which captain is being
        // played.
        Save.coins = 9120;
        // Has to run before the sign-in and the save below, or the owner's cloud data would lack
        // these changes.
        prepareOwner?.Invoke();
        devices.SignIn("Merlino");
        devices.Menu.Seconds(3);
        Save.addedEnergy = 0; // only for the purse's animation: no load keeps it
        TestDevices.Connection.Save();
        devices.Quit();
        // PlayerId follows the running game, so it must be read before device "b" starts.
        owner = PlayerId;

        var menu = devices.Start("b");
        // The guest needs cloud data of his own before the conflict, so that a test can tell
        // whether it was overwritten.
        devices.SaveToCloud(coins: 2750);
        guest = PlayerId;
        // Lower case on purpose: the name must match "Merlino" whatever its case. Otherwise it
        // would register a new account and the conflict screen would not appear.
        devices.SignIn("merlino");
        Assert.Equal(Conflict, menu.Screen);
        return menu;
    }

    [Fact]
    public void A_newcomer_finds_the_reward_in_his_locker_which_comes_next()
    {
        var menu = devices.Start();
        // Worked out before the sign-in, because that adds the reward to hardCoins.
        int bills = Save.hardCoins + ValuesUtility.Instance.billsforFBLogin;
        // With this step the sign-in goes on to the customization screen. The next test signs in
        // without setting it and lands on screen_start.
        TutorialManager.FTUEstep = 2;
        devices.SignIn("Tolvera");
        Assert.Equal(("screen_character_customization_name", bills), (menu.Screen, Save.hardCoins));
    }

    [Fact]
    public void Signing_in_links_the_captain_pays_once_and_lasts_until_he_signs_out()
    {
        var menu = devices.Start();
        string id = PlayerId;
        int bills = Save.hardCoins + ValuesUtility.Instance.billsforFBLogin;
        devices.SignIn("Tolvera");
        Assert.Equal(("screen_start", "Tolvera", bills), (menu.Screen, DisplayName.OfPlayer, Save.hardCoins));
        Assert.Contains("Tolvera", devices.CloudOf(id));
        menu.Seconds(3);

        // The same device again: the link has to come back from its stored files, and visiting the
        // start screen must not pay a second time.
        menu = devices.Start();
        Assert.Equal((id, true), (PlayerId, Back.FBIsLoggedIn()));
        menu.Load("screen_start");
        Assert.Equal(bills, Save.hardCoins);
        menu.Press(PadButton.Menu);
        menu.Choose("account/sign out and quit");
        menu.Choose("yes");
        Assert.True(Game.Current.Quitting);

        menu = devices.Start();
        Assert.Equal((id, false), (PlayerId, Back.FBIsLoggedIn()));
        menu.Load("screen_facebook_login");
        // The reward has been paid to this captain, so the log-in screen may no longer promise it,
        // and the sign-in below leaves the bills as they were.
        Assert.DoesNotContain(menu.ShownTexts, static text => text.Contains("bills"));
        devices.SignIn("Tolvera");
        Assert.Equal((true, bills), (Back.FBIsLoggedIn(), Save.hardCoins));
    }

    [Fact]
    public void The_dialog_is_written_with_a_pad_says_what_is_wrong_and_can_be_left()
    {
        // Registers "Abc" with the usual password, so that the same name on device "b" runs into a
        // wrong one.
        devices.Start("a");
        devices.SignIn("Abc");
        var menu = devices.Start("b");
        menu.Load("screen_facebook_login");
        menu.Choose("account/sign in");
        foreach (string key in new[] { "A", "B", "menu/go on" })
            menu.Choose(key);
        Assert.DoesNotContain(Texts.Get("account/name help"), menu.ShownTexts); // too short
        // With two letters the help text had gone. The third brings it back, and going on then
        // reaches the password.
        menu.Choose("C");
        Assert.Contains(Texts.Get("account/name help"), menu.ShownTexts);
        menu.Choose("menu/go on");
        menu.Choose("7");
        // Choosing "7" typed one character and left the focus on that key. Seven more presses make
        // eight, hence the eight stars.
        menu.Press([.. Enumerable.Repeat(PadButton.South, 7)]);
        Assert.Contains("********", menu.ShownTexts);
        menu.Press(PadButton.Menu);
        Assert.Contains(Texts.Get("account/wrong password"), menu.ShownTexts);

        menu.Press(PadButton.East, PadButton.East, PadButton.East);

        Assert.Equal(("screen_start", false, 30), (menu.Screen, Back.FBIsLoggedIn(), Save.hardCoins));
    }

    [Fact]
    public void A_failed_link_says_why_and_signs_out_again()
    {
        // The fault is armed before the connection starts and waits there until the sign-in asks
        // for its first "Link".
        var menu = devices.Start(prepare: static () => Back.Faults.Once("Link", BackendFault.Error));
        devices.SignIn("Tolvera");
        Assert.Equal("connection/failed", TestDevices.Connection.PopUps.Shown);

        menu.Press(PadButton.South);

        Assert.Equal(("account/sign in", false), (menu.Focused, Back.FBIsLoggedIn()));
    }

    [Fact]
    public void A_loaded_captain_has_every_field_and_the_look_that_were_saved()
    {
        var menu = ReachConflict(static () =>
        {
            Save.lvl = 20;
            Save.win = 31;
            Save.currentXP = 2;
            Save.speed = 40;
            Save.states["head_9"] = PlayerSaveData.state_type.equiped;
            matchData.Instance.LoadTeam("ger");
            Save.states["jersey_1"] = PlayerSaveData.state_type.owned;
        });
        Assert.Contains("Merlino", menu.ShownTexts);
        matchData.Instance.items[0].torso = 3; // must not stay on the loaded captain
        PlayerProgressData.SetPreCustomization(); // nor the medal for this purchase
        string cloud = devices.CloudOf(owner);
        // Despite its name, this call loads the linked captain: the wait below ends when the level
        // is the owner's 20.
        TestDevices.Connection.FBErrorLoadLinkedUser();
        menu.Until(() => Save.lvl == 20);
        PlayerProgressData.SetCustomization();
        Assert.DoesNotContain("medal008", Save.PP_Medal_Achieved);
        // Saves the loaded captain back, so a field that loading or saving drops would show as a
        // difference from the text taken before the load.
        TestDevices.Connection.Save();
        devices.Quit();

        // A log-in by name makes that the user name.
        Assert.Equal(cloud.Split("displayName")[1], devices.CloudOf(owner).Split("displayName")[1]);
        // The worn head_9 comes back as head 9. No torso was worn when the owner was saved, so it
        // is -1 and not the 3 put on before the load.
        Assert.Equal((9, -1, "ger", 3), (matchData.Instance.items[0].head, matchData.Instance.items[0].torso, Save.country, OwnTeam.Kit));
    }

    [Theory]
    [InlineData("""{"coins":5,"lvl":20,"country":"ita"}""", 20)]
    [InlineData("""{"error":"not found"}""", 3)]
    public void Progress_without_a_profile_keeps_its_level_and_a_text_that_is_no_save_changes_nothing(string progress, int level)
    {
        var menu = devices.Start();
        Save.lvl = 3;
        // Writes the text straight to the cloud, past the game's own saving. The first holds a
        // level, so 3 becomes 20; the second is valid JSON but no save, so 3 stays.
        Back.SetPlayerData(new("Progress", progress), null, null);
        TestDevices.Connection.GetPlayerData(() => { });
        menu.Seconds(1);

        Assert.Equal((level, level), (Save.lvl, TestDevices.Connection.Cloud.RefreshProfile().lvl));
    }

    [Theory]
    // what he does at the conflict -> the coins that he plays on with, and whose account his saves go to
    [InlineData("load", 9120, "owner")]
    [InlineData("keep", 2750, "guest")]
    [InlineData("back", 2750, "guest")]
    [InlineData("kill", 2750, "guest")]
    [InlineData("log-in fails", 2750, "guest")]
    [InlineData("load fails, back", 2750, "guest")]
    [InlineData("load fails, kill", 2750, "guest")]
    [InlineData("load fails, retry", 9120, "owner")]
    public void No_way_out_of_a_conflict_saves_over_the_other_captain(string choice, int coins, string account)
    {
        var menu = ReachConflict();
        string[] before = [devices.CloudOf(owner), devices.CloudOf(guest)];
        // Collected while both accounts are in play, and searched for at the end in the log lines
        // of all the runs.
        string[] secrets = [Password, Back.FBAccessTokenString, Back.CurrentPlayer!.hublineSecret];
        // Loading the other captain logs in first and fetches his data second. A fault at
        // "SocialLogIn" therefore strikes while he is still in his own account, one at
        // "GetPlayerData" after he has left it.
        if (choice.Contains("fails"))
            Back.Faults.Once(choice == "log-in fails" ? "SocialLogIn" : "GetPlayerData", BackendFault.Error);
        // "kill" presses nothing here. The next start of device "b" ends that run.
        if (choice == "back")
            menu.Press(PadButton.East);
        else if (choice != "kill")
            menu.Choose(choice == "keep" ? "account/mine" : "account/other");
        menu.Seconds(1);

        if (choice.Contains("fails"))
        {
            Assert.NotNull(TestDevices.Connection.PopUps.Shown);
            // Tries to save while the pop-up is open. The guest's coins must not land in the
            // owner's account, even if the log-in to it has already succeeded.
            devices.SaveToCloud(coins: 2750);
            Assert.Equal(before[0], devices.CloudOf(owner));
            Assert.True(choice == "log-in fails" || before[1] == devices.CloudOf(guest)); // a failed log-in has not left his own account
            if (!choice.EndsWith("kill", StringComparison.Ordinal))
                menu.Press(choice.EndsWith("retry", StringComparison.Ordinal) ? PadButton.South : PadButton.East);
        }

        menu.Seconds(1);
        menu.WaitForMenu();
        Assert.Equal(coins, Save.coins);
        devices.SaveToCloud(coins);
        // The number is the index in "before" of the captain who was not chosen: if the owner is
        // played on, before[1], the guest's data, must stay as it was.
        var (used, untouched) = account == "owner" ? (owner, 1) : (guest, 0);

        devices.Start("b");
        Assert.Equal((coins, used), (Save.coins, PlayerId));
        // Saves of 111 before the log-out and 222 after it must both miss the other captain.
        // Different amounts keep them apart in a failed comparison.
        devices.SaveToCloud(coins: 111);
        TestDevices.Connection.FBLogOut();
        devices.Menu.Frames(1);
        devices.Start("b");
        devices.SaveToCloud(coins: 222);

        Assert.Equal(before[untouched], devices.CloudOf(untouched == 0 ? owner : guest));
        Assert.Equal(account == "guest", PlayerId == guest);
        Assert.DoesNotContain(devices.Logs.SelectMany(log => log), line => secrets.Any(line.Contains));
    }

    [Theory]
    [InlineData("SocialLogIn", BackendFault.Error)]
    [InlineData("SocialLogIn", BackendFault.AnswerLost)]
    [InlineData("GetPlayerData", BackendFault.Unreachable)]
    [InlineData("GetPlayerData", BackendFault.Silent)]
    [InlineData("no save in the cloud", BackendFault.None)]
    public void A_failed_load_leaves_both_save_files_and_both_clouds_byte_for_byte(string step, BackendFault fault)
    {
        var menu = ReachConflict();
        // BackendFault.None stands for the case without a fault: the log-in and the answer
        // succeed, but the text in the cloud is no save.
        if (fault == BackendFault.None)
            devices.BreakCloudProgress(owner);
        else
            Back.Faults.Once(step, fault);
        // Writes whatever is pending before the snapshot, so that the save after the failure has
        // nothing new to add.
        TestDevices.Connection.Save();
        menu.Seconds(0.5f);
        string[] before = Stored();

        menu.Choose("account/other");
        menu.Until(static () => TestDevices.Connection.PopUps.Shown != null);
        menu.Settle();
        Assert.Equal(before, Stored());

        menu.Press(PadButton.East);
        menu.Seconds(1);
        TestDevices.Connection.Save();
        menu.Seconds(1);
        Assert.Equal(guest, PlayerId);
        Assert.Equal(before, Stored());
        // Shows that saving still works afterwards; a game that had merely stopped saving would
        // pass the comparisons above.
        devices.SaveToCloud(coins: 4321);
        Assert.Contains("\"coins\":4321", devices.CloudOf(guest));

        string[] Stored() => [SaveFile("a"), SaveFile("b"), devices.CloudOf(owner), devices.CloudOf(guest)];
        string SaveFile(string device) => File.ReadAllText(Path.Combine(devices.Folder, device, "items.bin"));
    }

    [Theory]
    [InlineData(2, "owner")]
    [InlineData(1, "guest")]
    public void One_press_too_many_after_the_password_keeps_the_captain_with_the_higher_level(int ownersLevel, string kept)
    {
        var menu = ReachConflict(() => Save.lvl = ownersLevel);

        // Presses whatever has the focus when the conflict appears, so this checks the preselected
        // button. An owner at level 2 is loaded, while at level 1 the guest stays.
        menu.Press(PadButton.South);
        menu.Seconds(1);
        menu.WaitForMenu();

        Assert.Equal(kept == "owner" ? owner : guest, PlayerId);
    }

    [Fact]
    public void Whoever_has_lost_his_link_to_another_machine_starts_signed_out_as_himself_and_is_told()
    {
        // Keeping the guest moves the name to him, which takes the link away from the owner on
        // device "a".
        ReachConflict().Choose("account/mine");
        devices.Menu.Seconds(1);

        devices.Start("a");

        Assert.Equal((owner, false, 9120), (PlayerId, Back.FBIsLoggedIn(), Save.coins));
        Assert.Equal("account/signed out", TestDevices.Connection.PopUps.Shown);
    }

    [Fact]
    public void Whoever_loses_his_account_while_he_plays_is_told_at_his_next_visit_to_the_challenges()
    {
        devices.Start("b");
        devices.SignIn("Moppel");
        var menu = devices.Start("a");
        devices.SignIn("Tolvera");
        var thief = TestBackend.NewStranger();
        // The stranger signs in with the same name and password, then uses that token to link the
        // name to himself while the game on "a" is running.
        thief.Ask(new LinkRequest(thief.Ask(new SignInRequest("Tolvera", Password)).Access!.Token, Update: true));

        menu.Choose("menu/challenges");
        menu.Seconds(1);

        Assert.Equal(("account/signed out", false), (TestDevices.Connection.PopUps.Shown, Back.FBIsLoggedIn()));
    }

    [Theory]
    [InlineData(BackendFault.Unreachable)]
    [InlineData(BackendFault.Error)]
    [InlineData(BackendFault.Silent)]
    public void A_failed_log_in_with_the_social_token_is_tried_again(BackendFault fault)
    {
        devices.Start();
        devices.SignIn("Tolvera");
        string id = PlayerId;
        // Begin and not Start, which would wait for a readiness that cannot come before the retry.
        devices.Begin(prepare: () => Back.Faults.Once("SocialLogIn", fault));
        devices.Menu.Seconds(11);
        Assert.Equal(0, devices.TimesReady);

        devices.Menu.Press(PadButton.South);
        devices.Menu.Seconds(1);

        Assert.Equal((1, id), (devices.TimesReady, PlayerId));
    }

    [Fact]
    public void A_captain_who_has_a_name_already_can_move_to_a_new_one()
    {
        var menu = devices.Start();
        devices.SignIn("Tolvera");
        // Signing out leaves the player and his tie to "Tolvera" in place, so an unknown name
        // leads to the question whether to move.
        Back.FBLogOut();
        devices.SignIn("Moppel");
        Assert.Equal("screen_facebook_new", menu.Screen);
        Assert.Contains(menu.ShownTexts, text => text.Contains("account Tolvera"));

        menu.Choose("account/move");
        menu.WaitForMenu();

        Assert.Equal(("screen_start", "Moppel"), (menu.Screen, DisplayName.OfPlayer));
    }
}
