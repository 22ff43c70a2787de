/*
 * Raises the opacity of pixels close to a glyph's contour, on top of what the buffer already
 * holds. Draw follows the contour and passes lines straight to Thicken, while Bend first cuts
 * curves into short lines. All coordinates are bitmap pixels with y down once Place has converted
 * them. The buffer needs at least width * height bytes, stored row by row.
 */
using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Sevens.Engine;

/// <summary>
/// Thickens a drawn letter by an even, round edge: every pixel near one of the letter's edges gets the opacity
/// that belongs to its distance.
/// </summary>
internal readonly unsafe ref struct LetterOutline(Span<byte> opacity, int width, int height, float thickness, Vector2 origin)
{
    private const float PixelsPerPiece = 2.5f; // curves become straight pieces about so long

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
            // Move vertices match no case; they just relocate the starting point, so separate
            // contours are not joined.
            switch (corner.type)
            {
                case STBTT_vline:
                    Thicken(at, to);
                    break;
                case STBTT_vcurve:
                    Bend(at, Place(corner.cx, corner.cy, scale), to);
                    break;
            }

            at = to;
        }

        // Releases the library's own allocation, which must happen after the last read of corners.
        stbtt_FreeShape(font, corners);
    }

    /// <summary>
    /// Scales from font units, turns y downwards and adds origin, the baseline point in the bitmap.
    /// </summary>
    private Vector2 Place(short x, short y, float scale) => origin + new Vector2(x, -y) * scale;

    private void Bend(Vector2 from, Vector2 by, Vector2 to)
    {
        // The two control legs together are at least as long as the curve, so pieces average under
        // 2.5 pixels. Legs of 5 and 5 give 1 + 4 = 5 pieces.
        int pieces = 1 + (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / PixelsPerPiece);
        var at = from;
        for (int i = 1; i <= pieces; i++)
        {
            float t = (float)i / pieces;
            // Two nested interpolations give the point on the quadratic curve; the last step has t
            // = 1 and ends on the curve's end point.
            var next = Vector2.Lerp(Vector2.Lerp(from, by, t), Vector2.Lerp(by, to, t), t);
            Thicken(at, next);
            at = next;
        }
    }

    private void Thicken(Vector2 from, Vector2 to)
    {
        float reach = thickness + 0.5f;
        var low = Vector2.Min(from, to) - new Vector2(reach);
        var high = Vector2.Max(from, to) + new Vector2(reach);
        var way = to - from;
        // This is the squared length, as the projection below needs; the minimum avoids division
        // by zero when both ends coincide.
        float length = MathF.Max(way.LengthSquared(), 1e-6f);
        // Clips the segment's surroundings to the bitmap, so the index below stays in range.
        for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(height - 1, (int)high.Y); y++)
        {
            for (int x = Math.Max(0, (int)low.X); x <= Math.Min(width - 1, (int)high.X); x++)
            {
                var pixel = new Vector2(x + 0.5f, y + 0.5f) - from;
                float share = Math.Clamp(Vector2.Dot(pixel, way) / length, 0, 1);
                // Reach minus the distance to the nearest point of the segment. With thickness
                // 1.5, distance 0.8 gives 1.2, clamped to opaque; 1.5 gives 0.5, stored as 127;
                // 2.5 gives 0.
                float cover = reach - (pixel - share * way).Length();
                byte value = (byte)(Math.Clamp(cover, 0, 1) * 255);
                ref byte target = ref opacity[y * width + x];
                // Taking the maximum keeps the fill and stops overlapping segments from adding up
                // at their joints.
                target = Math.Max(target, value);
            }
        }
    }
}
