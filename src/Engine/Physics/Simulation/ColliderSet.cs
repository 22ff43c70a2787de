namespace Sevens.Engine;

/// <summary>A few colliders with what they have in common, so that one look can tell that none of them is touched.</summary>
internal sealed class ColliderSet
{
    private Collider[] items = new Collider[4];
    private int count;

    public ReadOnlySpan<Collider> Items => items.AsSpan(0, count);

    public uint Layers { get; private set; }

    /// <summary>The layers that at least one of them notices.</summary>
    public uint Meets { get; private set; }

    /// <summary>The box around all of them, on their whole way once they have moved.</summary>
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

    /// <summary>For a ball, which does not go straight.</summary>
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
