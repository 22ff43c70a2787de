using System.Reflection;
using System.Text.Json;

namespace Sevens.App;

// Loading, saving, first-run defaults and restoring from the cloud.
public sealed partial class PlayerSaveData
{
    /// <summary>What the first load of this run found.</summary>
    public enum Origin
    {
        File,
        Missing,
        Damaged,

        /// <summary>A save is there but could not be opened. It may be intact, and it is not written in this run.</summary>
        Unopened,
    }

    private const string FileName = "items.bin";

    /// <summary>The last captain who was replaced by another one, for a player who wants him back. The README says how.</summary>
    private const string FormerFile = "items.former.bin";

    private static readonly GameSlot<PlayerSaveData?> instance = new();
    private static readonly GameSlot<Origin> source = new();
    private static readonly SimplerAES cipher = new(BuildSetting("SaveFileKey"), BuildSetting("SaveFileVector"));

    /// <summary>The save data, loaded on first use. Without a readable file it is a new player's data, which is not written yet.</summary>
    public static PlayerSaveData Instance => instance.Value ?? Begin(Load() ?? MakeNewcomer());

    public static Origin Source
    {
        get
        {
            _ = Instance;
            return source.Value;
        }
    }

    /// <summary>The last save reached the disk.</summary>
    public static bool IsSaved => !DataFiles.IsUnwritten(FileName);

    public void Save() => Write(ToJson(), "Save");

    /// <summary>Forgets what has not been saved, such as a half-played match.</summary>
    /// <returns>False if there is no file yet; then nothing is forgotten.</returns>
    public static bool ReturnToFile()
    {
        if (!DataFiles.Exists(FileName))
            return false;
        instance.Value = null;
        return true;
    }

    /// <summary>A copy without what belongs to this machine alone.</summary>
    public PlayerSaveData ForCloud()
    {
        var copy = (PlayerSaveData)MemberwiseClone();
        copy.TakeLocalFields(new PlayerSaveData());
        return copy;
    }

    // Leagues and cups are files of one machine, so what the record notes of them stays there.
    private void TakeLocalFields(PlayerSaveData from)
    {
        unbooked = from.unbooked;
        paidCompetitions = from.paidCompetitions;
        endedCompetitions = from.endedCompetitions;
    }

    /// <summary>Replaces the local progress with a save from the cloud.</summary>
    /// <returns>False, with nothing changed, if the text is no save record or cannot be written.</returns>
    public static bool ReloadData(string jsonValue)
    {
        if (!IsSaveText(jsonValue))
        {
            Log.Error("The progress in the cloud cannot be read, so the player keeps his own.");
            return false;
        }

        var former = Instance;
        var loaded = Read(jsonValue);
        loaded.TakeLocalFields(former);
        if (DataFiles.Exists(FileName) && !loaded.version.Continues(former.version))
            KeepFormer(former);
        if (!Write(loaded.ToJson(), "ReloadData"))
        {
            former.Save(); // or the failed write would stay in memory as the file's content
            return false;
        }

        instance.Value = null;
        if (loaded.lvl != former.lvl)
            PlayerProgressData.LevelsAreCounted(loaded.lvl);
        return true;
    }

    private static void KeepFormer(PlayerSaveData former)
    {
        var copy = Read(former.ForCloud().ToJson());
        copy.NoteChanges();
        copy.version.SetApart();
        DataFiles.Replace(FormerFile, cipher.Encrypt(copy.ToJson()));
    }

    /// <summary>The save in a JSON text; null if it is none.</summary>
    public static PlayerSaveData? FromCloud(string? json) => json != null && IsSaveText(json) ? Read(json) : null;

    /// <summary>
    /// Whether the JSON is a save. It must have coins and a level; otherwise any JSON, such as a server error, would load as a
    /// new player.
    /// </summary>
    public static bool IsSaveText(string json)
    {
        try
        {
            Read(json);
            using var document = JsonDocument.Parse(json);
            return document.RootElement.TryGetProperty(nameof(coins), out _) && document.RootElement.TryGetProperty(nameof(lvl), out _);
        }
        catch (Exception exception) when (exception is FormatException or JsonException or InvalidOperationException)
        {
            return false;
        }
    }

