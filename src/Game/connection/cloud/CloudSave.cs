using static Sevens.Connection.ConexionManager;

namespace Sevens.Connection;

/// <summary>
/// Copies the save record and the public profile to the backend's cloud data, and back. Each log-in compares the two: newer progress is
/// never overwritten unasked, here or there. Nothing is uploaded unless the save is known to belong to the logged-in account.
/// </summary>
internal sealed class CloudSave(ConexionManager manager)
{
    private const string SaveLostKey = "SaveFileLost";

    // Hashes of the progress that the cloud may hold: what it gave or confirmed last, and all that was sent since.
    private readonly List<string> known = [];

    private bool isOpen;

    // The cloud has progress that this device lacks, and that was not or could not be taken over in this run.
    private bool keepsCloudCopy;

    private static TavrelBack Back => TavrelBack.Instance;

    /// <summary>
    /// The cloud's copy, if the captain was played both here and elsewhere. The player chooses one on a conflict screen; until then nothing is uploaded,
    /// and the next start asks again.
    /// </summary>
    public CloudCopy? Other { get; private set; }

    /// <summary>This device has progress that the cloud lacks.</summary>
    public bool IsAhead { get; private set; }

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

    /// <summary>The save and the logged-in account belong together: uploads may begin, and the account goes by the captain's name.</summary>
    public void Open()
    {
        isOpen = true;
        IsSaveLost = false;
        if (PlayerSaveData.Instance.name is not "" and var name)
            Back.SetPlayerDisplayName(name);
    }

    /// <summary>Stops uploads while the account changes.</summary>
    public void Close() => isOpen = false;

    // ---- saving

    /// <summary>Writes the file first, so that nothing depends on the backend. A failed upload is made up for by the next save.</summary>
    public void Save()
    {
        NoteChanges();
        RefreshProfile();
        PlayerSaveData.Instance.Save();
        if (!MayUpload)
            return;
        string progress = PlayerSaveData.Instance.ForCloud().ToJson(), hash = TavrelBack.HashOf(progress);
        string[] buildsOn = [.. known];
        known.Add(hash);
        Upload(PLAYER_DATA_KEY_CUSTOMIZATION, manager.dataCustomization.ToJson(), "CUSTOMIZATION", buildsOn: buildsOn);
        Upload(PLAYER_DATA_KEY_PROGRESS, progress, "PROGRESS", () => known.RemoveRange(0, Math.Max(0, known.IndexOf(hash))), StopIfRefused, buildsOn);
        manager.Purchases.UploadChanges();
    }

    /// <summary>At quit: saves and uploads what the save file holds, so not a half-played match. Before the menu has opened there is nothing new.</summary>
    public void SaveAtQuit()
    {
        if (MayUpload && Scenes.Find<matchData>() != null && PlayerSaveData.ReturnToFile())
            Save();
    }

    public static void Upload(string key, string json, string logName, Action? done = null, Action<KvError>? failed = null, string[]? buildsOn = null) =>
        Back.SetPlayerData(new KvPlayerData(key, json), _ =>
        {
            Log.Info($"save {logName} success");
            done?.Invoke();
        }, error =>
        {
            Log.Info($"save {logName} error");
            failed?.Invoke(error);
        }, buildsOn);

    // Another machine has saved since the last comparison. The next start compares again.
    private void StopIfRefused(KvError error) => keepsCloudCopy |= error.IsRefusal;

    private void NoteChanges()
    {
        var save = PlayerSaveData.Instance;
        if ((isOpen || save.name == "") && Back.CurrentPlayer is { displayName: not "" } player)
            save.name = player.displayName;
        save.NoteChanges();
    }

    public PlayerInfoAux RefreshProfile()
    {
        GetSavedData.SetAccessoriesData(); // before the first menu nothing else has dressed the captain
        manager.dataCustomization.UpdateData();
        return manager.dataCustomization;
    }

    // ---- comparing

    /// <summary>
    /// Compares the captain with the cloud's copy. If only that has changed it is taken over, as for a lost save file. If both have, it is kept in
    /// <see cref="Other"/>. Energy and offers, which time moves, are no change.
    /// </summary>
    /// <param name="onDone">Gets true if the cloud's copy was taken over.</param>
    public void Compare(Action<bool> onDone, Action<KvError> onFailure) => Download(cloud => onDone(TakesOver(cloud)), onFailure);

