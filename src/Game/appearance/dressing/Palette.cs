namespace Sevens.Appearance;

/// <summary>The tones that skin and hair come in. Squads and items name them by number.</summary>
internal sealed class Palette
{
    public Color[] skin = [];
    public Color[] hair = [];

    public static Palette Current => Resources.Need<Palette>("Models/palette");
}
