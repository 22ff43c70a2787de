namespace Sevens.Balls;

/// <summary>Base class for a grid mesh whose vertices move; it returns to its rest shape when disabled. The mesh must not be shared.</summary>
public abstract class VertHandler : Component
{
    protected Mesh mesh = null!;
    protected Vector3[] verts = [];
    protected Vector3[] vertsOriginalPos = [];

    /// <summary>Vertices per row; <c>matrixY</c> is the number of rows.</summary>
    protected int matrixX;

    protected int matrixY;

    protected override void OnCreated()
    {
        mesh = Object.Get<MeshRenderer>()!.Mesh!;
        vertsOriginalPos = Array.ConvertAll(mesh.Vertices, vertex => vertex.Position);
        verts = [.. vertsOriginalPos];
        matrixX = FindRowLength();
        matrixY = verts.Length / matrixX;
    }

    protected override void OnDisabled() => Flatten();

    /// <summary>Writes the moved vertices to the mesh and recomputes its normals.</summary>
    protected void NormalUpdate()
    {
        for (int i = 0; i < verts.Length; i++)
            mesh.Vertices[i].Position = verts[i] + DrawnOffset(i);
        mesh.Recompute();
    }

    /// <summary>Added to a vertex in the picture only.</summary>
    protected virtual Vector3 DrawnOffset(int vertex) => Vector3.Zero;

    protected void Flatten()
    {
        vertsOriginalPos.CopyTo(verts, 0);
        NormalUpdate();
    }

    // Along the first row the distance from vertex 0 grows; it drops where the second row starts.
    private int FindRowLength()
    {
        float farthest = 0;
        for (int i = 1; i < verts.Length; i++)
        {
            float distance = Vector3.DistanceSquared(verts[i], verts[0]);
            if (distance < farthest)
                return i;
            farthest = distance;
        }

        return verts.Length;
    }
}
