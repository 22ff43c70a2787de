using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Sevens.Service;

/// <summary>Opens the rules inside the game. Whatever is wrong with the file, the player can still play.</summary>
public static class EmbeddedBackend
{
    // SQLite's result codes.
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    // What a login and a first challenge need at least, in bytes.
    private const int RoomToWrite = 64 << 10;

    /// <summary>A damaged file is set aside and replaced by an empty one.</summary>
    /// <returns>Null when the file cannot be used, being newer or unwritable. It is left alone, and the log says why.</returns>
    public static BackendRules? OpenFile(string folder, RuleSettings settings)
    {
        string file = Path.Combine(folder, SqliteDatabase.FileName);
        try
        {
            Directory.CreateDirectory(folder);
            try
            {
                return OpenChecked(file, settings);
            }
            catch (SqliteException damage) when (damage.SqliteErrorCode is Corrupt or NotADatabase)
            {
                settings.Log($"{SqliteDatabase.FileName} is damaged and is set aside as {SetAside(file)}: {damage.Message}");
                return OpenChecked(file, settings);
            }
        }
        catch (Exception fault) when (fault is SqliteException or NotSupportedException or IOException or UnauthorizedAccessException)
        {
            settings.Log($"{SqliteDatabase.FileName} cannot be used, so accounts and challenges last only until the game ends: {fault.Message}");
            return null;
        }
    }

    public static BackendRules OpenInMemory(RuleSettings settings) => new(new SqliteDatabase(null), settings);

    private static BackendRules OpenChecked(string file, RuleSettings settings)
    {
        var database = new SqliteDatabase(file);
        try
        {
            string? finding = database.Read(sql => sql.First<string>("PRAGMA quick_check(1)"));
            if (finding != "ok")
                throw new SqliteException(finding, Corrupt);
            ProveRoom(file + ".room");
            return new BackendRules(database, settings);
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    // On a full disk the database still opens, and then the login fails at every try. The proof is a file beside it: in the
    // database it would stay in the write-ahead log and take the room that the login needs.
    private static void ProveRoom(string file)
    {
        using var proof = new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete, 1, FileOptions.DeleteOnClose);
        proof.Write(RandomNumberGenerator.GetBytes(RoomToWrite)); // zeros may take no room on a compressed disk
        proof.Flush(flushToDisk: true);
    }

    /// <returns>The file's new name.</returns>
    private static string SetAside(string file)
    {
        string aside = Enumerable.Range(1, int.MaxValue - 1).Select(number => $"{file}.unreadable{number}").First(name => !File.Exists(name));
        foreach (string ending in (string[])["-wal", "-shm", ""])
        {
            if (File.Exists(file + ending))
                File.Move(file + ending, aside + ending, overwrite: true);
        }

        return Path.GetFileName(aside);
    }
}
