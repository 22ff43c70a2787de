namespace Sevens.Appearance;

/// <summary>A colour swatch. It lies in the group "coloresPelo" or "coloresPiel" below a <see cref="customizales"/>, and paints that footballer's hair or skin.</summary>
public sealed class ColorPicker : Component
{
    /// <summary>Its main colour is the swatch's.</summary>
    public Material mat = null!;

    public Image picture = null!;

    private customizales Look => Object.Parent!.Parent!.Get<customizales>()!;

    protected override void OnFirstFrame() => picture.Color = mat.Color;

    /// <summary>Paints the hair.</summary>
    public void SetToTheColor() => Look.SetAllHairtoColor(mat.Color);

    public void SetSkinToTheColor() => Look.SetSkintoColor(mat.Color);
}
