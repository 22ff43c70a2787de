using System.Text.Json.Serialization;

namespace Sevens.Service;

/// <summary>The file content/Service/service.json.</summary>
/// <param name="ServerInformation">Told to every game at its start, under these keys.</param>
/// <param name="CountryIds">The countries of the world ranking.</param>
public sealed record ServiceConfig(JsonElement ServerInformation, CatalogueConfig Catalogue, IReadOnlyList<int> CountryIds, Limits Limits, Rates Rates)
{
    private static readonly JsonSerializerOptions strict = new(Wire.Json) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    internal int PageSize => ServerInformation.GetProperty("scores_page_size").GetInt32();
    internal TimeSpan ChallengeTimeout => TimeSpan.FromMinutes(ServerInformation.GetProperty("challenge_timeout_minutes").GetInt32());

    /// <exception cref="FormatException">The file is broken; the message says where.</exception>
    public static ServiceConfig Read(string file)
    {
        try
        {
            var config = JsonSerializer.Deserialize<ServiceConfig>(File.ReadAllBytes(file), strict) ?? throw new JsonException("It holds only null.");
            return config.PageSize > 0 && config.ChallengeTimeout > TimeSpan.Zero
                ? config
                : throw new JsonException("scores_page_size and challenge_timeout_minutes must be 1 or more.");
        }
        catch (Exception fault) when (fault is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            throw new FormatException($"{file} is broken: {fault.Message}", fault);
        }
    }
}

/// <param name="Custom">By type, such as "GAME_CONFIG".</param>
public sealed record CatalogueConfig(
    string Version, IReadOnlyList<DefinitionConfig> Metadata, IReadOnlyDictionary<string, IReadOnlyList<DefinitionConfig>> Custom);

public sealed record DefinitionConfig(string Key, string Name, IReadOnlyList<string> Tags, JsonElement Data);

/// <summary>Lengths are in characters, sizes in bytes of UTF-8.</summary>
/// <param name="ListedMatches">Of sent and of received ones each.</param>
/// <param name="PasswordRounds">Of PBKDF2. Each stored hash names its own, so this can grow.</param>
public sealed record Limits(
    int NameLength, int UserNameLength, int ProfileBytes, int MatchStateBytes, int CloudValueBytes, int CloudKeys, int IdsPerCall,
    int OpenChallenges, int ListedMatches, int Friends, int ShortestPassword, int LongestPassword, int PasswordRounds);

/// <summary>The rate limits of one server process: calls for each session, the others for each network address. 0 switches one off.</summary>
public sealed record Rates(int CallsPerSecond, int CallsInABurst, int AccountsPerHour, int LogInsPerMinute);
