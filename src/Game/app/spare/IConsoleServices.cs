namespace Sevens.App;

/// <summary>A game console's user service and connected storage. Callbacks come in a later frame.</summary>
public interface IConsoleServices
{
    /// <summary>Starts the data platform, the users and achievements managers, and puts the console's notices at the bottom right.</summary>
    void Start();

    /// <param name="done">Gets a result code, 0 for success, and the user's id.</param>
    void SignIn(bool allowGuests, Action<int, int> done);

    void CreateStorage(int userId, string container, Action<IConnectedStorage> done);
}

public interface IConnectedStorage
{
    /// <param name="done">Gets no bytes for a blob that does not exist.</param>
    void ReadBlob(string name, Action<byte[]> done);
}

/// <summary>Stands in for the console on a desktop: one user, who is always there, and blobs that are files in the data folder.</summary>
public sealed class LocalConsoleServices : IConsoleServices
{
    public void Start() { }

    public void SignIn(bool allowGuests, Action<int, int> done) => Background.After(0, () => done(0, 1));

    public void CreateStorage(int userId, string container, Action<IConnectedStorage> done) => Background.After(0, () => done(new Storage(container)));

    private sealed class Storage(string container) : IConnectedStorage
    {
        public void ReadBlob(string name, Action<byte[]> done) => Background.After(0, () => done(DataFiles.LoadBytes($"{container}-{name}.blob", bytes => bytes) ?? []));
    }
}
