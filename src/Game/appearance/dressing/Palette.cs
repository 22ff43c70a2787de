namespace Sevens.Appearance;

/// <summary>The skin and hair colours. Squads and items refer to them by index.</summary>
internal sealed class Palette
{
    public Color[] skin = [];
    public Color[] hair = [];

    public static Palette Current => Resources.Need<Palette>("Models/palette");
}
