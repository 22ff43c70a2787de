namespace Sevens.Engine;

/// <summary>
/// A keyframe animation written in code: position, size, opacity, colour and active flag of an animator's descendants, plus timed
/// events. Targets are paths from the animator's object ("" is that object). Values stay as the clip left them.
/// </summary>
public sealed class PropertyClip(string name, float length, Ease ease = Ease.OutQuad)
{
    private readonly List<Track> tracks = [];
    private readonly List<ClipEvent> events = [];

    public string Name { get; } = name;
    public float Length { get; } = length;

    /// <summary>Animates the anchored position.</summary>
    public PropertyClip Move(string path, params (float At, Vector2 To)[] keys) =>
        Add(path, static it => it.Transform as RectTransform, static it => it.AnchoredPosition, static (it, value) => it.AnchoredPosition = value, Vector2.Lerp, keys);

    public PropertyClip Scale(string path, params (float At, float To)[] keys) =>
        Add(path, static it => it.Transform, static it => it.LocalScale.X, static (it, value) => it.LocalScale = new Vector3(value), float.Lerp, keys);

    /// <summary>Animates the alpha of the object's canvas group.</summary>
    public PropertyClip Fade(string path, params (float At, float To)[] keys) =>
        Add(path, static it => it.Get<CanvasGroup>(), static it => it.Alpha, static (it, value) => it.Alpha = value, float.Lerp, keys);

    public PropertyClip Color(string path, params (float At, Color To)[] keys) =>
        Add(path, static it => it.Get<Graphic>(), static it => it.Color, static (it, value) => it.Color = value, Engine.Color.Lerp, keys);

    /// <summary>Switches the object active or inactive at each key.</summary>
    public PropertyClip Show(string path, params (float At, bool To)[] keys) =>
        Add(path, static it => it, static it => it.Active, static (it, value) => it.Active = value, static (a, b, share) => share < 1 ? a : b, keys);

    /// <summary>Adds an animation event. It fires after the state behaviours, in the frame that reaches its time.</summary>
    /// <param name="action">Must not capture variables: each animator calls it on the component of its own object or nearest ancestor.</param>
    public PropertyClip Call<T>(float at, Action<T> action) where T : Component
    {
        events.Add(new ClipEvent(at, animator =>
        {
            if (animator.Object.GetAbove<T>() is { } target)
                action(target);
            else
                Game.Current.Animators.ReportUnknown(animator, "component for its clip", typeof(T).Name);
        }));
        return this;
    }

    private PropertyClip Add<T, TValue>(string path, Func<SceneObject, T?> find, Func<T, TValue> get, Action<T, TValue> set, Func<TValue, TValue, float, TValue> mix, (float At, TValue To)[] keys)
        where T : class
    {
        tracks.Add(new Track<T, TValue>(path, find, get, set, mix, keys, ease));
        return this;
    }

    /// <summary>Fires the events whose time is after <paramref name="from"/> and at or before <paramref name="to"/>.</summary>
    internal void FireEvents(Animator animator, double from, double to, bool loops)
    {
        foreach (var clipEvent in events)
        {
            if (TimesFired(from, clipEvent.At, loops) == TimesFired(to, clipEvent.At, loops))
                continue;
            try
            {
                clipEvent.Run(animator);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, animator);
            }
        }
    }

    private int TimesFired(double time, float at, bool loops)
    {
        double since = time - at + Clock.Tolerance;
        return since < 0 ? 0 : loops ? (int)(since / Length) + 1 : 1;
    }

    /// <param name="weight">Blend weight against the current values, 0 to 1.</param>
    internal void Apply(Animator animator, float time, float weight)
    {
        foreach (var track in tracks)
            track.Apply(animator, time, weight);
    }

    private readonly record struct ClipEvent(float At, Action<Animator> Run);

    private abstract class Track
    {
        public abstract void Apply(Animator animator, float time, float weight);
    }

    private sealed class Track<T, TValue>(
        string path, Func<SceneObject, T?> find, Func<T, TValue> get, Action<T, TValue> set, Func<TValue, TValue, float, TValue> mix, (float At, TValue To)[] keys, Ease ease) : Track
        where T : class
    {
        public override void Apply(Animator animator, float time, float weight)
        {
            var it = path == "" ? animator.Object : animator.Object.Child(path);
            if (it == null || find(it) is not { } target)
                Game.Current.Animators.ReportUnknown(animator, $"{typeof(T).Name} for its clip at", path);
            else
                set(target, weight < 1 ? mix(get(target), ValueAt(time), weight) : ValueAt(time));
        }

        private TValue ValueAt(float time)
        {
            int next = 0;
            while (next < keys.Length && keys[next].At <= time + Clock.Tolerance)
                next++;
            if (next == 0 || next == keys.Length)
                return keys[Math.Max(0, next - 1)].To;
            var from = keys[next - 1];
            var to = keys[next];
            return mix(from.To, to.To, ease.At((time - from.At) / (to.At - from.At)));
        }
    }
}
