namespace Sevens.Engine;

/// <summary>
/// Toon shading settings of a surface: two light tones, a rim light and an outline. Start from <see cref="Person"/> or
/// <see cref="Thing"/>; renderers make their own copies.
/// </summary>
public sealed class Material
{
    public const string Toon = "Toon";

    /// <summary>Shader name for a surface without lighting.</summary>
    public const string Unlit = "Unlit/TextureColorUnlit";

    public string Name { get; set; } = "";
    public string Shader { get; set; } = Toon;

    /// <summary>Multiplied with the texture and the vertex colours.</summary>
    public Color Color { get; set; } = Color.White;

    public Texture? Picture { get; set; }

    /// <summary>Blends the texture over the colour, like a face on skin, instead of multiplying them.</summary>
    public bool IsPictureOnTop { get; set; }

    // ---- light

    /// <summary>Rim light strength: 1 for people, 0 for buildings.</summary>
    public float Rim { get; set; }

    /// <summary>Reduces self-shadowing; 1 for people, so that a head does not darken its own face and shirt.</summary>
    public float Soft { get; set; }

    public bool HasOutline { get; set; }

    /// <summary>Emission: how much of its colour is unaffected by shadow.</summary>
    public float Glow { get; set; }

    /// <summary>Lowers the colour contrast with distance, so that a colourful crowd does not hide the ball.</summary>
    public float Calm { get; set; }

    /// <summary>Strength of the grass detail texture at close range.</summary>
    public float Grass { get; set; }

    public float Wet { get; set; }

    /// <summary>Amount of snow on upward-facing surfaces.</summary>
    public float Snow { get; set; }

    // ---- transparency and culling

    /// <summary>The texture is alpha-tested. Such a surface casts no shadow.</summary>
    public bool IsCutOut { get; set; }

    /// <summary>Alpha-blended: drawn after opaque surfaces, without an outline.</summary>
    public bool IsSeeThrough { get; set; }

    public bool HasBothSides { get; set; }
    public bool CastsShadow { get; set; } = true;

    /// <summary>Preset for footballers, the ball and guests.</summary>
    public static Material Person => new() { Rim = 1, Soft = 1, HasOutline = true };

    /// <summary>Preset for stands, boards and furniture.</summary>
    public static Material Thing => new();

    /// <summary>Creates a material from a model's surface, with the lighting settings of another material.</summary>
    public static Material From(Surface surface, Material like)
    {
        var made = like.Copy();
        made.Name = surface.Name;
        made.Color = surface.Color;
        made.Picture = surface.Picture == null ? null : Resources.Load<Texture>(surface.Picture);
        made.Glow = surface.Glow;
        made.IsCutOut = surface.IsCutOut;
        made.IsSeeThrough = surface.IsSeeThrough;
        made.HasBothSides = surface.HasBothSides;
        return made;
    }

    public Material Copy()
    {
        var copy = (Material)MemberwiseClone();
        copy.Owner = null;
        return copy;
    }

    /// <summary>The renderer whose own copy this is.</summary>
    internal Renderer? Owner { get; set; }

    /// <summary>True if fully transparent, like an empty clothing layer; it is then not drawn.</summary>
    internal bool IsUnseen => Picture == null ? Color.A < 0.02f : Picture.IsClear;
}
