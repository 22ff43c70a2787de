/*
 * Pairs a character, held as a string, with its kerning number.
 */
namespace Sevens.Appearance;

/// <summary>The kerning value of one character.</summary>
public sealed class PerCharacterKerning(string character, float kerning)
{
    public string First = character;
    public float Second = kerning;

    public PerCharacterKerning(char character, float kerning) : this(character.ToString(), kerning) { }

    /// <summary>
    /// Needs a non-empty First, since indexing an empty string throws.
    /// </summary>
    public char GetChar() => First[0];

    public float GetKerningValue() => Second;
}
