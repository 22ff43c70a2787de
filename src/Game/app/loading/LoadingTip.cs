namespace Sevens.App;

/// <summary>Draws the tip for a loading picture, never the same one twice running.</summary>
internal static class LoadingTip
{
    /// <summary>Number of texts whose keys begin with "tips/".</summary>
    private const int Count = 10;

    private static readonly GameSlot<int> last = new(static () => Chance.Show.Int(0, Count));

    public static string NextKey()
    {
        last.Value = (last.Value + Chance.Show.Int(1, Count)) % Count;
        return $"tips/{last.Value + 1:00}";
    }
}
