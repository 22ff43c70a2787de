using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Sevens.Service;

/// <summary>A SQLite file, or a database in memory.</summary>
public sealed class SqliteDatabase : Database
{
    public const string FileName = "backend.db";

    // How long a statement waits for another process, in seconds.
    private const int BusyTimeout = 5;

    private readonly string? file;
    private readonly ConcurrentStack<SqliteConnection> idleReaders = new();

    // One writer at a time in a process: writers that wait for each other inside SQLite sleep and poll, which is ten times slower.
    private readonly Lock writing = new();
    private readonly SqliteConnection writer;

    /// <param name="file">Created when it is missing. Null keeps the database in memory.</param>
    /// <exception cref="SqliteException">It cannot be opened.</exception>
    /// <exception cref="IOException">It cannot be created.</exception>
    public SqliteDatabase(string? file)
    {
        this.file = file;
        if (file != null && !Path.Exists(file) && !OperatingSystem.IsWindows())
        {
            // It holds password hashes, so only its user may read it. SQLite gives its side files the same mode.
            File.Open(file, new FileStreamOptions
            {
                Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite,
                UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
            }).Dispose();
        }

        writer = Connect("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON");
    }

    public override T Read<T>(Func<Sql, T> work)
    {
        if (file == null)
            return Write(work); // a database in memory has one connection
        var reader = idleReaders.TryPop(out var idle) ? idle : Connect("PRAGMA query_only = ON");
        try
        {
            return work(new Sql(reader, null));
        }
        finally
        {
            idleReaders.Push(reader);
        }
    }

    public override T Write<T>(Func<Sql, T> work)
    {
        lock (writing)
        {
            using var transaction = writer.BeginTransaction(deferred: false);
            var result = work(new Sql(writer, transaction));
            transaction.Commit();
            return result;
        }
    }

    /// <summary>Does nothing: every write begins with BEGIN IMMEDIATE, which locks the whole file.</summary>
    public override void LockSchema(Sql sql) { }

    public override void Dispose()
    {
        while (idleReaders.TryPop(out var reader))
            reader.Dispose();
        lock (writing)
            writer.Dispose();
    }

    private SqliteConnection Connect(string pragmas)
    {
        var settings = new SqliteConnectionStringBuilder { DataSource = file ?? ":memory:", Pooling = false, DefaultTimeout = BusyTimeout };
        var connection = new SqliteConnection(settings.ToString());
        try
        {
            connection.Open();
            new Sql(connection, null).Execute($"PRAGMA busy_timeout = {BusyTimeout * 1000}; {pragmas}");
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
