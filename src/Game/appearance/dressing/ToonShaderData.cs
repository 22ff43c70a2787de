/*
 * Copies its three values into the global shader values on its first frame, so a later change to
 * these fields does not reach the shaders through this component.
 */
namespace Sevens.Appearance;

/// <summary>The colour of all shadows in a scene.</summary>
public sealed class ToonShaderData : Component
{
    public Color ToonShaderShadowColor = Color.White;
    public float ToonShaderLightmapOpacity;
    public float ToonShaderShadowFalloff;

    protected override void OnFirstFrame()
    {
        var values = ShaderValues.Global;
        values.SetColor("_ToonShaderShadowColor", ToonShaderShadowColor);
        values.SetNumber("_ToonShaderLightmapOpacity", ToonShaderLightmapOpacity);
        values.SetNumber("_ToonShaderShadowFalloff", ToonShaderShadowFalloff);
    }
}
