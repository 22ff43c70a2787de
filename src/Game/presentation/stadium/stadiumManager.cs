/*
 * Waits for the welcome event, then runs StartStadium as a routine: it chooses the stadium, copies
 * its light and weather into the match data, builds the ground if asked and, half a second later,
 * hangs the flags and fills in the scoreboards. Flags and boards are found by tag, so the scene
 * must hold them by then. Later goal events rewrite the score through the text lists that
 * FindScreens has collected.
 */
namespace Sevens.Presentation;

/// <summary>
/// Builds the match's stadium, hangs both countries' flags and updates the scoreboards. It starts on the "welcome"
/// event, when the teams are known.
/// </summary>
public class stadiumManager : Component
{
    /// <summary>Null uses the stadium that the player has chosen.</summary>
    public ScriptableStadium? stadium;

    /// <summary>In the order of the shop's stadium list.</summary>
    public List<string> stadiumNames = [];

    /// <summary>Build the stadium's geometry, not only choose it.</summary>
    public bool InstantiateStadium;

    /// <summary>
    /// Draws from stadiumNames instead of using the index in the settings; without effect if a
    /// stadium is already set.
    /// </summary>
    public bool RandomStadium;

    // The score texts of all scoreboards.
    private readonly List<TextRenderer> homePoints = [];
    private readonly List<TextRenderer> awayPoints = [];
    /// <summary>
    /// Keeps a later welcome event from building another stadium and collecting the score texts
    /// twice.
    /// </summary>
    private bool isInitialized;

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.Welcome, OnWelcome);
        EventManager.StartListening(GameEvents.Goal, OnGoal);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.Welcome, OnWelcome);
        EventManager.StopListening(GameEvents.Goal, OnGoal);
    }

    private void OnWelcome(EventData data)
    {
        if (!isInitialized)
            StartRoutine(StartStadium());
    }

    /// <summary>Chooses the stadium once; may be called before it is built.</summary>
    public ScriptableStadium? Decide() => stadium ??= Choose(matchData.Instance);

    private IEnumerator<Wait> StartStadium()
    {
        isInitialized = true;
        // Keeps the stadium if an earlier call has already chosen one, so a random draw is not
        // repeated.
        Decide();
        var game = SimpleGameManager.Instance;
        game.stadium = stadium;
        ScriptableCountry home = game.team1.country!, away = game.team2.country!;
        if (stadium != null)
        {
            // The file's words must match the enum members' names, case included; Enum.Parse
            // throws on unknown ones.
            matchData.Instance.light = Enum.Parse<matchData.LightType>(stadium.light);
            matchData.Instance.weather = Enum.Parse<matchData.Weather>(stadium.weather);
            // The away fans get their country's first colour that differs from the home fans': if
            // home has red and away has red and white, they wear white. At least one away colour
            // must differ, or First throws.
            if (InstantiateStadium)
                Ground.AddTo(Object, stadium.name).SetFans(home.fanColors[0], away.fanColors.First(color => color != home.fanColors[0]));
        }

        if (stadium?.light == "night")
            Floodlights.LayShadows();
        if (stadium?.weather == "snow")
            Goals.PaintForSnow();
        yield return Wait.Seconds(0.5f);
        HangFlags("Home", home);
        HangFlags("Away", away);
        // Has to precede ShowScore, which writes only to the texts collected here.
        FindScreens(game.team1, game.team2);
        ShowScore();
    }

    /// <summary>A received challenge is played in the challenger's stadium.</summary>
    private ScriptableStadium? Choose(matchData settings)
    {
        int host = settings.gameMode == matchData.GameMode.challengeReceive ? 1 : 0;
        string name = stadiumNames[RandomStadium ? Chance.Show.Int(0, stadiumNames.Count) : settings.items[host].stadium];
        Log.Info("stadium to create: " + name);
        return Resources.Load<ScriptableStadium>("Stadiums/" + name);
    }

    private static void HangFlags(string side, ScriptableCountry country)
    {
        Hang("stadiumFlag" + side, country.banderaStadium);
        Hang($"stadiumFlag{side}Short", country.banderaStadiumCortas);
        Hang($"stadiumFlag{side}Long", country.banderaStadiumLargas);
    }

    private static void Hang(string tag, Texture? flag)
    {
        var places = new List<SceneObject>();
        Scenes.FindAllByTag(tag, places);
        foreach (var place in places)
            place.Get<Renderer>()!.Materials[0]!.Picture = flag;
    }

    // ---- scoreboards

    private void FindScreens(matchData.Team home, matchData.Team away)
    {
        var texts = new List<SceneObject>();
        Scenes.FindAllByTag("stadiumResults", texts);
        foreach (var text in texts)
        {
            if (text.Get<stadiumResult>() is not { } what || text.Get<TextRenderer>() is not { } words)
                continue;
            bool isHome = what.selectedTeam == stadiumResult.Team.home;
            // Points change during the match, so their texts are kept for ShowScore; the others
            // show the short name and are written only once.
            if (what.selectedType == stadiumResult.Type.points)
            {
                (isHome ? homePoints : awayPoints).Add(words);
                continue;
            }

            words.Text = (isHome ? home : away).country!.shortName.ToUpperInvariant();
            text.Get<MeshRenderer>()!.Materials[0]!.Color = isHome ? KitChoice.PlateOf(home, away) : KitChoice.PlateOf(away, home);
        }
    }

    private void OnGoal(EventData data) => ShowScore();

    /// <summary>
    /// Changes no board if a goal comes before FindScreens, as both lists are still empty.
    /// </summary>
    private void ShowScore()
    {
        int[] score = SimpleGameManager.Instance.score;
        homePoints.ForEach(points => points.Text = score[1].ToString());
        awayPoints.ForEach(points => points.Text = score[0].ToString());
    }
}
