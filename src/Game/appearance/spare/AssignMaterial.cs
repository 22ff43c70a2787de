namespace Sevens.Appearance;

/// <summary>Sets a material's texture to <c>texture</c> when enabled and to <c>emptyTexture</c> when disabled.</summary>
public sealed class AssignMaterial : Component
{
    public MeshRenderer renderer = null!;

    /// <summary>Index of the material slot.</summary>
    public int materialNumber;

    public Texture? texture;
    public Texture? emptyTexture;

    protected override void OnEnabled() => renderer.Materials[materialNumber]!.Picture = texture;

    protected override void OnDisabled() => renderer.Materials[materialNumber]!.Picture = emptyTexture;
}
