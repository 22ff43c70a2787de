namespace Sevens.Engine;

/// <summary>
/// Plays the states of a controller: a clock that decides when the ball leaves the foot, with or without a picture.
/// During a timed fade the old state stays the current one until the fade ends.
/// </summary>
public sealed class Animator : Component
{
    private AnimatorController controller = AnimatorController.None.Prepare();
    private double[] parameters = [];
    private StateBehaviour[]?[] behaviours = [null]; // its own copies, state by state

    private Playback now = new(AnimatorController.None.States[0], 0);
    private Playback next; // without a state while no fade runs
    private double fadeTime;
    private double fadeLength;

    private AnimatorState? lastLoop;
    private AnimatorState? entered; // whose behaviours were told last

    /// <summary>A new one starts in its first state.</summary>
    public AnimatorController Controller
    {
        get => controller;
        set
        {
            controller = value.Prepare();
            parameters = new double[value.ParameterCount];
            behaviours = new StateBehaviour[value.States.Length][];
            Restart();
        }
    }

    /// <summary>How fast time passes for it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes on in the pause.</summary>
    public bool RealTime { get; set; }

    // ---- what it plays

    /// <summary>Fixed hash of the current state's name.</summary>
    public int StateId => now.State.Id;

    public string StateName => now.State.Name;

    /// <summary>Seconds of one run at the state's own speed.</summary>
    public float StateLength => (float)now.State.RunLength;

    /// <summary>Shares of the state's length, whole loops included.</summary>
    public float Progress => (float)now.Progress;

    public float ClipLength => now.State.Clip == null ? 0 : now.State.Length;
    public int ClipCount => now.State.Clip == null ? 0 : 1;
    public string ClipName => now.State.Clip ?? "";

    public bool HasTag(string tag) => now.State.Tag == tag;

    public bool IsIn(string state) => now.State.Name == state;

    public bool HasState(string state) => controller.Has(state);

    /// <summary>
    /// Asking for the state that is current or fades in already restarts nothing, unless it is a one-shot that has run out or a start is given.
    /// </summary>
    /// <param name="fade">Share of the length of the state that is left. With 0 the new state is current at once.</param>
    /// <param name="startAt">Share of the new state's length.</param>
    public void FadeTo(string state, float fade = 0, float? startAt = null)
    {
        if (controller.Find(state) is { } target)
            FadeTo(target, fade, startAt);
        else
            Game.Current.Animators.ReportUnknown(this, "state", state);
    }

    public void FadeTo(int stateId, float fade = 0, float? startAt = null)
    {
        if (controller.Find(stateId) is { } target)
            FadeTo(target, fade, startAt);
        else
            Game.Current.Animators.ReportUnknown(this, "state with the number", stateId.ToString());
    }

    private void FadeTo(AnimatorState target, float fade, float? startAt)
    {
        if (target == next.State)
        {
            if (fade > 0)
                return;
            EndFade();
            if (startAt == null)
                return;
        }

        if (target != now.State)
        {
            Leave(fade, Playback.At(target, startAt ?? 0));
            return;
        }

        next = default;
        if (startAt != null || now.HasRunOut)
            now = Playback.At(target, startAt ?? 0);
    }

    // ---- parameters

    public void SetBool(string name, bool value) => Write(name, ParameterKind.Bool, value ? 1 : 0);

    public void SetInt(string name, int value) => Write(name, ParameterKind.Int, value);

    public void SetFloat(string name, float value) => Write(name, ParameterKind.Float, value);

    public bool GetBool(string name) => Read(name, ParameterKind.Bool) != 0;

    public int GetInt(string name) => (int)Read(name, ParameterKind.Int);

    public float GetFloat(string name) => (float)Read(name, ParameterKind.Float);

    /// <summary>It stays set until a way that asks for it was taken, or until it is cleared.</summary>
    public void SetTrigger(string name) => Write(name, ParameterKind.Trigger, 1);

