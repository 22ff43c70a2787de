using System.Diagnostics.CodeAnalysis;

namespace Sevens.Engine;

/// <summary>Something that can be destroyed while references to it remain: scene objects and components.</summary>
public interface IMortal
{
    bool IsAlive { get; }
}

public static class Mortality
{
    /// <summary>False if null or destroyed. Check it on every reference that is kept across frames.</summary>
    public static bool Exists([NotNullWhen(true)] this IMortal? it) => it != null && it.IsAlive;
}
