namespace Sevens.Service;

/// <summary>What a host (the game, the server, a test) hands the rules besides their database.</summary>
public sealed record RuleSettings(ServiceConfig Config, IReadOnlyList<ComputerPlayer> ComputerPlayers)
{
    /// <summary>The time in UTC. Called from any thread.</summary>
    public Func<DateTime> Clock { get; init; } = () => DateTime.UtcNow;

    /// <summary>Makes ids and the computer players' answers, never a secret. A seeded one serves one caller at a time only.</summary>
    public Random Dice { get; init; } = Random.Shared;

    /// <summary>Gets failures, from any thread. No line holds a request's values.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Milliseconds since 1970.</summary>
    internal long Now => (Clock() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    internal Limits Limits => Config.Limits;

    public static RuleSettings FromContent(string folder) =>
        new(ServiceConfig.Read(Path.Combine(folder, "Service", "service.json")), ComputerPlayer.ReadAll(Path.Combine(folder, "Players", "opponents.json")));

    // Hexadecimal, so that no match id begins with "fake", which marks the matches that the game makes up.
    internal string NewId() => Dice.GetHexString(32, lowercase: true);
}
