/*
 * Computes cell rectangles and the height they need; both share ColumnsIn, so that they agree on
 * the rows.
 */
namespace Sevens.Engine;

/// <summary>Puts its children into cells of one size, row by row from the upper left.</summary>
public sealed class GridGroup : LayoutGroup
{
    public Vector2 Cell { get; set => Change(ref field, value); } = new(100, 100);

    /// <summary>Cells in a row; 0 for as many as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    internal override void GiveSlots(RectTransform own, Vector2 size)
    {
        int columns = ColumnsIn(size.X);
        int number = 0;
        for (int i = 0; i < own.ChildCount; i++)
        {
            if (ActiveChild(own, i) is not { } child)
                continue;
            // Only active children are numbered, so inactive ones leave no gap. With 3 columns,
            // number 4 lands in row 1, column 1.
            var (row, column) = Math.DivRem(number++, columns);
            float left = Padding.X + column * (Cell.X + Spacing.X);
            // Y points up, so rows are measured down from the top edge.
            float top = size.Y - Padding.W - row * (Cell.Y + Spacing.Y);
            child.Slot = new Rect(left, top - Cell.Y, Cell.X, Cell.Y);
        }
    }

    private protected override Vector2 SizeFor(RectTransform own, float width)
    {
        int columns = ColumnsIn(width);
        int count = 0;
        for (int i = 0; i < own.ChildCount; i++)
            count += ActiveChild(own, i) != null ? 1 : 0;
        // Rounds up: 7 children in 3 columns need 3 rows.
        int rows = (count + columns - 1) / columns;
        return new Vector2(width, Padding.Y + Padding.W + MathF.Max(0, rows * (Cell.Y + Spacing.Y) - Spacing.Y));
    }

    /// <summary>
    /// The added spacing offsets the last column's missing gap: unpadded, (430 + 10) / (100 + 10)
    /// gives 4.
    /// </summary>
    private int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width - Padding.X - Padding.Z + Spacing.X) / (Cell.X + Spacing.X)));
}
