namespace Sevens.Menus;

/// <summary>
/// The sofa match and "Teams" borrow the home side of the match settings. This keeps the player's own choices meanwhile,
/// so that he gets them back however the match ends.
/// </summary>
public static class OwnTeam
{
    private const string ChosenKitKey = "homeKit";

    private static readonly GameSlot<Snapshot?> lent = new();

    /// <summary>The home side, with the saved country if it has none yet.</summary>
    public static matchData.Team Home
    {
        get
        {
            var home = matchData.Instance.homeTeam;
            home.country ??= PlayerSaveData.Instance.GetCountry();
            return home;
        }
    }

    /// <summary>The home side's country, or the saved one if it has none yet. Unlike <see cref="Home"/> it writes nothing.</summary>
    public static ScriptableCountry Country => matchData.Instance.homeTeam.country ?? PlayerSaveData.Instance.GetCountry();

    /// <summary>The kit, 0 or 1, that the player picked himself; a preference. While it is null the menu picks his best owned kit.</summary>
    public static int? ChosenKit
    {
        get => PersistenceUtils.GetInt(ChosenKitKey, -1) is var kit and (0 or 1) ? kit : null;
        set
        {
            if (value != ChosenKit)
                PrefsContainer.Instance.SetInt(ChosenKitKey, value ?? -1);
        }
    }

    /// <summary>A copy of the player's own team, also while the home side is borrowed.</summary>
    public static matchData.Team Copy()
    {
        var own = lent.Value ?? Snapshot.Of(matchData.Instance.homeTeam);
        return new matchData.Team { country = PlayerSaveData.Instance.GetCountry(), camiseta = own.Kit, camisetaArquero = own.KeeperKit, formation = own.Formation };
    }

    /// <summary>Takes a snapshot of kit and formation, unless one is still waiting to be restored.</summary>
    public static void Lend() => lent.Value ??= Snapshot.Of(Home);

    /// <summary>Undoes <see cref="Lend"/>. The country is the saved one: "Teams" changes it for good, the sofa never does.</summary>
    public static void Restore()
    {
        if (lent.Value is not { } own)
            return;
        lent.Value = null;
        Home.country = PlayerSaveData.Instance.GetCountry();
        (Home.camiseta, Home.camisetaArquero, Home.formation) = own;
        DropKitIfNotOwned();
    }

    /// <summary>An extra kit belongs to one country: after a change of country he may not own it.</summary>
    public static void DropKitIfNotOwned()
    {
        if (!LockerDataContainer.OwnsKit(Home.country!, Home.camiseta))
            Home.camiseta = 0;
    }

    private sealed record Snapshot(int Kit, int KeeperKit, int Formation)
    {
        public static Snapshot Of(matchData.Team team) => new(team.camiseta, team.camisetaArquero, team.formation);
    }
}
