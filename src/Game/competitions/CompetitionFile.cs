namespace Sevens.Competitions;

/// <summary>
/// The JSON file of one league or cup in the data folder. The competition is under way while it exists. Reads, writes and deletions leave a crash log line.
/// Two notes in the save record cover a game that is killed: one goes with the payment until the file is written, one with the prize until it is deleted.
/// </summary>
internal readonly record struct CompetitionFile(string Name)
{
    public static CompetitionFile OfLeague(int number) => new($"ligue{number}.json");

    public static CompetitionFile OfCup(string jsonName) => new(jsonName + ".json");

    public bool Exists => !IsOver && DataFiles.Exists(Name);

    /// <summary>Also true while its rivals are fetched.</summary>
    public bool IsPaidFor => Record.paidCompetitions.Contains(Name);

    private bool IsOver => Record.endedCompetitions.Contains(Name);

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    /// <summary>False if the file could not be opened, or its last change could not be written.</summary>
    public bool IsOnDisk => !DataFiles.IsLeftAlone(Name) && !DataFiles.IsUnwritten(Name);

    /// <summary>At start: deletes what is over. Without its file, a competition that is paid for is drawn when its screen opens.</summary>
    public static void Settle()
    {
        foreach (string name in Record.endedCompetitions.ToList())
            new CompetitionFile(name).Delete();
        if (Record.paidCompetitions.RemoveAll(DataFiles.Exists) > 0)
            Record.Save();
    }

    /// <summary>The caller saves the note together with the payment.</summary>
    public void NotePayment() => Note(Record.paidCompetitions);

    /// <summary>The caller saves the note together with the prize, and then deletes the file.</summary>
    public void NotePrize() => Note(Record.endedCompetitions);

    /// <summary>Null when the file is missing. An unreadable or empty file is set aside and its backup takes its place.</summary>
    public T? Load<T>(Func<string, T> parse) where T : class
    {
        Trace("Checking file " + Name);
        if (IsOver || DataFiles.Read(Name) == null)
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
            return !IsOver && DataFiles.Read(Name) is { Length: > 0 } text ? parse(text) : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public void Save(object record)
    {
        Trace("Writing file " + Name);
        bool isWritten = DataFiles.Replace(Name, JsonRecord.Write(record));
        Trace("Writing file complete");
        if (isWritten && Record.paidCompetitions.Remove(Name) | Record.endedCompetitions.Remove(Name))
            Record.Save();
    }

    public void Delete()
    {
        if (IsOver && !PlayerSaveData.IsSaved)
            return; // its prize is not on the disk: the next start must find both or neither
        Trace("Deleting file " + Name);
        DataFiles.Delete(Name);
        Trace("Deleting file complete");
        if (IsOnDisk && Record.endedCompetitions.Remove(Name))
            Record.Save();
    }

    private void Note(List<string> list)
    {
        if (!list.Contains(Name))
            list.Add(Name);
    }

    private static void Trace(string line) => TavrelBack.Instance.CrashLog(line);
}
