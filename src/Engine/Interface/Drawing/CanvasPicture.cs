using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// All canvases of a frame as triangles in drawing order, in screen pixels with y up.
/// The window only uploads and draws it. Ask <see cref="InterfaceState.Paint"/> for it once a frame.
/// </summary>
/// <remarks>
/// Most pictures are drawn at half their size or less: they need mip levels. Colours are as seen on the screen and not yet multiplied by their opacity.
/// </remarks>
internal sealed class CanvasPicture
{
    public List<CanvasVertex> Vertices { get; } = [];
    public List<CanvasBatch> Batches { get; } = [];

    /// <summary>So many of the first batches lie behind the world: draw them before the cameras.</summary>
    public int Behind { get; set; }
}

/// <summary>A corner; every three make a triangle, turned either way.</summary>
/// <param name="position">Screen pixels from the lower left corner.</param>
/// <param name="uv">Shares of the picture's size from its upper left corner, where its first row begins.</param>
/// <param name="color">A byte each, red first in memory, then green, blue and opacity.</param>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct CanvasVertex(Vector2 position, Vector2 uv, uint color)
{
    public Vector2 Position = position;
    public Vector2 Uv = uv;
    public uint Color = color;
}

/// <summary>Triangles that share a picture and a visible area.</summary>
/// <param name="Picture">None, and no letters either: plain colour.</param>
/// <param name="Letters">Only the opacity of this sheet counts; it grows while the game runs.</param>
/// <param name="Area">Screen pixels outside are not touched; none for the whole screen.</param>
/// <param name="Start">The first vertex.</param>
/// <param name="Count">So many vertices.</param>
internal readonly record struct CanvasBatch(Texture? Picture, LetterSheet? Letters, Rect? Area, int Start, int Count);
