namespace Sevens.Balls;

/// <summary>A mesh whose corners move, and that returns to its shape when it is switched off.</summary>
public abstract class VertHandler : Component
{
    protected Mesh mesh = null!;
    protected Vector3[] verts = [];
    protected Vector3[] vertsOriginalPos = [];

    /// <summary>The corners lie in rows: so many in a row, so many rows.</summary>
    protected int matrixX;

    protected int matrixY;

    protected override void OnCreated() { }

    protected override void OnDisabled() { }

    public virtual void Enable() { }

    /// <summary>Shows where the corners are now.</summary>
    protected virtual void NormalUpdate() { }
}
