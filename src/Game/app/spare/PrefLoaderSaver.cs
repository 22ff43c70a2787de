namespace Sevens.App;

/// <summary>A backup of preferences in a file of its own.</summary>
public static class PrefLoaderSaver
{
    private const string FileName = "prefSaver.sav";

    /// <summary>Writes the backup; does nothing if the data is empty.</summary>
    public static void SaveData(PrefData data)
    {
        if (data.integers.Count + data.strings.Count + data.floats.Count > 0)
            DataFiles.Replace(FileName, JsonRecord.Write(data));
    }

    /// <returns>Empty data if the file is missing; null if it cannot be read.</returns>
    public static PrefData? LoadData() =>
        DataFiles.Exists(FileName) ? DataFiles.Load(FileName, text => JsonRecord.Read<PrefData>(text, FileName, strict: true)) : new PrefData();
}
