/*
 * Shifts colours and converts them between models. AdjustColor works directly on RGB, applying
 * hue, then saturation, then lightness, without going through the HSV or HSL conversions. Its
 * cache is the only changing state here: it is read before the work and written after it. The
 * conversions to HSV and HSL drop alpha, so the ones back to RGB take it as an argument.
 */
namespace Sevens.Appearance;

/// <summary>Hue, saturation and lightness shifts, and conversions between RGB, HSV and HSL. All channels run from 0 to 1; hue 0 is red, 1/3 green, 2/3 blue.</summary>
public static class UtilsColor
{
    private const float sqrtf_1_3 = 0.57735f;

    /// <summary>How much red, green and blue add to the perceived brightness.</summary>
    private static readonly Vector3 brightness = new(0.299f, 0.587f, 0.114f);

    /// <summary>The last result for each colour.</summary>
    private static readonly GameSlot<Dictionary<Color, TransformedColor>> transformedColors = new(() => []);

    /// <param name="hueAdjust">Degrees.</param>
    /// <param name="saturationAdjust">Percent; -100 gives grey. The result may leave 0 to 1.</param>
    /// <param name="lightnessAdjust">Percent; 100 gives white, -100 black.</param>
    public static Color AdjustColor(Color color, float hueAdjust, float saturationAdjust, float lightnessAdjust)
    {
        var wanted = (hueAdjust, saturationAdjust, lightnessAdjust);
        if (color.A <= 0.0001f || wanted == (0, 0, 0))
            return color;
        // The key is the input colour alone, so a hit also needs the same three adjustments;
        // different ones recompute and replace the entry.
        if (transformedColors.Value.TryGetValue(color, out var known) && (known.hueOffset, known.saturationAdjustment, known.lightnessAdjustment) == wanted)
            return known.transformedColorRGB;

        var rgb = new Vector3(color.R, color.G, color.B);
        // Turning the hue can push a channel outside 0 to 1, hence the clamp before the next step.
        if (hueAdjust != 0)
            rgb = Clamped(TurnHue(rgb, hueAdjust));
        if (saturationAdjust != 0)
        {
            // Pure red gives a grey of sqrt(0.299), about 0.547. An adjustment of 100 then doubles
            // the distance from it, so red becomes about 1.453 and green -0.547.
            var grey = new Vector3(MathF.Sqrt(Vector3.Dot(brightness, rgb * rgb)));
            rgb = grey + (saturationAdjust + 100) / 100 * (rgb - grey);
        }

        if (lightnessAdjust != 0)
            rgb = Clamped(rgb + new Vector3(lightnessAdjust / 100));

        var result = ToColor(rgb, color.A);
        transformedColors.Value[color] = new TransformedColor(hueAdjust, saturationAdjust, lightnessAdjust, result);
        return result;
    }

    /// <summary>A rotation about the grey axis.</summary>
    private static Vector3 TurnHue(Vector3 rgb, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        // At 120 degrees k and w are both about 0.5, so the weights become 0, 0 and 1 and red
        // turns into green. Each row adds up to 1, which keeps greys unchanged.
        float k = (1 - cos) / 3, w = sqrtf_1_3 * sin;
        return new Vector3(Vector3.Dot(rgb, new(cos + k, k - w, k + w)), Vector3.Dot(rgb, new(k + w, cos + k, k - w)), Vector3.Dot(rgb, new(k - w, k + w, cos + k)));
    }

    /// <summary>
    /// The largest channel picks the offset in sixths of the hue circle: pure green gives (2 + 0) /
    /// 6 = 1/3. Grey has no spread, so dividing by 1 yields hue 0, and black skips the division by
    /// V.
    /// </summary>
    public static void RGBToHSV(Color color, out float H, out float S, out float V)
    {
        var (r, g, b) = (color.R, color.G, color.B);
        (int offset, V, float one, float two) = b > g && b > r ? (4, b, r, g) : g > r ? (2, g, b, r) : (0, r, g, b);
        float spread = V - MathF.Min(one, two);
        (H, S) = V == 0 ? (0, 0) : ((offset + (one - two) / (spread != 0 ? spread : 1)) / 6, spread / V);
        // Reds with more blue than green come out negative: (1, 0, 0.5) gives -1/12, which wraps
        // to 11/12.
        if (H < 0)
            H += 1;
        Log.Info($"Converting - RGB ({r},{g},{b}) -> HSV ({H},{S},{V})");
    }

    public static Color HSVTAoRGBA(float H, float S, float V, float alpha)
    {
        if (S == 0 || V == 0)
            return ToColor(Clamped(new Vector3(V)), alpha);
        int sector = (int)MathF.Floor(H * 6);
        float f = H * 6 - sector, p = V * (1 - S), q = V * (1 - f * S), t = V * (1 - (1 - f) * S);
        // Hue 1 lands in sector 6 with f = 0 and gives the same red as hue 0. A hue just below 0
        // lands in sector -1 and matches sector 5; hues further out give black.
        Vector3 rgb = sector switch
        {
            0 or 6 => new(V, t, p),
            1 => new(q, V, p),
            2 => new(p, V, t),
            3 => new(p, q, V),
            4 => new(t, p, V),
            5 or -1 => new(V, p, q),
            _ => Vector3.Zero,
        };
        return ToColor(Clamped(rgb), alpha);
    }

    public static void RGBToHSL(Color color, out float h, out float s, out float l)
    {
        var (r, g, b) = (color.R, color.G, color.B);
        float max = MathF.Max(r, MathF.Max(g, b)), min = MathF.Min(r, MathF.Min(g, b)), spread = max - min;
        (h, s, l) = (0, 0, (max + min) / 2);
        if (spread != 0)
        {
            // The divisor is the largest spread possible at this lightness: (1, 0.5, 0.5) has l =
            // 0.75 and s = 0.5 / 0.5 = 1.
            s = spread / (l > 0.5f ? 2 - max - min : max + min);
            h = (max == r ? (g - b) / spread + (g < b ? 6 : 0) : max == g ? (b - r) / spread + 2 : (r - g) / spread + 4) / 6;
        }

        Log.Info($"Converting - RGB ({r},{g},{b}) -> HSL ({h},{s},{l})");
    }

    public static Color HSLTAoRGBA(float H, float S, float L, float alpha)
    {
        // The second strongest channel, x, rises and falls within each 120 degrees: at 30 degrees
        // with S = 1 and L = 0.5, chroma is 1 and x is 0.5, giving orange (1, 0.5, 0).
        float degrees = H * 360, chroma = (1 - MathF.Abs(2 * L - 1)) * S, x = chroma * (1 - MathF.Abs(degrees / 60 % 2 - 1));
        Vector3 rgb = degrees switch
        {
            < 60 => new(chroma, x, 0),
            < 120 => new(x, chroma, 0),
            < 180 => new(0, chroma, x),
            < 240 => new(0, x, chroma),
            < 300 => new(x, 0, chroma),
            _ => new(chroma, 0, x),
        };
        // Lifts the channels equally so that the middle of the largest and smallest is L.
        rgb += new Vector3(L - chroma / 2);
        Log.Info($"Converting - HSL ({degrees},{S},{L}) -> RGB ({rgb.X},{rgb.Y},{rgb.Z})");
        return ToColor(rgb, alpha);
    }

    private static Vector3 Clamped(Vector3 rgb) => Vector3.Clamp(rgb, Vector3.Zero, Vector3.One);

    private static Color ToColor(Vector3 rgb, float alpha) => new(rgb.X, rgb.Y, rgb.Z, alpha);
}
