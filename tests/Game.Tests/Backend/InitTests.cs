using System.Text.Json.Nodes;
using Sevens.Service;
using static Sevens.Tests.TestBackend;

namespace Sevens.Tests.Backend;

public sealed class InitTests
{
    public InitTests() => Game.Reset();

    private static TavrelBack Facade => TavrelBack.Instance;

    /// <summary>
    /// How far the server's clock, as the facade knows it, is ahead of the game's own. It stays
    /// near 0 when no usable server time has come.
    /// </summary>
    private static double SecondsAhead => (Facade.GetServerDateTimeNow() - Time.UtcNow).TotalSeconds;

    [Fact]
    public void A_second_Init_is_answered_and_starts_nothing_twice()
    {
        var steps = new List<string>();
        var firstRun = new List<bool>();

        Facade.Init(answer => firstRun.Add(answer.IsFirstRun), steps.Add);
        // Asked while the first start-up is still running. It has to be answered as well, but the
        // exact list of steps below leaves no room for a second pass.
        Facade.Init(answer => firstRun.Add(answer.IsFirstRun));
        Seconds(40);
        LogIn();
        Facade.Init(answer => firstRun.Add(answer.IsFirstRun));
        // Still two, so the third call has not been answered inside the call. Its answer comes
        // later and reports no first run, because a player has logged in meanwhile.
        Assert.Equal(2, firstRun.Count);
        Seconds(40);

        Assert.Equal([true, true, false], firstRun);
        Assert.Equal(
        [
            "get_server_info_start", "get_server_info_complete", "activate_google_play_games", "authenticate_google_user", "init_advert_network",
            "facebook_init_start", "facebook_init_complete", "facebook_activate_app", "facebook_init_success", "facebook_init_not_logged_in",
        ], steps);
    }

    [Theory]
    // who never answers -> seconds until start-up ends
    [InlineData("backend", 30)]
    [InlineData("social network", 10)]
    [InlineData("social log-in", 10)]
    [InlineData("store", 10)]
    public void Start_up_goes_on_when_a_service_is_silent(string silent, int seconds)
    {
        switch (silent)
        {
            case "backend": Facade.Faults.Always = BackendFault.Silent; break;
            case "social network": Facade.Social = new Mute(); break;
            case "store": Facade.Store = new Mute(); break;
            default:
                // Without a stored token start-up would have no social log-in to try, and the
                // fault on the next line would never be met.
                PersistenceUtils.SetString("SocialToken", "id token");
                Facade.Faults.Once("SocialLogIn", BackendFault.Silent);
                break;
        }

        var answer = Init();

        // The reset game's clock begins at 0, so its reading is the length of start-up. The extra
        // second leaves room for the frames between the steps.
        Assert.InRange(Time.RealNow, seconds, seconds + 1);
        // Only the silent social log-in is reported as a lost connection. The 720 minutes are
        // there in all four cases, so they do not depend on the backend having answered.
        Assert.Equal((silent == "social log-in", 720), (answer.SocialLoginError?.IsLostConnection() == true, Facade.serverInfoData.challenge_timeout_minutes));
        Assert.InRange(SecondsAhead, -1, 1);
    }

    /// <summary>
    /// 50 steps a second give 1/50 = 0.02. The rates 19 and 121, the sizes 0 and -1 and the
    /// impossible times are replaced by defaults. In the last case the step rate is fine, but the
    /// page size is no number, and then the rate is not taken either.
    /// </summary>
    [Theory]
    // server information -> physics step, page size, days that the clock is ahead
    [InlineData("""{"physics_steps_per_second":50,"scores_page_size":5,"server_time_ms":1767528000000}""", 0.02f, 5, 3)]
    [InlineData("""{"physics_steps_per_second":19,"scores_page_size":0,"server_time_ms":9000000000000000000}""", 0.04f, 20, 0)]
    [InlineData("""{"physics_steps_per_second":121,"scores_page_size":-1,"server_time_ms":1}""", 0.04f, 20, 0)]
    [InlineData("""{"physics_steps_per_second":50,"scores_page_size":"many"}""", 0.04f, 20, 0)]
    public void The_servers_values_are_taken_if_they_are_possible(string information, float step, int pageSize, int daysAhead)
    {
        _ = new ScriptedService((request, _) => request is GetServerInformationRequest ? new ServerInformation(JsonNode.Parse(information)!.AsObject()) : null);

        Init();
        // In 30 real seconds these scales let only 0 + 3 + 13 = 16 seconds of game time pass. A
        // server clock driven by game time would end 14 seconds off, outside the allowed one.
        foreach (float scale in new[] { 0, 0.3f, 1.3f })
        {
            Time.Scale = scale;
            Seconds(10);
        }

        Assert.Equal((step, pageSize), (Time.Step, Facade.serverInfoData.scores_page_size));
        Assert.InRange(SecondsAhead - daysAhead * 86400, -1, 1);
    }

    [Fact]
    public void Each_news_answer_sets_the_clock_again()
    {
        using var server = new TestServer();
        server.Join();
        LogIn();

        server.Now += TimeSpan.FromHours(8); // the machine slept
        Seconds(16);

        // Sixteen seconds is all that was played since the jump, so the game's clock can be ahead
        // by no more. Had it not been set again, it would be about 8 hours behind.
        Assert.InRange((Facade.GetServerDateTimeNow() - server.Now).TotalSeconds, 0, 16);
    }

    /// <summary>
    /// Takes calls and never uses the callbacks or listeners handed to it, so only start-up's own
    /// time limits can end the wait. It implements both interfaces to stand in for either service.
    /// </summary>
    private sealed class Mute : ISocialLibrary, IStore
    {
        public bool IsInitialized => false;
        public SocialAccessToken? CurrentAccessToken => null;
        public IReadOnlyList<StoreProduct> Products => [];

        public void Init(Action done) { }
        public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<SocialLoginResult?> done) { }
        public void KeepSignIn() { }
        public void LogOut() { }
        public void Start(IReadOnlyList<TavrelBack.ProductInfo> wanted, IStoreListener listener) { }
        public void Purchase(StoreProduct product) { }
        public void Confirm(string transactionId) { }
    }
}
