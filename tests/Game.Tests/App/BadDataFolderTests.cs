/*
 * Checks that the game keeps running and loses no good save when its files are damaged, held open
 * or cannot be written. The constructor saves everything twice in a fresh folder, so that backups
 * exist. A typical test then brings in a fault with Break or Hold, starts the game on the same
 * folder, lets it save, repairs the fault and starts again to see what is left. The list held
 * keeps the files open until a test or Dispose closes them.
 */
namespace Sevens.Tests.App;

/// <summary>Tests run as root, whom permissions do not stop: files are held open, or folders stand in their way.</summary>
public sealed class BadDataFolderTests : IDisposable
{
    private const int Coins = 7777, OlderCoins = 7000;
    private const string Secret = "openSesame";

    private readonly string parent = Directory.CreateTempSubdirectory("sevens-").FullName;
    private readonly List<FileStream> held = [];

    public BadDataFolderTests()
    {
        Start();
        // The second round turns the files of the first into backups: 7777 is then in the save and
        // 7000 in its backup.
        foreach (int coins in new[] { OlderCoins, Coins })
        {
            PlayerSaveData.Instance.coins = coins;
            PlayerSaveData.Instance.Save();
            PersistenceUtils.SetString("HublineSecret", Secret);
            Preferences.Protected.SetInt("round", coins);
            Preferences.SetInt("duration", 2);
            PrefsContainer.Instance.SetInt("round", coins);
        }
    }

    public void Dispose()
    {
        // Closed before the folder is deleted, since Windows refuses to delete an open file;
        // closing one a second time does no harm.
        held.ForEach(file => file.Dispose());
        Directory.Delete(parent, recursive: true);
    }

    /// <summary>
    /// Saving is blocked while a file that may hold good data cannot be opened. With the save held,
    /// the game runs on the backup's 7000, the 5 is not written, and 7777 is back afterwards. With
    /// the save merely damaged, the backup's 7000 is loaded, writing works and the 5 remains.
    /// </summary>
    [Theory]
    // what is wrong -> coins that the game runs with (-1: a new player's), coins after repair and restart (0: as saved in the run), what the player is told
    [InlineData("save held", OlderCoins, Coins, StorageProblem.CannotRead | StorageProblem.CannotWrite)]
    [InlineData("save and backup held", -1, Coins, StorageProblem.CannotRead | StorageProblem.CannotWrite)]
    [InlineData("save damaged, backup held", -1, OlderCoins, StorageProblem.CannotRead | StorageProblem.CannotWrite)]
    [InlineData("save damaged", OlderCoins, 0, StorageProblem.CannotRead)]
    [InlineData("save of 1.2 GB", OlderCoins, 0, StorageProblem.CannotRead)]
    [InlineData("nothing can be written", Coins, Coins, StorageProblem.CannotWrite)]
    [InlineData("disk full", Coins, Coins, StorageProblem.CannotWrite)]
    public void The_game_runs_and_no_good_save_is_lost(string fault, int coinsInRun, int coinsAfterwards, StorageProblem told)
    {
        if (fault == "disk full" && !OperatingSystem.IsLinux())
            return;
        Break(fault);
        Start();
        Assert.True(coinsInRun < 0 ? PlayerSaveData.Instance.coins < OlderCoins : PlayerSaveData.Instance.coins == coinsInRun);
        PlayerSaveData.Instance.coins = 5;
        PlayerSaveData.Instance.Save();
        // Twice, because one wrong save would push the good file into the backup and the second
        // would push it out of there too.
        PlayerSaveData.Instance.Save();
        Assert.Equal(told, DataFiles.Problems);
        Assert.Equal(coinsAfterwards == 0, PlayerSaveData.IsSaved);

        held.ForEach(file => file.Dispose());
        Start();
        Assert.Equal(coinsAfterwards == 0 ? 5 : coinsAfterwards, PlayerSaveData.Instance.coins);
    }

    [Theory]
    [InlineData("""{"error":"not found"}""")]
    [InlineData("""{"coins":3}""")]
    [InlineData("[]")]
    [InlineData("null")]
    public void A_text_that_is_no_save_record_replaces_nothing(string text)
    {
        byte[] before = File.ReadAllBytes(At("items.bin"));

        Assert.False(PlayerSaveData.ReloadData(text));
        Assert.Equal(Coins, PlayerSaveData.Instance.coins);
        Assert.Equal(before, File.ReadAllBytes(At("items.bin")));
    }

    /// <summary>
    /// Numbers out of range and values of the wrong type fall back to their defaults one by one, so
    /// duration 7 counts as 0 while a valid 1 stays. A file that is no object at all gives way to
    /// the backup, where the constructor left duration 2.
    /// </summary>
    [Theory]
    // the file -> the match length that counts
    [InlineData("""{"difficulty":7,"duration":7,"vhs":7,"controller":-1,"PP_Level":-2000000000}""", 0)]
    [InlineData("""{"music":null,"duration":1,"sfx":[1],"vhs":{}}""", 1)]
    [InlineData("null", 2)]
    public void A_bad_preference_is_its_default_and_a_bad_file_gives_way_to_its_backup(string file, int duration)
    {
        File.WriteAllText(At("preferences.json"), file);
        Start();
        PauseInMenu.PreferencesLoader();
        PlainRival.RestoreDifficulty();
        PlayerProgressData.newDivision();
        PrefsContainer.Instance.SetInt("powerups", 0);

        var settings = matchData.Instance;
        Assert.Equal((duration, 0, 0, true), ((int)settings.duration, (int)settings.difficulty, (int)settings.controller, settings.music));
        Assert.Equal(matchData.Filter.off, PrefsContainer.Instance.GetChoice("vhs", matchData.Filter.off));
    }

