/*
 * Prepares the side selection and the team selection of a sofa match and wires their controls to
 * two handlers. Register hands MenuScene a build callback for each screen. Each callback adds its
 * handler to the piece's root, lays out the screen file, stores the controls it finds in the
 * handler's fields and ties clicks to the handler's methods. Both use AddExit for the way back and
 * the focus. The team screen is put together from BuildGrid, for the flags, and BuildPanel, called
 * once for each side. List positions tie the parts together: country to cell, side to panel, kit
 * to card.
 */
namespace Sevens.Menus;

/// <summary>Builds the two screens before a sofa match, from the screen files "local_select_side", "side_lanes" and "local_select_team".</summary>
internal static class SofaScreens
{
    private static readonly Vector2 cellStep = new(113, -92);

    public static void Register()
    {
        MenuScene.AddPlainPiece(ComponentUIID.local_mode_title);
        MenuScene.AddPiece(ComponentUIID.local_select_side, BuildSides);
        MenuScene.AddPlainPiece(ComponentUIID.local_team_title);
        MenuScene.AddPiece(ComponentUIID.local_select_team, BuildTeams, FigureView.Models);
    }

    private static void BuildSides(MenuPiece piece) => piece.Root.Add<SelectSidesHandler>(sides =>
    {
        // The lambda asks for the keyboard's seat at each key press, not while the screen is being
        // built, so it follows a later change of seat.
        sides.DevicesImages = SideLane.AddAll(piece.Layout("side_lanes"), key => sides.Move(controllersManager.KeyboardSeat, key));
        piece.Layout("local_select_side");

        sides.lockButton = piece.Find<Button>("menu/go on");
        sides.lockButton.Object.Add<GoToScreenUI>(next =>
        {
            next.gotoScreen = nameof(ScreensUIID.screen_local_select_team);
            next.setGameMode = false;
        });
        sides.OnClick(sides.lockButton, sides.GoOn);

        var exit = AddExit(piece, sides.lockButton, ScreensUIID.screen_start);
        exit.Clicked.Bind(exit.Object.Add<ResetPlayerControllers>(), static reset => reset.OnClick());
    });

    /// <summary>The focus only moves between the exit and the button on which it rests.</summary>
    private static Button AddExit(MenuPiece piece, Button rest, ScreensUIID screen)
    {
        var exit = piece.Back(piece.Find<Button>("exit"));
        piece.LeadTo(exit, screen);
        // Up leads to the exit from both controls, so on the exit it changes nothing. The other
        // three directions lead to the resting button, so they bring the focus back from the exit
        // and hold it when it is already there.
        rest.Up = exit.Up = exit;
        rest.Down = rest.Left = rest.Right = exit.Down = exit.Left = exit.Right = rest;
        return exit;
    }

    private static void BuildTeams(MenuPiece piece) => piece.Root.Add<SelectTeamHandler>(teams =>
    {
        var screen = piece.Layout("local_select_team");
        piece.Root.Add<GoToPlayScene>();
        teams.countries = ScriptableCountry.All;
        // BuildGrid reads teams.countries for the number of cells and their flags, so the list
        // must be set before this call.
        teams.cells = BuildGrid(screen, teams);
        // The order matters: a panel's place in this array equals its side, 0 for home and 1 for
        // away.
        teams.panels = [BuildPanel(piece, teams, 0), BuildPanel(piece, teams, 1)];
        teams.lockButton = piece.Find<Button>("rest");
        AddExit(piece, teams.lockButton, ScreensUIID.screen_local_select_side);

        // Everything else is driven by the panels, or clicked.
        var buttons = new List<Button>();
        // Runs after the grid and the panels are built, so that the buttons they made are
        // collected too.
        piece.Content.GetAllBelow(buttons, hidden: true);
        // The two exceptions are recognised by their names in the screen file. If one were renamed
        // there, the lookups by that name above would have to change with it.
        foreach (var button in buttons.Where(button => button.Object.Name is not ("exit" or "rest")))
            button.Object.Add<NoNavigableButton>();
    });

    private static RectTransform[] BuildGrid(ScreenLayout screen, SelectTeamHandler teams)
    {
        // Cells fill row by row: the remainder gives the column, the whole-number division the
        // row. Index 2 * Columns + 1 is column 1 of row 2, so its offset is (113, -184).
        var cells = screen.Repeat("cell", teams.countries.Count, i => cellStep * new Vector2(i % SelectTeamHandler.Columns, i / SelectTeamHandler.Columns));
        foreach (var (i, cell) in cells.Index())
        {
            cell.Get<Image>()!.Sprite = teams.countries[i].uiFlag;
            // Each pass of the loop has its own i, so every flag reports its own country's index
            // when clicked.
            teams.OnClick(cell.Get<Button>()!, () => teams.ClickFlag(i));
        }

        // Keeps the order, so cells[i] still belongs to countries[i]; TeamPanel.Show places the
        // side's mark by such a cell.
        return Array.ConvertAll(cells, cell => (RectTransform)cell.Transform);
    }

    /// <summary>
    /// Both halves use the same names inside, so those parts are looked up below the half. The
    /// footballer and the mark are looked up in the whole piece and need the side's number in their
    /// names.
    /// </summary>
    private static TeamPanel BuildPanel(MenuPiece piece, SelectTeamHandler teams, int side)
    {
        var half = piece.Place($"panel {side}");
        // The names of the three buttons must stay in the order of CountryButton, UniformButton
        // and ReadyButton, because TeamPanel finds its current button by that index. The
        // footballers are turned by opposite angles, -16 and 16.
        var panel = new TeamPanel
        {
            side = side,
            countryImage = ScreenLayout.Find<Image>(half, "flag"),
            countryText = ScreenLayout.Find<Label>(half, "country name"),
            people = ScreenLayout.Find<Label>(half, "people"),
            footballer = FigureView.AddTo(piece.FindPlace($"footballer {side}"), turn: side == 0 ? -16 : 16, isCaptain: false),
            kits = KitCards.AddTo(ScreenLayout.FindPlace(half, "kits"), columns: 2),
            buttons = [.. new[] { "country", "uniform", "ready" }.Select(name => AddStates(ScreenLayout.FindPlace(half, name).Object))],
            arrows = ScreenLayout.FindPlace(half, "arrows").Object,
            mark = piece.FindPlace($"mark {side}"),
        };

        foreach (var (i, button) in panel.buttons.Index())
            teams.OnClick(button.Object.GetBelow<Button>(hidden: true)!, () => teams.ClickButton(panel, i));
        foreach (var (kit, card) in panel.kits.cards.Index())
            teams.OnClick(card, () => teams.ClickKit(panel, kit));
        // The key's enum name is also the name of the arrow in the screen file, so renaming either
        // one alone breaks the lookup.
        foreach (var key in new[] { MenuKey.Left, MenuKey.Right })
            teams.OnClick(ScreenLayout.Find<Button>(half, key.ToString()), () => teams.ClickArrow(panel, key));
        return panel;
    }

    /// <summary>Each panel has a cursor of its own, so its buttons show their states by pictures, not by the shared focus.</summary>
    private static buttonMenu AddStates(SceneObject button) => button.Add<buttonMenu>(states =>
    {
        states.activeAnim = button.Child("active");
        states.highligtedAnim = button.Child("highlighted");
        states.selectedAnim = button.Child("selected");
    });
}
