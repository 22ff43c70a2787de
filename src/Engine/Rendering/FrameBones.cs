namespace Sevens.Engine;

/// <summary>Where all joints of all bent meshes are in one picture, in a row, so that they are uploaded together.</summary>
internal sealed class FrameBones
{
    /// <summary>As many as a mesh may have; each gets room for all of them.</summary>
    public const int PerMesh = 32;

    private Matrix4x4[] bones = new Matrix4x4[PerMesh * 64];
    private int used;

    public ReadOnlySpan<Matrix4x4> All => bones.AsSpan(0, used);

    /// <summary>Grows with every picture.</summary>
    public int Number { get; private set; }

    /// <summary>Forgets all that was asked for before.</summary>
    public void Begin()
    {
        Game.Current.Clock.BeginPicture();
        Number++;
        used = 0;
    }

    /// <summary>Where the renderer's joints begin in the row. They are worked out once, however many cameras see them.</summary>
    public int Of(MeshRenderer renderer, Mesh mesh)
    {
        if (renderer.BonesOfFrame == Number)
            return renderer.BonesAt;
        if (used + PerMesh > bones.Length)
            Array.Resize(ref bones, bones.Length * 2);
        (renderer.BonesOfFrame, renderer.BonesAt) = (Number, used);
        var own = bones.AsSpan(used, PerMesh);
        used += PerMesh;
        if (renderer.Animator is { } animator)
            animator.WritePalette(mesh, own);
        else
            own.Fill(Matrix4x4.Identity);
        var place = (renderer.Animator ?? (Component)renderer).Transform.Drawn;
        for (int i = 0; i < mesh.Joints.Length; i++)
            own[i] *= place;
        return renderer.BonesAt;
    }
}
