namespace Sevens.Menus;

/// <summary>
/// Marks a column of controls beside a panel. Up and down move the focus within it, but never into it from outside: only left and
/// right do.
/// </summary>
public sealed class EnteredSideways : Component
{
    /// <summary>True if this move would enter such a column from above or below.</summary>
    public static bool Forbids(Selectable from, Selectable target, Direction direction) =>
        direction is Direction.Up or Direction.Down && target.Object.GetAbove<EnteredSideways>() is { } column && from.Object.GetAbove<EnteredSideways>() != column;
}
