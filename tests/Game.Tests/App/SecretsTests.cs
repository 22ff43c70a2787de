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

        Assert.Equal((Secret, Secret), (KvCachePlayer.GetCachedPlayer("4711")!.HublineSecret, PrefsContainer.Instance.GetString("HublineSecret", "")));
        Assert.Equal(("Ana", ""), (connection.dataCustomization.displayName, connection.dataCustomization.hublineSecret));
        var files = Directory.GetFiles(parent, "*", SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        foreach (var encoding in new[] { Encoding.UTF8, Encoding.Unicode })
        {
            byte[] bytes = encoding.GetBytes(Secret);
            Assert.All(files, file => Assert.True(File.ReadAllBytes(file).AsSpan().IndexOf(bytes) < 0));
        }

        Assert.DoesNotContain(platform.LogLines, line => line.Contains(Secret));
    }
}
