/*
 * Draws the standings of the group stage from the cup's data. The constructor lays out four table
 * rows and eight cards once, and Show rewrites their texts, flags and highlight at each call.
 * ShowTable takes its rows from the caller, so the farewell screen can fill a table of its own
 * layout with it. No standings are kept here: they are ranked anew at each drawing, so Show must
 * be called again once results have changed.
 */
namespace Sevens.Competitions;

/// <summary>The board during the group stage, from "content/Screens/nations_groups.json": one group's table, and all eight as cards of flags.</summary>
public sealed class CupGroupsView
{
    public const string LetrasGrupos = "ABCDEFGH";

    private const float RowStep = 94;
    private static readonly Vector2 cardStep = new(406, -168);

    public readonly ScreenLayout screen;
    public readonly Button[] cards;
    public readonly Wobble slide;

    private readonly SceneObject[] rows;

    public CupGroupsView(ScreenLayout screen)
    {
        this.screen = screen;
        rows = screen.Repeat("row", 4, i => new Vector2(0, -i * RowStep));
        // The cards fill two columns row by row, i % 2 being the column and i / 2 the row: card 5,
        // group F, lands at (406, -336).
        cards = [.. screen.Repeat("group card", LetrasGrupos.Length, i => cardStep * new Vector2(i % 2, i / 2)).Select(card => card.Get<Button>()!)];
        slide = new Wobble(screen.FindPlace("table"), (1, 0.1f), (-0.33f, 0.15f), (0, 0.2f));
    }

    public void Show(worldCupData cup, int selectedGroup)
    {
        screen.Find<Label>("group name").Say("nations/group", LetrasGrupos[selectedGroup].ToString());
        ShowTable(rows, cup, selectedGroup);
        foreach (var (group, card) in cards.Index())
        {
            ScreenLayout.Find<Label>(card.Object, "letter").Text = LetrasGrupos[group].ToString();
            card.Object.Child("shown")!.Active = group == selectedGroup;
            foreach (var (place, entry) in Ranked(cup, group).Index())
                ScreenLayout.Find<Image>(card.Object, $"flag {place}").Sprite = entry.country.uiFlag;
        }
    }

    /// <summary>
    /// Needs at least as many rows as the group has entries, since the place in the ranking is the
    /// index of the row.
    /// </summary>
    public static void ShowTable(SceneObject[] rows, worldCupData cup, int group)
    {
        foreach (var (place, entry) in Ranked(cup, group).Index())
            ShowRow(rows[place], place, entry, isPlayer: entry == cup.Player);
    }

    /// <summary>
    /// Turns the indexes from calculate into entries, leader first: for [2, 0, 3, 1] the first one
    /// returned is row[2].
    /// </summary>
    private static IEnumerable<worldCupData.countryState> Ranked(worldCupData cup, int group) =>
        cup.calculate(cup.countries[group].row).Select(entry => cup.countries[group].row[entry]);

    private static void ShowRow(SceneObject row, int place, worldCupData.countryState entry, bool isPlayer)
    {
        row.Get<Image>()!.Sprite = Resources.Need<Sprite>(isPlayer ? "UI/row_focused" : "UI/row");
        entry.country.ShowOn(ScreenLayout.Find<Image>(row, "flag"), ScreenLayout.Find<Label>(row, "country"));
        (string, int)[] numbers =
        [
            ("place", place + 1), ("wins", entry.win), ("draws", entry.draw), ("losses", entry.looses), ("goals", entry.goals), ("points", entry.Points),
        ];
        foreach (var (column, value) in numbers)
            ScreenLayout.Find<Label>(row, column).Text = value.ToString();
        ScreenLayout.Find<Label>(row, "place").Color = Style.Color(place < 2 ? "ink" : "stone"); // two go through
    }
}
