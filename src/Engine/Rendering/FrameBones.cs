namespace Sevens.Engine;

/// <summary>The skinning matrices of all skinned meshes in one rendered frame, in one array for a single GPU upload.</summary>
internal sealed class FrameBones
{
    /// <summary>Maximum joints per mesh; every mesh gets a block of this size.</summary>
    public const int PerMesh = 32;

    private Matrix4x4[] bones = new Matrix4x4[PerMesh * 64];
    private int used;

    public ReadOnlySpan<Matrix4x4> All => bones.AsSpan(0, used);

    /// <summary>Counts rendered frames; identifies the one that cached offsets belong to.</summary>
    public int Number { get; private set; }

    /// <summary>Starts a rendered frame and discards the previous one's matrices.</summary>
    public void Begin()
    {
        Game.Current.Clock.BeginPicture();
        Number++;
        used = 0;
    }

    /// <summary>Offset of the renderer's matrices in the array. They are computed once per frame and shared by all cameras.</summary>
    public int Of(MeshRenderer renderer, Mesh mesh)
    {
        if (renderer.BonesOfFrame == Number)
            return renderer.BonesAt;
        if (used + PerMesh > bones.Length)
            Array.Resize(ref bones, bones.Length * 2);
        renderer.BonesOfFrame = Number;
        renderer.BonesAt = used;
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
