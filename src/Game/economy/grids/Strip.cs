namespace Sevens.Economy;

/// <summary>
/// A carousel: a grid of one row or column whose cell under the marker, the middle of the window, is the chosen one.
/// If all cells fit into the window, they stay in view and the marker moves over them instead.
/// It always comes to rest on a cell, and knows whether a person moved it or the screen did.
/// </summary>
public sealed class Strip : Component
{
    private const float StepSeconds = 0.16f;
    private const float OpeningSeconds = 1;
    private const float SnapAfterSeconds = 0.2f;

    /// <summary>Canvas units scrolled from cell to cell when all cells fit into the window. The more room, the more units.</summary>
    private const float LeastShortStep = 4, MostShortStep = 16;

    /// <summary>Canvas units that a cell's outline reaches beyond its rectangle. The window would cut it off at the ends.</summary>
    private const float Rim = 5;

    public ToolHandler grid = null!;

    /// <summary>Scroll positions at which the first and the last cell lie under the marker.</summary>
    public float firstAt, lastAt = 1;

    private Tween? motion;
    private float goal;

    // Where the strip itself left the scroll view. Any other position comes from a drag or the wheel.
    private float written;
    private float? draggedAt;

    /// <summary>False while it scrolls to the saved choice; a <see cref="MarkerReader"/> must not choose then.</summary>
    public bool IsMovedByPerson { get; private set; }

    /// <summary>Index of the cell under the marker; -1 while there are no cells.</summary>
    public int Index => IndexAt(Position);

    /// <summary>Index of the cell on which it will come to rest.</summary>
    public int Destination => motion is { IsRunning: true } ? IndexAt(goal) : Index;

    public int Count => grid.Transform.ChildCount;

    /// <summary>0 at the left or upper end to 1.</summary>
    private float Position
    {
        get => grid.horizontal ? grid.window!.View.HorizontalPosition : 1 - grid.window!.View.VerticalPosition;
        set => grid.window!.View.Position = grid.horizontal ? new Vector2(value, 1) : new Vector2(0, 1 - value);
    }

    /// <summary>Turns a grid in a screen file's list into a strip. Call it before the grid builds.</summary>
    public static Strip AddTo(ToolHandler grid, float firstAt = 0, float lastAt = 1) =>
        grid.window!.Object.Add<Strip>(strip =>
        {
            strip.grid = grid;
            strip.firstAt = firstAt;
            strip.lastAt = lastAt;
        });

    public SceneObject CellAt(int index) => grid.Transform.ChildAt(index).Object;

    /// <summary>Sets the margins at both ends for so many cells. The grid calls it before each build.</summary>
    public void MakeRoom(int cells)
    {
        var window = grid.window!;
        int steps = Math.Max(0, cells - 1);
        float room = grid.Along(window.WindowSize - window.CardSize);
        float step = grid.elementDistance;
        if (steps * (step + LeastShortStep) <= room)
            step = MathF.Min((room - 2 * Rim) / Math.Max(1, steps) - step, MostShortStep);
        window.View.UnitsPerClick = step; // a click of the wheel moves on by one cell
        float travel = steps * step / (lastAt - firstAt);
        float margin = (room - steps * (grid.elementDistance - step)) / 2 + firstAt * travel;
        window.Margin = grid.horizontal ? window.Margin with { X = margin } : window.Margin with { Y = margin };
        grid.extraSpace = grid.Along(window.WindowSize) + travel - cells * grid.elementDistance;
        motion?.Stop();
        IsMovedByPerson = false;
        written = 0;
        draggedAt = null;
    }

    /// <summary>Scrolls to the saved choice. Nothing is chosen on the way.</summary>
    /// <param name="position">0 to 1; the strip stops on the nearest cell.</param>
    public void OpenAt(float position)
    {
        IsMovedByPerson = false;
        Move(PositionOf(IndexAt(position)), OpeningSeconds);
    }

    /// <summary>A person's scroll, by a click or a move of the focus.</summary>
    /// <param name="position">0 to 1; the strip stops on the nearest cell.</param>
    public void ScrollTo(float position) => ScrollToCell(IndexAt(position));

    public void ScrollToCell(int index)
    {
        // The focus arriving on the saved cell is no choice.
        if (index == Destination)
            return;
        IsMovedByPerson = true;
        Move(PositionOf(index), StepSeconds);
    }

    private int IndexAt(float position) => Count == 0 ? -1 : Math.Clamp((int)MathF.Round((position - firstAt) / (lastAt - firstAt) * (Count - 1)), 0, Count - 1);

    private float PositionOf(int index) => Count > 1 ? float.Lerp(firstAt, lastAt, (float)index / (Count - 1)) : 0;

    private void Move(float to, float seconds)
    {
        motion?.Stop();
        goal = to;
        draggedAt = null;
        written = Position;
        motion = Tweens.Value(written, to, seconds, position => written = Position = position, this).RealTime();
    }

    protected override void OnFrame()
    {
        if (Count > 1 && MathF.Abs(Position - written) * Count > 0.02f)
        {
            motion?.Stop();
            IsMovedByPerson = true;
            written = Position;
            draggedAt = Time.RealNow;
        }
        else if (Time.RealNow - draggedAt > SnapAfterSeconds && Pointer.Touches.IsEmpty)
        {
            Move(PositionOf(Index), StepSeconds);
            if (grid.scroller!.Focused >= 0)
                NavigableButttonManager.Instance.FindAndSelect(grid.scroller.ButtonAt(Index), "recursive", 0);
        }
    }
}
