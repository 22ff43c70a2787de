namespace Sevens.Appearance;

/// <summary>
/// Puts the number on a shirt. It appears a few frames later, because <see cref="CameraTshirtNumber"/> renders one number per
/// frame.
/// </summary>
public sealed partial class AddTextToTexture : Component
{
    /// <summary>Material slot of the number on the kit mesh.</summary>
    public const int NUM_INDEX = 1;

    /// <summary>Width and height of the number's texture, in pixels.</summary>
    public int decalTextureSize = 128;

    /// <summary>The material that is copied for the number.</summary>
    public Material mat = null!;

    private Texture? picture;
    private int number;

    private Material?[] Materials => Object.Get<MeshRenderer>()!.Materials;

    /// <param name="size">New texture size in pixels; -1 keeps the current one.</param>
    public void CreateAndAddTextToTexture(int number, Color color, int size)
    {
        this.number = number;
        if (size != -1)
            decalTextureSize = size;
        if (Scenes.Find<CameraTshirtNumber>() is { } camera)
            camera.ProccessTexture(new CameraTshirtNumber.TShirtData(this, decalTextureSize, number, color));
        else
            Materials[NUM_INDEX] = null;
    }

    /// <summary>The same number in the colour of another kit.</summary>
    public void ChangeColor(Color color) => CreateAndAddTextToTexture(number, color, -1);

    /// <summary>
    /// Copies the rendered number into this shirt's own texture. The other materials are untouched, since the kit may have
    /// changed meanwhile.
    /// </summary>
    internal void Show(Texture drawn)
    {
        if (picture?.Width != drawn.Width)
            picture = new Texture(drawn.Width, drawn.Height);
        picture.CopyFrom(drawn);
        var print = Materials[NUM_INDEX] ?? mat.Copy();
        print.Picture = picture;
        Materials[NUM_INDEX] = print;
    }
}
