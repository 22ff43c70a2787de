namespace Sevens.Tests;

/// <summary>A temporary data folder that outlives a restart of the game within one test. Disposing it ends the running game first.</summary>
public sealed class TestFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("sevens-").FullName;

    /// <summary>A new platform on this folder, for each start of the game.</summary>
    public HeadlessPlatform Platform => new() { DataFolder = Path };

    public void Dispose()
    {
        Game.Reset();
        Directory.Delete(Path, recursive: true);
    }
}
