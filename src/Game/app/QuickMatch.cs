namespace Sevens.App;

/// <summary>
/// A match that nobody put together: two countries, some stadium, and for each side whoever is there to play.
/// It notices people from the moment it exists, so create it when the program starts.
/// </summary>
[CallOrder(-200)] // before the press of whoever starts the match does so
public sealed class QuickMatch : Singleton<QuickMatch>
{
    /// <summary>Input players in the order in which they first pressed something.</summary>
    private readonly List<int> people = [];

    public static void Register()
    {
        // For those who want to watch.
        Scenes.Register("Computer Match", scene => scene.Add<Doorman>("Doorman", doorman => doorman.open = static () =>
        {
            ChooseTeams();
            Scenes.Load(SoccerIngame.Name);
        }));
    }

    protected override void OnFrame()
    {
        for (int id = 0; id < 4; id++)
        {
            if (!Controls.Player(id).AnyPressed || people.Contains(id))
                continue;
            people.Add(id);
        }
    }

    /// <summary>Makes sure that it exists: asking for it was enough.</summary>
    public void Initialize() { }

    /// <summary>Straight onto the pitch.</summary>
    public void Begin()
    {
        ChooseTeams();
        ChoosePeople();
        transitionVideoManager.Instance.GoToScene(SoccerIngame.Name, Chance.Show.Int(0, 10), null, showInstructions: true);
    }

    /// <summary>The player's own country, kit, formation and stadium against a random other country. The game mode stays as it is.</summary>
    public static void Fill()
    {
        var settings = matchData.Instance;
        GetSavedData.SetAccessoriesData();
        OwnTeam.Home.country = PlayerSaveData.Instance.GetCountry();
        OwnTeam.DropKitIfNotOwned();
        var others = Resources.LoadAll<ScriptableCountry>("Countries").Where(country => country != settings.homeTeam.country).ToList();
        SetRival(others[Chance.Int(0, others.Count)]);
    }

    /// <summary>Makes a country the away side, in the ordinary kit that shows best in the player's stadium.</summary>
    public static void SetRival(ScriptableCountry country)
    {
        var settings = matchData.Instance;
        string stadium = SoccerIngame.Stadiums[Math.Clamp(settings.items[0].stadium, 0, SoccerIngame.Stadiums.Length - 1)];
        settings.awayTeam.country = country;
        settings.awayTeam.camiseta = KitChoice.SeenIn(Resources.Need<ScriptableStadium>("Stadiums/" + stadium), country);
        settings.awayTeam.camisetaArquero = 0;
    }

    /// <summary>For tools and tests: random countries, kits and stadium.</summary>
    public static void ChooseTeams()
    {
        var settings = matchData.Instance;
        settings.gameMode = matchData.GameMode.quickMatch;
        var countries = Resources.LoadAll<ScriptableCountry>("Countries");
        int home = Chance.Int(0, countries.Count), away = (home + Chance.Int(1, countries.Count)) % countries.Count;
        settings.homeTeam.country = countries[home];
        settings.awayTeam.country = countries[away];
        settings.items[0].stadium = Chance.Int(0, SoccerIngame.Stadiums.Length);
        var stadium = Resources.Need<ScriptableStadium>("Stadiums/" + SoccerIngame.Stadiums[settings.items[0].stadium]);
        foreach (var team in new[] { settings.homeTeam, settings.awayTeam })
            team.camiseta = KitChoice.SeenIn(stadium, team.country!);
    }

    /// <summary>Home, away, home, away in the order of their first press. Whoever has no device any more does not play.</summary>
    public matchData.playerTeam SideOf(int seat)
    {
        int place = 0;
        foreach (int person in people)
        {
            if (!controllersManager.HasDevice(person))
                continue;
            if (person == seat)
                return place % 2 == 0 ? matchData.playerTeam.home : matchData.playerTeam.away;
            place++;
        }

        return matchData.playerTeam.none;
    }

    private void ChoosePeople()
    {
        var settings = matchData.Instance;
        for (int seat = 0; seat < 4; seat++)
            settings.playersTeam[seat] = SideOf(seat);

        // Before anybody has touched anything, whoever sits at the keyboard plays.
        if (settings.playersTeam.All(static side => side == matchData.playerTeam.none))
            settings.playersTeam[Math.Max(0, Controls.Players.Take(4).ToList().FindIndex(static person => person.HasKeyboard))] = matchData.playerTeam.home;
        for (int seat = 0; seat < 4; seat++)
            settings.controllerTypes[seat] = settings.playersTeam[seat] == matchData.playerTeam.none ? matchData.controllerType.none : DeviceOf(Controls.Player(seat));
    }

    private static matchData.controllerType DeviceOf(InputPlayer player) =>
        player.UsesKeyboard ? matchData.controllerType.keyboard : player.Joysticks[0].Kind switch
        {
            PadKind.XInput => matchData.controllerType.xbox,
            PadKind.DualShock => matchData.controllerType.psx,
            _ => matchData.controllerType.other,
        };

    /// <summary>Sends whoever comes in straight on.</summary>
    private sealed class Doorman : Component
    {
        public Action open = null!;

        protected override void OnFirstFrame() => open();
    }
}
