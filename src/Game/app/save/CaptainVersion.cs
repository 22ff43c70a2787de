using System.Security.Cryptography;

namespace Sevens.App;

/// <summary>
/// Tells which of two copies of a captain is newer, wherever they lie (a version vector). Each machine numbers its own changes,
/// and a copy lists the highest number of each machine that it contains.
/// </summary>
public sealed class CaptainVersion
{
    private const string MachineKey = "MachineId";

    // Stands for the time before changes were numbered. Its number is the count of matches.
    private const string OlderGame = "";

    /// <summary>Random; all copies of one captain have the same. Empty in a save of an older game.</summary>
    public string captain = "";

    public Dictionary<string, int> changes = [];

    /// <summary>Changes that this copy lacks because the player preferred it to the copy that had them.</summary>
    public Dictionary<string, int> givenUp = [];

    /// <summary>Hash of what the captain had at his last numbered change.</summary>
    public string content = "";

    public bool IsNumbered => captain != "";

    /// <summary>Place and system are part of the id: a copied data folder counts as another machine.</summary>
    private static string Machine
    {
        get
        {
            if (!PersistenceUtils.HasKey(MachineKey))
                PersistenceUtils.SetString(MachineKey, RandomId());
            return Ciphers.Md5($"{PersistenceUtils.GetString(MachineKey)} {Environment.MachineName}{InstallationId} {Game.Current.Platform.DataFolder}")[..12];
        }
    }

    /// <summary>Tells Linux systems apart that have the same host name. Empty on other systems.</summary>
    private static string InstallationId
    {
        get
        {
            try
            {
                return File.ReadAllText("/etc/machine-id");
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                return "";
            }
        }
    }

    /// <summary>Gives a save of an older game the number that it is compared by.</summary>
    public void BeginAt(int matches)
    {
        if (!IsNumbered)
            changes = new() { [OlderGame] = matches };
    }

    /// <summary>Numbers the change, if there is one.</summary>
    public void Note(string content)
    {
        if (IsNumbered && content == this.content)
            return;
        captain = IsNumbered ? captain : RandomId();
        this.content = content;
        changes[Machine] = LastKnown(Machine) + 1;
    }

    /// <summary>The other copy has nothing that is new to this one.</summary>
    public bool Knows(CaptainVersion other) => other.changes.All(change => LastKnown(change.Key) >= change.Value);

    /// <summary>This copy is the other one played on: it lacks nothing, and has given up nothing.</summary>
    public bool Continues(CaptainVersion other) =>
        captain == other.captain && other.changes.All(change => changes.GetValueOrDefault(change.Key) >= change.Value);

    /// <summary>Adds a change that no other copy has, so that none replaces this one unasked.</summary>
    public void SetApart() => changes[RandomId()] = 1;

    /// <summary>This copy replaces the other one.</summary>
    public void Replace(CaptainVersion other)
    {
        if (!IsNumbered || other.IsNumbered && string.CompareOrdinal(other.captain, captain) < 0)
            captain = other.captain; // the lower one, so that all copies agree
        GiveUp(other.changes);
        GiveUp(other.givenUp);
    }

    /// <summary>What one of two copies has given up must stay so in the one that goes on, or the player is asked about it again.</summary>
    public void GiveUp(Dictionary<string, int> changes)
    {
        foreach (var (machine, number) in changes)
            givenUp[machine] = Math.Max(number, givenUp.GetValueOrDefault(machine));
    }

    private int LastKnown(string machine) => Math.Max(changes.GetValueOrDefault(machine), givenUp.GetValueOrDefault(machine));

    private static string RandomId() => RandomNumberGenerator.GetHexString(16, lowercase: true);
}
