using static Sevens.Connection.ConexionManager;

namespace Sevens.Connection;

/// <summary>
/// Copies the save record and the public profile to the backend's cloud data, and back. The device always wins: the cloud is read only
/// for another captain or a lost save file. Nothing is uploaded unless the save is known to belong to the logged-in account.
/// </summary>
internal sealed class CloudSave(ConexionManager manager)
{
    private const string SaveLostKey = "SaveFileLost";

    private bool isOpen;

    // The cloud has a save that could not be taken over in this run. It may be the last copy.
    private bool keepsCloudCopy;

    private static TavrelBack Back => TavrelBack.Instance;

    /// <summary>The save file was missing at a start, and the cloud has not been asked for its copy yet. Stored, so that a broken-off start does not forget it.</summary>
    public bool IsSaveLost
    {
        get => PersistenceUtils.GetBool(SaveLostKey);
        private set => PrefsContainer.Instance.SetInt(SaveLostKey, value ? 1 : 0);
    }

    // A save file that cannot be opened leaves the game with a new player's record, which must not replace the real one.
    private bool MayUpload => isOpen && !keepsCloudCopy && PlayerSaveData.Source != PlayerSaveData.Origin.Unopened;

    /// <summary>This run found no save file, or only a damaged one.</summary>
    public static bool IsFileGone => PlayerSaveData.Source is PlayerSaveData.Origin.Missing or PlayerSaveData.Origin.Damaged;

    public void NoteLostSave()
    {
        if (IsFileGone && !isOpen)
            IsSaveLost = true;
    }

    /// <summary>The save and the logged-in account belong together: uploads may begin.</summary>
    public void Open() => (isOpen, IsSaveLost) = (true, false);

    /// <summary>Stops uploads while the account changes.</summary>
    public void Close() => isOpen = false;

    // ---- saving

    /// <summary>Writes the file first, so that nothing depends on the backend. A failed upload is made up for by the next save.</summary>
    public void Save()
    {
        RefreshProfile();
        PlayerSaveData.Instance.Save();
        if (!MayUpload)
            return;
        Upload(PLAYER_DATA_KEY_CUSTOMIZATION, manager.dataCustomization, "CUSTOMIZATION");
        Upload(PLAYER_DATA_KEY_PROGRESS, PlayerSaveData.Instance.ForCloud(), "PROGRESS");
        manager.Purchases.UploadChanges();
    }

    public static void Upload(string key, KvSerializable record, string logName, Action? done = null) =>
        Back.SetPlayerData(new KvPlayerData(key, record.ToJson()), _ =>
        {
            Log.Info($"save {logName} success");
            done?.Invoke();
        }, _ => Log.Info($"save {logName} error"));

    public PlayerInfoAux RefreshProfile()
    {
        GetSavedData.SetAccessoriesData(); // before the first menu nothing else has dressed the captain
        manager.dataCustomization.UpdateData();
        return manager.dataCustomization;
    }

    // ---- loading

    /// <summary>Replaces the save by the cloud's copy.</summary>
    /// <param name="onFailure">Nothing has changed. The error is null when the cloud's progress came but cannot be used.</param>
    /// <param name="beforeReplacing">Runs right before the save file is written, in the same frame as either callback.</param>
    public void Load(Action onLoaded, Action<KvError?> onFailure, Action? beforeReplacing = null) => Download((progress, profile) =>
    {
        beforeReplacing?.Invoke();
        if (Apply(progress, profile))
            onLoaded();
        else
            onFailure(null);
    }, onFailure);

    /// <summary>Takes the cloud's copy if the account has one.</summary>
    public void RestoreLostSave(Action onDone, Action<KvError> onFailure) => Download((progress, profile) =>
    {
        keepsCloudCopy = progress != null && !Apply(progress, profile);
        onDone();
    }, onFailure);

    private static void Download(Action<string?, string?> onAnswer, Action<KvError> onFailure)
    {
        BackLogger.Log("[ConexionManager] - GetPlayerData");
        Back.GetPlayerData([PLAYER_DATA_KEY_CUSTOMIZATION, PLAYER_DATA_KEY_PROGRESS], answer =>
        {
            foreach (var value in answer.Values)
                BackLogger.Log($"Key: {value.Key}\nJsonValue: {value.JsonValue}");
            onAnswer(ValueOf(answer, PLAYER_DATA_KEY_PROGRESS), ValueOf(answer, PLAYER_DATA_KEY_CUSTOMIZATION));
        }, error =>
        {
            error.Report("[ConexionManager] - GetPlayerData error: ");
            onFailure(error);
        });
    }

    /// <summary>Null for a key without a value.</summary>
    public static string? ValueOf(KvGetPlayerDataResponse answer, string key) => answer.Values.Find(value => value.Key == key)?.JsonValue;

    private bool Apply(string? progress, string? profile)
    {
        if (progress != null && !ReplaceRecord(progress))
            return false;
        if (StrangerProfile.Read(profile) is { } loaded)
        {
            BackLogger.Log($"Updating {PLAYER_DATA_KEY_CUSTOMIZATION} data object...");
            manager.dataCustomization = loaded;
            ParsePlayerCustomization();
        }

        RefreshProfile();
        PrefsContainer.Instance.SetInt(FirstRun.BegunKey, 1);
        return true;
    }

    private static bool ReplaceRecord(string progress)
    {
        BackLogger.Log($"Updating {PLAYER_DATA_KEY_PROGRESS} data object...");
        if (!PlayerSaveData.ReloadData(progress))
            return false;

        // Nothing of the former captain may stay on the loaded one.
        matchData.Instance.items[0] = new matchData.Items();
        OwnTeam.Reload();
        GetSavedData.SetAccessoriesData();
        return true;
    }

    /// <summary>The profile decides country, kits, look and the five counters.</summary>
    public void ParsePlayerCustomization()
    {
        var (profile, save) = (manager.dataCustomization, PlayerSaveData.Instance);
        profile.CopyLookTo(matchData.Instance.items[0]);
        (OwnTeam.Kit, OwnTeam.KeeperKit) = (profile.shirtNumber, profile.gkShirtNumber);
        OwnTeam.ChosenKit = profile.shirtNumber == 1 ? 1 : null; // any other kit may be the menu's own choice
        (save.lvl, save.currentXP, save.win, save.lose, save.draw) = (profile.lvl, profile.currentXP, profile.win, profile.lose, profile.draw);
        OwnTeam.Country = ScriptableCountry.FindOrFirst(profile.country);
    }
}
