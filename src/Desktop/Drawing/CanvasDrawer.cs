/*
 * Draws the UI from one draw list per frame. Begin fetches the list and uploads its vertices, then
 * DrawBehind and DrawOver each draw their share of its batches, so Begin must run before both.
 * Each batch binds either a picture or a glyph atlas, whose texture is brought up to date just
 * before use.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Draws the UI: backdrop canvases behind the 3D world, the others over it.</summary>
internal sealed unsafe class CanvasDrawer
{
    private readonly GL gl;
    private readonly DeviceTextures textures;
    private readonly ShaderProgram program;
    private readonly uint array;
    private readonly uint vertices;
    private readonly Dictionary<GlyphAtlas, SheetTexture> sheets = [];
    private CanvasDrawList? picture;

    public CanvasDrawer(GL gl, DeviceTextures textures)
    {
        this.gl = gl;
        this.textures = textures;
        program = new ShaderProgram(gl, "canvas", "canvas");
        array = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        // The layout is recorded in the bound array together with the buffer bound at that moment,
        // so both are bound first. Draw then needs to bind only the array.
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        new VertexLayout<CanvasVertex>(0, false, new(nameof(CanvasVertex.Position), 2), new(nameof(CanvasVertex.Uv), 2), VertexPart.Color(nameof(CanvasVertex.Color))).Describe(gl);
    }

    /// <summary>Builds the UI draw list and uploads its vertices. Call it once per frame, before drawing.</summary>
    public void Begin()
    {
        picture = Game.Current.Interface.Paint();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<CanvasVertex>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(picture.Vertices), BufferUsageARB.StreamDraw);
    }

    /// <summary>
    /// Behind is the index where the list splits: with 5 batches and Behind 2, this draws batches 0
    /// and 1, and DrawOver draws 2 to 4.
    /// </summary>
    public void DrawBehind(Vector2 screen) => Draw(screen, 0, picture!.Behind);

    public void DrawOver(Vector2 screen) => Draw(screen, picture!.Behind, picture.Batches.Count);

    private void Draw(Vector2 screen, int from, int to)
    {
        if (from == to)
            return;
        gl.BindVertexArray(array);
        program.Use();
        program.Set("screen", screen);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        // Alpha has its own factors so that a translucent batch does not make an opaque target
        // see-through: 0.5 over 1 gives 0.5 + 0.5 = 1, where SrcAlpha would give 0.75.
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Enable(EnableCap.ScissorTest);
        for (int i = from; i < to; i++)
        {
            var batch = picture!.Batches[i];
            program.Set("isLetters", batch.Letters != null);
            if (batch.Letters != null)
                Bind(batch.Letters);
            else
                textures.Bind(batch.Picture);
            // The scissor stays set between draws, so a batch without an area must reset it to the
            // whole screen.
            Limit(batch.Area ?? new Rect(0, 0, screen.X, screen.Y));
            gl.DrawArrays(PrimitiveType.Triangles, batch.Start, (uint)batch.Count);
        }

        // Left on, the scissor would also cut off later drawing and clearing.
        gl.Disable(EnableCap.ScissorTest);
    }

    private void Limit(Rect area)
    {
        // Rounds the edges rather than the width, so that touching areas share an edge: 10.4 to
        // 20.6 becomes 10 to 21. Max stops an inverted area from reaching the unsigned cast as a
        // negative size.
        int left = (int)MathF.Round(area.X), bottom = (int)MathF.Round(area.Y);
        gl.Scissor(left, bottom, (uint)Math.Max(0, MathF.Round(area.Right) - left), (uint)Math.Max(0, MathF.Round(area.Top) - bottom));
    }

    // ---- glyph atlas

    private void Bind(GlyphAtlas sheet)
    {
        gl.ActiveTexture(TextureUnit.Texture0);
        if (!sheets.TryGetValue(sheet, out var texture))
            sheets[sheet] = texture = new SheetTexture(gl.GenTexture());
        gl.BindTexture(TextureTarget.Texture2D, texture.Id);
        // A new texture has side 0, so its first use allocates it, as does any later change of the
        // atlas's size.
        if (texture.Side != sheet.Side)
            MakeRoom(sheet, texture);
        if (!sheet.TakeChanges(out int firstRow, out int rows))
            return;
        // Whole rows are sent, at one byte per pixel: with side 512, row 3 starts at byte 1536.
        fixed (byte* changed = &sheet.Pixels[firstRow * sheet.Side])
            gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, firstRow, (uint)sheet.Side, (uint)rows, PixelFormat.Red, PixelType.UnsignedByte, changed);
    }

    private void MakeRoom(GlyphAtlas sheet, SheetTexture texture)
    {
        texture.Side = sheet.Side;
        fixed (byte* all = sheet.Pixels)
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.R8, (uint)sheet.Side, (uint)sheet.Side, 0, PixelFormat.Red, PixelType.UnsignedByte, all);
        // OpenGL's default minifying filter expects mipmaps, and without them the texture would
        // count as incomplete.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
    }

    private sealed class SheetTexture(uint id)
    {
        public uint Id => id;
        public int Side { get; set; }
    }
}
