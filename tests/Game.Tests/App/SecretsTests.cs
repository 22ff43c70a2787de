/*
 * Plants known secrets, lets the program work with them, and searches files, logs and labels for
 * them afterwards. The first test writes through caches, preferences and the connection manager by
 * hand; the second signs in, buys and challenges on two devices while Watcher gathers the secrets
 * that arise on the way. Both also require that expected data is present, because a search through
 * nothing would pass as well.
 */
using System.Reflection;
using System.Text;

namespace Sevens.Tests.App;

public sealed class SecretsTests : IDisposable
{
    private const string Secret = "openSesame-4711";

    private readonly string parent = Directory.CreateTempSubdirectory("sevens-").FullName;

    public void Dispose() => Directory.Delete(parent, recursive: true);

    [Fact]
    public void Nothing_to_log_in_with_lies_about_readable()
    {
        // The data folder lies inside the searched directory, so files written beside it are found
        // too.
        var platform = new HeadlessPlatform { DataFolder = Path.Combine(parent, "data") };
        Game.Reset(platform);
        var player = new KvPlayer("ana", "4711", Secret, "Ana") { fbTokenString = Secret, firebaseToken = Secret, appleID = Secret };
        TavrelBack.Instance.CurrentPlayer = player;
        var match = new KvMatch { MatchId = "m1", CreatedBy = player, ChallengedPlayer = player };

        KvCachePlayer.CachePlayer(player);
        KvCacheMatch.CacheMatch(match);
        PrefsContainer.Instance.SetString("HublineSecret", Secret);
        PrefsContainer.Instance.SetString("apple_id", Secret);
        var connection = new SceneObject("connection").Add<ConexionManager>();
        connection.Save();
        Log.Info($"{player} {player.GetCache()} {match} {match.GetCache()}");
        Game.AdvanceStep();

        // The secret must come back unchanged, since a program that simply lost it would also pass
        // the search below.
        Assert.Equal((Secret, Secret), (KvCachePlayer.GetCachedPlayer("4711")!.HublineSecret, PrefsContainer.Instance.GetString("HublineSecret", "")));
        Assert.Equal(("Ana", ""), (connection.dataCustomization.displayName, connection.dataCustomization.hublineSecret));
        var files = Directory.GetFiles(parent, "*", SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        // Text can be stored as UTF-8 or UTF-16, and a search for the bytes of one form misses the
        // other.
        foreach (var encoding in new[] { Encoding.UTF8, Encoding.Unicode })
        {
            byte[] bytes = encoding.GetBytes(Secret);
            Assert.All(files, file => Assert.True(File.ReadAllBytes(file).AsSpan().IndexOf(bytes) < 0));
        }

        Assert.DoesNotContain(platform.LogLines, line => line.Contains(Secret));
    }

    [Fact]
    public void After_signing_in_buying_and_challenging_no_file_log_or_label_has_shown_a_secret()
    {
        using var devices = new TestDevices();
        // The Base64 text is the user name and secret as HTTP Basic authentication sends them, a
        // form in which a search for the plain secret would find nothing. Both sets are filled
        // further by Watcher.
        HashSet<string> secrets = [Secret, TestDevices.Password, Convert.ToBase64String(Encoding.UTF8.GetBytes($"user:{Secret}"))], labels = [];
        var back = Boot("a");
        devices.SignIn("Ann");
        Purchases.Buy(Purchases.RemoveAdsProduct, () => { });
        back.ADS_ShowAdRewarded("", null, null);
        back.FmCreateTransaction(new(), null, null);
        back.CreateMatch("local-01", new ChallengeMatchData { challengerData = TestDevices.Connection.dataCustomization.ToJson() }.ToJson(), null, null);
        devices.Menu.Seconds(9);
        Assert.True(back.FBIsLoggedIn() && TestDevices.Save.removeAdsPurchased);
        Boot("a"); // logs in with the kept token
        devices.Menu.Load("screen_challenge");
        Boot("b"); // meets the conflict, and loads the other captain
        devices.SignIn("Ann");
        TestDevices.Connection.FBErrorLoadLinkedUser();
        devices.Menu.Seconds(3);
        // The variable still holds the facade of the first launch, so this compares the account of
        // device a with the player now on b.
        Assert.Equal(back.CurrentPlayer!.hublineID, TestDevices.PlayerId);
        devices.Quit();

        // Key files are set apart: their content is itself secret and may stand there, but must
        // not turn up in any other file.
        var files = Directory.GetFiles(devices.Folder, "*", SearchOption.AllDirectories).ToLookup(file => file.EndsWith(".key", StringComparison.Ordinal));
        secrets.UnionWith(files[true].Select(File.ReadAllText));
        // Watcher adds an empty text whenever a secret is not set, and since every string contains
        // it, the last check would fail.
        secrets.Remove("");
        // Latin-1 turns each byte into one character, so binary files can be searched as text
        // without decoding errors.
        string shown = string.Join('\n', [.. files[false].Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file))), .. devices.Logs.SelectMany(log => log), .. labels]);
        Assert.All(["Ann", "event loading_progress", "ProcessPurchase"], expected => Assert.Contains(expected, shown));
        Assert.All(secrets, secret => Assert.False(shown.Contains(secret), secret));

        // Settings, store and watcher are in place before the first scene loads, so that loading
        // already runs with the secrets and under observation. The watcher must outlive scene
        // changes, or it would be gone with the first of them.
        TavrelBack Boot(string device)
        {
            var menu = devices.Launch(device);
            var settings = ServiceSettings.Current;
            settings.paymentAddress = "https://pay.example";
            settings.paymentUser = "user";
            settings.socialNetworkAddress = "https://pictures.example";
            settings.paymentSecret = settings.socialAppAccessToken = settings.webServiceSalt = settings.advertKeyAndroid = settings.attributionKey = Secret;
            TavrelBack.Instance.Store = new TestStore();
            var watcher = new SceneObject("watcher");
            watcher.KeepAcrossScenes();
            watcher.Add<Watcher>(it =>
            {
                it.secrets = secrets;
                it.labels = labels;
            });
            Scenes.Load(Football.FirstScene);
            menu.WaitForMenu();
            return TavrelBack.Instance;
        }
    }

    /// <summary>Collects, in every frame, the facade's secrets and the text of every label.</summary>
    private sealed class Watcher : Component
    {
        /// <summary>
        /// The field is private to TavrelBack and found by its name, so renaming it there breaks
        /// this at run time and not when compiling.
        /// </summary>
        private static readonly FieldInfo session = typeof(TavrelBack).GetField("session", BindingFlags.Instance | BindingFlags.NonPublic)!;

        public HashSet<string> secrets = [], labels = [];

        /// <summary>
        /// Sampling while the game runs catches a token that is replaced later and a label that is
        /// gone before the end.
        /// </summary>
        protected override void OnFrame()
        {
            var back = TavrelBack.Instance;
            secrets.UnionWith([(string?)session.GetValue(back) ?? "", back.CurrentPlayer?.hublineSecret ?? "", back.FBAccessTokenString]);
            labels.UnionWith(Scenes.FindAll<Label>().Select(label => label.Text));
        }
    }
}