    private bool TakesOver(CloudCopy cloud)
    {
        BuildOn(cloud);
        if (IsSaveLost)
            return cloud.Progress != null && TryApply(cloud);
        if (PlayerSaveData.Source == PlayerSaveData.Origin.Unopened || cloud.Record is not { } theirs)
            return false;

        var own = PlayerSaveData.Instance;
        bool wasNumbered = own.version.IsNumbered;
        NoteChanges();
        bool hasMore = theirs.matchCounter > own.matchCounter || theirs.version.IsNumbered && theirs.version.content != own.version.content;
        if (!wasNumbered && !hasMore)
            own.version.Replace(theirs.version); // a save of an older game cannot tell more
        IsAhead = !theirs.version.Knows(own.version);
        if (own.version.Knows(theirs.version))
        {
            own.version.GiveUp(theirs.version.givenUp);
            return false;
        }

        if (!IsAhead)
        {
            if (!TryApply(cloud))
                return false;
            PlayerSaveData.Instance.version.GiveUp(own.version.givenUp);
            PlayerSaveData.Instance.Save();
            return true;
        }

        own.Save(); // with its number, or the next start would not ask again
        Other = cloud;
        keepsCloudCopy = true;
        return false;
    }

    // From now on uploads may replace this copy, and still those that were sent while it was on its way.
    private void BuildOn(CloudCopy cloud)
    {
        Other = null;
        keepsCloudCopy = false;
        IsAhead = false;
        if (cloud.Progress != null)
            known.Add(TavrelBack.HashOf(cloud.Progress));
    }

    private bool TryApply(CloudCopy cloud) => !(keepsCloudCopy = !Apply(cloud));

    /// <summary>The player goes on with the captain of this device.</summary>
    public void KeepOwn()
    {
        PlayerSaveData.Instance.version.Replace(Other!.Record!.version);
        Settle();
    }

    /// <summary>The player goes on with <see cref="Other"/>.</summary>
    /// <returns>False, with nothing changed, if it cannot be written.</returns>
    public bool TakeOther()
    {
        var given = PlayerSaveData.Instance.version;
        if (!Apply(Other!))
            return false;
        PlayerSaveData.Instance.version.Replace(given); // or the copies on his other backends would ask again
        Open();
        Settle();
        return true;
    }

    private void Settle()
    {
        Other = null;
        keepsCloudCopy = false;
        Save();
    }

    // ---- loading

    /// <summary>Replaces the save by the cloud's copy of another captain.</summary>
    /// <param name="onFailure">Nothing has changed. The error is null when the cloud's progress came but cannot be used.</param>
    /// <param name="beforeReplacing">Runs right before the save file is written, in the same frame as either callback.</param>
    public void Load(Action onLoaded, Action<KvError?> onFailure, Action? beforeReplacing = null) => Download(cloud =>
    {
        beforeReplacing?.Invoke();
        if (!Apply(cloud))
        {
            onFailure(null);
            return;
        }

        BuildOn(cloud);
        onLoaded();
    }, onFailure);

    private static void Download(Action<CloudCopy> onAnswer, Action<KvError> onFailure)
    {
        BackLogger.Log("[ConexionManager] - GetPlayerData");
        Back.GetPlayerData([PLAYER_DATA_KEY_CUSTOMIZATION, PLAYER_DATA_KEY_PROGRESS], answer =>
        {
            foreach (var value in answer.Values)
                BackLogger.Log($"Key: {value.Key}\nJsonValue: {value.JsonValue}");
            onAnswer(new CloudCopy(ValueOf(answer, PLAYER_DATA_KEY_PROGRESS), ValueOf(answer, PLAYER_DATA_KEY_CUSTOMIZATION)));
        }, error =>
        {
            error.Report("[ConexionManager] - GetPlayerData error: ");
            onFailure(error);
        });
    }

    /// <summary>Null for a key without a value.</summary>
    public static string? ValueOf(KvGetPlayerDataResponse answer, string key) => answer.Values.Find(value => value.Key == key)?.JsonValue;

    private bool Apply(CloudCopy cloud)
    {
        if (cloud.Progress != null && !ReplaceRecord(cloud.Progress))
            return false;
        var save = PlayerSaveData.Instance;
        if (cloud.Profile is { } loaded)
        {
            BackLogger.Log($"Updating {PLAYER_DATA_KEY_CUSTOMIZATION} data object...");
            save.name = loaded.displayName ?? "";
            manager.dataCustomization = loaded;
            ParsePlayerCustomization();
        }

        RefreshProfile();
        save.ForgetChanges();
        save.Save();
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
        var profile = manager.dataCustomization;
        var save = PlayerSaveData.Instance;
        profile.CopyLookTo(matchData.Instance.items[0]);
        save.lvl = profile.lvl;
        save.currentXP = profile.currentXP;
        save.win = profile.win;
        save.lose = profile.lose;
        save.draw = profile.draw;
        OwnTeam.Country = ScriptableCountry.FindOrFirst(profile.country);
        OwnTeam.KeeperKit = profile.gkShirtNumber;
        if (profile.shirtNumber == 1)
            OwnTeam.ChosenKit = 1; // the progress of an older game lacks it
    }
}
