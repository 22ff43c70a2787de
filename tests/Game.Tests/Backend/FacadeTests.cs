/*
 * Checks the promises that the backend facade makes to its callers: one answer for each call,
 * never inside the call, with time-outs, sessions, names and saved order kept. Most tests log in
 * on a freshly reset game, start an operation through Succeed or Fail, which wait for the expected
 * callback, and then look at the answer or the caches. Faults and scripted services stand between
 * facade and backend to delay, spoil or record requests. One test uses real threads; the others
 * move the game's clock themselves.
 */
using System.Text.Json.Nodes;
using Sevens.Service;
using static Sevens.Tests.TestBackend;

namespace Sevens.Tests.Backend;

public sealed class FacadeTests
{
    /// <summary>
    /// Each entry hands the same callback over as success and as failure, so whichever is called is
    /// counted and a call of both shows up as two answers. An operation added to the facade needs
    /// an entry here to be held to the same rules.
    /// </summary>
    private static readonly Dictionary<string, Action<Scene, Action<object>>> operations = new()
    {
        ["CreatePlayer"] = (_, told) => Facade.CreatePlayer(new() { UserName = "Bo" }, told, told),
        ["LoginPlayerUsingHubline"] = (it, told) =>
            Facade.LoginPlayerUsingHubline(new() { HublineId = it.Me.hublineID, HublineSecret = it.Me.hublineSecret }, told, told),
        ["LoginPlayerUsingFacebook"] = (it, told) => Facade.LoginPlayerUsingFacebook(it.LinkedToken, told, told),
        ["GetPlayerDetails"] = (_, told) => Facade.GetPlayerDetails(told, told),
        ["SetPlayerDetails"] = (_, told) => Facade.SetPlayerDetails("Al", "Al", told, told),
        ["LinkFacebookAccount"] = (it, told) => Facade.LinkFacebookAccount(it.LinkedToken, true, told, told),
        ["GetFacebookFriends"] = (_, told) => Facade.GetFacebookFriends(told, told),
        ["GetPlayerData"] = (_, told) => Facade.GetPlayerData(["Progress"], told, told),
        ["SetPlayerData"] = (_, told) => Facade.SetPlayerData(new("Progress", "{}"), told, told),
        ["GetPlayersData"] = (_, told) => Facade.GetPlayersData("Customization", ["local-01"], told, told),
        ["GetFBFriendsData"] = (_, told) => Facade.GetFBFriendsData("Customization", told, told),
        ["CreateMatch"] = (_, told) => Facade.CreateMatch("local-01", "{}", told, told),
        ["GetPlayerMatches"] = (_, told) => Facade.GetPlayerMatches(told, told),
        ["GetMatch"] = (it, told) => Facade.GetMatch(it.ReceivedMatch, told, told),
        ["SubmitTurn"] = (it, told) => Facade.SubmitTurn(it.ReceivedMatch, "{}", true, told, told),
        ["CheckInAsActivePlayer"] = (_, told) => Facade.CheckInAsActivePlayer("{}", told, told),
        ["GetActivePlayers"] = (_, told) => Facade.GetActivePlayers(told, told),
        ["GetActivePlayersFromList"] = (_, told) => Facade.GetActivePlayersFromList(["local-01"], told, told),
        ["GetMetadataDefinitions"] = (_, told) => Facade.GetMetadataDefinitions("", told, told),
        ["GetCustomDefinitions"] = (_, told) => Facade.GetCustomDefinitions("GAME_CONFIG", "", told, told),
        ["GetGameConfig"] = (_, told) => Facade.GetGameConfig(told, told),
        ["CallWebService"] = (_, told) => Facade.CallWebService("/new/displayRanking.php", told, told),
    };

    public FacadeTests() => Game.Reset();

    private static TavrelBack Facade => TavrelBack.Instance;

