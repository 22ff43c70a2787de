namespace Sevens.App;

/// <summary>Draws the tip for a loading picture, never the same one twice running.</summary>
internal static class LoadingTip
{
    /// <summary>Names the button that changes the footballer. The school has no lesson for it, so the way to the first match of all shows it.</summary>
    public const string ChangeKey = "tips/11";

    /// <summary>Number of texts whose keys begin with "tips/".</summary>
    private const int Count = 11;

    private static readonly GameSlot<int> last = new(static () => Chance.Show.Int(0, Count));

    public static string NextKey()
    {
        last.Value = (last.Value + Chance.Show.Int(1, Count)) % Count;
        return $"tips/{last.Value + 1:00}";
    }
}
