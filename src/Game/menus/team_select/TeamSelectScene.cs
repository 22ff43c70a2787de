/*
 * Places two choosers side by side and one manager over them. The manager holds the state of the
 * screen, and the choosers reach it only through the two callbacks set in AddHalf. These run on
 * later clicks, so they can be wired before the manager's own fields are filled.
 */
namespace Sevens.Menus;

/// <summary>Builds the scene "teamSelect", from "content/Screens/team_selection_3d.json".</summary>
internal static class TeamSelectScene
{
    public const string Name = "teamSelect";

    /// <summary>Canvas units from the left half to the right one.</summary>
    public const float RightHalf = 930;

    public static void Register() => StandAloneMenu.Register(Name, Build);

    private static void Build(StandAloneMenu menu)
    {
        menu.Layout("ground_versus");
        // The position in this array must equal the side, because the manager finds the opposite
        // half as halves[1 - side].
        CountryChooser[] choosers = [CountryChooserPanel.AddTo(menu, 0), CountryChooserPanel.AddTo(menu, 1, RightHalf)];
        choosers[1].continentSelected = countriesUtilities.continent.Europa;

        var screen = menu.Layout("team_selection_3d");
        var manager = menu.Object.Add<TeamSelectButtonsManager>();
        manager.halves = Array.ConvertAll(choosers, chooser => AddHalf(manager, chooser, screen));
        manager.buttonExit = manager.AddExitButton(screen);
        manager.pressStartText = screen.Find<Button>("start").Object;
        // The start button acts as the Select key, so a click passes through the same checks as a
        // key press.
        manager.OnClick(screen.Find<Button>("start"), MenuKey.Select);
    }

    private static TeamSelectButtonsManager.Half AddHalf(TeamSelectButtonsManager manager, CountryChooser chooser, ScreenLayout screen)
    {
        var button = screen.Find<Button>($"player {chooser.side}");
        var half = new TeamSelectButtonsManager.Half(chooser, button.Object.Add<buttonMenu>(), screen.Place($"sign {chooser.side}"));
        manager.OnClick(button, () => manager.ClickPlayerButton(half));
        chooser.takesClicks = () => manager.TakesClicks(half);
        // Sent through the manager as Select, since only the manager can move the half on to its
        // next section.
        chooser.confirm = () => manager.Click(MenuKey.Select);
        return half;
    }
}
