namespace Sevens.Appearance;

/// <summary>The data of a coach (DT): animated figure, name and portraits.</summary>
public sealed class ScriptableDT
{
    public int ID;
    public string DTName = "";

    /// <summary>The figure that <see cref="Skin"/> and <see cref="Animations"/> belong to.</summary>
    public FigureShape? DTSkeleton;

    public string Skin = "";

    /// <summary>Animations from which <see cref="skeletalCreate"/> picks a random one.</summary>
    public List<string> Animations = [];

    public Texture? DTImage;
    public Texture? DTImageLarge;
}
