/*
 * Turns lists of surface draws into OpenGL calls, for the shadow map and for the picture.
 * SendBones has to run before the draws that index into its buffer, and DrawSolid before
 * DrawSeeThrough, because it hands over the light that both use. Each draw picks a shader, sets
 * its placement in Place and issues its triangles in DrawGroup. Culling state is left as the last
 * draw set it, so each path sets its own.
 */
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Draws meshes, their outlines and their shadows.</summary>
internal sealed unsafe class SurfaceDrawer
{
    private const uint BonesPlace = 0; // uniform buffer binding of the Bones block; 0 is the default

    private readonly GL gl;
    private readonly DeviceTextures textures;
    private readonly DeviceMeshes meshes;
    private readonly SurfacePrograms programs;
    private readonly ShaderProgram shadow;
    private readonly uint bones;

    public SurfaceDrawer(GL gl, DeviceTextures textures, DeviceMeshes meshes)
    {
        this.gl = gl;
        this.textures = textures;
        this.meshes = meshes;
        programs = new SurfacePrograms(gl, "surface");
        shadow = new ShaderProgram(gl, "shadow", "shadow");
        bones = gl.GenBuffer();
        // Gives the buffer storage and a valid binding before any real matrices arrive, so that
        // rigid draws also find a block of full size bound.
        SendBones(new Matrix4x4[FrameBones.PerMesh]);
    }

    public void FreeShaders() => programs.Free();

    /// <summary>Uploads the skinning matrices of all meshes in one buffer.</summary>
    public void SendBones(ReadOnlySpan<Matrix4x4> all)
    {
        if (all.IsEmpty)
            return;
        gl.BindBuffer(BufferTargetARB.UniformBuffer, bones);
        gl.BufferData(BufferTargetARB.UniformBuffer, all, BufferUsageARB.StreamDraw);
        gl.BindBufferRange(BufferTargetARB.UniformBuffer, BonesPlace, bones, 0, (nuint)(FrameBones.PerMesh * sizeof(Matrix4x4)));
    }

    public void DrawShadows(ReadOnlySpan<SurfaceDraw> draws, in Matrix4x4 toSunMap)
    {
        // Without culling, open or thin meshes cast a shadow whichever side faces the sun.
        gl.Disable(EnableCap.CullFace);
        shadow.Use();
        shadow.Set("toSunMap", toSunMap);
        foreach (ref readonly var draw in draws)
        {
            Place(shadow, draw);
            DrawGroup(draw);
        }
    }

    public void DrawSolid(ReadOnlySpan<SurfaceDraw> draws, in Light light)
    {
        programs.Begin(light);
        foreach (ref readonly var draw in draws)
            DrawItself(draw);
        // Outlines follow in a second pass, when the depths of all solid surfaces are already
        // there to hide them.
        foreach (ref readonly var draw in draws)
        {
            if (draw.Material.HasOutline)
                DrawOutline(draw);
        }
    }

    /// <summary>Draws transparent surfaces back to front, each with its outline. Uses the light set by <see cref="DrawSolid"/>.</summary>
    public void DrawSeeThrough(ReadOnlySpan<SurfaceDraw> draws)
    {
        foreach (ref readonly var draw in draws)
        {
            DrawItself(draw);
            if (draw.Material is { HasOutline: true, IsSeeThrough: false })
                DrawOutline(draw);
        }
    }

    private void DrawItself(in SurfaceDraw draw)
    {
        if (draw.Material.HasBothSides)
            gl.Disable(EnableCap.CullFace);
        else
            gl.Enable(EnableCap.CullFace);
        // Needed for each draw, since an outline drawn before leaves front faces culled.
        gl.CullFace(TriangleFace.Back);
        textures.Bind(draw.Material.Picture);
        Place(programs.Use(draw.Material, isEdge: false), draw);
        DrawGroup(draw);
    }

    // The outline is an inverted hull: the back faces, slightly enlarged.
    private void DrawOutline(in SurfaceDraw draw)
    {
        gl.Enable(EnableCap.CullFace);
        gl.CullFace(TriangleFace.Front);
        // Only the alpha test reads the picture here, so that the outline follows the holes.
        if (draw.Material.IsCutOut)
            textures.Bind(draw.Material.Picture);
        Place(programs.Use(draw.Material, isEdge: true), draw);
        DrawGroup(draw);
    }

    /// <summary>
    /// The program must be bound already, because uniforms go to the current one. BonesAt counts
    /// matrices, not bytes, and a negative value marks a rigid mesh: at 64 bytes a matrix, BonesAt
    /// 128 binds the range from byte 8192.
    /// </summary>
    private void Place(ShaderProgram program, in SurfaceDraw draw)
    {
        bool bends = draw.BonesAt >= 0;
        program.Set("bends", bends);
        if (bends)
            gl.BindBufferRange(BufferTargetARB.UniformBuffer, BonesPlace, bones, draw.BonesAt * sizeof(Matrix4x4), (nuint)(FrameBones.PerMesh * sizeof(Matrix4x4)));
        else
            program.Set("stands", draw.Place);
    }

    private void DrawGroup(in SurfaceDraw draw)
    {
        var group = draw.Mesh.Groups[draw.Group];
        gl.BindVertexArray(meshes.Find(draw.Mesh).Array);
        // Start counts indices while OpenGL wants a byte offset into the vertex array's index
        // buffer: Start 300 becomes 1200.
        gl.DrawElements(PrimitiveType.Triangles, (uint)group.Count, DrawElementsType.UnsignedInt, (void*)(group.Start * sizeof(int)));
    }
}
