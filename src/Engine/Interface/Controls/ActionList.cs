namespace Sevens.Engine;

/// <summary>
/// What happens on a click. Bound actions come from the scene and stay; added ones come from code and can be taken away together.
/// Whoever changes the list while it runs changes the next run.
/// </summary>
public sealed class ActionList
{
    private IBoundAction[] bound = [];
    private Action[] added = [];

    public bool IsEmpty => bound.Length + added.Length == 0;

    /// <param name="action">Captures nothing: a copy of the object runs it on the copied target.</param>
    public void Bind<T>(T target, Action<T> action) where T : Component => bound = [.. bound, new BoundAction<T>(target, action)];

    public void Add(Action action) => added = [.. added, action];

    public void RemoveAdded() => added = [];

    /// <summary>In order, bound ones first. One that fails does not stop the others.</summary>
    public void Run()
    {
        var (first, then) = (bound, added);
        foreach (var action in first)
        {
            try
            {
                action.Run();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, action);
            }
        }

        foreach (var action in then)
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, action.Method);
            }
        }
    }

    internal ActionList CopyBound(Dictionary<object, object> twins) => new() { bound = Array.ConvertAll(bound, action => action.Copy(twins)) };

    private interface IBoundAction
    {
        void Run();

        IBoundAction Copy(Dictionary<object, object> twins);
    }

    private sealed class BoundAction<T>(T target, Action<T> action) : IBoundAction where T : Component
    {
        public void Run()
        {
            if (target.IsAlive)
                action(target);
        }

        public IBoundAction Copy(Dictionary<object, object> twins) => new BoundAction<T>((T)twins.GetValueOrDefault(target, target), action);

        public override string ToString() => $"{target} in a bound action";
    }
}
