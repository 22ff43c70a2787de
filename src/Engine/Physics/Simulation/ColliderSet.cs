namespace Sevens.Engine;

/// <summary>A list of colliders with their combined layer masks and bounding box, so that one test can reject them all.</summary>
internal sealed class ColliderSet
{
    private Collider[] items = new Collider[4];
    private int count;

    public ReadOnlySpan<Collider> Items => items.AsSpan(0, count);

    public uint Layers { get; private set; }

    /// <summary>Bit mask of the layers that at least one of them collides with.</summary>
    public uint CollisionMask { get; private set; }

    /// <summary>Bounding box of all of them; after <see cref="Move"/> it covers their whole motion.</summary>
    public Bounds WorldBounds { get; private set; }

    public void Clear()
    {
        count = 0;
        Layers = 0;
        CollisionMask = 0;
        WorldBounds = Bounds.Empty;
    }

    public void Add(Collider collider)
    {
        if (count == items.Length)
            Array.Resize(ref items, count * 2);
        items[count++] = collider;
        Layers |= collider.LayerBit;
        CollisionMask |= collider.CollisionMask;
        WorldBounds = WorldBounds.With(collider.WorldBounds);
    }

    /// <summary>Extends the bounding box by a ball's path, which may not be straight.</summary>
    public void ExtendBounds(in Bounds path)
    {
        if (count > 0)
            WorldBounds = WorldBounds.With(path);
    }

    public void Move(Vector3 displacement)
    {
        WorldBounds = WorldBounds.Swept(displacement);
        foreach (var collider in Items)
            collider.Translate(displacement);
    }
}
