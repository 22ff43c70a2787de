using Npgsql;

namespace Sevens.Server;

/// <summary>PostgreSQL, for several server processes on one database. The rules' SQL is the same as on SQLite.</summary>
public sealed class PostgresDatabase : Database
{
    // Any number that no other program on this database uses for an advisory lock.
    private const long SchemaLock = 0x534556454E53;

    private readonly NpgsqlDataSource source;

    /// <exception cref="CannotServeException">The connection string is malformed.</exception>
    public PostgresDatabase(string connectionString)
    {
        try
        {
            // Defaults first, so that the given string overrides them. PostgreSQL allows 100 connections as installed, for all processes together.
            source = NpgsqlDataSource.Create($"Maximum Pool Size=20;Max Auto Prepare=64;No Reset On Close=true;{connectionString}");
        }
        catch (Exception fault) when (fault is ArgumentException or KeyNotFoundException or FormatException)
        {
            // Not the library's message, which may quote the password.
            throw new CannotServeException(
                "SEVENS_DATABASE is no PostgreSQL connection string, such as Host=127.0.0.1;Database=sevens;Username=sevens;Password=...");
        }
    }

    public override T Read<T>(Func<Sql, T> work)
    {
        using var connection = source.OpenConnection();
        return work(new Sql(connection, null));
    }

    public override T Write<T>(Func<Sql, T> work)
    {
        using var connection = source.OpenConnection();
        using var transaction = connection.BeginTransaction();
        var result = work(new Sql(connection, transaction));
        transaction.Commit();
        return result;
    }

    public override void LockSchema(Sql sql) => sql.Execute("SELECT pg_advisory_xact_lock(@SchemaLock)", new { SchemaLock });

    public override void Dispose() => source.Dispose();
}
