namespace Sevens.Engine;

/// <summary>The progress of an asynchronous scene load. Poll it, or wait for it in a coroutine.</summary>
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
