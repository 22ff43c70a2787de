namespace Sevens.Engine;

/// <summary>
/// Named shader properties: colours, numbers and textures. The <see cref="Global"/> ones belong to no material and tint the whole
/// scene's light.
/// </summary>
public sealed class ShaderValues
{
    private static readonly GameSlot<ShaderValues> global = new(() => new ShaderValues());

    private readonly Dictionary<string, Color> colors = [];
    private readonly Dictionary<string, float> numbers = [];
    private readonly Dictionary<string, Texture?> pictures = [];

    public static ShaderValues Global => global.Value;

    /// <summary>White if the property was never set.</summary>
    public Color GetColor(string name) => colors.GetValueOrDefault(name, Color.White);

    public void SetColor(string name, Color value) => colors[name] = value;

    public float GetNumber(string name) => numbers.GetValueOrDefault(name);

    public void SetNumber(string name, float value) => numbers[name] = value;

    public Texture? GetPicture(string name) => pictures.GetValueOrDefault(name);

    public void SetPicture(string name, Texture? value) => pictures[name] = value;

    public ShaderValues Copy()
    {
        var copy = new ShaderValues();
        foreach (var (name, value) in colors)
            copy.colors[name] = value;
        foreach (var (name, value) in numbers)
            copy.numbers[name] = value;
        foreach (var (name, value) in pictures)
            copy.pictures[name] = value;
        return copy;
    }
}