    [Theory]
    // fault, seconds late -> error code (0 for success), seconds until the answer
    [InlineData(BackendFault.None, 0, 0, 0)]
    [InlineData(BackendFault.None, 4, 0, 4)]
    [InlineData(BackendFault.None, 11, -2, 10)]
    [InlineData(BackendFault.Error, 0, 1008, 0)]
    [InlineData(BackendFault.Unreachable, 0, -2, 0)]
    [InlineData(BackendFault.Silent, 0, -2, 10)]
    public void Every_operation_calls_back_exactly_once_and_never_inside_the_call(BackendFault fault, float late, int code, float seconds)
    {
        // Each operation gets a new game, so that no session, cache or fault is left over from the
        // one before.
        foreach (var (name, operation) in operations)
        {
            Game.Reset();
            _ = new ScriptedService((_, _) => null);
            var me = LogIn();
            var stranger = NewStranger();
            // The stranger's name is registered and linked to his account first, so the token
            // given to the operations already belongs to somebody else.
            string token = stranger.Ask(new RegisterNameRequest("Stranger", "password")).Access!.Token;
            stranger.Ask(new LinkRequest(token));
            var scene = new Scene(me, token, stranger.Ask(new CreateMatchRequest("CHALLENGE", me.hublineID, "{}")).Id);
            // Set only now, because the log-in and the stranger's requests above have to succeed.
            Facade.Faults.Always = fault;
            Facade.Faults.LateSeconds = late;
            // The pause shows that delays and time-outs run on real time, not on game time.
            Time.Scale = 0;
            var answers = new List<(string, int, float)>();
            float asked = Time.RealNow;

            // The code is taken from whichever error type came, and anything else counts as
            // success with 0. Rounding hides the fraction of a second that frames add: a reply 11
            // seconds late is reported as -2 after 10.
            operation(scene, answer => answers.Add((name, (answer as KvError)?.Code ?? (answer as KvLinkError)?.Code ?? 0, MathF.Round(Time.RealNow - asked))));
            Assert.Empty(answers);
            // Twelve seconds outlast both the time-out at 10 and the reply at 11, so a late reply
            // that called back a second time would be caught.
            Seconds(12);

            Assert.Equal([(name, code, seconds)], answers);
        }
    }

