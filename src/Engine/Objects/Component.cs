using System.Runtime.CompilerServices;

namespace Sevens.Engine;

/// <summary>
/// What an object does. Override the hooks you need: only those cost time.
/// </summary>
public abstract class Component : IMortal
{
    private bool enabled = true;

    public SceneObject Object { get; private set; } = null!;
    public Transform Transform => Object.Transform;
    public bool IsAlive { get; private set; } = true;

    /// <summary>Runs <see cref="OnEnabled"/> or <see cref="OnDisabled"/> inside the call when the object is shown.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            UpdateRunning();
        }
    }

    /// <summary>Enabled on a shown object: it gets callbacks.</summary>
    [NotCopied]
    public bool IsRunning { get; private set; }

    internal long Number { get; private set; }
    internal ComponentClass Class { get; private set; } = null!;
    internal bool IsCreated { get; private set; }
    internal bool HadFirstFrame { get; private set; }

    // Kept by Callbacks: in which lists it stands, and the pass in which it was enabled.
    internal int ListedIn;
    internal long JoinedInPass;

    // ---- hooks

    /// <summary>Once, when the component comes to life, even if it is disabled.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Each time it becomes enabled on a shown object, inside the call that causes it.</summary>
    protected virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    /// <summary>Once, before its first frame or physics step.</summary>
    protected virtual void OnFirstFrame() { }

    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    /// <summary>After animation, for whoever follows what has moved.</summary>
    protected virtual void OnLateFrame() { }

    /// <summary>Draws test panels with <see cref="DebugGui"/>.</summary>
    protected virtual void OnDebugGui() { }

    protected virtual void OnDestroyed() { }

    // ---- routines and delayed calls

    /// <summary>
    /// Runs the steps at once up to the first wait and goes on in later frames, also while the component is disabled.
    /// Hiding the object ends it.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Game.Current.Routines.Start(this, steps);

    public void StopRoutines() => Game.Current.Routines.StopAll(this);

    /// <summary>Calls an operation after so much game time, also when the object is hidden by then.</summary>
    public void CallLater(float seconds, Action call, [CallerArgumentExpression(nameof(call))] string name = "") => Game.Current.Calls.Add(this, seconds, call, name);

    /// <summary>Drops the pending calls of that name (use nameof), or all.</summary>
    public void CancelCalls(string? name = null) => Game.Current.Calls.Cancel(this, name);

    /// <summary>Ends this component alone.</summary>
    public void Destroy(float afterSeconds = 0)
    {
        if (afterSeconds > 0)
            Game.Current.Calls.DestroyLater(this, afterSeconds);
        else if (IsAlive)
            Game.Current.Objects.Destroy(this);
    }

    public override string ToString() => Object == null ? GetType().Name : $"{Object.Name} ({GetType().Name})";

    // ---- life

    internal void Belong(SceneObject owner)
    {
        Object = owner;
        Number = Game.Current.Objects.NextNumber();
        Class = ComponentClass.Of(GetType());
        HadFirstFrame = !Class.Has(Hook.FirstFrame);
    }

    internal void ComeToLife()
    {
        Create();
        UpdateRunning();
    }

    internal void Create()
    {
        if (IsCreated || !IsAlive || !Object.Shown)
            return;
        IsCreated = true;
        Call(Hook.Created);
    }

    internal void UpdateRunning()
    {
        bool runs = enabled && IsCreated && Object.Shown;
        if (runs == IsRunning || !IsAlive)
            return;
        IsRunning = runs;
        if (runs)
            Game.Current.Callbacks.Join(this);
        else
            Game.Current.Callbacks.Leave(this);
        Call(runs ? Hook.Enabled : Hook.Disabled);
    }

    /// <summary>Its object is no longer shown, whether the component was enabled or not.</summary>
    internal virtual void Hide() => StopRoutines();

    internal void RunFirstFrame()
    {
        if (HadFirstFrame)
            return;
        HadFirstFrame = true;
        Call(Hook.FirstFrame);
    }

    internal void MarkDestroyed()
    {
        IsAlive = false;
        StopRoutines();
        CancelCalls();
    }

    internal void Free()
    {
        if (IsRunning)
        {
            IsRunning = false;
            Game.Current.Callbacks.Leave(this);
            Call(Hook.Disabled);
        }

        if (IsCreated)
            Call(Hook.Destroyed);
    }

    /// <summary>A hook that fails is logged and harms nobody else.</summary>
    internal void Call(Hook hook)
    {
        if (!Class.Has(hook))
            return;
        try
        {
            Invoke(hook);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    internal void Invoke(Hook hook)
    {
        switch (hook)
        {
            case Hook.PhysicsStep: OnPhysicsStep(); break;
            case Hook.Frame: OnFrame(); break;
            case Hook.LateFrame: OnLateFrame(); break;
            case Hook.DebugGui: OnDebugGui(); break;
            case Hook.Created: OnCreated(); break;
            case Hook.Enabled: OnEnabled(); break;
            case Hook.Disabled: OnDisabled(); break;
            case Hook.FirstFrame: OnFirstFrame(); break;
            case Hook.Destroyed: OnDestroyed(); break;
        }
    }
}
