using System.Runtime.CompilerServices;

namespace Sevens.Engine;

/// <summary>Base class of behaviour attached to a scene object. Override the lifecycle hooks you need; the others are never called.</summary>
public abstract class Component : IMortal
{
    private bool enabled = true;

    public SceneObject Object { get; private set; } = null!;
    public Transform Transform => Object.Transform;
    public bool IsAlive { get; private set; } = true;

    /// <summary>Setting it calls <see cref="OnEnabled"/> or <see cref="OnDisabled"/> synchronously if the object is shown.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            UpdateRunning();
        }
    }

    /// <summary>True while it is enabled and its object is shown; only then does it get frame callbacks.</summary>
    [NotCopied]
    public bool IsRunning { get; private set; }

    internal long Number { get; private set; }
    internal ComponentClass Class { get; private set; } = null!;
    internal bool IsCreated { get; private set; }
    internal bool HadFirstFrame { get; private set; }

    // Bookkeeping of Callbacks: a bit mask of the lists it is in, and the pass in which it was enabled.
    internal int ListedIn;
    internal long JoinedInPass;

    // ---- hooks

    /// <summary>Called once, when its object is first shown, even if the component is disabled.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called synchronously each time it starts running.</summary>
    protected virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    /// <summary>Called once, before its first frame or physics step.</summary>
    protected virtual void OnFirstFrame() { }

    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    /// <summary>Called every frame after animation, for code that follows moved objects.</summary>
    protected virtual void OnLateFrame() { }

    /// <summary>Called every frame to draw <see cref="DebugGui"/> panels.</summary>
    protected virtual void OnDebugGui() { }

    protected virtual void OnDestroyed() { }

    // ---- coroutines and delayed calls

    /// <summary>
    /// Starts a coroutine, which runs at once up to its first wait. It continues while the component is disabled, but stops when
    /// the object is hidden.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Game.Current.Routines.Start(this, steps);

    public void StopRoutines() => Game.Current.Routines.StopAll(this);

    /// <summary>Calls an action after a delay in game seconds, even if the object is hidden by then.</summary>
    public void CallLater(float seconds, Action call, [CallerArgumentExpression(nameof(call))] string name = "") => Game.Current.Calls.Add(this, seconds, call, name);

    /// <summary>Cancels the pending delayed calls with this name (use nameof), or all of them.</summary>
    public void CancelCalls(string? name = null) => Game.Current.Calls.Cancel(this, name);

    /// <summary>Destroys this component but not its object.</summary>
    public void Destroy(float afterSeconds = 0)
    {
        if (afterSeconds > 0)
            Game.Current.Calls.DestroyLater(this, afterSeconds);
        else if (IsAlive)
            Game.Current.Objects.Destroy(this);
    }

    public override string ToString() => Object == null ? GetType().Name : $"{Object.Name} ({GetType().Name})";

    // ---- lifecycle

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

    /// <summary>Called when its object stops being shown, even if the component is disabled.</summary>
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

    /// <summary>Calls a hook. An exception is logged and does not affect other components.</summary>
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
