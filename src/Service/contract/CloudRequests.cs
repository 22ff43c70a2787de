namespace Sevens.Service;

/// <summary>The caller's own values, in the order of the keys. A key without a value is missing from the answer.</summary>
public sealed record GetPlayerDataRequest(IReadOnlyList<string> Keys) : IRequest<CloudValues>;

/// <param name="Value">A JSON text value; the other kinds are refused.</param>
/// <param name="BuildsOn">
/// Hashes of the versions of "Progress" that the caller knows. If the service holds another one, from another machine, it refuses. Null writes in any case.
/// </param>
public sealed record SetPlayerDataRequest(string Key, JsonNode Value, IReadOnlyList<string>? BuildsOn = null) : IRequest<Done>
{
    /// <summary>SHA-256, for <see cref="BuildsOn"/>.</summary>
    public static string HashOf(string progress) => Secrets.Hash(progress);
}

/// <summary>Other players' values. Only the key "Customization" is public.</summary>
public sealed record GetPlayersDataRequest(string Key, IReadOnlyList<string> PlayerIds) : IRequest<CloudValues>;

/// <inheritdoc cref="GetPlayersDataRequest"/>
public sealed record GetFriendsDataRequest(string Key) : IRequest<CloudValues>;

public sealed record CloudValues(IReadOnlyList<CloudValue> Values);

public sealed record CloudValue(string PlayerId, string Key, JsonNode Value);

/// <summary>Runs a named script of the service. There is one: "REGISTER_PURCHASE_ANDROID", with "transaction_id" and "product_id".</summary>
public sealed record RunScriptRequest(string Script, JsonObject Parameters) : IRequest<ScriptResult>;

public sealed record ScriptResult(JsonNode? Output);

/// <summary>A call of the world ranking or the guest profile service, as it would stand in their URL.</summary>
public sealed record CallWebServiceRequest(string PathAndQuery) : IRequest<WebServiceText>;

public sealed record WebServiceText(string Text);
