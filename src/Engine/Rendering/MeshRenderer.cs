namespace Sevens.Engine;

/// <summary>Draws a mesh, skinned by an animator if the mesh has joints. Group i of the mesh uses the material in slot i.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Supplies the joint poses; without one the mesh stays in its rest pose.</summary>
    public Animator? Animator { get; set; }

    // Cache of FrameBones: the frame and offset of this renderer's skinning matrices.
    internal int BonesOfFrame;
    internal int BonesAt;
}
