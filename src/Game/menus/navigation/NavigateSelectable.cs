namespace Sevens.Menus;

/// <summary>
/// Explicit focus navigation links that override the nearest neighbour. Each direction holds a list: the setter
/// appends, and the first visible target is used.
/// </summary>
public sealed partial class NavigateSelectable : Component
{
    private readonly List<Button> lefts = [], rights = [], ups = [], downs = [];

    [NotCopied]
    public Button? left { get => FirstShown(lefts); set => Add(lefts, value); }

    [NotCopied]
    public Button? right { get => FirstShown(rights); set => Add(rights, value); }

    [NotCopied]
    public Button? up { get => FirstShown(ups); set => Add(ups, value); }

    [NotCopied]
    public Button? down { get => FirstShown(downs); set => Add(downs, value); }

    private static Button? FirstShown(List<Button> links) => links.Find(static link => link.Exists() && link.Object.Shown);

    private static void Add(List<Button> links, Button? link)
    {
        if (link != null && !links.Contains(link))
            links.Add(link);
    }
}
