namespace Sevens.Backend;

/// <summary>The player's connection: who he is there, who plays against him, and his progress in the cloud. There may be none.</summary>
public sealed class ConexionManager : Component
{
    private static readonly GameSlot<ConexionManager?> current = new();

    public static ConexionManager? instance => current.Value.Exists() ? current.Value : null;

    /// <summary>Nobody has logged in on this device before.</summary>
    public bool isFirstRun;

    /// <summary>The opponent of the next or current match against another person.</summary>
    public PlayerInfoAux? opponentInfo;

    /// <summary>The player's own profile, as others see it.</summary>
    public PlayerInfoAux dataCustomization = new();

    public void Save()
    {
        dataCustomization.UpdateData();
        PlayerSaveData.Instance.Save();
    }

    protected override void OnCreated() => current.Value = this;
}
