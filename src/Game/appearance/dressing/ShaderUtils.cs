namespace Sevens.Appearance;

/// <summary>Fallback for old GPUs that cannot run the toon shader: switches materials to the unlit one.</summary>
public static class ShaderUtils
{
    /// <summary>Call it for every newly shown object. Does nothing on a capable GPU.</summary>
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
