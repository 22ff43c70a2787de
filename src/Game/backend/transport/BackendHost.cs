using System.Collections.Concurrent;
using Sevens.Service;

namespace Sevens.Backend;

/// <summary>Chooses and opens the backend of this run: a server, the file "backend.db", or a database in memory.</summary>
internal sealed class BackendHost
{
    private const int HeadlessSeed = 7;

    private readonly IPlatform platform = Game.Current.Platform;
    private readonly ConcurrentQueue<string> warnings = new();
    private BackendRules? file;
    private bool fellBackToMemory;

    /// <summary>Null for the embedded backend.</summary>
    public ServerAddress? Server { get; } = ServiceSettings.Current.ParseServerAddress();

    /// <summary>Added to the embedded backend's clock.</summary>
    public TimeSpan ClockAhead { get; set; }

    /// <summary>Random seed of the embedded backend. A headless run in memory always has one, so that it is repeatable.</summary>
    public int? Seed { get; set; } = Game.Current.Platform is { IsHeadless: true, SharedFolder: null } ? HeadlessSeed : null;

    /// <summary>Suffix of per-backend preference keys. The in-memory fallback has its own, or it would overwrite the real account's id.</summary>
    public string KeySuffix => Server != null ? "@" + Uri.EscapeDataString(Server.Identity) : fellBackToMemory ? "@memory" : "";

    /// <summary>Takes about 0.2 s: call it off the main thread.</summary>
    public IBackendService Open()
    {
        if (Server != null)
            return new ServerClient(Server, warnings.Enqueue);

        var settings = RuleSettings.FromContent(platform.ContentFolder!) with
        {
            Clock = () => platform.UtcNow + ClockAhead,
            Dice = Seed is { } seed ? new Random(seed) : Random.Shared,
            Log = warnings.Enqueue,
        };
        file = platform.SharedFolder is { } folder ? EmbeddedBackend.OpenFile(folder, settings) : null;
        fellBackToMemory = file == null && platform.SharedFolder != null;
        return file ?? EmbeddedBackend.OpenInMemory(settings);
    }

    /// <summary>Closes "backend.db", which moves its write-ahead log into it.</summary>
    public void Close() => file?.Dispose();

    /// <summary>Logs what the backend reported from other threads, and lets the player know if accounts and challenges are lost at the end. Main thread only.</summary>
    public void WriteWarnings()
    {
        if (fellBackToMemory)
            DataFiles.Report(StorageProblem.CannotWrite);
        while (warnings.TryDequeue(out string? line))
            Log.Warning("[BACKEND] " + line);
    }
}
