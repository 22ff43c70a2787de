using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>
/// The variants of the surface shader, one per combination of features. Each is compiled on first use, and gets a view's light
/// uniforms when that view first uses it.
/// </summary>
/// <param name="vertex">Name of the vertex shader.</param>
internal sealed class SurfacePrograms(GL gl, string vertex)
{
    /// <summary>Shader features. Their names in upper case are the shader's preprocessor symbols.</summary>
    [Flags]
    private enum Parts { None, Edge = 1, Holes = 2, Grass = 4, Water = 8, Picture = 16 }

    private const int Versions = 32;

    private readonly ShaderProgram?[] versions = new ShaderProgram?[Versions];
    private readonly int[] toldOf = new int[Versions];
    private Light light;
    private int lights;

    /// <summary>Sets the light for the following draws.</summary>
    public void Begin(in Light of)
    {
        light = of;
        lights++;
    }

    /// <summary>Binds the variant for a material or its outline, and sets the uniforms.</summary>
    public ShaderProgram Use(Material material, bool isEdge)
    {
        int version = (int)PartsFor(material, isEdge);
        var program = versions[version] ??= Make((Parts)version);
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

    public void Free()
    {
        foreach (var version in versions)
            version?.Free();
        Array.Clear(versions);
        Array.Fill(toldOf, -1);
    }

    private Parts PartsFor(Material material, bool isEdge)
    {
        var parts = material.IsCutOut || material.IsSeeThrough ? Parts.Holes : Parts.None;
        if (material.Picture != null && (!isEdge || parts == Parts.Holes)) // an outline needs the texture only for the alpha test
            parts |= Parts.Picture;
        if (isEdge)
            return parts | Parts.Edge;
        if (material.Grass > 0 && light.ShowsBlades)
            parts |= Parts.Grass;
        return material.Wet > 0 ? parts | Parts.Water : parts;
    }

    private ShaderProgram Make(Parts parts)
    {
        var defines = Enum.GetValues<Parts>().Where(part => part != Parts.None && parts.HasFlag(part)).Select(part => part.ToString().ToUpperInvariant());
        var made = new ShaderProgram(gl, vertex, "surface", ["CHOSEN", .. defines]);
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
