namespace Sevens.Desktop;

/// <summary>What was sent to the graphics card, and for whom. It leaves when the game has forgotten its owner.</summary>
/// <param name="delete">Frees it on the card.</param>
/// <param name="giveUp">Whether the copy may leave although its owner still lives.</param>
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
