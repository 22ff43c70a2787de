namespace Sevens.Engine;

/// <summary>How a surface takes light: flat colours in two tones, a pale rim, a dark outline.</summary>
public sealed class Material
{
    public string Name { get; set; } = "";

    /// <summary>Multiplies the picture and the colours at the mesh's corners.</summary>
    public Color Color { get; set; } = Color.White;

    public Texture? Picture { get; set; }

    public Material Copy() => (Material)MemberwiseClone();
}
