namespace Sevens.Menus;

/// <summary>Scrolls a list entry into view when it gets the focus.</summary>
public sealed class ScrolleableSelectable : Component
{
    private const float Seconds = 0.5f;

    public float offset;

    /// <summary>The entry's root object, a direct child of the list.</summary>
    public SceneObject rootTransform = null!;

    public bool vertical;

    public void Scroll()
    {
        var list = rootTransform.Transform.Parent!;
        int last = -1, own = 0;
        for (int i = 0; i < list.ChildCount; i++)
        {
            var entry = list.ChildAt(i).Object;
            if (entry.GetBelow<Button>() == null)
                continue;
            last++;
            if (entry == rootTransform)
                own = last;
        }

        // Avoid dividing by zero for a single entry.
        float share = last > 0 ? (float)own / last : 0;
        var view = Object.GetAbove<ScrollView>()!;
        if (view.Object.Get<Strip>() is { } strip)
            strip.ScrollToCell(rootTransform.Transform.SiblingIndex);
        else if (view.Object.Get<GridScroller>() is { } grid)
            grid.Reveal(rootTransform.Transform.SiblingIndex, share + offset);
        else
            Tweens.Scroll(view, vertical ? view.Position with { Y = 1 - share - offset } : view.Position with { X = share + offset }, Seconds);
    }
}
