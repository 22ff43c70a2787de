using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Draws meshes: first as they are, then the dark edge of those that have one.</summary>
internal sealed unsafe class SurfaceDrawer
{
    private const uint BonesPlace = 0;

    private readonly GL gl;
    private readonly DeviceTextures textures;
    private readonly DeviceMeshes meshes;
    private readonly ShaderProgram surface;
    private readonly ShaderProgram shadow;
    private readonly uint bones;

    public SurfaceDrawer(GL gl, DeviceTextures textures, DeviceMeshes meshes)
    {
        (this.gl, this.textures, this.meshes) = (gl, textures, meshes);
        surface = new ShaderProgram(gl, "surface", "surface");
        shadow = new ShaderProgram(gl, "shadow", "shadow");
        surface.SetBlock("Bones", BonesPlace);
        shadow.SetBlock("Bones", BonesPlace);
        Light.SetUnits(surface);
        bones = gl.GenBuffer();
        SendBones(new Matrix4x4[FrameBones.PerMesh]);
    }

    /// <summary>The joints of all bodies at once.</summary>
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
        light.TellSurfaces(surface);
        surface.Set("outline", 0);
        foreach (ref readonly var draw in draws)
            DrawItself(draw);

        BeginOutlines(light);
        foreach (ref readonly var draw in draws)
        {
            if (draw.Material.HasOutline)
                DrawOutline(draw);
        }
    }

    /// <summary>One after the other, from far to near, each with its edge.</summary>
    public void DrawSeeThrough(ReadOnlySpan<SurfaceDraw> draws, in Light light)
    {
        surface.Use();
        foreach (ref readonly var draw in draws)
        {
            surface.Set("outline", 0);
            DrawItself(draw);
            if (draw.Material is not { HasOutline: true, IsSeeThrough: false })
                continue;
            BeginOutlines(light);
            DrawOutline(draw);
        }
    }

    private void DrawItself(in SurfaceDraw draw)
    {
        if (draw.Material.HasBothSides)
            gl.Disable(EnableCap.CullFace);
        else
            gl.Enable(EnableCap.CullFace);
        gl.CullFace(TriangleFace.Back);
        Tell(surface, draw.Material);
        textures.Bind(draw.Material.Picture);
        Place(surface, draw);
        DrawGroup(draw);
    }

    private void BeginOutlines(in Light light)
    {
        gl.Enable(EnableCap.CullFace);
        gl.CullFace(TriangleFace.Front);
        surface.Set("outline", light.Outline);
    }

    // Its edge asks the picture only for holes.
    private void DrawOutline(in SurfaceDraw draw)
    {
        Tell(surface, draw.Material);
        if (draw.Material.IsCutOut)
            textures.Bind(draw.Material.Picture);
        Place(surface, draw);
        DrawGroup(draw);
    }

    public static void Tell(ShaderProgram program, Material material)
    {
        var tint = material.Color;
        program.Set("tint", new Vector4(tint.R, tint.G, tint.B, tint.A));
        program.Set("hasPicture", material.Picture != null);
        program.Set("isPictureOnTop", material.IsPictureOnTop);
        program.Set("rim", material.Rim);
        program.Set("soft", material.Soft);
        program.Set("glow", material.Shader == Material.Toon ? material.Glow : 1);
        program.Set("calm", material.Calm);
        program.Set("grass", material.Grass);
        program.Set("wet", material.Wet);
        program.Set("snow", material.Snow);
    }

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
        gl.DrawElements(PrimitiveType.Triangles, (uint)group.Count, DrawElementsType.UnsignedInt, (void*)(group.Start * sizeof(int)));
    }
}
