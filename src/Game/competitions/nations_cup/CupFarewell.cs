namespace Sevens.Competitions;

/// <summary>
/// Tells on the result screen that the player is out of the Nations Cup, from "content/Screens/nations_out.json". After the group stage his
/// group's table stands in place of the match statistics.
/// </summary>
internal static class CupFarewell
{
    private const float RowStep = 58;

    public static void AddTo(endGameUI board, bool isGroup)
    {
        var screen = ScreenLayout.Build("nations_out", board.Object.GetBelow<Canvas>()!.Object);
        board.statistics.Active = !isGroup;
        screen.Place("table").Active = isGroup;
        CupGroupsView.ShowTable(screen.Repeat("row", 4, i => new Vector2(0, -i * RowStep)), worldCupData.Instance, group: 0);
    }
}
