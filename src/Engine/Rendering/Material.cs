namespace Sevens.Engine;

/// <summary>
/// How a surface takes light: flat colours in two tones, a pale rim, a dark outline.
/// Start from <see cref="Person"/> or <see cref="Thing"/>; a renderer keeps copies of its own.
/// </summary>
public sealed class Material
{
    public const string Toon = "Toon";

    /// <summary>Takes no light at all.</summary>
    public const string Unlit = "Unlit/TextureColorUnlit";

    private ShaderValues? named;

    public string Name { get; set; } = "";
    public string Shader { get; set; } = Toon;

    /// <summary>Multiplies the picture and the colours at the mesh's corners.</summary>
    public Color Color { get; set; } = Color.White;

    public Texture? Picture { get; set; }

    /// <summary>The picture lies over the colour, like a face on skin, instead of being multiplied by it.</summary>
    public bool IsPictureOnTop { get; set; }

    // ---- light

    /// <summary>How pale its edge against the sky is: 1 for people, 0 for buildings.</summary>
    public float Rim { get; set; }

    /// <summary>1 for people: no head may darken its own face and shirt.</summary>
    public float Soft { get; set; }

    public bool HasOutline { get; set; }

    /// <summary>How much of its colour no shadow can take.</summary>
    public float Glow { get; set; }

    /// <summary>Pulls its colours together when it is far away: a loud crowd would hide the ball.</summary>
    public float Calm { get; set; }

    /// <summary>How much of the blades of grass is seen from near.</summary>
    public float Grass { get; set; }

    public float Wet { get; set; }

    /// <summary>How much snow lies on what faces the sky.</summary>
    public float Snow { get; set; }

    // ---- shape

    /// <summary>Its picture has holes. They let no light through: what has holes casts no shadow.</summary>
    public bool IsCutOut { get; set; }

    /// <summary>Drawn after what is solid, without an outline.</summary>
    public bool IsSeeThrough { get; set; }

    public bool HasBothSides { get; set; }
    public bool CastsShadow { get; set; } = true;

    /// <summary>Footballers, the ball, guests.</summary>
    public static Material Person => new() { Rim = 1, Soft = 1, HasOutline = true };

    /// <summary>Stands, boards, furniture.</summary>
    public static Material Thing => new();

    /// <summary>As the workshop made it, lit like another material.</summary>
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
        copy.named = named?.Copy();
        copy.Owner = null;
        return copy;
    }

    // ---- values by name: those the light knows are the properties above, others are only kept

    public Color GetColor(string name) => name is "_Color" or "_BaseColor" ? Color : named?.GetColor(name) ?? Color.White;

    public void SetColor(string name, Color value)
    {
        if (name is "_Color" or "_BaseColor")
            Color = value;
        else
            (named ??= new ShaderValues()).SetColor(name, value);
    }

    public float GetNumber(string name) => named?.GetNumber(name) ?? 0;

    public void SetNumber(string name, float value) => (named ??= new ShaderValues()).SetNumber(name, value);

    public Texture? GetPicture(string name) => name is "_MainTex" or "_BaseMap" ? Picture : named?.GetPicture(name);

    public void SetPicture(string name, Texture? value)
    {
        if (name is "_MainTex" or "_BaseMap")
            Picture = value;
        else
            (named ??= new ShaderValues()).SetPicture(name, value);
    }

    /// <summary>The renderer whose own copy this is.</summary>
    internal Renderer? Owner { get; set; }

    /// <summary>A layer on which nothing is worn.</summary>
    internal bool IsUnseen => Picture == null ? Color.A < 0.02f : Picture.IsClear;
}
