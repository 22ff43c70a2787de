/*
 * Collects coloured quads, singly or as boxes, through chained calls and copies them into a mesh
 * with Finish.
 */
namespace Sevens.Engine;

/// <summary>Builds simple meshes in code, for test scenes and shapes that need no model file.</summary>
public sealed class MeshBuilder
{
    private readonly List<MeshVertex> vertices = [];
    private readonly List<int> indices = [];

    /// <summary>Adds a flat quad.</summary>
    /// <param name="a">Lower left corner seen from the front; the others follow counter-clockwise.</param>
    public MeshBuilder Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color)
    {
        // For a = (0, 0, 0), b = (1, 0, 0), c = (1, 1, 0) this gives (0, 0, -1), towards the
        // viewer. The three corners must not lie on one line, as the normal would have no
        // direction.
        var normal = Vector3.Normalize(Vector3.Cross(c - a, b - a));
        int first = vertices.Count;
        Vector3[] corners = [a, b, c, d];
        Vector2[] uvs = [new(0, 1), new(1, 1), new(1, 0), new(0, 0)];
        for (int i = 0; i < 4; i++)
            vertices.Add(new MeshVertex { Position = corners[i], Normal = normal, Uv = uvs[i], Color = color.Packed });
        // Two triangles sharing the diagonal from a to c; the second face of a mesh gets 4, 5, 6
        // and 4, 6, 7.
        indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        return this;
    }

    /// <summary>
    /// Low must be below high on each axis, or faces turn inwards.
    /// </summary>
    public MeshBuilder Box(Vector3 low, Vector3 high, Color color)
    {
        Vector3 P(int x, int y, int z) => new(x == 0 ? low.X : high.X, y == 0 ? low.Y : high.Y, z == 0 ? low.Z : high.Z);
        return Face(P(0, 0, 0), P(1, 0, 0), P(1, 1, 0), P(0, 1, 0), color)
            .Face(P(1, 0, 1), P(0, 0, 1), P(0, 1, 1), P(1, 1, 1), color)
            .Face(P(0, 0, 1), P(0, 0, 0), P(0, 1, 0), P(0, 1, 1), color)
            .Face(P(1, 0, 0), P(1, 0, 1), P(1, 1, 1), P(1, 1, 0), color)
            .Face(P(0, 1, 0), P(1, 1, 0), P(1, 1, 1), P(0, 1, 1), color)
            .Face(P(0, 0, 1), P(1, 0, 1), P(1, 0, 0), P(0, 0, 0), color);
    }

    public Mesh Finish(string name)
    {
        // Starts inverted so that the first vertex sets both corners.
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in vertices)
            (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        // One group spans all indices, so a single material slot draws the mesh.
        return new Mesh { Name = name, Vertices = [.. vertices], Indices = [.. indices], Groups = [new MeshGroup(0, indices.Count)], Bounds = new Bounds(low, high) };
    }
}
