namespace Sevens.DevTools;

/// <summary>Names something that can be tuned in a running match. <see cref="TuningTable"/> pairs each marker with its member.</summary>
/// <param name="name">The display name; a group such as "[Ball]" may lead it.</param>
public abstract record DebuggableAttribute(string name)
{
    /// <summary>Without its brackets; empty if the name has none.</summary>
    public string Group => name.StartsWith('[') ? name[1..name.IndexOf(']')] : "";

    public string ShortName => name[(name.IndexOf(']') + 1)..];
}

/// <param name="delta">The step of one change.</param>
public record DebuggableFloat(string name, float minValue, float maxValue, float delta) : DebuggableAttribute(name);

public sealed record DebuggablePropertyFloat(string name, float minValue, float maxValue, float delta) : DebuggableFloat(name, minValue, maxValue, delta);

public record DebuggableBool(string name) : DebuggableAttribute(name);

public sealed record DebuggablePropertyBool(string name) : DebuggableBool(name);

/// <summary>All that are tuned are a physics <see cref="Combine"/> rule.</summary>
public sealed record DebuggablePropertyEnum(string name) : DebuggableAttribute(name);

public sealed record DebuggableFunction(string name) : DebuggableAttribute(name);