    /// <summary>Resets all progress and saves. Unlike a first run, it grants no initial items.</summary>
    public static void Reset()
    {
        var now = TavrelBack.Instance.GetServerDateTimeNow();
        Begin(new PlayerSaveData { coinLimitedDate = now, drinkLimitedDate = now }).Save();
    }

    private static PlayerSaveData? Load()
    {
        bool exists = DataFiles.Exists(FileName);
        if (exists)
            TavrelBack.Instance.CrashLog("Reading file " + FileName);
        var record = DataFiles.Load(FileName, text => Read(cipher.Decrypt(text)));
        source.Value = DataFiles.IsLeftAlone(FileName) ? Origin.Unopened : record != null ? Origin.File : exists ? Origin.Damaged : Origin.Missing;
        return record;
    }

    private static PlayerSaveData Begin(PlayerSaveData record)
    {
        instance.Value = record;
        foreach (var upgrade in UtilsTools.ReadItems<UpgradeCustomization>("IconsData/upgrades"))
            upgrade.ApplyTo(record);
        if (record.edition == 0)
            record.TakeOverShirtsAndBeard();
        PlayerProgressData.checkPrefsProgres();
        return record;
    }

    private static PlayerSaveData Read(string json)
    {
        if (json == "")
            throw new FormatException("It is empty.");
        var record = new PlayerSaveData();
        JsonRecord.Overwrite(record, json, FileName);
        record.FillGaps();
        record.ConfirmCoins();
        record.addedHardCoins = 0;
        record.addedEnergy = 0;
        record.actualPack = record.actualPack == 0 ? 1 : record.actualPack;
        record.ForgetNewFields(json);
        return record;
    }

    // Older versions wrote null for an empty list.
    private void FillGaps()
    {
        states ??= [];
        energyDrinks ??= [];
        packsBuyed ??= [];
        grantedPurchases ??= [];
        unbooked = unbooked?.FindAll(static result => result is { club: 0 or 1, goals.Length: 2, shootOut.Length: 2 }) ?? []; // damaged ones would stop every start
        paidCompetitions ??= [];
        endedCompetitions ??= [];
        countedChallenges ??= [];
        creditedChallenges ??= [];
        version = version is { changes: not null, givenUp: not null } ? version : new CaptainVersion();
        version.BeginAt(matchCounter);
        PP_Mission_Progress ??= [];
        PP_Mission_Claimed ??= [];
        PP_Mission_Active ??= [];
        PP_Medal_Achieved ??= [];
        PP_Trophie_Winned ??= [];
        tournamentsUnlocked ??= [];
        seasonsUnlocked ??= [];
    }

    private static PlayerSaveData MakeNewcomer()
    {
        var record = new PlayerSaveData();
        record.AddInitialItems();
        return record;
    }

    /// <summary>
    /// For a new player: grants all free haircuts, hair colours and skin tones, equips a random one of each, and picks a random
    /// shirt number.
    /// </summary>
    public void AddInitialItems()
    {
        var chance = new Dice((ulong)Time.UtcNow.Ticks); // a separate generator, so that a first run does not shift the match's random numbers
        foreach (string list in new[] { "hair", "hairColor", "skinColor" })
        {
            var free = UtilsTools.ReadItems<IconCustomization>("IconsData/" + list).Where(item => item.coins == 0).ToList();
            foreach (var item in free)
                states[item.itemID] = state_type.owned;
            states[free[chance.Int(0, free.Count)].itemID] = state_type.equiped;
        }

        camisetaNumber = chance.Int(0, 100);
    }

    private static bool Write(string json, string reason)
    {
        TavrelBack.Instance.CrashLog($"Writing file {FileName} (@{reason})");
        if (!DataFiles.Replace(FileName, cipher.Encrypt(json)))
            return false;
        TavrelBack.Instance.CrashLog("Writing file complete");
        return true;
    }

    private static byte[] BuildSetting(string name) =>
        Convert.FromHexString(typeof(PlayerSaveData).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(setting => setting.Key == name).Value!);
}
