/*
 * Fills the screen once, through a routine started on the first frame. Colours, flags, names,
 * weather and, given a connection, levels are all set before the routine's first wait; after it
 * only the away coach's greeting is left. The teams and the stadium come from SimpleGameManager,
 * the levels from the save data and the connection. Nothing is refreshed afterwards, so these must
 * be ready by the first frame.
 */
namespace Sevens.Presentation;

/// <summary>The screen before a match: both countries with their coaches, the kind of match, the weather.</summary>
public class introGameUI : Component
{
    // ---- the home side, then the away side

    public Image groundHome = null!;
    public Image groundAway = null!;

    /// <summary>The stripes on the away team's background.</summary>
    public Image stripes = null!;

    public Image flagHome = null!;
    public Image flagAway = null!;
    public Label nameHome = null!;
    public Label nameAway = null!;

    /// <summary>Division badges with the level's number; hidden while the level is unknown.</summary>
    public Image imgHome = null!;

    public Image imgAway = null!;

    public Label lvlTextHome = null!;
    public Label lvlTextAway = null!;
    public Figure DTHome = null!;
    public Figure DTAway = null!;
    public Label DTHomeName = null!;
    public Label DTAwayName = null!;

    public Label weather = null!;
    public Image weatherSign = null!;

    protected override void OnFirstFrame() => StartRoutine(Fill());

    private IEnumerator<Wait> Fill()
    {
        var game = SimpleGameManager.Instance;
        ScriptableCountry home = game.team1.country!, away = game.team2.country!;
        // Switched off before the wait, so that the away coach does not stand idle while the home
        // coach greets.
        DTAway.Enabled = false;
        // Each side's colour is asked for with the other team as second argument, so the two calls
        // mirror each other.
        Paint(KitChoice.ColorOf(game.team1, game.team2), KitChoice.ColorOf(game.team2, game.team1));
        Show(home, flagHome, nameHome, DTHomeName);
        Show(away, flagAway, nameAway, DTAwayName);
        ShowWeather(game.stadium);
        if (ConexionManager.instance is { } connection)
            ShowLevels(connection);
        Coaches.Greet(Coaches.CoachOf(home), DTHome);
        yield return Wait.Seconds(1);
        Coaches.Greet(Coaches.CoachOf(away), DTAway);
    }

    private void Paint(Color home, Color away)
    {
        groundHome.Color = home;
        groundAway.Color = away;
        // Seven per cent of the way to black, so the stripes follow whatever colour the away side
        // has.
        stripes.Color = Color.Lerp(away, Color.Black, 0.07f);
    }

    private static void Show(ScriptableCountry country, Image flag, Label name, Label coach)
    {
        country.ShowOn(flag, name);
        coach.Text = Coaches.CoachOf(country).DTName;
    }

    private void ShowWeather(ScriptableStadium? stadium)
    {
        // The first match wins, so weather goes before light: rain at night shows rain. A missing
        // stadium falls through to noon. Text and icon are separate names because they differ for
        // evening and noon.
        var (text, sign) = stadium switch
        {
            { weather: "rain" } => ("rain", "rain"),
            { weather: "snow" } => ("snow", "snow"),
            { light: "night" } => ("night", "night"),
            { light: "evening" } => ("evening", "afternoon"),
            _ => ("noon", "sun"),
        };
        weather.Key = "weather/" + text;
        weatherSign.Sprite = Resources.Need<Sprite>("Icons/" + sign);
    }

    /// <summary>Shows both players' levels and division badges.</summary>
    private void ShowLevels(ConexionManager connection)
    {
        int own = PlayerSaveData.Instance.lvl;
        // Stays null without opponent data, which makes Show hide that badge.
        int? opponents = connection.opponentInfo?.lvl;
        var mode = matchData.Instance.gameMode;
        bool isAlone = matchData.Instance.IsTutorial || mode == matchData.GameMode.local;
        bool isGuest = mode == matchData.GameMode.challengeReceive;
        // Whoever received the challenge is the away side. With an own level of 12 and an
        // opponent's of 30, a guest sees 30 and 12, other opponents' matches show 12 and 30, and
        // playing alone shows 12 twice.
        Show(imgHome, lvlTextHome, isGuest ? opponents : own);
        Show(imgAway, lvlTextAway, isGuest || isAlone ? own : opponents);
    }

    private static void Show(Image badge, Label text, int? level)
    {
        badge.Object.Active = level != null;
        // A null level gives an empty text; the zeros below only give Divisions a number to work
        // with while the badge is hidden.
        text.Text = $"{level}";
        text.Enabled = !Divisions.IsNumbered(level ?? 0);
        badge.Sprite = Divisions.Badge(level ?? 0);
    }
}
