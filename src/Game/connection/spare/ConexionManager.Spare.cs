namespace Sevens.Connection;

// Operations of the connection that no screen uses.
public sealed partial class ConexionManager
{
    internal AppleLogIn Apple => field ??= new(this);

    public void AppleIdLogin(Action? onSuccess, Action? onFailure) => Apple.AppleIdLogin(onSuccess, onFailure);

    public void ClearPersistentFiles() => DeleteSave.ClearPersistentFiles();

    public void ClearAll()
    {
        ClearPersistentFiles();
        PersistenceUtils.DeleteAll();
        PlayerSaveData.Reset();
    }

    public void onSteamAccountChanged()
    {
        BackLogger.Log("STEAM ACCOUNT CHANGED");
        ClearAll();
    }

    /// <param name="onReady">Runs after a failure too; then nothing has changed.</param>
    public void GetPlayerData(Action onReady) => Cloud.Load(onReady, _ => onReady());

    public void ParseInfo() => Cloud.ParsePlayerCustomization();

    public bool NeedsToUpdateMatches => Challenges.needsToUpdateMatches;
}
