/*
 * Wires the widgets of the "match_intro" layout into two components on one inactive canvas:
 * introGameUI gets the flags, names, coaches, weather and level widgets, and MatchSetter gets the
 * title label. Widgets are found by their layout names, so a name changed in the JSON must be
 * changed here too. The title's key is chosen once, while the screen is built, so the game mode in
 * matchData must be set beforehand.
 */
namespace Sevens.Match;

/// <summary>
/// Builds the pre-match screen from "content/Screens/match_intro.json". It is hidden until the intro phase.
/// </summary>
internal static class IntroScreen
{
    public static SceneObject AddTo(SceneObject managers)
    {
        var canvas = Canvas.Make("IntroUI", order: 2, managers).Object;
        canvas.Active = false;
        var screen = ScreenLayout.Build("match_intro", canvas);
        canvas.Add<introGameUI>(intro =>
        {
            intro.groundHome = screen.Find<Image>("home ground");
            intro.groundAway = screen.Find<Image>("away ground");
            intro.stripes = screen.Find<Image>("away stripes");
            intro.flagHome = screen.Find<Image>("home flag");
            intro.flagAway = screen.Find<Image>("away flag");
            intro.nameHome = screen.Find<Label>("home name");
            intro.nameAway = screen.Find<Label>("away name");
            intro.imgHome = screen.Find<Image>("home level");
            intro.imgAway = screen.Find<Image>("away level");
            intro.DTHome = screen.Find<Figure>("home coach");
            intro.DTAway = screen.Find<Figure>("away coach");
            intro.DTHomeName = screen.Find<Label>("home coach name");
            intro.DTAwayName = screen.Find<Label>("away coach name");
            intro.weather = screen.Find<Label>("weather");
            intro.weatherSign = screen.Find<Image>("weather sign");
            intro.lvlTextHome = screen.Find<Label>("home level number");
            intro.lvlTextAway = screen.Find<Label>("away level number");
            // Both level images are switched off separately from the canvas, so activating the
            // canvas alone does not reveal them.
            intro.imgHome.Object.Active = intro.imgAway.Object.Active = false;
        });
        var title = screen.Find<Label>("kind");
        // A null from TitleOf keeps the key already in the layout, so a mode without a case starts
        // with the layout's text.
        title.Key = TitleOf(matchData.Instance.gameMode) ?? title.Key;
        canvas.Add<MatchSetter>(kind => kind.matchType = title);
        return canvas;
    }

    /// <summary>The title's text key for the modes that <see cref="MatchSetter"/> does not name.</summary>
    private static string? TitleOf(matchData.GameMode mode) => mode switch
    {
        matchData.GameMode.seasson => "current season",
        matchData.GameMode.tournament => matchData.Instance.tournamentStageKey,
        matchData.GameMode.worldtour => "menu/world tour",
        matchData.GameMode.challenge or matchData.GameMode.challengeReceive => "menu/challenges",
        matchData.GameMode.local => "menu/sofa",
        _ => null,
    };
}
