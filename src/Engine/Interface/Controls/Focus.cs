namespace Sevens.Engine;

public enum Direction { Left, Right, Up, Down }

/// <summary>The one control that keys and controllers speak to. All people at the machine share it.</summary>
public static class Focus
{
    // What lies to the side is further away than it looks: "right" means the row, not whatever is nearest.
    private const float SidewaysWeight = 4;
    private const float LeastProgress = 0.5f;

    private static FocusState State => Game.Current.Interface.Focus;

    /// <summary>None once it was destroyed. It may be hidden: the next move then starts from its place.</summary>
    public static Selectable? Current { get => State.Current.Exists() ? State.Current : null; set => State.Current = value; }

    /// <summary>False: the focus stays where the game puts it, whatever somebody presses.</summary>
    public static bool OwnNavigation { get => State.OwnNavigation; set => State.OwnNavigation = value; }

    /// <summary>The control under the mouse, while the mouse moves: the focus follows it, or the game's own rules do.</summary>
    public static Selectable? Hovered => Game.Current.Interface.Pointers.Hovered;

    /// <summary>
    /// Where a move leads: to the explicit link if it is shown, else to the nearest usable control on that side.
    /// It works from hidden controls too.
    /// </summary>
    /// <param name="accepts">Controls that it refuses are passed over in the search.</param>
    public static Selectable? Neighbour(Selectable from, Direction direction, Predicate<Selectable>? accepts = null)
    {
        var link = direction switch
        {
            Direction.Left => from.Left,
            Direction.Right => from.Right,
            Direction.Up => from.Up,
            _ => from.Down,
        };
        return link.Exists() && link.Object.Shown ? link : Nearest(from, direction, accepts);
    }

    /// <summary>Where the focus begins when nobody has it.</summary>
    internal static Selectable? First
    {
        get
        {
            foreach (var component in Game.Current.Objects.OfKind(typeof(Selectable)))
            {
                if (component is Selectable { IsUsable: true } usable)
                    return usable;
            }

            return null;
        }
    }

    private static Selectable? Nearest(Selectable from, Direction direction, Predicate<Selectable>? accepts)
    {
        var start = CanvasPainter.ScreenArea((RectTransform)from.Transform);
        Selectable? nearest = null;
        float best = float.MaxValue;
        foreach (var component in Game.Current.Objects.OfKind(typeof(Selectable)))
        {
            if (component == from || component is not Selectable { IsUsable: true } other || other.Transform is not RectTransform place)
                continue;
            var area = CanvasPainter.ScreenArea(place);
            float distance = Distance(start, area, direction);
            if (distance < best && !IsScrolledAway(other, area, from) && accepts?.Invoke(other) != false)
                (best, nearest) = (distance, other);
        }

        return nearest;
    }

    // A control that has scrolled out of its window is reached only from within the same list.
    private static bool IsScrolledAway(Selectable control, Rect area, Selectable from) =>
        CanvasPainter.MaskedArea(control.Object)?.Contains(area.Center) == false && control.Object.GetAbove<ScrollView>() != from.Object.GetAbove<ScrollView>();

    // Seen as if the direction were to the right. A column whose rows are shifted against each other has no neighbours in it to the side.
    private static float Distance(Rect from, Rect to, Direction direction)
    {
        (from, to) = (Turned(from, direction), Turned(to, direction));
        float progress = to.X - from.Right;
        float overlap = LeastProgress * MathF.Min(from.Width, to.Width);
        if (progress < -overlap || to.Center.X <= from.Center.X)
            return float.MaxValue;
        float gap = MathF.Max(0, MathF.Max(to.Y - from.Top, from.Y - to.Top));
        float aside = MathF.Abs(to.Center.Y - from.Center.Y);
        return MathF.Max(0, progress) + SidewaysWeight * gap + aside * 0.5f;
    }

    private static Rect Turned(Rect area, Direction direction) => direction switch
    {
        Direction.Left => area with { X = -area.Right },
        Direction.Right => area,
        Direction.Up => new Rect(area.Y, area.X, area.Height, area.Width),
        _ => new Rect(-area.Top, area.X, area.Height, area.Width),
    };
}
