namespace Sevens.Engine;

/// <summary>Makes an object visible. Materials lie in numbered slots; an empty slot is not drawn.</summary>
public abstract class Renderer : Component
{
    private Material?[] materials = [];

    /// <summary>
    /// Reading gives this renderer's own copies: recolouring one footballer leaves the others alone. Writing replaces the list.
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

    /// <summary>See-through things of a higher order are drawn later, whatever their distance.</summary>
    public int Order { get; set; }

    /// <summary>As they are, shared ones too: for drawing.</summary>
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
