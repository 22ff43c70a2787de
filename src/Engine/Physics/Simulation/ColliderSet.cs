namespace Sevens.Engine;

/// <summary>A list of colliders with their combined layer masks and bounding box, so that one test can reject them all.</summary>
internal sealed class ColliderSet
{
    private Collider[] items = new Collider[4];
    private int count;

    public ReadOnlySpan<Collider> Items => items.AsSpan(0, count);

    public uint Layers { get; private set; }

    /// <summary>Bit mask of the layers that at least one of them collides with.</summary>
    public uint Meets { get; private set; }

    /// <summary>Bounding box of all of them; after <see cref="Move"/> it covers their whole motion.</summary>
    public Bounds Reach { get; private set; }

    public void Clear()
    {
        count = 0;
        Layers = Meets = 0;
        Reach = Bounds.Empty;
    }

    public void Add(Collider collider)
    {
        if (count == items.Length)
            Array.Resize(ref items, count * 2);
        items[count++] = collider;
        Layers |= collider.LayerBit;
        Meets |= collider.Meets;
        Reach = Reach.With(collider.Reach);
    }

    /// <summary>Extends the bounding box by a ball's path, which may not be straight.</summary>
    public void Cover(in Bounds path)
    {
        if (count > 0)
            Reach = Reach.With(path);
    }

    public void Move(Vector3 way)
    {
        Reach = Reach.Swept(way);
        foreach (var collider in Items)
            collider.Shift(way);
    }
}
