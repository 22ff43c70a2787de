namespace Sevens.Engine;

/// <summary>Makes an object visible. Materials lie in numbered slots; an empty slot is not drawn.</summary>
public abstract class Renderer : Component
{
    private Material?[] materials = [];

    /// <summary>
    /// The getter returns per-renderer copies, so that recolouring one footballer does not affect others. The setter replaces the
    /// list.
    /// </summary>
    public Material?[] Materials
    {
        get
        {
            for (int i = 0; i < materials.Length; i++)
                materials[i] = OwnCopy(materials[i]);
            return materials;
        }
        set
        {
            if (value != materials)
                materials = (Material?[])value.Clone();
            for (int i = 0; i < materials.Length; i++)
            {
                if (materials[i]?.Owner != null)
                    materials[i] = OwnCopy(materials[i]);
            }
        }
    }

    /// <summary>Sort order of transparent objects: higher is drawn later, whatever the distance.</summary>
    public int Order { get; set; }

    /// <summary>The materials without copying, possibly shared with other renderers; for drawing only.</summary>
    internal Material?[] SharedMaterials => materials;

    private Material? OwnCopy(Material? material)
    {
        if (material == null || material.Owner == this)
            return material;
        material = material.Copy();
        material.Owner = this;
        return material;
    }
}
