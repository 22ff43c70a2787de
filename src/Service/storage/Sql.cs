using System.Data.Common;
using Dapper;

namespace Sevens.Service;

/// <summary>
/// Runs statements on one connection. Every text must work on both SQLite and PostgreSQL, and takes values as parameters only.
/// Read rows into classes with properties: the two databases give computed columns different types, which a constructor would not match.
/// </summary>
public sealed class Sql(DbConnection connection, DbTransaction? transaction)
{
    static Sql() => DefaultTypeMap.MatchNamesWithUnderscores = true;

    /// <returns>The number of rows changed.</returns>
    public int Execute(string text, object? values = null) => connection.Execute(text, values, transaction);

    /// <summary>The first row, or null. With a number or string for T, its first column.</summary>
    public T? First<T>(string text, object? values = null) => connection.QueryFirstOrDefault<T>(text, values, transaction);

    public List<T> All<T>(string text, object? values = null) => connection.Query<T>(text, values, transaction).AsList();

    /// <summary>As <see cref="All"/>, with "@list" in the text standing for the items. Dapper's own list expansion fails on PostgreSQL.</summary>
    public List<T> AllIn<T>(string text, IReadOnlyList<string> list, object? values = null)
    {
        if (list.Count == 0)
            return [];
        var parameters = new DynamicParameters(values);
        for (int i = 0; i < list.Count; i++)
            parameters.Add($"item{i}", list[i]);
        return All<T>(text.Replace("@list", string.Join(", ", list.Select((_, i) => $"@item{i}"))), parameters);
    }
}
