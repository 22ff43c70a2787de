namespace Sevens.Engine;

/// <summary>Named colours and numbers that belong to no material and tint the whole scene's light.</summary>
public sealed class ShaderValues
{
    private static readonly GameSlot<ShaderValues> global = new(() => new ShaderValues());

    private readonly Dictionary<string, Color> colors = [];
    private readonly Dictionary<string, float> numbers = [];

    public static ShaderValues Global => global.Value;

    /// <summary>White if the property was never set.</summary>
    public Color GetColor(string name) => colors.GetValueOrDefault(name, Color.White);

    public void SetColor(string name, Color value) => colors[name] = value;

    public float GetNumber(string name) => numbers.GetValueOrDefault(name);

    public void SetNumber(string name, float value) => numbers[name] = value;
}
