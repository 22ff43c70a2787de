namespace Sevens.Economy;

/// <summary>The focus manager's rules for grids, strips and lists: the focus enters them on what is in use, and never changes a choice by arriving.</summary>
internal static class GridFocus
{
    /// <summary>True for left and right from one strip into another: at the end of a row the focus stays there.</summary>
    public static bool LeavesRow(Selectable from, Selectable target, Direction direction) =>
        direction is Direction.Left or Direction.Right && from.Object.GetAbove<Strip>() is { grid.horizontal: true } strip
        && target.Object.GetAbove<Strip>() is { } other && other != strip;

    /// <summary>Redirects a focus request: the new target and the new reason (see <see cref="NavigableButttonManager.FindAndSelect"/>), or null to keep it.</summary>
    public static (Selectable? Target, string Word)? Redirect(Selectable? current, Selectable target, string word)
    {
        if (word is "up" or "down" && current?.Object.GetAbove<ScrollSelectable>() is { } left)
            left.selected = false;

        if (target.Object.GetAbove<ScrollSelectable>() is { selected: false } closed && word != "parent")
            return (closed.Own, "parent");

        // Numbers, tones, formations and countries: the cell under the marker is the saved one.
        if (word != "recursive" && target.Object.GetAbove<Strip>() is { } strip && (word == "none" || current?.Object.GetAbove<Strip>() != strip))
            return (strip.grid.scroller!.ButtonAt(strip.Destination), "recursive");

        if (word != "none")
            return null;
        if (target.Object.GetAbove<ToolItemCreator>() is { } grid && target.Object.GetAbove<IconItemHandler>() != null)
            return (grid.items[grid.EntryIndex].button, "recursive");
        return Scenes.Find<ScrollSelectable>() is { Own.IsUsable: true } list ? (list.Own, "parent") : null;
    }
}
