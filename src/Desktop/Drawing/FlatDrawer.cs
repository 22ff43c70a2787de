/*
 * Draws a list of quads in batches that share one vertex buffer and one index buffer. The
 * constructor records the vertex layout and index binding in the vertex array; Draw then uploads
 * the list's vertices, enlarges the index buffer if needed, and issues one call per batch in list
 * order. It changes blending, depth writes and culling, and at the end sets the first two for the
 * drawing that follows, but leaves culling off.
 */
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Draws the world-space quads: sprites, decals, text, trails and particles.</summary>
internal sealed unsafe class FlatDrawer
{
    private const float CoverOfLight = 0.5f;

    private readonly GL gl;
    private readonly DeviceTextures textures;
    private readonly ShaderProgram program;
    private readonly uint array;
    private readonly uint vertices;
    private readonly uint indices;
    private int quads;

    public FlatDrawer(GL gl, DeviceTextures textures)
    {
        this.gl = gl;
        this.textures = textures;
        program = new ShaderProgram(gl, "flat", "flat");
        array = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        new VertexLayout<FlatVertex>(0, false, new(nameof(FlatVertex.Position), 3), new(nameof(FlatVertex.Uv), 2), VertexPart.Color(nameof(FlatVertex.Color))).Describe(gl);
        MakeIndices(1024);
    }

    public void Draw(FlatList list, in Light light)
    {
        if (list.VertexCount == 0)
            return;
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, list.Vertices, BufferUsageARB.StreamDraw);
        // Makes room for twice the quads needed, so a slowly growing list does not rebuild the
        // indices every frame: 5000 vertices are 1250 quads, above the initial 1024, so 2500 are
        // made.
        if (list.VertexCount / 4 > quads)
            MakeIndices(list.VertexCount / 2);

        program.Use();
        light.TellFog(program);
        gl.Disable(EnableCap.CullFace);
        // Without depth writes, a transparent quad cannot hide what is drawn behind it later.
        gl.DepthMask(false);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha); // the shader outputs premultiplied alpha
        foreach (ref readonly var batch in list.Batches)
        {
            program.Set("cover", batch.Kind == FlatKind.Light ? CoverOfLight : 1);
            program.Set("isLetters", batch.Kind == FlatKind.Letters);
            textures.Bind(batch.Picture);
            // Start and Count are in vertices, four per quad, while OpenGL wants an index count
            // and a byte offset. Start 8 is quad 2, index 12, byte 48.
            gl.DrawElements(PrimitiveType.Triangles, (uint)(batch.Count / 4 * 6), DrawElementsType.UnsignedInt, (void*)(batch.Start / 4 * 6 * sizeof(int)));
        }

        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.DepthMask(true);
    }

    // One index buffer serves all quads (two triangles each); it only grows.
    private void MakeIndices(int count)
    {
        quads = count;
        int[] corners = new int[count * 6];
        for (int i = 0; i < count; i++)
        {
            // Corners run 0, 1, 2 and then 2, 3, 0, so the triangles share a diagonal; the second
            // quad gets 4, 5, 6, 6, 7, 4.
            for (int j = 0; j < 6; j++)
                corners[i * 6 + j] = i * 4 + (j < 3 ? j : (j - 1) % 4);
        }

        // This binding belongs to the bound vertex array, so callers bind array first.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
    }
}
