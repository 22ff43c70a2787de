namespace Sevens.Connection;

/// <summary>The queue of profiles that made-up challenges take their challengers from. Each backend has its own file.</summary>
public sealed class PlayerOpponentsCache : KvSerializable
{
    /// <summary>Head first; null until the file is read or the queue is filled.</summary>
    public List<PlayerInfoAux>? opponents;

    private readonly string file = TavrelBack.Instance.KeyForBackend("opponents.json");

    public PlayerOpponentsCache()
    {
        Trace("Checking file " + file);
        if (!DataFiles.Exists(file))
            return;
        Trace("Reading file " + file);
        opponents = DataFiles.Load(file, text =>
        {
            FromJsonOverwrite(text);
            return opponents?.OfType<PlayerInfoAux>().Select(StrangerProfile.Clean).ToList() ?? [];
        });
        Trace("Reading file complete");
    }

    public void SaveNewPlayers(PlayerInfoAux[] players)
    {
        opponents = [.. players];
        Save();
    }

    public void Save()
    {
        Trace("Saving file " + file);
        if (DataFiles.Replace(file, ToJson()))
            Trace("Save complete");
    }

    /// <summary>Removes the head and returns it.</summary>
    public PlayerInfoAux? GetOpponent()
    {
        if (Peek() is not { } head)
            return null;
        opponents!.RemoveAt(0);
        Save();
        return head;
    }

    public PlayerInfoAux? Peek() => opponents?.FirstOrDefault();

    private static void Trace(string line) => TavrelBack.Instance.CrashLog(line);
}
