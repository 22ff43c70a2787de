using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// All flat pictures that a camera sees, as quads in the world, far ones first. Four vertices make a quad: lower left, lower right, upper right, upper left.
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

    /// <summary>The quads that follow share a picture and are drawn together.</summary>
    /// <param name="distance">From the eye.</param>
    public void Begin(Texture? picture, FlatKind kind, int order, float distance)
    {
        if (BatchCount == batches.Length)
            Array.Resize(ref batches, BatchCount * 2);
        batches[BatchCount++] = new FlatBatch(picture, kind, order, distance, VertexCount, 0);
    }

    /// <param name="uv">Upper left corner in the picture, and size.</param>
    public void Add(Vector3 lowerLeft, Vector3 lowerRight, Vector3 upperRight, Vector3 upperLeft, Rect uv, Color color)
    {
        uint packed = color.Packed;
        var room = AddEmpty();
        room[0] = new FlatVertex(lowerLeft, new Vector2(uv.X, uv.Top), packed);
        room[1] = new FlatVertex(lowerRight, new Vector2(uv.Right, uv.Top), packed);
        room[2] = new FlatVertex(upperRight, new Vector2(uv.Right, uv.Y), packed);
        room[3] = new FlatVertex(upperLeft, new Vector2(uv.X, uv.Y), packed);
    }

    /// <summary>Room for one more, to be filled in.</summary>
    public Span<FlatVertex> AddEmpty()
    {
        if (VertexCount + VerticesPerQuad > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        var room = vertices.AsSpan(VertexCount, VerticesPerQuad);
        VertexCount += VerticesPerQuad;
        batches[BatchCount - 1] = batches[BatchCount - 1] with { Count = VertexCount - batches[BatchCount - 1].Start };
        return room;
    }

    /// <summary>What lies on the ground first, then by order, then from far to near. Few and nearly in order from frame to frame.</summary>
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
    /// <summary>Lies on the grass, below all others.</summary>
    Ground,
    Picture,

    /// <summary>Only the picture's opacity counts.</summary>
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

/// <param name="Start">Its first vertex.</param>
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
