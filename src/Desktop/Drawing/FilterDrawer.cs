/*
 * Runs a finished picture through one of two screen shaders with a single triangle. Draw binds
 * everything it needs itself, but leaves depth test, culling and blending off, so later drawing
 * has to enable what it needs.
 */
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Draws a camera's image to the screen through its post-processing filter.</summary>
internal sealed class FilterDrawer(GL gl)
{
    private readonly ShaderProgram vhs = new(gl, "screen", "vhs");
    private readonly ShaderProgram arcade = new(gl, "screen", "arcade");
    private readonly uint nothing = gl.GenVertexArray();

    /// <param name="part">The camera's viewport within the texture, 0 to 1.</param>
    public void Draw(CameraFilter filter, uint picture, Rect part, Vector2 screen)
    {
        // Any filter other than VhsFilter gets the arcade shader.
        var program = filter is VhsFilter ? vhs : arcade;
        program.Use();
        program.Set("time", (float)(Game.Current.Clock.RealNow % 3600));
        program.Set("part", new Vector4(part.X, part.Y, part.Width, part.Height));
        program.Set("screen", screen * part.Size);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, picture);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        // The draw reads no vertex buffers, but a core profile still requires a bound vertex
        // array.
        gl.BindVertexArray(nothing);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
