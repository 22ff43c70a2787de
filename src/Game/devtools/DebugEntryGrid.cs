/*
 * Supplies the debug panel's buttons: GetButtonsLength gives their number, and HandleInstantiate
 * copies the window's card and ties it to the entry at that index.
 */
namespace Sevens.DevTools;

/// <summary>One button for each entry of the <see cref="DebugPanel"/>.</summary>
public sealed class DebugEntryGrid : ToolHandler
{
    public override int GetButtonsLength() => DebugPanel.Entries.Count;

    public override RectTransform HandleInstantiate(int index)
    {
        var (label, run) = DebugPanel.Entries[index];
        var card = Copy((RectTransform)window!.Card.Transform);
        // Hidden objects are searched too, and the label also names the object.
        card.Object.GetBelow<Label>(hidden: true)!.Text = card.Object.Name = label;
        card.Object.Get<Button>()!.Clicked.Add(run);
        card.Object.Add<SelectOnLoad>();
        return card;
    }
}
