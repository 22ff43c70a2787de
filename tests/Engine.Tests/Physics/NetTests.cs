/*
 * Dents the middle of a flat grid and checks what Recompute makes of it. Grid builds the mesh with
 * no bounds, the test works on a copy, and the untouched original then shows that the vertices are
 * not shared.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>The goal net is a grid mesh whose vertices the match moves.</summary>
public class NetTests
{
    [Fact]
    public void A_net_that_bulges_has_new_bounds_and_normals()
    {
        var flat = Grid(5);
        var net = flat.Copy();
        // Vertices lie row by row, so column 2 of row 2 is number 12.
        int middle = 2 + 2 * 5;
        net.Vertices[middle].Position.Y = -1;

        net.Recompute();

        Assert.Equal(new Bounds(new Vector3(0, -1, 0), new Vector3(4, 0, 4)), net.Bounds);
        Assert.Equal(1, net.Vertices[0].Normal.Y, 0.001f);
        Assert.Equal(1, net.Vertices[middle].Normal.Y, 0.1f);
        // The vertex left of the middle sits where the surface starts to fall towards +x, so its
        // normal must lean that way.
        Assert.True(net.Vertices[middle - 1].Normal.X > 0.1f, "the slope looks into the dent");
        Assert.Equal(0, flat.Vertices[middle].Position.Y);
        Assert.NotEqual(flat.Version, net.Version);
    }

    /// <summary>Row by row, seen from above.</summary>
    private static Mesh Grid(int size)
    {
        var indices = new List<int>();
        // The last row and the last column start no cell. A size of 5 gives 16 cells of two
        // triangles, the first being (0, 1, 5) and (1, 6, 5). Both wind the same way; turned
        // round, the normals would point down.
        for (int i = 0; i < size * (size - 1); i++)
        {
            if (i % size < size - 1)
                indices.AddRange([i, i + 1, i + size, i + 1, i + size + 1, i + size]);
        }

        return new Mesh
        {
            Name = "net",
            Vertices = [.. Enumerable.Range(0, size * size).Select(i => new MeshVertex { Position = new Vector3(i % size, 0, i / size) })],
            Indices = [.. indices],
            Groups = [new MeshGroup(0, indices.Count)],
            Bounds = default,
        };
    }
}
