/*
 * Drives the facade of a freshly reset headless game and checks what leaves it: journal lines,
 * achievements, desktop reminders, payment requests and the hash made from the launcher's token.
 * The journal lines are read back from the facade after TestBackend.Init, while the web tests put
 * a function in Http.StandIn that receives the request and makes up the reply. Each test begins
 * with Game.Reset or a TestMenu, because the facade is reached through a static instance that
 * would otherwise carry state from test to test.
 */
using System.Text;

namespace Sevens.Tests.Backend;

/// <summary>Journals, achievements, reminders and the PC edition's web services.</summary>
public class OutsideServicesTests
{
    private static TavrelBack Facade => TavrelBack.Instance;

    /// <summary>
    /// One event "a" and 1500 events "b" are logged before Init, and 1000 of these 1501 reach the
    /// journal. Since "a" is among them, the surplus of 501 is cut from the newest events, not the
    /// oldest.
    /// </summary>
    [Fact]
    public void Early_events_arrive_in_order_with_the_common_parameters_of_the_moment_of_sending()
    {
        Game.Reset();
        int level = 1;
        // The getter captures the variable, not its value. Level is 1 while the events are logged
        // and 7 at Init, so player_level = 7 in the journal proves that the getter is asked at
        // sending.
        Facade.AnalyticsSetCommonEventParametersGetterFunction(() => [new("player_level", level)]);
        Facade.AnalyticsSetCurrentScreen("first", "MainMenu");
        Facade.AnalyticsLogEvent("a", new KvEventParameter("flag", true), new KvEventParameter("number", -5));
        Facade.AnalyticsSetCurrentScreen("second", "Ingame");
        for (int i = 0; i < 1500; i++)
            Facade.AnalyticsLogEvent("b");
        level = 7;
        TestBackend.Init();
        Log.Error("it broke");

        // Skips the 20 characters of the time stamp. Only the latest screen is expected, and ahead
        // of event "a", although it was set after that event.
        string[] lines = [.. Facade.Journals!.Analytics.Lines.Select(line => line[20..])];
        Assert.Equal(["screen second (Ingame)", "event a flag = 1, number = -5, player_level = 7", "event b player_level = 7"], lines[..3]);
        Assert.Equal(1000, lines.Count(line => line.StartsWith("event", StringComparison.Ordinal)));
        Assert.EndsWith("Error: it broke", Facade.Journals.Crashes.Lines[^1]);
    }

    [Fact]
    public void A_full_journal_drops_its_oldest_lines()
    {
        Game.Reset();
        var journal = new Journal("test.txt");
        for (int i = 0; i < 1500; i++)
            journal.Add(new string('x', 1000) + i);

        // The + 1 counts a line end for each line. The lower bound fails a journal that throws
        // away nearly everything once it is full.
        Assert.InRange(journal.Lines.Sum(line => line.Length + 1), Journal.LargestSize / 3, Journal.LargestSize);
        Assert.EndsWith("x1499", journal.Lines[^1]);
        // A line begins with its date, so an oldest line cut through the middle would fail here.
        Assert.All(journal.Lines, line => Assert.StartsWith("2026-", line));
    }

    [Fact]
    public void A_medal_won_while_signed_out_is_sent_once_at_the_first_menu_after_signing_in()
    {
        var menu = TestMenu.Open(prepare: () => PlayerProgressData.SetMedalAchieved("medal001"));
        TestBackend.Init();
        Assert.Empty(Facade.Journals!.Achievements.Lines);

        menu.Load("screen_start");
        Assert.Single(Facade.Journals.Achievements.Lines);
        // The medal has been reported by now, so this adds nothing, and the repeated "twice" adds
        // one line: 1 + 0 + 1 = 2.
        PlayerProgressData.TryReportingPreviouslyEarnedAchievements();
        Facade.ReportAchievement("twice", 100);
        Facade.ReportAchievement("twice", 100);
        Assert.Equal(2, Facade.Journals.Achievements.Lines.Length);
    }

    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void A_reminder_reaches_the_desktop_only_while_the_game_is_unfocused(bool isFocused, bool isCancelled, int shown)
    {
        var menu = TestMenu.Start();
        TestBackend.Init();
        Game.Current.SetFocus(isFocused);
        Facade.ScheduleLocalNotification(TimeSpan.FromSeconds(5), "Sevens", "Your turn");
        // The reminder is due after 5 seconds. At 4 it must not have appeared and can still be
        // cancelled; at 8 it is overdue, so the count is final.
        menu.Seconds(4);
        Assert.Empty(menu.Platform.Notifications);
        if (isCancelled)
            Facade.CancelAllLocalNotifications();
        menu.Seconds(4);

        Assert.Equal(shown, menu.Platform.Notifications.Count);
    }

