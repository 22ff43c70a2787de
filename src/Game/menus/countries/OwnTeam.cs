namespace Sevens.Menus;

/// <summary>
/// The player's team: country, kits and formation. Menus read and change it here. <see cref="matchData.homeTeam"/> says who plays the
/// next match at home; whatever leads to a match sets it, to this team or to a copy.
/// </summary>
public static class OwnTeam
{
    private const string ChosenKitKey = "homeKit";

    private static readonly GameSlot<matchData.Team> team = new(static () => new matchData.Team { camiseta = ChosenKit ?? 0, formation = SavedFormation });

    /// <summary>Setting it saves it.</summary>
    public static ScriptableCountry Country
    {
        get => PlayerSaveData.Instance.GetCountry();
        set
        {
            (team.Value.country, PlayerSaveData.Instance.country) = (value, value.shortName);
            PlayerSaveData.Instance.Save();
        }
    }

    /// <summary>The outfielders' kit. An extra kit belongs to one country: after a change of country he plays in the first.</summary>
    public static int Kit
    {
        get => LockerDataContainer.OwnsKit(Country, team.Value.camiseta) ? team.Value.camiseta : 0;
        set => team.Value.camiseta = value;
    }

    public static int KeeperKit
    {
        get => team.Value.camisetaArquero;
        set => team.Value.camisetaArquero = value;
    }

    public static int Formation
    {
        get => team.Value.formation;
        set => team.Value.formation = value;
    }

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

    private static int SavedFormation => Math.Clamp(PlayerSaveData.Instance.formationSelected, 0, Formations.Count - 1);

    /// <summary>The player's team plays the next match. It keeps what is changed on the way, such as a formation chosen in the pause.</summary>
    public static void SetAsHome()
    {
        (team.Value.country, team.Value.camiseta) = (Country, Kit);
        matchData.Instance.homeTeam = team.Value;
    }

    /// <summary>For matches in which anybody may play at home, such as the sofa's: kits and formation chosen there are not the player's.</summary>
    public static void SetCopyAsHome() =>
        matchData.Instance.homeTeam = new matchData.Team { country = Country, camiseta = Kit, camisetaArquero = KeeperKit, formation = Formation };

    /// <summary>Another save record has been loaded: its country and formation, in the first kits.</summary>
    public static void Reload() =>
        (team.Value.country, team.Value.camiseta, team.Value.camisetaArquero, team.Value.formation) = (Country, 0, 0, SavedFormation);
}
