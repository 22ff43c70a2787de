namespace Sevens.Desktop;

/// <summary>Tracks GPU resources by weak references to their owners, and deletes them once the owner is garbage-collected.</summary>
/// <param name="delete">Deletes the GPU resource.</param>
/// <param name="giveUp">Whether to evict the resource although its owner is still alive.</param>
internal sealed class DeviceCopies<TOwner, TCopy>(Action<TCopy> delete, Predicate<TOwner>? giveUp = null) where TOwner : class
{
    private readonly List<(WeakReference<TOwner> Owner, TCopy Copy)> known = [];

    public void Add(TOwner owner, TCopy copy) => known.Add((new WeakReference<TOwner>(owner), copy));

    public void Sweep()
    {
        for (int i = known.Count - 1; i >= 0; i--)
        {
            if (known[i].Owner.TryGetTarget(out var owner) && giveUp?.Invoke(owner) != true)
                continue;
            delete(known[i].Copy);
            known[i] = known[^1];
            known.RemoveAt(known.Count - 1);
        }
    }
}
