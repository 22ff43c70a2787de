/*
 * Builds formation boards from screen files, either one alone or two side by side. Register puts a
 * single board for one person into its own scene, while BuildTwo hangs two halves and a shared
 * kick-off button on one formacionesPlayerSelect. Both ways go through AddBoard, which wires the
 * header, shirts and buttons, and the callers then set what differs.
 */
namespace Sevens.Menus;

/// <summary>Builds the scene "Formaciones" and the formation pages of "playerSelect", from the screen files "formation_*".</summary>
internal static class FormationScreens
{
    public const string SceneName = "Formaciones";

    private const float InputDelay = 0.5f;

    /// <summary>Canvas units from the middle to each of two boards.</summary>
    private const float Aside = 475;

    public static void Register() => StandAloneMenu.Register(SceneName, menu =>
    {
        menu.Layout("ground_red");
        menu.Object.Add<formationsMenu>().formations = BuildOne(menu.Object, isForOnePerson: true);
    });

    public static formacionesMenu BuildOne(SceneObject page, bool isForOnePerson = false)
    {
        var screen = ScreenLayout.Build("formation_one", page);
        var board = AddBoard(screen);
        board.isForOnePerson = isForOnePerson;
        board.advice = screen.Find<Label>("advice");
        return board;
    }

    public static formacionesPlayerSelect BuildTwo(SceneObject page) => page.Add<formacionesPlayerSelect>(both =>
    {
        both.p1 = BuildHalf(page, 0);
        both.p2 = BuildHalf(page, 1);
        both.timeToEnableInput = InputDelay;
        both.kickOff = ScreenLayout.Build("formation_both", page).Find<Button>("match/kick-off");
        both.OnClick(both.kickOff, MenuKey.Select);
    });

    private static formacionesMenu BuildHalf(SceneObject page, int side)
    {
        var screen = ScreenLayout.Build("formation_half", page);
        ((RectTransform)screen.Transform).AnchoredPosition = new Vector2(side == 0 ? -Aside : Aside, 0);
        var board = AddBoard(screen);
        // Makes Left and Right change the formation instead of Up and Down, and keeps a half from
        // starting the match by itself.
        board.haveTwoPlayers = true;
        board.side = side;
        // Possible only after AddBoard, which creates PressToContinue.
        board.PressToContinue.highligtedAnim = screen.Place("check");
        return board;
    }

    private static formacionesMenu AddBoard(ScreenLayout screen) => screen.Object.Add<formacionesMenu>(board =>
    {
        board.timeToEnableInput = InputDelay;
        board.header = formacionesMenuIngameCountries.AddTo(screen);
        board.playersContainer = FormationBoard.AddTo(screen.FindPlace("board"));
        board.PressToContinue = board.AddButton(screen, "continue", board.ClickContinue);
        // Order matters: formacionesMenu picks the button to select by formation number. The
        // screen file needs places from "formation 0" up to Formations.Count - 1.
        board.formacionesButtons = [.. Enumerable.Range(0, Formations.Count).Select(i => board.AddButton(screen, $"formation {i}", () => board.ClickFormation(i)))];
    });
}
