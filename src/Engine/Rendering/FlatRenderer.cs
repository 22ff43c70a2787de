namespace Sevens.Engine;

/// <summary>Base class of renderers that generate quads for each view in place of a mesh: sprites, text, trails and particles.</summary>
public abstract class FlatRenderer : Renderer
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Uses additive blending, as for a flame.</summary>
    public bool IsLight { get; set; }

    internal abstract void AddQuads(FlatList list, in View view);
}
