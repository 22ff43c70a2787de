namespace Sevens.Appearance;

/// <summary>A coach: an animated figure, his name, still pictures.</summary>
public sealed class ScriptableDT
{
    public int ID;
    public string DTName = "";

    /// <summary>The figure that <see cref="Skin"/> and <see cref="Animations"/> belong to.</summary>
    public FigureShape? DTSkeleton;

    public string Skin = "";

    /// <summary>What he does when nothing else is asked of him.</summary>
    public List<string> Animations = [];

    public Texture? DTImage;
    public Texture? DTImageLarge;
}
