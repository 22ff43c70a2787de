namespace Sevens.App;

/// <summary>The button that makes the player begin anew.</summary>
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

    /// <summary>Seasons, cups, opponents and the player's record.</summary>
    /// <param name="keepsCopies">Sets the files aside instead of deleting them.</param>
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
