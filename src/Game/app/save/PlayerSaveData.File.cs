using System.Reflection;

namespace Sevens.App;

// The record's file, its first day, and its way back from the cloud.
public sealed partial class PlayerSaveData
{
    private const string FileName = "items.bin";

    private static readonly GameSlot<PlayerSaveData?> instance = new();
    private static readonly SimplerAES cipher = new(BuildSetting("SaveFileKey"), BuildSetting("SaveFileVector"));

    /// <summary>Read from its file when it is first needed. Without one somebody begins anew, and nothing is written yet.</summary>
    public static PlayerSaveData Instance => instance.Value ?? Begin(Load() ?? MakeNewcomer());

    public void Save() => Write(ToJson(), "Save");

    /// <summary>Takes the progress that the cloud has kept in place of the present one. A text that cannot be read changes nothing.</summary>
    public static void ReloadData(string jsonValue)
    {
        try
        {
            int level = Read(jsonValue).lvl, before = Instance.lvl;
            if (!Write(jsonValue, "ReloadData"))
                return;
            instance.Value = null;
            if (level != before)
                PlayerProgressData.LevelsAreCounted(level);
        }
        catch (FormatException exception)
        {
            Log.Error($"The progress in the cloud cannot be read, so the player keeps his own: {exception.Message}");
        }
    }

    /// <summary>Everything from the start, and nothing to wear.</summary>
    public static void Reset()
    {
        var now = TavrelBack.Instance.GetServerDateTimeNow();
        Begin(new PlayerSaveData { coinLimitedDate = now, drinkLimitedDate = now }).Save();
    }

    private static PlayerSaveData? Load()
    {
        if (DataFiles.Exists(FileName))
            TavrelBack.Instance.CrashLog("Reading file " + FileName);
        return DataFiles.Load(FileName, text => Read(cipher.Decrypt(text)));
    }

    private static PlayerSaveData Begin(PlayerSaveData record)
    {
        instance.Value = record;
        foreach (var upgrade in UtilsTools.ReadItems<UpgradeCustomization>("IconsData/upgrades"))
            upgrade.ApplyTo(record);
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
        (record.addedHardCoins, record.addedEnergy) = (0, 0);
        record.actualPack = record.actualPack == 0 ? 1 : record.actualPack;
        return record;
    }

    // Older games wrote null for an empty list.
    private void FillGaps()
    {
        states ??= [];
        energyDrinks ??= [];
        packsBuyed ??= [];
        PP_Mission_Progress ??= [];
        PP_Mission_Claimed ??= [];
        PP_Mission_Active ??= [];
        PP_Medal_Achieved ??= [];
        PP_Trophie_Winned ??= [];
        tournamentsUnlocked ??= [];
        seasonsUnlocked ??= [];
    }

    // Everything that costs nothing, and one thing of each kind to wear.
    private static PlayerSaveData MakeNewcomer()
    {
        var record = new PlayerSaveData();
        var chance = new Dice((ulong)Time.UtcNow.Ticks); // not the match's: a first start must not change how it goes
        foreach (string list in new[] { "hair", "hairColor", "skinColor" })
        {
            var free = UtilsTools.ReadItems<IconCustomization>("IconsData/" + list).Where(item => item.coins == 0).ToList();
            foreach (var item in free)
                record.states[item.itemID] = state_type.owned;
            record.states[free[chance.Int(0, free.Count)].itemID] = state_type.equiped;
        }

        record.camisetaNumber = chance.Int(0, 100);
        return record;
    }

    private static bool Write(string json, string reason)
    {
        TavrelBack.Instance.CrashLog($"Writing file {FileName} (@{reason})");
        try
        {
            DataFiles.Replace(FileName, cipher.Encrypt(json));
            TavrelBack.Instance.CrashLog("Writing file complete");
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} cannot be written, so the player's progress is lost when the game ends: {exception.Message}");
            return false;
        }
    }

    private static byte[] BuildSetting(string name) =>
        Convert.FromHexString(typeof(PlayerSaveData).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(setting => setting.Key == name).Value!);
}
