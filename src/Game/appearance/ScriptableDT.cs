namespace Sevens.Appearance;

/// <summary>A coach: an animated figure, his name, still pictures.</summary>
public sealed class ScriptableDT
{
    public int ID;
    public string DTName = "";
    public string Skin = "";
    public List<string> Animations = [];
    public Texture? DTImage;
    public Texture? DTImageLarge;
}
