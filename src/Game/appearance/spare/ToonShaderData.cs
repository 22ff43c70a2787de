namespace Sevens.Appearance;

/// <summary>Sets the scene's global toon shader values, such as the shadow colour.</summary>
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
