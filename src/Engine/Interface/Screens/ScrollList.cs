namespace Sevens.Engine;

/// <summary>
/// A scrolling list of a screen file: a masked window, the content that scrolls in it, and one hidden card as template.
/// Code fills the content with copies of the card.
/// </summary>
public sealed class ScrollList : Component
{
    public ScrollView View { get; set; } = null!;
    public RectTransform Content { get; set; } = null!;

    /// <summary>The template. Its holder is hidden, so a clone needs no activating.</summary>
    public SceneObject Card { get; set; } = null!;

    /// <summary>Cards side by side, across the scrolling direction.</summary>
    public int Columns { get; set; } = 1;

    /// <summary>Units from one card to the next, to the right and downwards.</summary>
    public Vector2 Step { get; set; }

    /// <summary>Units from the window's upper left corner to that of the first card. The same margin follows the last row.</summary>
    public Vector2 Margin { get; set; }

    public Vector2 CardSize => ((RectTransform)Card.Transform).Size;

    public Vector2 WindowSize => ((RectTransform)Transform).Size;
}
