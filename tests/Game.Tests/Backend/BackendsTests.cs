/*
 * Runs whole games on real folders below one temporary directory and restarts them to see what
 * survives. Open gives a profile its own data folder and the folder shared by all profiles,
 * restarts the game, joins the server if there is one and then calls Init. Start builds on Open
 * and logs in with the account stored for that backend, or makes and stores one. Only one game
 * runs at a time, so the facade belongs to the profile opened last, and each test switches players
 * by starting the other profile.
 */
using System.Text;
using Sevens.Service;
using static Sevens.Tests.TestBackend;

namespace Sevens.Tests.Backend;

/// <summary>Games with real folders: profiles on one file, servers, and moving between them.</summary>
public sealed class BackendsTests : IDisposable
{
    private readonly string parent = Directory.CreateTempSubdirectory("sevens-").FullName;
    private readonly List<HeadlessPlatform> runs = [];

    public BackendsTests() => Game.Reset();

    private static TavrelBack Facade => TavrelBack.Instance;

    public void Dispose()
    {
        // The restart comes first so that the last run has let go of its files when the directory
        // is deleted.
        Restart(new HeadlessPlatform());
        Directory.Delete(parent, recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_challenge_goes_there_and_back_over_restarts(bool onServer)
    {
        // Spaces, an escaped quote, a backslash and an emoji are in the state because it must come
        // back character for character, not merely as equal JSON.
        const string half = """{ "scoreChallenger": 2, "challengedDisplayName": "B\"ö\\ 😀" }""", end = """{"scoreChallenger":2,"scoreChallenged":3}""";
        using var server = onServer ? new TestServer() : null;
        // Bo starts first because his id is needed to challenge him; Ana starts last, so it is her
        // game that creates the match.
        string bo = Start("bo", server), ana = Start("ana", server);
        string id = Succeed<KvCreateMatchResponse, KvCreateMatchError>((success, error) => Facade.CreateMatch(bo, half, success, error)).Match.MatchId;

        Start("bo", server);
        var received = Matches().Single();
        Assert.Equal((id, half, ana, bo, true),
            (received.MatchId, received.StateDataJson, received.CreatedBy!.hublineID, received.ChallengedPlayer!.hublineID, received.CanSubmitTurn));
        // Taken while Bo's game is running, because the next Start replaces the current player.
        var bosLogIn = new LogInRequest(bo, Facade.CurrentPlayer!.hublineSecret);

        Start("ana", server);
        int pushes = 0;
        Facade.onMessaggeReceive += () => pushes++;
        server?.Stop(); // a restart of the server costs a running game nothing
        Seconds(16);
        server?.Start();
        // Bo's turn goes through Ana's running game, but under a session of his own from a direct
        // log-in, so her game learns of it only as a push.
        var answer = Facade.hubline!.Send(new SubmitTurnRequest(id, end, true, end), ((LoggedIn)Direct(bosLogIn)).Session);
        Assert.Null(Wait(answer).Error);
        Seconds(20);
        Assert.Equal(1, pushes);
        // Another 40 seconds must not bring a second push for the same turn; the count is compared
        // with 1 again below.
        Seconds(40);

        var ended = Matches().Single();
        Assert.Equal(
            (1, KvMatch.Completed, end, ana, bo), (pushes, ended.State, ended.StateDataJson, ended.CreatedBy!.hublineID, ended.ChallengedPlayer!.hublineID));

        // A log-in is sent without a session, since it is what yields one. The wait blocks the
        // thread and plays no frames.
        static object Direct(IRequest request) => Wait(Facade.hubline!.Send(request, null)).Answer!;
        static Reply Wait(Task<Reply> reply) => reply.GetAwaiter().GetResult();
    }

    [Fact]
    public void Each_backend_finds_its_own_account_and_challenges_until_they_are_forgotten()
    {
        using TestServer first = new(), second = new();
        TestServer?[] backends = [null, first, second];
        // ToList matters: the query starts games and creates matches, so enumerating it lazily
        // would do all that again at each later use.
        var known = backends.Select(backend =>
        {
            string id = Start("ana", backend);
            Assert.Empty(Matches());
            return (id, Succeed<KvCreateMatchResponse, KvCreateMatchError>(
                (success, error) => Facade.CreateMatch(NewStranger().Id, "{}", success, error)).Match.MatchId);
        }).ToList();

        // Start fails if the secret of one backend is tried on another.
        Assert.Equal(known, backends.Select(backend => (Start("ana", backend), Matches().Single().MatchId)));

        // Called once, in the game of the last backend, yet the accounts of all three must be
        // gone: each Start below has to make a new id.
        Facade.ForgetAccounts();
        Assert.Empty(backends.Select(backend => Start("ana", backend)).Intersect(known.Select(it => it.id)));
    }

    [Fact]
    public void A_sign_in_outlives_the_game_only_when_it_is_kept_and_nothing_secret_lies_about()
    {
        using var server = new TestServer();
        var secrets = new List<string> { "open sesame" };
        string id = "";
        // The order counts: the second round begins by checking that the sign-in of the first,
        // which was not kept, did not survive the restart.
        foreach (bool keep in new[] { false, true })
        {
            id = Start("ana", server);
            Assert.False(Facade.FBIsLoggedIn());
            Facade.SignInDialog = new ScriptedDialog("Ana:open sesame", "yes");
            string token = Succeed<KvFBLoginResponse, KvFBLoginError>(Facade.FBLogin).AccessTokenString;
            Succeed<KvLinkFacebookAccountResponse, KvLinkFacebookAccountError>((success, error) => Facade.LinkFacebookAccount(token, false, success, error));
            Succeed<KvCreateMatchResponse, KvCreateMatchError>((success, error) => Facade.CreateMatch("local-01", "{}", success, error));
            // Both rounds add their token and account secret, so the search at the end also covers
            // the sign-in that was not kept.
            secrets.AddRange([token, Facade.CurrentPlayer!.hublineSecret]);
            if (keep)
                Facade.FBKeepSignIn();
        }

        // A sign-in kept for the server must not show when the same profile plays without one.
        Start("ana", null);
        Assert.False(Facade.FBIsLoggedIn());
        // Open instead of Start, which would log in with the stored account itself. A session here
        // can only come from Init using the kept sign-in.
        Open("ana", server);
        Assert.Equal((true, id, "Ana"), (Facade.HasSession, Facade.CurrentPlayer!.hublineID, Facade.CurrentPlayer.displayName));
        Facade.FBLogOut();
        Open("ana", server);
        Assert.False(Facade.FBIsLoggedIn());

        // Ends the last run before its files are read.
        Restart(new HeadlessPlatform());
        // Latin-1 turns each byte into one character, so the plain text of a secret is found
        // inside binary files too. The log lines of every run are searched along with them.
        string written = string.Concat(
            Directory.GetFiles(parent, "*", SearchOption.AllDirectories).Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file))))
            + string.Concat(runs.SelectMany(run => run.LogLines));
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, written));
    }

    [Fact]
    public void With_a_file_that_cannot_be_used_the_game_plays_in_memory_and_keeps_its_account()
    {
        string id = Start("ana", null), file = Path.Combine(parent, "data", SqliteDatabase.FileName);
        Restart(new HeadlessPlatform());
        File.Move(file, file + ".away");
        // A directory with the file's name makes it impossible to open or create the database
        // there, while the folder around it stays usable.
        Directory.CreateDirectory(file);

        // Without its file the game gives the player another id. Once the file is back the first
        // id must return, so the substitute account may not replace the stored one.
        Assert.NotEqual(id, Start("ana", null));
        Assert.Contains(runs[^1].LogLines, line => line.Contains("backend.db cannot be used"));
        Assert.Equal(StorageProblem.CannotWrite, DataFiles.Problems);

        Directory.Delete(file);
        File.Move(file + ".away", file);
        Assert.Equal(id, Start("ana", null));
    }

    /// <summary>
    /// Profiles differ only in DataFolder; the shared folder is the same for all, which is how Ana
    /// and Bo meet without a server. Joining has to come after the restart, which begins a new
    /// game, and before Init, which contacts the backend.
    /// </summary>
    private void Open(string profile, TestServer? server)
    {
        runs.Add(new HeadlessPlatform { DataFolder = Path.Combine(parent, "data-" + profile), SharedFolder = Path.Combine(parent, "data") });
        Restart(runs[^1]);
        server?.Join();
        Init();
    }

    /// <summary>Starts that profile's game and logs in with the stored account, or makes one.</summary>
    /// <returns>The player's id.</returns>
    private string Start(string profile, TestServer? server)
    {
        Open(profile, server);
        // Asked only after Open, because the keys depend on the backend in use. That lets one
        // profile hold a separate account for each backend.
        string idKey = Facade.KeyForBackend("HublineId");
        string secretKey = Facade.KeyForBackend("HublineSecret");
        if (PersistenceUtils.HasKey(secretKey))
            return LogInAs(PersistenceUtils.GetString(idKey), PersistenceUtils.GetString(secretKey)).hublineID;
        var player = LogIn(profile);
        PersistenceUtils.SetString(idKey, player.hublineID);
        PersistenceUtils.SetString(secretKey, player.hublineSecret);
        return player.hublineID;
    }

    private static List<KvMatch> Matches() => Succeed<KvGetPlayerMatchesResponse, KvGetPlayerMatchesError>(Facade.GetPlayerMatches).Matches;
}
