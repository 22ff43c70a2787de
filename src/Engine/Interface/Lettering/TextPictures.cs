namespace Sevens.Engine;

/// <summary>Pictures in a line of text: <c>&lt;sprite=shot&gt;</c> is the button that shoots, on the device in use.</summary>
public static class TextPictures
{
    private static readonly GameSlot<Source> source = new(() => new Source());

    /// <summary>Finds the picture for a name or number; none leaves its place empty. At first it knows actions, and files in "Glyphs" by name.</summary>
    public static Func<string, Sprite?> Lookup
    {
        get => source.Value.Lookup;
        set
        {
            source.Value.Lookup = value;
            Refresh();
        }
    }

    /// <summary>Call it when the same names now mean other pictures: somebody has laid the controller down and types.</summary>
    public static void Refresh() => source.Value.Version++;

    internal static int Version => source.Value.Version;

    private static Sprite? Find(string name) => Resources.Load<Sprite>("Glyphs/" + name) ?? Resources.Load<Sprite>("Glyphs/" + Controls.LastUsed.SignOf(name));

    private sealed class Source
    {
        public Func<string, Sprite?> Lookup { get; set; } = Find;
        public int Version { get; set; }
    }
}
