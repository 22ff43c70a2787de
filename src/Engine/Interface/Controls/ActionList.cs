namespace Sevens.Engine;

/// <summary>
/// The click callbacks of a control. Bound ones belong to the scene and are permanent; added ones can be removed together.
/// Changes made during a run apply to the next run.
/// </summary>
public sealed class ActionList
{
    private IBoundAction[] bound = [];
    private Action[] added = [];

    public bool IsEmpty => bound.Length + added.Length == 0;

    /// <param name="action">Must not capture variables: a clone of the object calls it on the cloned target.</param>
    public void Bind<T>(T target, Action<T> action) where T : Component => bound = [.. bound, new BoundAction<T>(target, action)];

    public void Add(Action action) => added = [.. added, action];

    public void RemoveAdded() => added = [];

    /// <summary>Runs the bound callbacks, then the added ones. An exception is logged and does not stop the rest.</summary>
    public void Run()
    {
        var first = bound;
        var then = added;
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
