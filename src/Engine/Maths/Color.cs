/*
 * Holds a colour as four floats and converts it to and from hex text and packed bytes. Arithmetic
 * leaves the channels unclamped; they are limited to 0 to 1 only when Byte turns them into 0 to
 * 255.
 */
using System.Globalization;

namespace Sevens.Engine;

/// <summary>An sRGB colour with alpha; each channel is 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    /// <summary>
    /// White rather than black under the zero alpha, so a Lerp towards White changes only the
    /// alpha.
    /// </summary>
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>Parses "#rrggbb" or "#rrggbbaa"; the # is optional.</summary>
    public static Color Parse(string hex)
    {
        var digits = hex.AsSpan().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            throw new FormatException($"\"{hex}\" is not a colour such as #ff8800.");
        // Six digits get an opaque alpha: ff8800 becomes ff8800ff, so both forms share the shifts
        // below.
        if (digits.Length == 6)
            value = value << 8 | 0xff;
        return new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    public Color Faded(float alpha) => this with { A = alpha };

    public static Color Lerp(Color a, Color b, float t) => new(float.Lerp(a.R, b.R, t), float.Lerp(a.G, b.G, t), float.Lerp(a.B, b.B, t), float.Lerp(a.A, b.A, t));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>RGBA as one byte each, red first in memory: the vertex colour format.</summary>
    public uint Packed => (uint)(Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24);

    /// <summary>
    /// Gives eight digits even for an opaque colour; Parse reads them back to within the rounding
    /// to 1/255.
    /// </summary>
    public string ToHex() => string.Create(CultureInfo.InvariantCulture, $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}{Byte(A):x2}");

    private static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