    [Theory]
    [InlineData("")]
    [InlineData("AAAAAAAA")]
    public void A_damaged_key_is_set_aside_with_the_file_that_it_protected(string key)
    {
        byte[] before = File.ReadAllBytes(At("protected.txt"));
        File.WriteAllText(At("../data.key"), key);
        Start();
        PrefsContainer.Instance.SetString("HublineSecret", "another");
        Start();

        Assert.Equal("another", PersistenceUtils.GetString("HublineSecret"));
        // The old file is kept byte for byte under another name, while the new secret goes into a
        // fresh one.
        Assert.Equal(before, File.ReadAllBytes(At("protected.txt.unreadable1")));
    }

    [Fact]
    public void A_key_that_cannot_be_opened_costs_no_secret()
    {
        // The key is intact but held, so the run must not replace it: what it stores is dropped,
        // and the old secret returns once the file is free.
        Hold("../data.key");
        Start();
        PrefsContainer.Instance.SetString("HublineSecret", "another");
        held[0].Dispose();
        Start();

        Assert.Equal(Secret, PersistenceUtils.GetString("HublineSecret"));
    }

    [Theory]
    [InlineData("a.key")]
    [InlineData("a/protected.txt", "a/protected.txt.backup")]
    [InlineData("a/preferences.json", "a/preferences.json.backup")]
    public void A_run_in_which_files_cannot_be_opened_does_not_cost_the_account(params string[] files)
    {
        using var devices = new TestDevices();
        devices.Start();
        string id = TestDevices.PlayerId;
        devices.Quit();

        // FileMode.Open demands that the files exist, so the first run must have written them,
        // backups included.
        held.AddRange(files.Select(file => File.Open(Path.Combine(devices.Folder, file), FileMode.Open, FileAccess.ReadWrite, FileShare.None)));
        devices.Start();
        devices.Quit();
        held.ForEach(file => file.Dispose());
        devices.Start();

        Assert.Equal(id, TestDevices.PlayerId);
    }

    [Fact]
    public void Beginning_anew_leaves_no_secret_in_a_backup()
    {
        new SceneObject("button").Add<DeleteSave>().OnClick();
        Game.AdvanceStep();
        // Without the main file the next start has to turn to the backup, which would give away a
        // secret left in it.
        File.Delete(At("protected.txt"));
        Start();

        Assert.Equal("", PersistenceUtils.GetString("HublineSecret"));
    }

    [Fact]
    public void The_player_is_told_once_a_run_in_his_language_and_with_the_folder()
    {
        Break("nothing can be written");
        var menu = TestMenu.Open(platform: new HeadlessPlatform { DataFolder = At("") }, prepare: () => Texts.Language = "de");
        PlayerSaveData.Instance.Save();
        menu.Settle();
        Assert.Contains(menu.ShownTexts, text => text.Contains("nicht speichern") && text.Contains(At("")));

        menu.Press(Key.Enter);
        PlayerSaveData.Instance.Save();
        // The second failed save and a new screen must not bring the message up again.
        menu.Load("screen_start");
        Assert.Null(menu.PopUp);
    }

    /// <summary>
    /// The checks are not exclusive: "save damaged, backup held" both overwrites the save and holds
    /// its backup.
    /// </summary>
    private void Break(string fault)
    {
        if (fault.StartsWith("save damaged", StringComparison.Ordinal))
            File.WriteAllText(At("items.bin"), "half a fi");
        if (fault is "save held" or "save and backup held")
            Hold("items.bin");
        if (fault.EndsWith("backup held", StringComparison.Ordinal))
            Hold("items.bin.backup");
        // A folder in the place of the file that is written first makes the save fail, even for
        // root.
        if (fault == "nothing can be written")
            Directory.CreateDirectory(At("items.bin.new"));
        // Linux answers each write to /dev/full with the error of a full disk.
        if (fault == "disk full")
            File.CreateSymbolicLink(At("items.bin.new"), "/dev/full");
        if (fault == "save of 1.2 GB")
        {
            using var sparse = File.OpenWrite(At("items.bin"));
            // Only the length is set, without writing that much data; the result is longer than a
            // .NET string can be.
            sparse.SetLength(1_200_000_000);
        }
    }

    private void Hold(string name) => held.Add(File.Open(At(name), FileMode.Open, FileAccess.ReadWrite, FileShare.None));

    private void Start() => Game.Reset(new HeadlessPlatform { DataFolder = Path.Combine(parent, "data") });

    private string At(string name) => Path.Combine(parent, "data", name);
}
