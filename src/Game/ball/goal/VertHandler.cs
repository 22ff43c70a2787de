namespace Sevens.Balls;

/// <summary>A mesh whose corners move, and that returns to its shape when it is switched off. The mesh must be this object's own.</summary>
public abstract class VertHandler : Component
{
    protected Mesh mesh = null!;
    protected Vector3[] verts = [];
    protected Vector3[] vertsOriginalPos = [];

    /// <summary>The corners lie in rows: so many in a row, so many rows.</summary>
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

    /// <summary>Shows where the corners are now.</summary>
    protected void NormalUpdate()
    {
        for (int i = 0; i < verts.Length; i++)
            mesh.Vertices[i].Position = verts[i];
        mesh.Recompute();
    }

    protected void Flatten()
    {
        vertsOriginalPos.CopyTo(verts, 0);
        NormalUpdate();
    }

    // A row leads away from the first corner; the next one begins near it again.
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
