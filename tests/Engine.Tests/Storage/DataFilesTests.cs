using System.Diagnostics;

namespace Sevens.EngineTests.Storage;

public sealed class DataFilesTests : IDisposable
{
    private readonly string parent = Directory.CreateTempSubdirectory("sevens-").FullName;
    private readonly string folder;

    public DataFilesTests()
    {
        folder = Path.Combine(parent, "data");
        Restart();
    }

    public void Dispose() => Directory.Delete(parent, recursive: true);

    [Fact]
    public void A_process_killed_while_it_saves_leaves_the_old_or_the_new_file()
    {
        var delays = new Random(1);
        for (int kill = 0; kill < 10; kill++)
        {
            using var saver = Process.Start(new ProcessStartInfo("dotnet", [typeof(Saver).Assembly.Location, "save", folder]) { RedirectStandardOutput = true })!;
            saver.StandardOutput.ReadLine();
            Thread.Sleep(delays.Next(50));
            saver.Kill();
            saver.WaitForExit();

            Assert.True(Saver.IsWhole(DataFiles.Read(Saver.File)));
        }
    }

    [Fact]
    public void What_cannot_be_read_is_set_aside_for_the_backup_and_never_lost()
    {
        DataFiles.Replace("save", "1");
        DataFiles.Replace("save", "2");
        DataFiles.Replace("save", "half a fi");

        Assert.Equal("2", DataFiles.Load("save", text => int.Parse(text).ToString()));
        DataFiles.Replace("save", "3");

        Assert.Equal("3", DataFiles.Read("save"));
        Assert.Contains(Directory.GetFiles(folder), file => File.ReadAllText(file) == "half a fi");
        DataFiles.Delete("save");
        Assert.Null(DataFiles.Load("save", text => text));
    }

    [Fact]
    public void Preferences_outlive_the_program_and_secrets_cannot_be_read_without_the_key()
    {
        Preferences.SetInt("vhs", 2);
        Preferences.SetFloat("volume", 1);
        Preferences.SetText("name", "Ana");
        Preferences.Protected.SetText("HublineSecret", "opensesame");
        Game.AdvanceStep();
        Restart();

        Assert.Equal((2, 1f, "Ana", 9), (Preferences.GetInt("vhs", 9), Preferences.GetFloat("volume", 9), Preferences.GetText("name"), Preferences.GetInt("absent", 9)));
        Assert.Equal("opensesame", Preferences.Protected.GetText("HublineSecret"));
        var files = Directory.GetFiles(parent, "*", SearchOption.AllDirectories);
        Assert.DoesNotContain(files, file => File.ReadAllText(file).Contains("sesame"));
        foreach (string file in files)
            Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));

        File.Delete(folder + ".key");
        Restart();
        Assert.Equal("", Preferences.Protected.GetText("HublineSecret"));
    }

    private void Restart() => Game.Reset(new HeadlessPlatform { DataFolder = folder });
}
