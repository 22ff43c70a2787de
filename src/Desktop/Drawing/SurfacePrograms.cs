using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>
/// The shader that gives surfaces their light, in as many versions as there are kinds of surfaces: a shirt has no use for puddles.
/// Each is made when it is first needed, and told of a view's light when the view first needs it.
/// </summary>
/// <param name="vertex">What places the surfaces.</param>
internal sealed class SurfacePrograms(GL gl, string vertex)
{
    private static readonly string[] parts = ["EDGE", "HOLES", "GRASS", "WATER", "PICTURE"];

    private readonly ShaderProgram?[] versions = new ShaderProgram?[1 << parts.Length];
    private readonly int[] toldOf = new int[1 << parts.Length];
    private Light light;
    private int lights;

    /// <summary>Draws with this light from now on.</summary>
    public void Begin(in Light of)
    {
        light = of;
        lights++;
    }

    /// <summary>Ready to draw a material, or its dark edge.</summary>
    public ShaderProgram Use(Material material, bool isEdge)
    {
        int version = VersionFor(material, isEdge);
        var program = versions[version] ??= Make(version);
        program.Use();
        if (toldOf[version] != lights)
        {
            toldOf[version] = lights;
            light.TellSurfaces(program);
        }

        program.Set("outline", isEdge ? light.Outline : 0);
        Tell(program, material);
        return program;
    }

    // An edge asks the picture only for holes.
    private int VersionFor(Material material, bool isEdge)
    {
        bool hasHoles = material.IsCutOut || material.IsSeeThrough, hasPicture = material.Picture != null;
        if (isEdge)
            return 1 | (hasHoles ? 2 : 0) | (hasHoles && hasPicture ? 16 : 0);
        return (hasHoles ? 2 : 0) | (material.Grass > 0 && light.ShowsBlades ? 4 : 0) | (material.Wet > 0 ? 8 : 0) | (hasPicture ? 16 : 0);
    }

    private ShaderProgram Make(int version)
    {
        var made = new ShaderProgram(gl, vertex, "surface", ["CHOSEN", .. parts.Where((_, i) => (version >> i & 1) != 0)]);
        made.Use();
        made.SetUnit("picture", Light.PictureUnit);
        made.SetUnit("sunMap", Light.SunMapUnit);
        made.SetUnit("grassDetail", Light.GrassUnit);
        return made;
    }

    private static void Tell(ShaderProgram program, Material material)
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
}
