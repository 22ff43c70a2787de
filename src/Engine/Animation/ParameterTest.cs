using System.Globalization;

namespace Sevens.Engine;

internal enum ParameterKind { Bool, Int, Float, Trigger }

/// <summary>One comparison in a transition's condition. Bools and triggers count as 0 and 1.</summary>
internal readonly record struct ParameterTest(int Parameter, char Comparison, double Value)
{
    public bool Passes(double value) => Comparison switch
    {
        '=' => value == Value,
        '!' => value != Value,
        '<' => value < Value,
        _ => value > Value,
    };

    /// <param name="text">"State=15", "Speed>0.5", "Walking" or "!Walking".</param>
    public static ParameterTest Parse(string text, Func<string, int> find)
    {
        text = text.Trim();
        int at = text.IndexOfAny(['=', '<', '>']);
        if (at < 0)
            return text.StartsWith('!') ? new ParameterTest(find(text[1..]), '=', 0) : new ParameterTest(find(text), '!', 0);
        return new ParameterTest(find(text[..at].Trim()), text[at], double.Parse(text.AsSpan(at + 1), CultureInfo.InvariantCulture));
    }
}
