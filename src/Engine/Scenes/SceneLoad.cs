namespace Sevens.Engine;

/// <summary>A scene on its way; ask it in every frame, or wait for it in a routine.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name) => Name = name;

    public string Name { get; }

    /// <summary>0 to 1.</summary>
    public float Progress { get; internal set; }

    public bool Done { get; internal set; }

    /// <summary>No scene has that name; nothing was changed.</summary>
    public bool Failed { get; internal set; }
}
