namespace Sevens.Tests;

/// <summary>A temporary data folder that outlives a restart of the game within one test. Disposing it ends the running game first.</summary>
public sealed class TestFolder : IDisposable
{
    /// <summary>A sub-folder of the temporary one, because the game writes its key file beside the data folder.</summary>
    public string Path { get; } = Directory.CreateTempSubdirectory("sevens-").CreateSubdirectory("data").FullName;

    /// <summary>A new platform on this folder, for each start of the game.</summary>
    public HeadlessPlatform Platform => new() { DataFolder = Path };

    public void Dispose()
    {
        Game.Reset();
        Directory.GetParent(Path)!.Delete(recursive: true);
    }
}
