/*
 * Ties two save keys to two live records and moves these to and from the backend as JSON.
 * GetPlayerData overwrites the records in place, and SetPlayerData writes one of them back.
 * Fetched names go into the customization record and the name field together, through TakeName.
 * The game configuration and the friends' data are only logged.
 */
namespace Sevens.DevTools;

// The tabs "PlayerData" and "GameData": account details, names, cloud data and the game configuration.
public sealed partial class BackendTester
{
    public readonly PlayerData_Customization dataCustomization = new();
    public readonly PlayerData_Progress dataProgress = new();

    /// <summary>
    /// Built on first use and then kept, because a field initializer may not refer to other
    /// instance fields. Its keys are the ones GetPlayerData asks for and SetPlayerData accepts, so
    /// a new record has to be entered here.
    /// </summary>
    private OrderedDictionary<string, KvSerializable> dataObjects =>
        field ??= new() { [PLAYER_DATA_KEY_CUSTOMIZATION] = dataCustomization, [PLAYER_DATA_KEY_PROGRESS] = dataProgress };

    public void GetPlayerDetails() => Run<KvGetPlayerDetailsResponse>("GetPlayerDetails", Back.GetPlayerDetails, details => TakeName(details.UserName));

    public void GetRandomUsername() => Run<KvGetNameResponse>("GetRandomUsername", Back.GetRandomName, name => TakeName(name.Username));

    public void GetQorUsername() => Run<KvGetNameResponse>("GetQorUsername", Back.GetQorName, name => TakeName(name.Username));

    public void GetPlayerData() => Run<KvGetPlayerDataResponse>("GetPlayerData", (ok, fail) => Back.GetPlayerData(dataObjects.Keys, ok, fail), answer =>
    {
        foreach (var value in answer.Values)
        {
            LogValue(value);
            // A key without a record is logged above and then skipped.
            if (!dataObjects.TryGetValue(value.Key, out var record))
                continue;
            BackLogger.Log($"Updating {value.Key} data object...");
            // The result is not needed: an unreadable value leaves its record as it was, and the
            // loop goes on with the next one.
            ReadInto(record, value);
        }
    });

    /// <summary>The game keeps a player's save under the same keys, so only accounts that the console has made are written.</summary>
    public void SetPlayerData(string key) => Run<KvSetPlayerDataResponse>("SetPlayerData", (ok, fail) =>
    {
        // The first two branches send nothing, so no answer will come to hide the overlay that Run
        // has shown. They have to hide it themselves, the second one through Refuse.
        if (!dataObjects.TryGetValue(key, out var record))
            HideLoadingOverlay();
        else if (!testAccounts.made.Contains(Back.CurrentPlayer?.hublineID ?? ""))
            Refuse("SetPlayerData error: this account was not made by the console");
        else
            Back.SetPlayerData(new KvPlayerData(key, record.ToJson()), ok, fail);
    }, startLine: $"SetPlayerData({key})");

    /// <summary>
    /// Asks for the friends who have a row at this moment, so FBGetFriends has to come first;
    /// without rows the list of ids is empty.
    /// </summary>
    public void GetPlayersDataFromFBFriendsList() => Run<KvGetPlayerDataForHublineIdsResponse>("GetPlayersDataFromFBFriendsList",
        (ok, fail) => Back.GetPlayersData(PLAYER_DATA_KEY_CUSTOMIZATION, [.. fbFriends.Select(static friend => friend.HublineId)], ok, fail),
        static answer => LogValues(answer.ValuesByPlayerId));

    public void GetGameConfig() => Run<KvGetGameConfigResponse>("GetGameConfigs", Back.GetGameConfig, static answer => BackLogger.Log($"Config: {answer.Config})"));

    public void GetGameConfigFromCatalog() => Run<KvGetCustomDefinitionsResponse>("GetGameConfigFromCatalog",
        static (ok, fail) => Back.GetCustomDefinitions(GAME_DATA_CUSTOM_DFEFINITION_CONFIG_TYPE_KEY, "", ok, fail), static answer =>
        {
            foreach (var (i, item) in answer.Items.Index())
                BackLogger.Log($"Item {i} -> {item}");
        });

    /// <summary>
    /// Changes the local record and the text field only. The backend gets the name when
    /// SetPlayerData writes the customization record, or when CreatePlayer reads the field.
    /// </summary>
    private void TakeName(string userName) => usernameText.Text = dataCustomization.playerName = userName;

    /// <returns>False if the value is no such record; the record is then unchanged.</returns>
    private static bool ReadInto(KvSerializable record, KvPlayerData? value)
    {
        // Only a FormatException counts as an unreadable value; other exceptions reach the caller.
        try
        {
            record.FromJsonOverwrite(value?.JsonValue ?? "");
            return true;
        }
        catch (FormatException fault)
        {
            Say($"{value!.Key} cannot be read: {fault.Message}");
            return false;
        }
    }

    private static void LogValue(KvPlayerData value)
    {
        BackLogger.Log("Key: " + value.Key);
        BackLogger.Log("JsonValue: " + value.JsonValue);
    }

    private static void LogValues(Dictionary<string, KvPlayerData> byPlayer)
    {
        foreach (var (id, value) in byPlayer)
        {
            BackLogger.Log("Player ID: " + id);
            LogValue(value);
        }
    }
}
