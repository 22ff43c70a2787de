namespace Sevens.Appearance;

/// <summary>Applies <see cref="ShaderUtils.ChangeShaderIfNeeded"/> to an object on the first frame.</summary>
public sealed class ChangeShaderIfNecesary : Component
{
    public SceneObject renderer = null!;

    protected override void OnFirstFrame() => ShaderUtils.ChangeShaderIfNeeded(renderer);
}
