namespace Sevens.Engine;

/// <summary>Draws a mesh, bent by the joints of an animator if it has any. Group i of the mesh takes the material in slot i.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Moves the joints; without one they stay at rest.</summary>
    public Animator? Animator { get; set; }

    // Kept by FrameBones.
    internal int BonesOfFrame;
    internal int BonesAt;
}
