namespace Sevens.Economy;

/// <summary>
/// Reads the cell under the marker of the <see cref="Strip"/> on its object: enlarges it, and chooses it if a person scrolled there.
/// It is idle while the strip scrolls to the saved choice, so opening a screen changes nothing.
/// </summary>
public abstract class MarkerReader : Component
{
    /// <summary>The scale that the cell under the marker grows to.</summary>
    public float maxSize = 1.7f;

    /// <summary>Change of scale in a second.</summary>
    public float scaleUpdate = 1;

    /// <summary>The cell under the marker, growing, and the one before it, shrinking.</summary>
    public RectTransform? currentRect, lastRect;

    private float currentSize = 1, lastSize = 1;

    /// <summary>Whether the reader takes this cell at all.</summary>
    protected virtual bool Reads(SceneObject cell) => true;

    /// <summary>Shows a cell as the chosen one, or as a plain one again.</summary>
    protected virtual void Mark(SceneObject cell, bool isChosen) { }

    /// <summary>Makes the cell the player's choice.</summary>
    protected abstract void Choose(SceneObject cell);

    protected override void OnFrame()
    {
        Resize(currentRect, ref currentSize, maxSize);
        Resize(lastRect, ref lastSize, 1);

        var strip = Object.Get<Strip>()!;
        if (strip.Count == 0 || !strip.IsMovedByPerson && strip.Index != strip.Destination)
            return;
        var cell = strip.CellAt(strip.Index);
        if (cell.Transform == currentRect || !Reads(cell))
            return;

        if (lastRect != null && lastRect.Object.Exists())
            lastRect.LocalScale = Vector3.One;
        if (currentRect != null && currentRect.Object.Exists())
            Mark(currentRect.Object, false);
        lastRect = currentRect;
        lastSize = currentSize;
        currentRect = (RectTransform)cell.Transform;
        currentSize = 1;
        if (strip.IsMovedByPerson)
            Choose(cell);
        Mark(cell, true);
    }

    private void Resize(RectTransform? cell, ref float size, float to)
    {
        if (size == to || cell == null || !cell.Object.Exists())
            return;
        size = Vectors.MoveTowards(size, to, scaleUpdate * Time.Delta);
        cell.LocalScale = new Vector3(size);
    }
}
