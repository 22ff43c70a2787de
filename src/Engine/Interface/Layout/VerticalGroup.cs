/*
 * Places children below one another, in slots measured upwards from the bottom. SizeFor adds up
 * the heights and AssignSlots hands out the slots; both measure a child at the width left inside
 * the padding, so they agree for equal widths.
 */
namespace Sevens.Engine;

/// <summary>Stacks its children from top to bottom.</summary>
public sealed class VerticalGroup : LayoutGroup
{
    /// <summary>Horizontal alignment of the children: 0 left, 0.5 centre, 1 right.</summary>
    public float Side { get; set => Change(ref field, value); }

    /// <summary>Stretches the children to the full width.</summary>
    public bool StretchesChildren { get; set => Change(ref field, value); }

    internal override void AssignSlots(RectTransform own, Vector2 size)
    {
        // Padding.X is left, Y bottom, Z right and W top.
        float room = size.X - Padding.X - Padding.Z;
        float top = size.Y - Padding.W;
        for (int i = 0; i < own.ChildCount; i++)
        {
            if (ActiveChild(own, i) is not { } child)
                continue;
            var wanted = child.WantedSize(room);
            if (StretchesChildren)
                wanted.X = room;
            // With room 280, left padding 10, child width 100 and Side 0.5, x is 10 + 180 * 0.5 =
            // 100.
            child.Slot = new Rect(Padding.X + (room - wanted.X) * Side, top - wanted.Y, wanted.X, wanted.Y);
            top -= wanted.Y + Spacing.Y;
        }
    }

    private protected override Vector2 SizeFor(RectTransform own, float width)
    {
        float room = width - Padding.X - Padding.Z;
        // Cancels the surplus gap: two children of 40 with spacing 10 give -10 + 50 + 50 = 90.
        // Without children the clamp below yields 0.
        float height = -Spacing.Y;
        for (int i = 0; i < own.ChildCount; i++)
        {
            if (ActiveChild(own, i) is { } child)
                height += child.WantedSize(room).Y + Spacing.Y;
        }

        return new Vector2(width, MathF.Max(0, height) + Padding.Y + Padding.W);
    }
}
