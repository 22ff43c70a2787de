namespace Sevens.App;

/// <summary>Sets up the matches that belong to no competition.</summary>
public static class QuickMatch
{
    /// <summary>Registers "Computer Match", for those who want to watch.</summary>
    public static void Register() => Scenes.Register("Computer Match", scene => scene.Add<ComputerMatchRedirect>("Redirect"));

    /// <summary>Starts a quick match for whoever pressed.</summary>
    public static void Begin()
    {
        SetFreeMode(matchData.GameMode.quickMatch);
        Fill();
        controllersManager.SeatAlone();
        transitionVideoManager.GoTo(SoccerIngame.Name);
    }

    /// <summary>
    /// Sets a mode without stake or named rival, and clears what an earlier competition left in the match settings. A copy of the player's team plays
    /// at home: the country, kits and formation that he chooses in such a mode stay there.
    /// </summary>
    public static void SetFreeMode(matchData.GameMode mode)
    {
        matchData.Instance.gameMode = mode;
        OwnTeam.SetCopyAsHome();
        MatchCost.Apply();
        GoToPlayScene.SetDificulty();
        PlainRival.Reset();
    }

    /// <summary>The player's own country, kit, formation and stadium against a random other country. The game mode stays as it is.</summary>
    public static void Fill()
    {
        GetSavedData.SetAccessoriesData();
        OwnTeam.SetAsHome();
        DrawRival();
    }

    /// <summary>Makes a random country other than the home side's the away side.</summary>
    public static void DrawRival()
    {
        var others = ScriptableCountry.All.Where(country => country != matchData.Instance.homeTeam.country).ToList();
        SetRival(others[Chance.Int(0, others.Count)]);
    }

    /// <summary>Makes a country the away side, in the ordinary kit that shows best in the player's stadium.</summary>
    public static void SetRival(ScriptableCountry country)
    {
        var away = matchData.Instance.awayTeam;
        away.country = country;
        away.camiseta = KitChoice.SeenIn(Stadium, country);
        away.camisetaArquero = 0;
    }

    /// <summary>For tools and tests: random countries, kits and stadium.</summary>
    public static void ChooseTeams()
    {
        OwnTeam.SetCopyAsHome();
        var settings = matchData.Instance;
        settings.gameMode = matchData.GameMode.quickMatch;
        var countries = ScriptableCountry.All;
        int home = Chance.Int(0, countries.Count), away = (home + Chance.Int(1, countries.Count)) % countries.Count;
        settings.homeTeam.country = countries[home];
        settings.awayTeam.country = countries[away];
        settings.items[0].stadium = Chance.Int(0, SoccerIngame.Stadiums.Length);
        foreach (var team in new[] { settings.homeTeam, settings.awayTeam })
            team.camiseta = KitChoice.SeenIn(Stadium, team.country!);
    }

    /// <summary>The player's own.</summary>
    public static ScriptableStadium Stadium =>
        Resources.Need<ScriptableStadium>("Stadiums/" + SoccerIngame.Stadiums[Math.Clamp(matchData.Instance.items[0].stadium, 0, SoccerIngame.Stadiums.Length - 1)]);

    private sealed class ComputerMatchRedirect : Component
    {
        protected override void OnFirstFrame()
        {
            ChooseTeams();
            Scenes.Load(SoccerIngame.Name);
        }
    }
}
