namespace Sevens.Economy;

/// <summary>The content of "locker.sav": one row of states for each shelf of the kit room.</summary>
public sealed class LockerData
{
    public const int NotBought = 0, Bought = 1, Equipped = 2;

    public Item[] type;

    /// <summary>An empty locker.</summary>
    public LockerData(int typesCount, int[] typesLenght) => type = [.. typesLenght.Take(typesCount).Select(length => new Item(new int[length]))];

    public LockerData(IEnumerable<int[]> rows) => type = [.. rows.Select(row => new Item(row))];

    /// <summary>One row: the state of each entry, in shelf order.</summary>
    public sealed class Item(int[] states)
    {
        public int[] item = states;
    }
}
