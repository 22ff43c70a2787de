/*
 * Checks that saved files and preferences survive kills, damage, restarts and files held by
 * others. Each test gets a temporary folder of its own, and Restart resets the game on that same
 * folder, so that what is read afterwards comes from the disk. The kill test runs Saver as a
 * separate process; the hold tests open files without sharing to stand for another program.
 */
using System.Diagnostics;

namespace Sevens.EngineTests.Storage;

public sealed class DataFilesTests : IDisposable
{
    private readonly string parent = Directory.CreateTempSubdirectory("sevens-").FullName;
    private readonly string folder;

    public DataFilesTests()
    {
        // One level down, because the key is stored beside the data folder, as data.key, and must
        // go with it in Dispose.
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
            // Waits for the line that the saver prints after its first save, so a whole file
            // exists before the earliest kill.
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

        // int.Parse throws on the damaged text, so Load turns to the backup, which holds the 2
        // written just before.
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
        // The step is when changed preferences get written, ahead of the restart.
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

    [Fact]
    public void A_file_that_another_program_holds_for_a_moment_is_neither_lost_nor_reported()
    {
        DataFiles.Replace("items.bin", "mine");
        Restart();

        HoldFor(200, "items.bin");
        Assert.Equal("mine", DataFiles.Read("items.bin"));
        // Preferences are written to the .new file first, so holding that one blocks the save; a
        // wait of 700 ms must still end in success.
        HoldFor(700, "preferences.json.new");
        Preferences.SetInt("vhs", 2);
        Game.AdvanceStep();

        Assert.Equal(StorageProblem.None, DataFiles.Problems);
        Restart();
        Assert.Equal(2, Preferences.GetInt("vhs"));
    }

    [Fact]
    public void A_file_that_stays_held_stops_the_game_once_and_is_written_at_the_end()
    {
        using (Hold("preferences.json.new"))
        {
            Preferences.SetInt("vhs", 1);
            Game.AdvanceStep();
            var clock = Stopwatch.StartNew();
            Preferences.SetInt("vhs", 2);
            Game.AdvanceStep();
            // The first failed save may wait for the file, but the next one must not hold up the
            // frame again.
            Assert.True(clock.Elapsed < TimeSpan.FromSeconds(0.5), $"The second save took {clock.Elapsed}.");
        }

        Game.AdvanceStep();
        Assert.False(File.Exists(Path.Combine(folder, "preferences.json"))); // not tried in every frame
        // Quitting gives the unsaved value its last try, now that the file is free.
        Game.Quit();
        Game.AdvanceStep();
        Restart();
        Assert.Equal(2, Preferences.GetInt("vhs"));
    }

    private FileStream Hold(string name) => new(Path.Combine(Directory.CreateDirectory(folder).FullName, name), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);

    private void HoldFor(int milliseconds, string name)
    {
        var held = Hold(name);
        new Thread(() => // a thread of its own: on few cores the pool may have none free in time
        {
            Thread.Sleep(milliseconds);
            held.Dispose();
        }).Start();
    }

    private void Restart() => Game.Reset(new HeadlessPlatform { DataFolder = folder });
}
