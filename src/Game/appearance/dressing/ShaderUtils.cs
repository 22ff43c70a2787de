namespace Sevens.Appearance;

/// <summary>Helps old graphics devices, which cannot do what our light needs: there people are drawn without any.</summary>
public static class ShaderUtils
{
    /// <summary>Call it for whatever is newly shown.</summary>
    public static void ChangeShaderIfNeeded(SceneObject shown)
    {
        if (TavrelBack.Instance.supportsVTF)
            return;
        var renderers = new List<Renderer>();
        shown.GetAllBelow(renderers, hidden: true);
        ChangeShaderToRenderers(renderers);
    }

    public static void ChangeShaderToRenderers(List<Renderer> renderers)
    {
        foreach (var renderer in renderers)
        {
            foreach (var material in renderer.Materials)
            {
                if (material?.Shader == Material.Toon)
                    material.Shader = Material.Unlit;
            }
        }
    }
}
