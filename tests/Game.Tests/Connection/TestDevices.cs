namespace Sevens.Tests;

/// <summary>Several devices, each with a data folder, on one backend. One of them runs at a time; starting the next kills the running one.</summary>
public sealed class TestDevices : IDisposable
{
    public const string Password = "secret-42x";

    private int starts;
    private DateTime? now;

    public string Folder { get; } = Directory.CreateTempSubdirectory("sevens-online-").FullName;
    public TestMenu Menu { get; private set; } = null!;

    /// <summary>The backend's operations that the running game has asked for, in order.</summary>
    public List<string> Calls { get; } = [];

    public int TimesReady { get; private set; }

    /// <summary>The log lines of all runs.</summary>
    public List<List<string>> Logs { get; } = [];

    public static ConexionManager Connection => ConexionManager.instance!;
    public static TavrelBack Back => TavrelBack.Instance;
    public static PlayerSaveData Save => PlayerSaveData.Instance;
    public static string PlayerId => Back.CurrentPlayer!.hublineID;

    /// <summary>Starts the game and its connection, and waits until that is ready.</summary>
    public TestMenu Start(string device = "a", Action? prepare = null)
    {
        Begin(device, prepare);
        Menu.Until(() => TimesReady > 0);
        Menu.Seconds(0.5f);
        return Menu;
    }

    /// <summary>Starts the game and its connection, without waiting.</summary>
    public void Begin(string device = "a", Action? prepare = null)
    {
        Launch(device, prepare);
        ConexionManager.Make().ConexionManagerStart(() => TimesReady++);
    }

    /// <summary>Starts the game with no scene and no connection.</summary>
    public TestMenu Launch(string device = "a", Action? prepare = null)
    {
        var platform = new HeadlessPlatform { DataFolder = Path.Combine(Folder, device), SharedFolder = Folder };
        platform.StartTime = now == null ? platform.StartTime : Back.GetServerDateTimeNow().AddSeconds(5);
        now = platform.StartTime;
        Menu = TestMenu.Start(platform, seed: (ulong)++starts);
        Logs.Add(platform.LogLines);
        Calls.Clear();
        TimesReady = 0;
        prepare?.Invoke();
        Back.BackendSeed = starts;
        Back.Faults.Witness = Calls.Add;
        return Menu;
    }

    public void Quit()
    {
        Game.Quit();
        Menu.Frames(1);
    }

    public void SaveToCloud(int coins)
    {
        Save.coins = coins;
        Connection.Save();
        Menu.Seconds(0.5f);
    }

    /// <summary>Every row of the cloud data of a player, read from the database itself.</summary>
    public string CloudOf(string playerId) =>
        RunSql("SELECT group_concat(name || '=' || content, char(10)) FROM (SELECT * FROM cloud WHERE player = @id ORDER BY name)", playerId);

    /// <summary>Replaces a player's progress in the cloud by a text that is no save.</summary>
    public void BreakCloudProgress(string playerId) => RunSql("UPDATE cloud SET content = '\"{}\"' WHERE player = @id AND name = 'Progress'", playerId);

    private string RunSql(string sql, string playerId)
    {
        using var database = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Path.Combine(Folder, "backend.db")};Pooling=false");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        command.Parameters.AddWithValue("@id", playerId);
        return command.ExecuteScalar() as string ?? "";
    }

    /// <summary>From the log-in screen through the dialog; an unknown name is registered.</summary>
    public void SignIn(string name, string password = Password)
    {
        Menu.Load("screen_facebook_login");
        Menu.Choose("account/sign in");
        foreach (string text in new[] { name, password })
        {
            Controls.Devices.Type(text);
            Menu.Settle();
            Menu.Press(PadButton.South);
        }

        Menu.Seconds(0.5f);
        if (Menu.Focused == "yes" && Connection.PopUps.Shown == null)
            Menu.Press(PadButton.South);
        Menu.Seconds(1.5f);
        Menu.Settle();
    }

    public void Dispose()
    {
        if (Menu != null)
            Quit();
        Game.Reset();
        try
        {
            Directory.Delete(Folder, recursive: true);
        }
        catch (IOException)
        {
            // On Windows a killed game still holds the database.
        }
    }
}
