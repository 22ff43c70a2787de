/*
 * Draws the outline over a glyph's existing fill, in the same opacity buffer. Draw walks the
 * contour, Place converts its points from font units to bitmap pixels, DrawCurve splits curves
 * into lines, and DrawSegment shades the pixels around each line. Opacity is only ever raised, so
 * the order of segments does not matter and the fill survives.
 */
using System.Runtime.CompilerServices;
using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Sevens.Engine;

/// <summary>Adds a round outline to a rasterized glyph: each pixel near the contour gets an alpha from its distance to it.</summary>
internal readonly unsafe ref struct GlyphOutline(Span<byte> opacity, int width, int height, float thickness, Vector2 origin)
{
    private const float MaxError = 0.1f; // pixels; tolerance for flattening curves into line segments

    private readonly Span<byte> opacity = opacity;

    public void Draw(stbtt_fontinfo font, int glyph, float scale)
    {
        stbtt_vertex* corners;
        int count = stbtt_GetGlyphShape(font, glyph, &corners);
        var at = Vector2.Zero;
        for (int i = 0; i < count; i++)
        {
            var corner = corners[i];
            var to = Place(corner.x, corner.y, scale);
            // A move vertex has no case: it draws nothing and only sets the start of the next
            // contour.
            switch (corner.type)
            {
                case STBTT_vline:
                    DrawSegment(at, to);
                    break;
                case STBTT_vcurve:
                    DrawCurve(at, Place(corner.cx, corner.cy, scale), to);
                    break;
            }

            at = to;
        }

        // The vertex array was allocated by the library, outside the garbage collector's care.
        stbtt_FreeShape(font, corners);
    }

    /// <summary>
    /// Font units have y up and the bitmap has y down, hence the minus. With origin (3, 25) and
    /// scale 0.02, (500, 1000) lands on (13, 5).
    /// </summary>
    private Vector2 Place(short x, short y, float scale) => origin + new Vector2(x, -y) * scale;

    private void DrawCurve(Vector2 from, Vector2 by, Vector2 to)
    {
        // The gap between a quadratic curve and n equal-step chords is at most |from - 2by + to| /
        // 4n². For (0,0), (5,4), (10,0) that length is 8, so the root of 20 gives 1 + 4 = 5 pieces
        // and an error of 0.08.
        int pieces = 1 + (int)MathF.Sqrt((from - 2 * by + to).Length() / (4 * MaxError));
        var at = from;
        for (int i = 1; i <= pieces; i++)
        {
            float t = (float)i / pieces;
            var next = Vector2.Lerp(Vector2.Lerp(from, by, t), Vector2.Lerp(by, to, t), t);
            DrawSegment(at, next);
            at = next;
        }
    }

    // Skips tiered JIT compilation: the first outlined text in a match must not cause a frame hitch.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void DrawSegment(Vector2 from, Vector2 to)
    {
        // Thickness 1.5 is opaque up to distance 1 and fades out at 2.
        float reach = thickness + 0.5f, full = MathF.Max(0, thickness - 0.5f);
        var low = Vector2.Min(from, to) - new Vector2(reach);
        var high = Vector2.Max(from, to) + new Vector2(reach);
        var way = to - from;
        // Dividing by the squared length makes the dot product below a fraction of the segment.
        // The lower bound keeps a segment of zero length from dividing by zero; it then acts as a
        // point.
        way /= MathF.Max(way.LengthSquared(), 1e-6f);
        for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(height - 1, (int)high.Y); y++)
        {
            var row = opacity.Slice(y * width, width);
            for (int x = Math.Max(0, (int)low.X); x <= Math.Min(width - 1, (int)high.X); x++)
            {
                if (row[x] == 255)
                    continue;
                var pixel = new Vector2(x + 0.5f, y + 0.5f) - from;
                float share = Math.Clamp(Vector2.Dot(pixel, way), 0, 1);
                // Still squared, so only pixels in the soft rim need a square root.
                float distance = (pixel - share * (to - from)).LengthSquared();
                if (distance >= reach * reach)
                    continue;
                // Beyond full the difference stays below 1, so the cast cannot overflow.
                byte value = distance <= full * full ? (byte)255 : (byte)((reach - MathF.Sqrt(distance)) * 255);
                row[x] = Math.Max(row[x], value);
            }
        }
    }
}
