namespace Sevens.App;

public static class ArrayUtils
{
    /// <summary>A Fisher-Yates shuffle in place, using the match's random numbers.</summary>
    public static void Shuffle<T>(IList<T> items)
    {
        for (int i = 0; i < items.Count - 1; i++)
        {
            int j = Chance.Int(i, items.Count);
            (items[i], items[j]) = (items[j], items[i]);
        }
    }
}
