namespace Sevens.App;

/// <summary>The button that deletes all progress and preferences.</summary>
public sealed class DeleteSave : Component
{
    private static readonly string[] files =
        ["ligue1.json", "ligue2.json", "ligue3.json", "opponents.json", "items.json", "items.bin", "t1.json", "t2.json", "t3.json"];

    public void OnClick()
    {
        ClearPersistentFiles();
        PersistenceUtils.DeleteAll();
        PlayerSaveData.Reset();
    }

    /// <summary>Deletes the files of the leagues, cups, opponents and the save.</summary>
    /// <param name="keepsCopies">Renames the files instead of deleting them, so that they can be recovered.</param>
    public static void ClearPersistentFiles(bool keepsCopies = false)
    {
        TavrelBack.Instance.CrashLog("--DeleteSave::ClearPersistentFiles--");
        foreach (string file in files)
        {
            TavrelBack.Instance.CrashLog("Deleting " + file);
            if (keepsCopies)
                DataFiles.SetAside(file);
            else
                DataFiles.Delete(file);
        }

        TavrelBack.Instance.CrashLog("--ClearPersistentFiles complete--");
    }
}
