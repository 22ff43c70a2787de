namespace Sevens.Economy;

/// <summary>
/// Focus and scrolling of a <see cref="ToolHandler"/> in a screen file's list: links the cards to their neighbours, keeps the focused card
/// wholly in view, jumps by pages and moves the scroll bar.
/// </summary>
public sealed class GridScroller : Component
{
    private const float Seconds = 0.18f;

    public ToolHandler grid = null!;

    /// <summary>Page with the triggers, on screens where the shoulders turn tabs.</summary>
    public bool pagesWithTriggers;

    /// <summary>The scroll bar's thumb, a child of its track; optional.</summary>
    public RectTransform? thumb { get; private set; }

    // The button of each card, null for a card without one.
    private readonly List<Button?> cards = [];

    private readonly List<(Button Button, int Direction)> arrows = [];
    private Tween? motion;
    private float goal;

    /// <summary>Index of the card that has the focus, or -1.</summary>
    public int Focused => Focus.Current?.Object is { } focused && focused.GetAbove<ToolHandler>() == grid ? IndexOf(focused) : -1;

    private ScrollList Window => grid.window!;

    private float WindowLength => grid.Along(Window.WindowSize);

    private int RowsInView => Math.Max(1, (int)((WindowLength - grid.extraSpace + 1) / grid.elementDistance));

    /// <summary>Units of the content that do not fit into the window.</summary>
    private float Overflow => MathF.Max(0, MathF.Abs(grid.Along(Window.Content.Size)) - WindowLength);

    /// <summary>Units scrolled from the start.</summary>
    private float Scrolled
    {
        get => (grid.horizontal ? Window.View.HorizontalPosition : 1 - Window.View.VerticalPosition) * Overflow;
        set
        {
            float share = Overflow > 0 ? value / Overflow : 0;
            Window.View.Position = grid.horizontal ? new Vector2(share, 1) : new Vector2(0, 1 - share);
        }
    }

    public void TakeScrollBar(RectTransform? itsThumb)
    {
        thumb = itsThumb;
        if (thumb != null)
            ScrollBar.AddTo(thumb, Window.View);
    }

    public Button? ButtonAt(int index) => cards.ElementAtOrDefault(index);

    /// <summary>Index of the card that this object is part of.</summary>
    public int IndexOf(SceneObject part)
    {
        while (part.Parent != grid.Object)
            part = part.Parent!;
        return part.Transform.SiblingIndex;
    }

    /// <summary>The grid calls it after each build.</summary>
    public void TakeCards()
    {
        motion?.Stop();
        cards.Clear();
        for (int i = 0; i < grid.Transform.ChildCount; i++)
        {
            var card = grid.Transform.ChildAt(i).Object;
            var button = card.GetBelow<Button>(hidden: true);
            cards.Add(button);
            if (button != null)
            {
                var reveal = button.Object.Get<ScrolleableSelectable>() ?? button.Object.Add<ScrolleableSelectable>();
                reveal.rootTransform = card;
                reveal.vertical = !grid.horizontal;
                if (Object.Get<Strip>() != null)
                    button.Clicked.Add(reveal.Scroll);
            }
        }

        for (int i = 0; i < cards.Count; i++)
            Link(i);
    }

    private void Link(int index)
    {
        if (cards[index] is not { } card)
            return;
        int columns = grid.columns, column = index % columns;
        bool isInLastRow = index / columns == (cards.Count - 1) / columns;
        var before = column > 0 ? cards[index - 1] : null;
        var after = column < columns - 1 ? ButtonAt(index + 1) : null;
        var rowBefore = ButtonAt(index - columns);
        var rowAfter = isInLastRow ? null : ButtonAt(Math.Min(index + columns, cards.Count - 1));
        var (left, right, up, down) = grid.horizontal ? (rowBefore, rowAfter, before, after) : (before, after, rowBefore, rowAfter);
        card.Left = left ?? card.Left;
        card.Right = right ?? card.Right;
        card.Up = up ?? card.Up;
        card.Down = down ?? card.Down;
    }

    /// <summary>Scrolls until a card is wholly in view. A card in the next row moves the list by one row.</summary>
    /// <param name="preferred">Scroll position, 0 at the start to 1, that a longer jump aims for.</param>
    /// <param name="atOnce">No animation: for a grid that has just been built.</param>
    public void Reveal(int index, float preferred = 0, bool atOnce = false)
    {
        float rowLength = grid.elementDistance;
        float latest = index / grid.columns * rowLength;
        float earliest = MathF.Min(latest, latest + rowLength + grid.extraSpace - WindowLength);
        float from = motion is { IsRunning: true } ? goal : Scrolled;
        goal = Math.Clamp(from, earliest, latest);
        if (MathF.Abs(goal - from) > rowLength + 1)
            goal = Math.Clamp(MathF.Round(preferred * Overflow / rowLength) * rowLength, earliest, latest);
        goal = Math.Clamp(goal, 0, Overflow);

        motion?.Stop();
        if (atOnce)
            Scrolled = goal;
        else
            motion = Tweens.Value(Scrolled, goal, Seconds, units => Scrolled = units, this).RealTime();
    }

    /// <summary>Shows a card of a grid that has just been built.</summary>
    /// <param name="takesFocus">The screen's focus begins on it.</param>
    public void BeginAt(int index, bool takesFocus = true)
    {
        Reveal(index, atOnce: true);
        if (takesFocus)
            ButtonAt(index)?.Object.Add<SelectOnLoad>();
    }

    /// <summary>Makes a button beside the list scroll it by one row. The button shows only while there are cards in its direction.</summary>
    /// <param name="direction">-1 or 1.</param>
    public void AddArrow(Button arrow, int direction)
    {
        arrow.Object.Add<NoNavigableButton>();
        arrow.Clicked.Add(() => Reveal(((int)MathF.Round(Scrolled / grid.elementDistance) + (direction < 0 ? -1 : RowsInView)) * grid.columns));
        arrows.Add((arrow, direction));
    }

    protected override void OnFrame()
    {
        if (Focused < 0)
            return;
        if (MenuInput.Take(pagesWithTriggers ? "PageUp" : "Previous", Object))
            Page(-1);
        else if (MenuInput.Take(pagesWithTriggers ? "PageDown" : "Next", Object))
            Page(1);
    }

    private void Page(int direction)
    {
        int target = Math.Clamp(Focused + direction * RowsInView * grid.columns, 0, cards.Count - 1);
        while (cards[target] == null)
            target -= direction;
        if (target == Focused)
            return;
        NavigableButttonManager.Instance.FindAndSelect(cards[target], "recursive", 0);
        EventManager.TriggerEvent(GameEvents.MoveSelection);
    }

    protected override void OnLateFrame()
    {
        foreach (var (arrow, direction) in arrows)
            arrow.Object.Active = direction < 0 ? Scrolled > 1 : Scrolled < Overflow - 1;
        if (thumb == null)
            return;
        float length = WindowLength + Overflow;
        thumb.Parent!.Object.Active = Overflow > 1;
        float size = MathF.Max(0.1f, WindowLength / length), top = 1 - (Overflow > 0 ? Scrolled / Overflow : 0) * (1 - size);
        thumb.AnchorMin = new Vector2(0, top - size);
        thumb.AnchorMax = new Vector2(1, top);
        thumb.SizeDelta = Vector2.Zero;
        thumb.AnchoredPosition = Vector2.Zero;
    }
}
