using System.Text;

namespace Sevens.ServiceTests;

public sealed class EmbeddedFileTests : IAsyncLifetime
{
    private readonly Bench bench = new();

    private string FileName => Path.Combine(bench.Folder, SqliteDatabase.FileName);

    public Task InitializeAsync() => Task.CompletedTask;

    public async Task DisposeAsync() => await bench.DisposeAsync();

    [Fact]
    public async Task Two_games_that_open_one_file_at_once_share_it()
    {
        var both = await Task.WhenAll(Task.Run(bench.OnFile), Task.Run(bench.OnFile));
        var ana = await new Caller(both[0]).NewPlayer();
        var bo = await new Caller(both[1]).NewPlayer();

        await Contract.EightAnswers(ana, bo, bo with { Service = both[0] });

        Assert.Empty(bench.Log);
    }

    [Fact]
    public async Task The_file_holds_no_secret_token_or_password()
    {
        var ana = await new Caller(bench.OnFile()).NewPlayer("Findable");
        string token = (await ana.Ask(new RegisterNameRequest("Ana", "open sesame"))).Access!.Token;

        string stored = string.Concat(Directory.GetFiles(bench.Folder).Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file))));

        Assert.Contains("Findable", stored);
        Assert.All([ana.Secret, ana.Session!, token, "open sesame"], secret => Assert.DoesNotContain(secret, stored));
    }

    [Theory]
    // first byte overwritten, number of bytes
    [InlineData(0, 100)] // the header: it is no database at all
    [InlineData(8192, 30000)] // pages in the middle, which opening alone would not notice
    public async Task A_damaged_file_is_set_aside(int from, int count)
    {
        bench.OnFile().Dispose();
        byte[] damaged = File.ReadAllBytes(FileName);
        damaged.AsSpan(from, count).Fill(0x55);
        File.WriteAllBytes(FileName, damaged);

        await new Caller(bench.OnFile()).NewPlayer();

        Assert.Equal(damaged, File.ReadAllBytes(FileName + ".unreadable1"));
        Assert.Contains("set aside", Assert.Single(bench.Log));
    }

    [Fact]
    public void A_newer_file_is_left_alone()
    {
        bench.OnFile().Dispose();
        using (var newer = new SqliteDatabase(FileName))
            newer.Write(sql => sql.Execute("INSERT INTO schema_steps (step) VALUES (99)"));
        byte[] before = File.ReadAllBytes(FileName);

        Assert.Null(EmbeddedBackend.OpenFile(bench.Folder, bench.Settings));

        Assert.Equal(before, File.ReadAllBytes(FileName));
        Assert.Contains("newer version", Assert.Single(bench.Log));
    }
}
