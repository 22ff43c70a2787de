using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// The world-space quads (sprites, decals, text, trails, particles) of one view, in batches sorted back to front. A quad's
/// vertices are lower left, lower right, upper right, upper left.
/// </summary>
internal sealed class FlatList
{
    public const int VerticesPerQuad = 4;

    private FlatVertex[] vertices = new FlatVertex[4096];
    private FlatBatch[] batches = new FlatBatch[64];

    public int VertexCount { get; private set; }
    public ReadOnlySpan<FlatVertex> Vertices => vertices.AsSpan(0, VertexCount);
    public int BatchCount { get; private set; }
    public ReadOnlySpan<FlatBatch> Batches => batches.AsSpan(0, BatchCount);

    public void Clear() => VertexCount = BatchCount = 0;

    /// <summary>Starts a batch: the quads that follow share a texture and a draw call.</summary>
    /// <param name="distance">Distance from the camera, for sorting.</param>
    public void Begin(Texture? picture, FlatKind kind, int order, float distance)
    {
        if (BatchCount == batches.Length)
            Array.Resize(ref batches, BatchCount * 2);
        batches[BatchCount++] = new FlatBatch(picture, kind, order, distance, VertexCount, 0);
    }

    /// <param name="uv">UV rectangle, from the texture's upper left corner.</param>
    public void Add(Vector3 lowerLeft, Vector3 lowerRight, Vector3 upperRight, Vector3 upperLeft, Rect uv, Color color)
    {
        uint packed = color.Packed;
        var room = AddEmpty();
        room[0] = new FlatVertex(lowerLeft, new Vector2(uv.X, uv.Top), packed);
        room[1] = new FlatVertex(lowerRight, new Vector2(uv.Right, uv.Top), packed);
        room[2] = new FlatVertex(upperRight, new Vector2(uv.Right, uv.Y), packed);
        room[3] = new FlatVertex(upperLeft, new Vector2(uv.X, uv.Y), packed);
    }

    /// <summary>Appends a quad and returns its four vertices for the caller to fill.</summary>
    public Span<FlatVertex> AddEmpty()
    {
        if (VertexCount + VerticesPerQuad > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        var room = vertices.AsSpan(VertexCount, VerticesPerQuad);
        VertexCount += VerticesPerQuad;
        batches[BatchCount - 1] = batches[BatchCount - 1] with { Count = VertexCount - batches[BatchCount - 1].Start };
        return room;
    }

    /// <summary>Sorts ground decals first, then by order, then back to front. Insertion sort is enough for so few batches.</summary>
    public void Sort()
    {
        for (int i = 1; i < BatchCount; i++)
        {
            var batch = batches[i];
            int to = i;
            while (to > 0 && batch.ComesBefore(batches[to - 1]))
            {
                batches[to] = batches[to - 1];
                to--;
            }

            batches[to] = batch;
        }
    }
}

internal enum FlatKind
{
    /// <summary>A decal on the grass, drawn before all other kinds.</summary>
    Ground,
    Picture,

    /// <summary>Text: only the texture's alpha is used.</summary>
    Letters,
    Light,
}

[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct FlatVertex(Vector3 position, Vector2 uv, uint color)
{
    public Vector3 Position = position;
    public Vector2 Uv = uv;
    public uint Color = color;
}

/// <param name="Start">Index of its first vertex.</param>
internal readonly record struct FlatBatch(Texture? Picture, FlatKind Kind, int Order, float Distance, int Start, int Count)
{
    public bool ComesBefore(in FlatBatch other)
    {
        bool onGround = Kind == FlatKind.Ground;
        if (onGround != (other.Kind == FlatKind.Ground))
            return onGround;
        return Order != other.Order ? Order < other.Order : Distance > other.Distance;
    }
}
