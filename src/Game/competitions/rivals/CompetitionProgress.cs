namespace Sevens.Competitions;

internal static class CompetitionProgress
{
    /// <summary>Saves a prize on this machine, and in the cloud when there is a connection.</summary>
    public static void Save()
    {
        if (ConexionManager.instance is { } connection)
            connection.Save();
        else
            PlayerSaveData.Instance.Save();
    }
}