    public void ClearTrigger(string name) => Write(name, ParameterKind.Trigger, 0);

    private void Write(string name, ParameterKind kind, double value)
    {
        int number = Find(name, kind);
        if (number >= 0)
            parameters[number] = value;
    }

    private double Read(string name, ParameterKind kind)
    {
        int number = Find(name, kind);
        return number >= 0 ? parameters[number] : 0;
    }

    private int Find(string name, ParameterKind kind)
    {
        int number = controller.Find(name, kind);
        if (number < 0)
            Game.Current.Animators.ReportUnknown(this, KindNames[(int)kind], name);
        return number;
    }

    private static readonly string[] KindNames = ["bool", "int", "float", "trigger"];

    // ---- time

    internal void Advance()
    {
        var clock = Game.Current.Clock;
        double passed = (RealTime ? clock.RealDelta : clock.Delta) * Speed;
        now.Time += passed;
        if (next.State != null)
        {
            next.Time += passed;
            fadeTime += passed;
            if (fadeTime >= fadeLength - Clock.Tolerance)
                EndFade();
        }

        if (OpenWay() is { } way)
            Take(way, passed);
    }

    private AnimatorTransition? OpenWay()
    {
        foreach (var way in controller.Any)
        {
            if (way.Target != now.State && way.Target != next.State && (way.Tag == null || way.Tag == now.State.Tag) && IsOpen(way))
                return way;
        }

        if (next.State != null)
            return null;
        foreach (var way in now.State.AllExits)
        {
            if (IsOpen(way))
                return way;
        }

        return null;
    }

    private bool IsOpen(AnimatorTransition way)
    {
        if (way.WaitsForTime && (next.State != null || now.Time < way.OpensAt(now.State) - Clock.Tolerance))
            return false;
        foreach (var test in way.Tests)
        {
            if (!test.Passes(parameters[test.Parameter]))
                return false;
        }

        return true;
    }

    private void Take(AnimatorTransition way, double passed)
    {
        foreach (var test in way.Tests)
        {
            if (controller.IsTrigger(test.Parameter))
                parameters[test.Parameter] = 0;
        }

        // The next state gets what the old one ran too long, so that a wind-up takes as long at 20 pictures a second as at 144.
        double late = way.WaitsForTime ? Math.Clamp(now.Time - way.OpensAt(now.State), 0, passed) : 0;
        Leave(way.Fade, new Playback(way.Target ?? lastLoop ?? controller.States[0], late));
        fadeTime = late;
    }

    private void Leave(float fade, Playback to)
    {
        if (next.State != null)
            EndFade();
        next = to;
        fadeTime = 0;
        fadeLength = fade * now.State.RunLength;
        if (fadeLength <= 0)
            EndFade();
    }

    private void EndFade()
    {
        now = next;
        next = default;
        if (now.State.Loop)
            lastLoop = now.State;
    }

    internal override void Hide()
    {
        base.Hide();
        Restart();
    }

    private void Restart()
    {
        now = new Playback(controller.States[0], 0);
        next = default;
        lastLoop = entered = null;
        Array.Clear(parameters);
    }

    // ---- state behaviours

    internal void RunBehaviours()
    {
        if (entered == now.State)
            return;
        var left = entered;
        entered = now.State;
        if (left != null)
            Tell(left, static (behaviour, animator) => behaviour.OnLeave(animator));
        if (IsRunning)
            Tell(entered, static (behaviour, animator) => behaviour.OnEnter(animator));
    }

    private void Tell(AnimatorState state, Action<StateBehaviour, Animator> what)
    {
        foreach (var behaviour in BehavioursOf(state))
        {
            try
            {
                what(behaviour, this);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, this);
            }
        }
    }

    private StateBehaviour[] BehavioursOf(AnimatorState state) =>
        state.Behaviours.Length == 0 ? state.Behaviours : behaviours[state.Number] ??= Array.ConvertAll(state.Behaviours, behaviour => behaviour.Copy());
}
