using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// The UI draw list of one frame: triangles in drawing order, in screen pixels with y up. The renderer only uploads and draws it.
/// Get it from <see cref="InterfaceState.Paint"/> once per frame.
/// </summary>
/// <remarks>Most textures are drawn at half size or less and need mipmaps. Colours are sRGB, without premultiplied alpha.</remarks>
internal sealed class CanvasDrawList
{
    public List<CanvasVertex> Vertices { get; } = [];
    public List<CanvasBatch> Batches { get; } = [];

    /// <summary>Number of leading batches that are backdrops: draw them before the cameras.</summary>
    public int Behind { get; set; }
}

/// <summary>A UI vertex. Every three form a triangle, in either winding order.</summary>
/// <param name="position">Screen pixels from the lower left corner.</param>
/// <param name="uv">Texture coordinates, 0 to 1 from the upper left corner.</param>
/// <param name="color">RGBA, one byte each, red first in memory.</param>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct CanvasVertex(Vector2 position, Vector2 uv, uint color)
{
    public Vector2 Position = position;
    public Vector2 Uv = uv;
    public uint Color = color;
}

/// <summary>One draw call: triangles that share a texture and a clip rectangle.</summary>
/// <param name="Picture">The texture. If it and <c>Letters</c> are null, the batch is plain colour.</param>
/// <param name="Letters">The glyph atlas (alpha only). It changes while the game runs.</param>
/// <param name="Area">Scissor rectangle in screen pixels; null for the whole screen.</param>
/// <param name="Start">Index of the first vertex.</param>
/// <param name="Count">Number of vertices.</param>
internal readonly record struct CanvasBatch(Texture? Picture, GlyphAtlas? Letters, Rect? Area, int Start, int Count);
