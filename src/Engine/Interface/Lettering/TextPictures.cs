namespace Sevens.Engine;

/// <summary>Inline sprites in text: <c>&lt;sprite=shot&gt;</c> shows the shot button of the device in use.</summary>
public static class TextPictures
{
    private static readonly GameSlot<Source> source = new(() => new Source());

    /// <summary>Resolves a tag's name to a sprite, or to null for none. The default looks for a file in "Glyphs", then for an input action.</summary>
    public static Func<string, Sprite?> Lookup
    {
        get => source.Value.Lookup;
        set
        {
            source.Value.Lookup = value;
            Refresh();
        }
    }

    /// <summary>Invalidates text layouts. Call it when names resolve to other sprites, as after switching from gamepad to keyboard.</summary>
    public static void Refresh() => source.Value.Version++;

    internal static int Version => source.Value.Version;

    private static Sprite? Find(string name) => Resources.Load<Sprite>("Glyphs/" + name) ?? Resources.Load<Sprite>("Glyphs/" + Controls.LastUsed.SignOf(name));

    private sealed class Source
    {
        public Func<string, Sprite?> Lookup { get; set; } = Find;
        public int Version { get; set; }
    }
}
