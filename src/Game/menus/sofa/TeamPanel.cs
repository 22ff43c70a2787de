namespace Sevens.Menus;

/// <summary>One side's half of the sofa's team selection: what has been chosen, and the things that show it.</summary>
public sealed class TeamPanel
{
    public const int CountryButton = 0, UniformButton = 1, ReadyButton = 2;

    private static readonly GameSlot<Choice[]> choices = new(static () => [new Choice(0), new Choice(1)]);

    /// <summary>0 home, 1 away.</summary>
    public required int side;

    public required Image countryImage;
    public required Label countryText;

    /// <summary>Names who chooses here.</summary>
    public required Label people;

    public required FigureView footballer;
    public required KitCards kits;

    /// <summary>Country, uniform, ready.</summary>
    public required buttonMenu[] buttons;

    /// <summary>Shown while the country is being chosen.</summary>
    public required SceneObject arrows;

    /// <summary>The side's mark in the grid of flags.</summary>
    public required RectTransform mark;

    public SelectTeamHandler.section actualSection;
    public int selectedButton;

    /// <summary>The person who controls it has gone up to the screen's "Back" button.</summary>
    public bool isAtExit;

    /// <summary>The pending return to the section "general", if any.</summary>
    public Routine? leaving;

    public Choice choice => choices.Value[side];

    public matchData.Team Team => side == 0 ? matchData.Instance.homeTeam : matchData.Instance.awayTeam;

    public buttonMenu CurrentButton => buttons[selectedButton];

    /// <summary>The person who controls it has entered country, uniform or ready.</summary>
    public bool IsInSection => actualSection is not (SelectTeamHandler.section.general or SelectTeamHandler.section.outside);

    public void UpdateButtons()
    {
        Array.ForEach(buttons, button => button.active());
        CurrentButton.highlight();
    }

    /// <summary>A formation chosen in the pause, or for the player's own team, is the side's from the next match on.</summary>
    public static void KeepFormation(int side, int formation) => choices.Value[side].formation = formation;

    /// <summary>The player has picked another kit for this country. If it is the hosts', they wear it in the next match.</summary>
    public static void TakeKitOf(ScriptableCountry country, int kit)
    {
        var hosts = choices.Value[0];
        if (ScriptableCountry.All[hosts.country] == country)
            hosts.kit = kit;
    }

    /// <summary>Without a choice the hosts begin with that of the player's team. The guests' may be one drawn for the computer, so they begin with the first.</summary>
    public void TakeFormation() => Team.formation = choice.formation ?? (side == 0 ? OwnTeam.Formation : 0);

    private bool MayWear(int kit) => side == 0 || !KitChoice.LooksLike(matchData.Instance.homeTeam, Team, kit);

    /// <summary>This kit, or the next owned one in which the guests do not look like the hosts; this one if there is none.</summary>
    public int FreeKit(int wanted, bool down)
    {
        int kit = wanted;
        for (int tried = 0; tried < KitCards.Kits; tried++)
        {
            if (MayWear(kit))
                return kit;
            kit = LockerDataContainer.NextKit(Team.country!, kit, down);
        }

        return wanted;
    }

    public int NextKit(bool down) => FreeKit(LockerDataContainer.NextKit(Team.country!, Team.camiseta, down), down);

    /// <param name="cell">The country's place in the grid.</param>
    public void Show(RectTransform cell)
    {
        var country = Team.country!;
        country.ShowOn(countryImage, countryText);
        kits.Show(country, Team.camiseta, onlyOwned: true, MayWear);
        mark.AnchoredPosition = cell.AnchoredPosition;
        footballer.dresser.initialSetupCustom(country, side, Team.camiseta, Team.camisetaArquero);
    }

    /// <summary>What a side has chosen. The next match begins with it.</summary>
    public sealed class Choice(int country)
    {
        /// <summary>Index in the list of countries.</summary>
        public int country = country;

        /// <summary>Null until the side has one.</summary>
        public int? kit;

        /// <summary>Null until the side has chosen one.</summary>
        public int? formation;
    }
}
