namespace Sevens.Economy;

/// <summary>Reads item ids such as "legs_3_t": a kind, a number, and further parts that depend on the kind.</summary>
public static class ItemId
{
    public static string Kind(string id) => id.Split('_')[0];

    /// <summary>-1 when the id has no number.</summary>
    public static int Number(string id) => id.Split('_') is [_, var text, ..] && int.TryParse(text, out int number) ? number : -1;

    /// <summary>Whether the id is of this kind; the empty kind takes all.</summary>
    public static bool IsOf(string id, string kind) => kind == "" || Kind(id) == kind;

    /// <summary>Whether the captain wears it on his body or does it: not balls, stadiums and tones.</summary>
    public static bool IsAccessory(string id) => Kind(id) is "legs" or "hands" or "torso" or "head" or "hair1" or "hair2" or "snicker" or "cheer";

    /// <summary>The item's picture; null when it has none.</summary>
    public static Sprite? Picture(string id) => Kind(id) == "balls"
        ? Resources.LoadAll<Sprite>("Icons/balls").ElementAtOrDefault(Number(id))
        : Resources.Load<Sprite>($"Icons/{Kind(id)}/{id}");
}