    [Fact]
    public void Before_Init_a_call_answers_a_temporary_error()
    {
        // The error is no refusal, so a caller may try again, and the call itself does not set up
        // the connection.
        var error = Fail<KvGetPlayerMatchesResponse, KvGetPlayerMatchesError>(Facade.GetPlayerMatches);

        Assert.False(error.IsRefusal);
        Assert.Null(Facade.hubline);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_fifty_saves_on_real_threads_the_last_one_stays(bool quitAtOnce)
    {
        Game.Reset(new ThreadedPlatform());
        int mainThread = Environment.CurrentManagedThreadId;
        var arrived = new List<string>();
        var answered = new List<string>();
        // The handler records what reaches the service and in which order. A save handled on the
        // main thread leaves a text that matches no expected value, so the comparison below fails.
        _ = new ScriptedService((request, _) =>
        {
            if (request is not SetPlayerDataRequest save)
                return null;
            arrived.Add(Environment.CurrentManagedThreadId == mainThread ? "on the main thread" : (string)save.Value!);
            return new Done();
        });
        bool started = false;
        Facade.Init(_ => started = true);
        PlayUntil(() => started);
        string[] saves = [.. Enumerable.Range(1, 50).Select(number => $"{number}")];

        // Asks for one more save while the game is ending; it has to arrive last, behind all that
        // were asked before.
        Game.Ending += () => Facade.SetPlayerData(new("Progress", "at quit"), null, null);
        foreach (string save in saves)
            Facade.SetPlayerData(new("Progress", save), _ => answered.Add(save), null);
        // With quitAtOnce the condition holds after the first frame, so the game ends with any
        // number of saves still unanswered.
        PlayUntil(() => quitAtOnce || answered.Count == 50);
        Game.Quit();
        Game.AdvanceFrame(0);
        // No frame is played in this wait, so the remaining saves must reach the service without
        // the game loop. 51 is the 50 numbered saves and the one at quit.
        SpinWait.SpinUntil(() => arrived.Count == 51, TimeSpan.FromMinutes(1));

        Assert.Equal([.. saves, "at quit"], arrived);
        // After quitting at once the number of answers depends on timing, but those that came must
        // be the first saves in their order.
        Assert.Equal(quitAtOnce ? saves[..answered.Count] : saves, answered);

        // The game's clock stands still, so that no call times out on a busy machine.
        static void PlayUntil(Func<bool> done) => Assert.True(SpinWait.SpinUntil(() =>
        {
            Game.AdvanceFrame(0);
            return done();
        }, TimeSpan.FromMinutes(1)));
    }

    [Fact]
    public void A_call_goes_with_the_session_that_it_was_asked_under()
    {
        var ana = LogIn("Ana");
        // Asked under Ana's session and not awaited. The change of player follows directly, and
        // the save must still land in Ana's account.
        Facade.SetPlayerData(new("Progress", "Ana's"), null, null);
        Facade.CreatePlayer(new() { UserName = "Bo" }, null, null);
        // Asked before the new player's log-in has been answered, when Ana's session no longer
        // counts and Bo's does not exist yet. It must fail rather than reach either account.
        var between = Fail<KvSetPlayerDataResponse, KvSetPlayerDataError>(
            (success, error) => Facade.SetPlayerData(new("Progress", "nobody's"), success, error));

        Assert.Equal(ServiceError.NoSession, between.Code);
        // Bo is the current player by now, and neither of the two saves may be in his data.
        Assert.Empty(Progress());
        LogInAs(ana.hublineID, ana.hublineSecret);
        Assert.Equal("Ana's", Progress().Single().JsonValue);

        static List<KvPlayerData> Progress() =>
            Succeed<KvGetPlayerDataResponse, KvGetPlayerDataError>((success, error) => Facade.GetPlayerData(["Progress"], success, error)).Values;
    }

    [Fact]
    public void A_failed_log_in_leaves_its_player_current_with_his_cached_names_and_no_session()
    {
        var ana = LogIn("Brave_Lion_123456");

        var error = Fail<KvLogInUsingHublineResponse, KvLogInUsingHublineError>((success, failure) =>
            Facade.LoginPlayerUsingHubline(new() { HublineId = ana.hublineID, HublineSecret = "wrong" }, success, failure));

        Assert.Equal((KvError.WrongSecret, true, false), (error.Code, error.IsRefusal, Facade.HasSession));
        // The cache keeps the name from the earlier log-in but takes over the secret just tried,
        // even though the backend refused it.
        Assert.Equal(("Brave Lion", "wrong"), (Facade.CurrentPlayer!.displayName, KvCachePlayer.GetCachedPlayer(ana.hublineID)!.HublineSecret));
    }

    /// <summary>
    /// Spaces become underscores on the way out, and the two letters of Al are filled up to three
    /// characters. In the last case 49 digits and an emoji of two UTF-16 units make 51; only the
    /// digits are sent, so the emoji is not cut in half.
    /// </summary>
    [Theory]
    // typed -> sent, shown
    [InlineData("Al", "Al_", "Al ")]
    [InlineData("Al Bo", "Al_Bo", "Al Bo")]
    [InlineData("1234567890123456789012345678901234567890123456789😀", "1234567890123456789012345678901234567890123456789", "")]
    public void A_new_name_is_sent_in_the_backends_form(string typed, string sent, string shown)
    {
        LogIn();

        var details = Succeed<KvSetPlayerDetailsResponse, KvSetPlayerDetailsError>(
            (success, error) => Facade.SetPlayerDetails(typed, "other name", success, error));

        Assert.Equal((sent, "other_name", shown), (details.UserName, details.DisplayName, KvCachePlayer.GetCachedPlayer(details.HublineId)!.DisplayName));
    }

    [Fact]
    public void The_check_in_is_sent_until_it_has_succeeded_and_the_profile_names_the_player()
    {
        var me = LogIn("Account_Name");
        var broken = NewStranger("Broken_Profile");
        // Gives the second player profile data that cannot be parsed, so his name has to come from
        // somewhere else.
        broken.Ask(new AddScoreRequest("CHALLENGE", 1, "{ no JSON"));
        Facade.MarkReferenceTime(new DateTimeOffset(2019, 1, 2, 12, 30, 0, TimeSpan.Zero).ToUnixTimeMilliseconds());
        const string profile = """{"displayName":"Brave_Lion_123456"}""";
        bool answeredAtOnce = false;

        Facade.Faults.Once(1, BackendFault.Error);
        // The first check-in fails, so the second is really sent; after its success the third is
        // answered inside the call and its text replaces nothing.
        Fail<KvCheckInAsActivePlayerResponse, KvCheckInAsActivePlayerError>((success, error) => Facade.CheckInAsActivePlayer("first", success, error));
        Succeed<KvCheckInAsActivePlayerResponse, KvCheckInAsActivePlayerError>((success, error) => Facade.CheckInAsActivePlayer(profile, success, error));
        Facade.CheckInAsActivePlayer("third", _ => answeredAtOnce = true, null);
        Assert.True(answeredAtOnce);

        var players = Succeed<KvGetActivePlayersResponse, KvGetActivePlayersError>(
            (success, error) => Facade.GetActivePlayersFromList([me.hublineID, broken.Id], success, error)).Players;
        // The name in the profile wins over the account name: Brave Lion, not Account Name. Where
        // the profile cannot be read, the account name stands. DataJson is the raw text between
        // quotes, with its inner quotes left unescaped.
        Assert.Equal(
            [("Brave Lion", 36, $"\"{profile}\""), ("Broken Profile", 1, "\"{ no JSON\"")], players.Select(it => (it.DisplayName, it.Score, it.DataJson)));
    }

    /// <summary>
    /// Array elements are separated by a comma and a line break in both forms. Object members get a
    /// line each as text but only a comma as JSON. A string that holds JSON keeps its content as it
    /// is, without escapes, and a number or null inside an array has no text form but a marker.
    /// </summary>
    [Theory]
    // value -> as text, as JSON
    [InlineData("""{"code":"x","info":["a","b"]}""", "{\ncode -> x\ninfo -> [a,\nb]\n}\n", "{\n\"code\":\"x\",\"info\":[\"a\",\n\"b\"]}\n")]
    [InlineData("\"{\\\"a\\\":1}\"", "{\"a\":1}", "\"{\"a\":1}\"")]
    [InlineData("[1.5,null]", "[{unhandled type: Number},\n{unhandled type: Null}]", "[1.5,\nnull]")]
    [InlineData("[]", "[]", "[]")]
    [InlineData("null", "", "")]
    public void A_value_has_two_text_forms(string json, string text, string asJson) =>
        Assert.Equal((text, asJson), (TavrelBack.MultiTypeValueToString(JsonNode.Parse(json), false), TavrelBack.MultiTypeValueToJson(JsonNode.Parse(json))));

    [Fact]
    public void Two_headless_runs_write_the_same_log()
    {
        // Whatever could differ between runs is fixed: a reset game on its own platform, a seeded
        // chance before the first log-in, and clocks that move only when told. A use of real time
        // or unseeded chance that reaches the log makes the two lists differ.
        static List<string> Run()
        {
            var platform = new HeadlessPlatform();
            Game.Reset(platform);
            Chance.Seed(3);
            LogIn();
            var rival = Succeed<KvGetActivePlayersResponse, KvGetActivePlayersError>(Facade.GetActivePlayers).Players[0];
            Facade.CreateMatch(rival.HublineID, "{}", null, null);
            Facade.MoveServiceClock(TimeSpan.FromMinutes(10));
            Seconds(16);
            Log.Info($"{Succeed<KvGetPlayerMatchesResponse, KvGetPlayerMatchesError>(Facade.GetPlayerMatches).Matches.Single().GetCache()}");
            return platform.LogLines;
        }

        Assert.Equal(Run(), Run());
    }

    /// <summary>
    /// An error status still hands over its body, while a time-out hands over an empty one. With a
    /// time-out of -1 the reply after 40 seconds is still accepted.
    /// </summary>
    [Theory]
    // status, seconds until the answer, time-out -> error, body
    [InlineData(404, 1, 30, true, "body")]
    [InlineData(200, 40, 30, true, "")]
    [InlineData(200, 40, -1, false, "body")]
    public void A_plain_request_is_handed_over_once_and_its_object_goes(int status, float after, float timeout, bool failed, string body)
    {
        Http.StandIn = _ => new HttpReply(status, "body", after);
        var answers = new List<(bool, string)>();
        Time.Scale = 0;

        KvHttpHelper.SingleRequest("https://service.example", request => answers.Add((request.Error != null, request.Body)), timeout);
        // Longer than the slowest reply at 40 seconds, so one arriving after the time-out at 30
        // would be seen as a second answer.
        Seconds(45);

        Assert.Equal([(failed, body)], answers);
        Assert.Null(Scenes.Find<KvHttpHelper>());
    }

    /// <summary>
    /// What the operations need to succeed: the logged-in player, a token linked to a stranger's
    /// account, and a match that the stranger created, so that the turn is this player's.
    /// </summary>
    private sealed record Scene(KvPlayer Me, string LinkedToken, string ReceivedMatch);

    /// <summary>No window, but background work runs on other threads, as in the real game.</summary>
    private sealed class ThreadedPlatform : HeadlessPlatform, IPlatform
    {
        /// <summary>
        /// An explicit implementation, possible because the class names IPlatform again. Callers
        /// that go through the interface get false, and the rest of the headless platform stays in
        /// force.
        /// </summary>
        bool IPlatform.IsHeadless => false;
    }
}
