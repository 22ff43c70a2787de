namespace Sevens.Menus;

/// <summary>
/// The player's team: country, kits and formation. Menus read and change it here. <see cref="matchData.homeTeam"/> says who plays the
/// next match at home; whatever leads to a match sets it, to this team or to a copy.
/// </summary>
public static class OwnTeam
{
    private static readonly GameSlot<matchData.Team> team = new(static () => new matchData.Team { formation = SavedFormation });

    /// <summary>Setting it saves it.</summary>
    public static ScriptableCountry Country
    {
        get => PlayerSaveData.Instance.GetCountry();
        set
        {
            var record = PlayerSaveData.Instance;
            if (value.shortName != record.country)
                record.chosenKit = -1;
            team.Value.country = value;
            record.country = value.shortName;
            record.Save();
        }
    }

    /// <summary>The outfielders' kit: the one he picked, else the best that he owns of his country.</summary>
    public static int Kit => ChosenKit is { } kit && LockerDataContainer.OwnsKit(Country, kit) ? kit : LockerDataContainer.DefaultKit(Country);

    /// <summary>The kit, 0 to 3, that the player picked himself; null after a change of country. Setting it saves it.</summary>
    public static int? ChosenKit
    {
        get => PlayerSaveData.Instance.chosenKit is var kit and >= 0 ? kit : null;
        set
        {
            PlayerSaveData.Instance.chosenKit = value ?? -1;
            team.Value.camiseta = Kit; // the next match may already be set up
            TeamPanel.TakeKitOf(Country, Kit);
            PlayerSaveData.Instance.Save();
        }
    }

    public static int KeeperKit
    {
        get => team.Value.camisetaArquero;
        set => team.Value.camisetaArquero = value;
    }

    /// <summary>Setting it saves it.</summary>
    public static int Formation
    {
        get => team.Value.formation;
        set
        {
            team.Value.formation = value;
            SaveFormation();
        }
    }

    /// <summary>Saves a formation that the match has changed. Changes to a copy, such as the sofa's home team, don't count.</summary>
    public static void SaveFormation()
    {
        if (PlayerSaveData.Instance.formationSelected == Formation)
            return;
        PlayerSaveData.Instance.formationSelected = Formation;
        PlayerSaveData.Instance.Save();
        TeamPanel.KeepFormation(0, Formation);
    }

    /// <summary>A new player's country. He gets the beard that its captain is born with.</summary>
    public static void BeginWith(ScriptableCountry country)
    {
        if (Wardrobe.BeardOf(country) is { } beard)
            Wardrobe.Wear(beard, save: false);
        else
            Wardrobe.TakeOff(Wardrobe.Beard);
        Country = country;
    }

    private static int SavedFormation => Math.Clamp(PlayerSaveData.Instance.formationSelected, 0, Formations.Count - 1);

    /// <summary>The player's team plays the next match. It keeps what is changed on the way, such as a formation chosen in the pause.</summary>
    public static void SetAsHome()
    {
        team.Value.country = Country;
        team.Value.camiseta = Kit;
        matchData.Instance.homeTeam = team.Value;
    }

    /// <summary>For matches in which anybody may play at home, such as the sofa's: kits and formation chosen there are not the player's.</summary>
    public static void SetCopyAsHome() =>
        matchData.Instance.homeTeam = new matchData.Team { country = Country, camiseta = Kit, camisetaArquero = KeeperKit, formation = Formation };

    /// <summary>True for the team itself, false for a copy.</summary>
    public static bool Is(matchData.Team other) => other == team.Value;

    /// <summary>Another save record has been loaded.</summary>
    public static void Reload()
    {
        team.Value.country = Country;
        team.Value.camisetaArquero = 0;
        team.Value.formation = SavedFormation;
    }
}
