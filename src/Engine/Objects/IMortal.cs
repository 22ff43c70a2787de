using System.Diagnostics.CodeAnalysis;

namespace Sevens.Engine;

/// <summary>Something that can be destroyed while others still hold it: scene objects and components.</summary>
public interface IMortal
{
    bool IsAlive { get; }
}

public static class Mortality
{
    /// <summary>False for nothing and for what was destroyed. Ask this of every reference that outlives a frame.</summary>
    public static bool Exists([NotNullWhen(true)] this IMortal? it) => it != null && it.IsAlive;
}
