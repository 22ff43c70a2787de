using System.Text.Json.Nodes;
using Sevens.Service;

namespace Sevens.Backend;

// Named texts that the backend keeps for each player, its scripts, and its plain-text web services. No text is parsed here.
public sealed partial class TavrelBack
{
    /// <summary>A key without a value is missing from the answer.</summary>
    public void GetPlayerData(
        IEnumerable<string> keys, Action<KvGetPlayerDataResponse>? ptSuccessCallback, Action<KvGetPlayerDataError>? ptErrorCallback) => Send(
        new GetPlayerDataRequest([.. keys]),
        answer => ptSuccessCallback?.Invoke(new KvGetPlayerDataResponse([.. answer.Values.Select(ConvertToKvPlayerData)])),
        LogAndFail("An error occurred while getting player data: ", ptErrorCallback));

    /// <param name="buildsOn">Hashes of the known versions of "Progress": if the backend holds another one, it refuses. Null writes in any case.</param>
    public void SetPlayerData(KvPlayerData kvPlayerData,
        Action<KvSetPlayerDataResponse>? ptSuccessCallback, Action<KvSetPlayerDataError>? ptErrorCallback, IEnumerable<string>? buildsOn = null) => Send(
        new SetPlayerDataRequest(kvPlayerData.Key, ConvertToMultiTypeValue(kvPlayerData.JsonValue), buildsOn?.ToArray()),
        _ => ptSuccessCallback?.Invoke(new KvSetPlayerDataResponse()),
        LogAndFail("An error occurred while setting player data: ", ptErrorCallback));

    /// <summary>Names a version of "Progress" in <see cref="SetPlayerData"/>.</summary>
    public static string HashOf(string progress) => SetPlayerDataRequest.HashOf(progress);

    /// <param name="dataKey">Of other players only "Customization" can be read.</param>
    public void GetPlayersData(string dataKey, IEnumerable<string> playerIDs,
        Action<KvGetPlayerDataForHublineIdsResponse>? ptSuccessCallback, Action<KvGetPlayerDataForHublineIdsError>? ptErrorCallback) => Send(
        new GetPlayersDataRequest(dataKey, [.. playerIDs]),
        answer => ptSuccessCallback?.Invoke(new KvGetPlayerDataForHublineIdsResponse(ByPlayerId(answer))),
        LogAndFail("An error occurred while getting players data: ", ptErrorCallback));

    public void GetFBFriendsData(string dataKey,
        Action<KvGetPlayerDataForFacebookFriendsResponse>? ptSuccessCallback, Action<KvGetPlayerDataForFacebookFriendsError>? ptErrorCallback) => Send(
        new GetFriendsDataRequest(dataKey),
        answer => ptSuccessCallback?.Invoke(new KvGetPlayerDataForFacebookFriendsResponse(ByPlayerId(answer))),
        LogAndFail("An error occurred while getting fb friends data: ", ptErrorCallback));

    /// <summary>Asks our backend in place of the world ranking or guest profile service, when those have no address of their own.</summary>
    /// <param name="ptSuccessCallback">Gets the reply text.</param>
    public void CallWebService(string pathAndQuery, Action<string>? ptSuccessCallback, Action<KvError>? ptErrorCallback) =>
        Send(new CallWebServiceRequest(pathAndQuery), answer => ptSuccessCallback?.Invoke(answer.Text), error => Fail(ptErrorCallback, error));

    /// <param name="ptSuccessCallback">Gets the script's output.</param>
    internal void RunCloudScript(
        string script, Dictionary<string, string> parameters, Action<string>? ptSuccessCallback, Action<KvError>? ptErrorCallback) => Send(
        new RunScriptRequest(script, new JsonObject(parameters.Select(it => KeyValuePair.Create(it.Key, (JsonNode?)it.Value)))),
        result => ptSuccessCallback?.Invoke(TextOf(result.Output)),
        error => Fail(ptErrorCallback, error));

    private static KvPlayerData ConvertToKvPlayerData(CloudValue value) => new(value.Key, TextOf(value.Value));

    private static Dictionary<string, KvPlayerData> ByPlayerId(CloudValues answer) =>
        answer.Values.DistinctBy(value => value.PlayerId).ToDictionary(value => value.PlayerId, ConvertToKvPlayerData);
}
