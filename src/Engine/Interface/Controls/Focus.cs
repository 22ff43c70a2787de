namespace Sevens.Engine;

public enum Direction { Left, Right, Up, Down }

/// <summary>The UI focus: the one control that receives keyboard and gamepad input. All players share it.</summary>
public static class Focus
{
    // Penalty on sideways distance, so that "right" prefers a control in the same row to a nearer diagonal one.
    private const float SidewaysWeight = 4;
    private const float LeastProgress = 0.5f;

    private static FocusState State => Game.Current.Interface.Focus;

    /// <summary>The focused control; null once it is destroyed. It may be hidden, and navigation then starts from its position.</summary>
    public static Selectable? Current { get => State.Current.Exists() ? State.Current : null; set => State.Current = value; }

    /// <summary>Built-in focus navigation. When false, input does not move the focus; only game code does.</summary>
    public static bool OwnNavigation { get => State.OwnNavigation; set => State.OwnNavigation = value; }

    /// <summary>The control under the mouse, only in frames in which the mouse moved or was pressed.</summary>
    public static Selectable? Hovered => Game.Current.Interface.Pointers.Hovered;

    /// <summary>The control that was clicked or tapped in this frame.</summary>
    public static Selectable? Clicked => Game.Current.Interface.Pointers.Clicked;

    /// <summary>
    /// The navigation target in a direction: the explicit link if it is shown, otherwise the nearest usable control. The starting
    /// control may be hidden.
    /// </summary>
    /// <param name="accepts">Optional filter for the nearest-control search.</param>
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

    /// <summary>The first usable control; it gets the focus when nothing has it.</summary>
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
            {
                best = distance;
                nearest = other;
            }
        }

        return nearest;
    }

    // A control scrolled out of its viewport can only be reached from inside the same list.
    private static bool IsScrolledAway(Selectable control, Rect area, Selectable from) =>
        CanvasPainter.MaskedArea(control.Object)?.Contains(area.Center) == false && control.Object.GetAbove<ScrollView>() != from.Object.GetAbove<ScrollView>();

    // Navigation cost, computed with both rectangles rotated so that the direction is "right". A control that overlaps by more than half is
    // no candidate, so staggered rows of one column are not sideways neighbours.
    private static float Distance(Rect from, Rect to, Direction direction)
    {
        from = Turned(from, direction);
        to = Turned(to, direction);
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
