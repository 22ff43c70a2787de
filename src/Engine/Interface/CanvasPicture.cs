using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// All canvases of a frame as triangles in drawing order, in screen pixels with y up.
/// The window only uploads and draws it.
/// </summary>
internal sealed class CanvasPicture
{
    public List<CanvasVertex> Vertices { get; } = [];
    public List<CanvasBatch> Batches { get; } = [];
}

[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct CanvasVertex
{
    public Vector2 Position;
    public Vector2 Uv;
    public uint Color;
}

/// <summary>Triangles that share a picture and a visible area. Three vertices make a triangle.</summary>
/// <param name="Picture">None: plain colour.</param>
/// <param name="IsText">The picture holds letters: only its opacity counts.</param>
/// <param name="Area">Screen pixels outside are not touched; none for the whole screen.</param>
internal readonly record struct CanvasBatch(Texture? Picture, bool IsText, Rect? Area, int Start, int Count);
