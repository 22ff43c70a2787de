namespace Sevens.Appearance;

/// <summary>Lays a picture over a part of a model while it is enabled, and another one while it is not.</summary>
public sealed class AssignMaterial : Component
{
    public MeshRenderer renderer = null!;

    /// <summary>Which material of the model.</summary>
    public int materialNumber;

    public Texture? texture;
    public Texture? emptyTexture;

    protected override void OnEnabled() => renderer.Materials[materialNumber]!.Picture = texture;

    protected override void OnDisabled() => renderer.Materials[materialNumber]!.Picture = emptyTexture;
}
