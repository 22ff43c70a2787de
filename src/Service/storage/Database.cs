namespace Sevens.Service;

/// <summary>Where the rules keep everything. Any thread may call it, and several processes may share it. Do not nest its calls.</summary>
public abstract class Database : IDisposable
{
    /// <summary>Without a transaction: each statement sees what is committed at its start.</summary>
    public abstract T Read<T>(Func<Sql, T> work);

    /// <summary>In one transaction, which is on the disk when this returns. An exception rolls it back.</summary>
    public abstract T Write<T>(Func<Sql, T> work);

    public void Write(Action<Sql> work) => Write(sql =>
    {
        work(sql);
        return true;
    });

    /// <summary>Makes other processes that want to change the schema wait until this transaction ends.</summary>
    public abstract void LockSchema(Sql sql);

    public abstract void Dispose();
}
