namespace Sevens.Appearance;

/// <summary>Writes the number on a shirt. It appears some frames later: the scene's <see cref="CameraTshirtNumber"/> draws one a frame.</summary>
public sealed class AddTextToTexture : Component
{
    /// <summary>Of the number among the materials of the shirt.</summary>
    public const int NUM_INDEX = 1;

    /// <summary>Pixels along each side of the picture.</summary>
    public int decalTextureSize = 128;

    /// <summary>What the number is printed with.</summary>
    public Material mat = null!;

    private Texture? picture;
    private int number;

    private Material?[] Materials => Object.Get<MeshRenderer>()!.Materials;

    /// <param name="size">Of the picture from now on; -1 leaves it.</param>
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

    // These do nothing: a shirt's text is its number, which CreateAndAddTextToTexture draws.
    public void SetText(string text) { }

    public void ChangeText(string text) { }

    /// <summary>Takes over what the camera has drawn. Only the number changes: what he has put on meanwhile stays.</summary>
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
