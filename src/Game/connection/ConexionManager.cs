namespace Sevens.Connection;

/// <summary>The player's connection to the backend. A scene that is opened directly has none.</summary>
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

    public Action<int> onUpdateMatches = _ => { };
    public bool showChallengeAlert;

    /// <summary>The running connection, or a new one that outlives its scene.</summary>
    public static ConexionManager Make() => instance ?? new SceneObject("Connection").Add<ConexionManager>();

    public void ConexionManagerStart(Action onReady)
    {
        Object.KeepAcrossScenes();
        CallLater(0, onReady);
    }

    public void Save()
    {
        dataCustomization.UpdateData();
        PlayerSaveData.Instance.Save();
    }

    public void OnAndroidPurchaseConsumed(KvAndroidPurchaseData purchase) => Save();

    public void CheckInAsActivePlayer() => dataCustomization.UpdateData();

    public void GetActivePlayers(Action<PlayerInfoAux[]> onReady, Action? onError) => onError?.Invoke();

    public void PrepareMatch(Action onReady, Action? onError) => onError?.Invoke();

    public int GetMatchTime(string matchId) => -1;

    public void LoadOpponent()
    {
        if (opponentInfo is not { } rival)
            return;
        var settings = matchData.Instance;
        if (ProfileLook.CountryNamed(rival.country) is { } country)
            settings.awayTeam.Country = country;
        var look = settings.items[1];
        rival.CopyLookTo(settings.awayTeam, look);
        (look.statsSpeed, look.statsPrecition, look.statsTackle) = (rival.statsSpeed, rival.statsPrecition, rival.statsTackle);
    }

    protected override void OnCreated() => current.Value = this;
}
