namespace Sevens.Competitions;

/// <summary>The JSON file of one league or cup in the data folder. The competition is under way while it exists. Reads, writes and deletions leave a crash log line.</summary>
internal readonly record struct CompetitionFile(string Name)
{
    public static CompetitionFile OfLeague(int number) => new($"ligue{number}.json");

    public static CompetitionFile OfCup(string jsonName) => new(jsonName + ".json");

    public bool Exists => DataFiles.Exists(Name);

    /// <summary>False if the file could not be opened, or its last change could not be written.</summary>
    public bool IsOnDisk => !DataFiles.IsLeftAlone(Name) && !DataFiles.IsUnwritten(Name);

    /// <summary>Null when the file is missing or empty. An unreadable file is set aside and its backup takes its place.</summary>
    public T? Load<T>(Func<string, T> parse) where T : class
    {
        Trace("Checking file " + Name);
        if (string.IsNullOrEmpty(DataFiles.Read(Name)))
            return null;
        Trace("Reading file " + Name);
        var record = DataFiles.Load(Name, parse);
        Trace("Reading file complete");
        if (record != null && !Exists)
            Save(record);
        return record;
    }

    /// <summary>Reads it for display only: null when it is missing or unreadable, and nothing is set aside.</summary>
    public T? Peek<T>(Func<string, T> parse) where T : class
    {
        try
        {
            return DataFiles.Read(Name) is { Length: > 0 } text ? parse(text) : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public void Save(object record)
    {
        Trace("Writing file " + Name);
        DataFiles.Replace(Name, JsonRecord.Write(record));
        Trace("Writing file complete");
    }

    public void Delete()
    {
        Trace("Deleting file " + Name);
        DataFiles.Delete(Name);
        Trace("Deleting file complete");
    }

    private static void Trace(string line) => TavrelBack.Instance.CrashLog(line);
}
