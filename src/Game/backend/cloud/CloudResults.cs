/*
 * Carries the outcomes of cloud data and catalogue requests from TavrelBack to its callers. Each
 * kind of request has its own response and error type, so the compiler keeps callbacks apart
 * although the errors add nothing to KvError.
 */
namespace Sevens.Backend;

// Answers and errors of cloud data and the catalogue.

public sealed record KvGetPlayerDataResponse(List<KvPlayerData> Values);
public sealed record KvSetPlayerDataResponse;
/// <summary>
/// Filled by ByPlayerId, which keeps one value for a player who occurs twice.
/// </summary>
public sealed record KvGetPlayerDataForHublineIdsResponse(Dictionary<string, KvPlayerData> ValuesByPlayerId);
public sealed record KvGetPlayerDataForFacebookFriendsResponse(Dictionary<string, KvPlayerData> ValuesByPlayerId);

public sealed record KvGetPlayerDataError : KvError;
public sealed record KvSetPlayerDataError : KvError;
public sealed record KvGetPlayerDataForHublineIdsError : KvError;
public sealed record KvGetPlayerDataForFacebookFriendsError : KvError;

public sealed record KvGetCustomDefinitionsResponse(string CatalogVersion, List<KvCustomDefinition> Items);
public sealed record KvGetGameConfigResponse(string CatalogVersion, KvGameConfig Config);

public sealed record KvGetCustomDefinitionsError : KvError;
public sealed record KvGetGameConfigError : KvError;
