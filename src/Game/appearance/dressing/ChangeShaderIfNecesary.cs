namespace Sevens.Appearance;

/// <summary>For things that are in a scene from its start: see <see cref="ShaderUtils"/>.</summary>
public sealed class ChangeShaderIfNecesary : Component
{
    public SceneObject renderer = null!;

    protected override void OnFirstFrame() => ShaderUtils.ChangeShaderIfNeeded(renderer);
}
