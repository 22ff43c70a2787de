namespace Sevens.Engine;

/// <summary>Colours, numbers and pictures by name. The <see cref="Global"/> ones belong to no material: they tint the light of all.</summary>
public sealed class ShaderValues
{
    private static readonly GameSlot<ShaderValues> global = new(() => new ShaderValues());

    private readonly Dictionary<string, Color> colors = [];
    private readonly Dictionary<string, float> numbers = [];
    private readonly Dictionary<string, Texture?> pictures = [];

    public static ShaderValues Global => global.Value;

    /// <summary>White when nobody has set it.</summary>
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
