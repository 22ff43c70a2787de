/*
 * Makes the templates for the two screens that can follow a match, each cached in its own slot. A
 * template's setup callback has Build lay out the named screen on a canvas, then adds the
 * component that runs it and hands that component its elements. FillIn assigns the fields both
 * components inherit from MatchSummary, and the callback adds the buttons and extras of its own
 * screen. Elements are looked up by name, so a renamed one must be changed in the layout and here
 * together.
 */
namespace Sevens.Presentation;

/// <summary>Templates of the screens after a match: the summary, and the dialog after a draw.</summary>
internal static class ResultScreens
{
    private const int Order = 6; // canvas sort order: above the fade

    // Cached, because templates are never freed.
    private static readonly GameSlot<Template> summaryScreen = new(static () => new("MatchResult", static root =>
    {
        var screen = Build(root, "match_result");
        root.Add<endGameUI>(end =>
        {
            FillIn(end, screen);
            end.buttonContinue = Choice(screen, "result/rematch");
            end.buttonEnd = Choice(screen, "menu/go on");
            end.penaltiesHome = screen.Find<Label>("home penalties");
            end.penaltiesAway = screen.Find<Label>("away penalties");
            // Blanked so that no text from the layout shows before a shoot-out score is written.
            end.penaltiesHome.Text = end.penaltiesAway.Text = "";
            end.sunHome = screen.Find<Image>("home sun");
            end.sunAway = screen.Find<Image>("away sun");
            end.statistics = screen.Place("statistics");
            end.coins = screen.Place("coins");
            end.YouWinWorldCup = ScreenLayout.FindPlace(root, "champions").Object;
            end.YouWinWorldCup.Active = false;
        });
    }));

    private static readonly GameSlot<Template> tieQuestion = new(static () => new("MatchTie", static root =>
    {
        var screen = Build(root, "match_tie");
        root.Add<goToPenaltiesConfirm>(question =>
        {
            FillIn(question, screen);
            question.buttonToPenalties = Choice(screen, "match/shoot-out");
            question.buttonToRematch = Choice(screen, "result/rematch");
            question.buttonToMenu = Choice(screen, "result/menu");
        });
    }));

    public static Template Summary() => summaryScreen.Value;

    public static Template TieQuestion() => tieQuestion.Value;

    private static ScreenLayout Build(SceneObject root, string name)
    {
        root.Add<ReadsDevices>();
        return ScreenLayout.Build(name, Canvas.Make("Canvas", Order, root).Object);
    }

    /// <summary>
    /// The buttonMenu goes on the same object as the Button, because MatchSummary.IsUnderMouse
    /// compares that object with the hovered one.
    /// </summary>
    private static buttonMenu Choice(ScreenLayout screen, string name) => screen.Find<Button>(name).Object.Add<buttonMenu>();

    /// <summary>
    /// MatchSummary.OnFirstFrame reads these fields, so they must be set before then.
    /// </summary>
    private static void FillIn(MatchSummary summary, ScreenLayout screen)
    {
        summary.flagHome = screen.Find<Image>("home flag");
        summary.flagAway = screen.Find<Image>("away flag");
        summary.nameHome = screen.Find<Label>("home name");
        summary.nameAway = screen.Find<Label>("away name");
        summary.scoreHome = screen.Find<Label>("home score");
        summary.scoreAway = screen.Find<Label>("away score");
        summary.DTHome = screen.Find<Figure>("home coach");
        summary.DTAway = screen.Find<Figure>("away coach");
        summary.DTHomeName = screen.Find<Label>("home coach name");
        summary.DTAwayName = screen.Find<Label>("away coach name");
        summary.statsHome = Plates("home");
        summary.statsAway = Plates("away");

        // The order must match the counts in MatchSummary.OnFirstFrame, which pairs them by index:
        // entry 2 of "home" is "home tackles" and gets counts[2][0].
        Image[] Plates(string side) => Array.ConvertAll<string, Image>(["passes", "shots", "tackles", "corners"], what => screen.Find<Image>($"{side} {what}"));
    }
}