    [Fact]
    public void A_payment_request_has_its_fields_in_order_and_its_secret_only_in_the_header()
    {
        var menu = TestMenu.Start();
        var settings = ServiceSettings.Current;
        settings.paymentAddress = "https://pay.test/";
        settings.paymentUser = "app_1";
        settings.paymentSecret = "sesame";
        settings.paymentNotificationAddress = "https://back.test/a";
        Request? sent = null;
        Http.StandIn = request =>
        {
            sent = request;
            return new HttpReply(200, """{"url":"https://pay.test/7"}""");
        };

        var answer = TestBackend.Succeed<KvFmCreateTransactionResponse, KvFmCreateTransactionError>(
            (success, error) => Facade.FmCreateTransaction(new() { ArticleID = "a&b", ExternalStoreUserID = "9" }, success, error));

        // The slash that ends paymentAddress must not be doubled in the request's address. The
        // header follows Basic authentication: user, colon and secret in Base64.
        Assert.Equal(("https://pay.test/api/v1/transaction.json", "Basic YXBwXzE6c2VzYW1l", "https://pay.test/7"), (sent!.Address, sent.Headers["Authorization"], answer.Data.url));
        Assert.Equal(
            "gamer_id=nouser&gamer_unifying_id=nouser&url_notification=https%3A%2F%2Fback.test%2Fa&gamer_level=99999&selected_article_id=a%26b&external_store_gamer_id=9",
            Encoding.UTF8.GetString(sent.Sent!));
        // Base64 can be turned back into the secret, so the log is searched for the encoded form
        // as well as the plain one.
        Assert.DoesNotContain(menu.Platform.LogLines, line => line.Contains("sesame") || line.Contains("YXBwXzE6"));
    }

    [Theory]
    // the service's address -> requests that leave the game
    [InlineData("", 0)]
    [InlineData("http://pay.test", 0)]
    [InlineData("https://pay.test", 1)]
    public void An_order_that_is_not_confirmed_is_an_error(string address, int requests)
    {
        var menu = TestMenu.Start();
        ServiceSettings.Current.paymentAddress = address;
        int sent = 0;
        // The body is the running count of requests, which shows whether an order was sent again.
        Http.StandIn = _ => new HttpReply(200, $"{++sent}", after: 500);
        var answers = new List<string>();

        Facade.FmConfirmSteamTransaction(7, _ => answers.Add("confirmed"), _ => answers.Add("error"));
        menu.Seconds(181);

        // Both callbacks write to one list, so a second answer fails the test just as a false
        // confirmation does.
        Assert.Equal(["error"], answers);
        Assert.Equal(requests, sent);
    }

    /// <summary>
    /// The token is the word after -qortk. With no word after the switch, or a word without the
    /// switch, it is empty, and the hash is then made of the game id and keyword alone.
    /// </summary>
    [Theory]
    [InlineData("--debug -qortk t0ken", "t0ken")]
    [InlineData("--debug -qortk", "")]
    [InlineData("--debug t0ken", "")]
    public void The_launchers_token_is_read_and_never_shown(string commandLine, string token)
    {
        Game.Reset(new HeadlessPlatform { CommandLine = commandLine.Split(' ') });
        var label = Canvas.Make("canvas").Object.Add<Label>();
        var data = new SceneObject("data").Add<QorData>(it =>
        {
            it.text = label;
            it.gameid = "game";
            it.secret_keyword = "word";
        });
        Game.AdvanceStep();

        Assert.Equal((token, Ciphers.Md5($"game{token}word")), (data.qortk, data.md5EncodeGameId));
        Assert.StartsWith("gameId: game", label.Text);
        Assert.DoesNotContain("t0ken", label.Text);
    }
}
