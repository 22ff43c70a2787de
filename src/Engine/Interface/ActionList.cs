namespace Sevens.Engine;

/// <summary>What happens on a click. Bound actions come from the scene and stay; added ones come from code and can be taken away together.</summary>
public sealed class ActionList
{
    /// <param name="action">Captures nothing: a copy of the object runs it on the copied target.</param>
    public void Bind<T>(T target, Action<T> action) where T : Component { }

    public void Add(Action action) { }

    public void RemoveAdded() { }

    /// <summary>In order, bound ones first.</summary>
    public void Run() { }

    internal ActionList CopyBound(Dictionary<object, object> twins) => new();
}
