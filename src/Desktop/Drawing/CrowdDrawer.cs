/*
 * Draws a crowd by sending the visible members to the GPU as one instance buffer, from which each
 * figure's mesh draws its own run. Draw makes the lit pass and, if the material has an outline, a
 * second pass for it; DrawShadows makes a pass with the sun's matrix and frustum. Both go through
 * DrawSeen, which collects and uploads the members, and then DrawFigures, which issues the draw
 * calls. The passes overwrite the same array and buffer, so each has to issue its draws before the
 * next begins.
 */
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Draws the crowd with one instanced draw call per mesh. Culled spectators are not uploaded.</summary>
internal sealed unsafe class CrowdDrawer
{
    private const int MostPeople = 16384;

    // Instance attributes start at location 4, in place of the joints and weights, which crowd meshes do not use.
    private static readonly VertexLayout<CrowdMember> layout = new(4, true, new(nameof(CrowdMember.Place), 4), new(nameof(CrowdMember.Scale), 2),
        VertexPart.Color(nameof(CrowdMember.TeamColor)), VertexPart.Color(nameof(CrowdMember.Skin)),
        VertexPart.Color(nameof(CrowdMember.Hair)), VertexPart.Color(nameof(CrowdMember.Trousers)));

    private readonly GL gl;
    private readonly DeviceMeshes meshes;
    private readonly DeviceTextures textures;
    private readonly SurfacePrograms programs;
    private readonly ShaderProgram shadow;
    private readonly uint people;
    private readonly uint array;
    private readonly CrowdMember[] seen = new CrowdMember[MostPeople];

    public CrowdDrawer(GL gl, DeviceTextures textures, DeviceMeshes meshes)
    {
        this.gl = gl;
        this.textures = textures;
        this.meshes = meshes;
        programs = new SurfacePrograms(gl, "crowd");
        shadow = new ShaderProgram(gl, "crowd", "shadow");
        people = gl.GenBuffer();
        array = gl.GenVertexArray();
    }

    public void FreeShaders() => programs.Free();

    public void Draw(Crowd crowd, in Light light)
    {
        // Only the first material counts, for all figures; with an empty list or a null first
        // entry nothing is drawn.
        if (crowd.SharedMaterials is not [{ } material, ..])
            return;
        textures.Bind(null);
        gl.Enable(EnableCap.CullFace);
        gl.CullFace(TriangleFace.Back);
        programs.Begin(light);
        TellMovement(programs.Use(material, isEdge: false), crowd);
        DrawSeen(crowd, light.View.Frustum, light.View.Eye, float.MaxValue);
        if (!material.HasOutline)
            return;
        // With front faces culled, only the far sides of the figures remain to form the outline.
        // Members are collected again because OutlineReach may leave out some that the first pass
        // drew.
        gl.CullFace(TriangleFace.Front);
        TellMovement(programs.Use(material, isEdge: true), crowd);
        DrawSeen(crowd, light.View.Frustum, light.View.Eye, crowd.OutlineReach);
    }

    public void DrawShadows(Crowd crowd, in Matrix4x4 toSunMap, in Frustum sun)
    {
        if (crowd.SharedMaterials is not [{ CastsShadow: true }, ..])
            return;
        shadow.Use();
        shadow.Set("toScreen", toSunMap);
        TellMovement(shadow, crowd);
        DrawSeen(crowd, sun, default, float.MaxValue);
    }

    private static void TellMovement(ShaderProgram program, Crowd crowd)
    {
        // Wrapping at an hour keeps the number small enough for a float to hold steps well below a
        // millisecond; the value jumps back to 0 at each wrap.
        program.Set("time", (float)(Game.Current.Clock.GameNow % 3600));
        program.Set("excitement", crowd.Excitement);
    }

    private void DrawSeen(Crowd crowd, in Frustum frustum, Vector3 eye, float reach)
    {
        Span<int> perFigure = stackalloc int[crowd.Figures.Length];
        perFigure.Clear();
        // Fills seen from its beginning and perFigure with one count per figure. DrawFigures
        // relies on the members lying grouped in the order of crowd.Figures.
        int count = crowd.CopyVisible(frustum, eye, reach, seen, perFigure);
        if (count == 0)
            return;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, people);
        gl.BufferData<CrowdMember>(BufferTargetARB.ArrayBuffer, seen.AsSpan(0, count), BufferUsageARB.StreamDraw);
        DrawFigures(crowd, perFigure);
    }

    private void DrawFigures(Crowd crowd, ReadOnlySpan<int> perFigure)
    {
        // Index in the buffer of the current figure's first member. Counts of 3, 0 and 2 give the
        // first figure members 0 to 2, skip the second, and start the third at 3.
        int start = 0;
        for (int i = 0; i < perFigure.Length; i++)
        {
            if (perFigure[i] == 0)
                continue;
            var mesh = crowd.Figures[i];
            // This has to precede binding the array: a first upload binds the mesh's own vertex
            // array, and the calls below would then change that one.
            var sent = meshes.Find(mesh);
            gl.BindVertexArray(array);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, sent.Vertices);
            DeviceMeshes.Layout.Describe(gl);
            gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, sent.Indices);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, people);
            layout.Describe(gl, start); // OpenGL 3.3 has no base instance, so offset the attribute pointers instead
            gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)mesh.Indices.Length, DrawElementsType.UnsignedInt, null, (uint)perFigure[i]);
            start += perFigure[i];
        }
    }
}
