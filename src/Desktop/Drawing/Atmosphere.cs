/*
 * Draws two effects without vertex data: the shaders make the positions from the vertex number and
 * the uniforms set here. Both methods switch the depth test off and on again, leave face culling
 * off and do not touch blending, so the caller must set what it needs.
 */
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Draws the sky behind the world, and rain or snow in front of it.</summary>
internal sealed class Atmosphere
{
    private const uint Raindrops = 1300;
    private const uint Snowflakes = 360;

    private readonly GL gl;
    private readonly ShaderProgram sky;
    private readonly ShaderProgram weather;
    private readonly uint nothing;

    public Atmosphere(GL gl)
    {
        this.gl = gl;
        sky = new ShaderProgram(gl, "sky", "sky");
        weather = new ShaderProgram(gl, "weather", "weather");
        nothing = gl.GenVertexArray(); // empty: the vertex shaders generate the positions
    }

    public void FreeShaders() => weather.Free();

    /// <param name="up">1, or -1 when rendering upside down into a texture.</param>
    public void DrawSky(in Light light, float up)
    {
        var view = light.View;
        var mood = light.Mood;
        // Without the depth test no depth is written either, so the world drawn afterwards covers
        // the sky.
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        sky.Use();
        sky.Set("right", view.Right * view.HalfWidth);
        sky.Set("up", view.Up * view.HalfHeight * up);
        sky.Set("forward", view.Forward);
        sky.Set("stars", mood.Stars);
        sky.Set("top", mood.SkyTop);
        sky.Set("middle", mood.SkyMiddle);
        sky.Set("horizon", mood.SkyHorizon);
        gl.BindVertexArray(nothing);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>
    /// Must come after the world, since it ignores depth. Normal weather draws nothing and changes
    /// no state.
    /// </summary>
    public void DrawWeather(in Light light)
    {
        if (light.Mood.Weather == Weather.Normal)
            return;
        var view = light.View;
        bool isSnow = light.Mood.Weather == Weather.Snow;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        weather.Use();
        weather.Set("isSnow", isSnow);
        // Wrapped each hour before the cast, because a float loses fine steps as it grows; below
        // 3600 they stay under 0.25 ms.
        weather.Set("time", (float)(Game.Current.Clock.GameNow % 3600));
        weather.Set("screen", view.Size);
        weather.Set("halfSize", new Vector2(view.HalfWidth, view.HalfHeight));
        weather.Set("eyeAside", new Vector2(Vector3.Dot(view.Eye, view.Right), Vector3.Dot(view.Eye, view.Up)));
        gl.BindVertexArray(nothing);
        // Each drop or flake is one instance, a strip of four vertices.
        gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, isSnow ? Snowflakes : Raindrops);
        gl.Enable(EnableCap.DepthTest);
    }
}
