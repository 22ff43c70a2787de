namespace Sevens.Engine;

/// <summary>What has no mesh, but lays flat pictures into the world anew for every view: sprites, words, trails, particles.</summary>
public abstract class FlatRenderer : Renderer
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Adds its light to what lies behind, like a flame.</summary>
    public bool IsLight { get; set; }

    internal abstract void Lay(FlatList list, in View view);
}
