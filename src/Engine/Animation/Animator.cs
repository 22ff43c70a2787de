namespace Sevens.Engine;

/// <summary>
/// Plays the states of a controller: a clock that decides when the ball leaves the foot, with or without a picture.
/// During a timed fade the old state stays the current one until the fade ends.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>Seconds in which the body catches up with a state that became current at once.</summary>
    private const double Softness = 0.08;

    private AnimatorController controller = AnimatorController.None.Prepare();
    private double[] parameters = [];
    private StateBehaviour[]?[] behaviours = [null]; // its own copies, state by state

    private BodyPose? body;

    private Playback now = new(AnimatorController.None.States[0], 0);
    private Playback next; // without a state while no fade runs
    private Playback ended; // left in this frame: the rest of its property clip is still to be played
    private double fadeTime;
    private double fadeLength; // the body may also fade into another moment of the current state
    private bool fadesFromFrozen;
    private bool hurries; // the state is current already, the body catches up with it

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
            body = value.Clips == null ? null : new BodyPose(value.Clips.Joints);
            if (IsCreated)
                body?.Bind(Transform);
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

    public float ClipLength => ClipCount == 0 ? 0 : now.State.Length;
    public int ClipCount => now.State.ClipName == null ? 0 : 1;
    public string ClipName => now.State.ClipName ?? "";

    public bool HasTag(string tag) => now.State.Tag == tag;

    public bool IsIn(string state) => now.State.Name == state;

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
            GoOn(next);
            Soften();
            if (startAt == null)
                return;
        }

        if (target != now.State)
        {
            Leave(fade, Playback.At(target, startAt ?? 0));
            return;
        }

        bool startsAgain = startAt != null || now.HasRunOut;
        if (next.State == null && !startsAgain)
            return;
        next = default;
        BeginFade(fade, isMixed: true);
        if (startsAgain)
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
        next.Time += passed;
        fadeTime += passed;
        if (next.State != null && fadeTime >= fadeLength - Clock.Tolerance)
            EndFade();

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
        var to = new Playback(way.Target ?? lastLoop ?? controller.States[0], late);
        if (way.Fade > 0)
        {
            Leave(way.Fade, to);
            fadeTime = late;
            return;
        }

        ended = now;
        if (way.WaitsForTime)
            GoOn(to);
        else
            Leave(0, to);
    }

    private void Leave(float fade, Playback to)
    {
        bool isMixed = fadeTime < fadeLength;
        if (next.State != null)
            EndFade();
        if (fade > 0)
        {
            next = to;
            BeginFade(fade, isMixed);
            return;
        }

        GoOn(to);
        Soften();
    }

    // The match waits for no fade, but nobody's limbs may jump.
    private void Soften()
    {
        body?.Freeze();
        (fadeTime, fadeLength, fadesFromFrozen, hurries) = (0, Softness, true, true);
    }

    // What follows by itself begins in the pose in which the old state ends.
    private void GoOn(in Playback to)
    {
        now = to;
        next = default;
        if (now.State.Loop)
            lastLoop = now.State;
    }

    /// <param name="isMixed">The body is between two movements: only a frozen pose can go on from there.</param>
    private void BeginFade(float fade, bool isMixed)
    {
        fadeTime = 0;
        hurries = false;
        fadeLength = fade * now.State.RunLength;
        fadesFromFrozen = isMixed && fadeLength > 0;
        if (fadesFromFrozen)
            body?.Freeze();
    }

    private void EndFade()
    {
        GoOn(next);
        fadeLength = 0;
    }

    internal override void Hide()
    {
        base.Hide();
        Restart();
    }

    private void Restart()
    {
        now = new Playback(controller.States[0], 0);
        next = ended = default;
        fadeLength = 0;
        lastLoop = entered = null;
        Array.Clear(parameters);
        PoseBody();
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

    // ---- property clips

    internal void PlayProperties()
    {
        ended.PlayProperties(this, 1);
        ended = default;
        now.PlayProperties(this, 1);
        next.PlayProperties(this, (float)(fadeTime / fadeLength));
    }

    // ---- the body

    /// <summary>
    /// The object of a bone below this one, such as "rig:Head": what hangs on it follows all movements.
    /// It can then be found by its path, "rig:Hips/rig:Spine/...".
    /// </summary>
    public SceneObject Bone(string name)
    {
        int joint = controller.Clips?.Joints.IndexOf(name) ?? -1;
        if (joint < 0)
            throw new ArgumentException($"The clips of \"{controller.Name}\" move no bone \"{name}\".");
        return body!.ObjectOf(joint, Object, IsCreated);
    }

    protected override void OnCreated()
    {
        body?.Bind(Transform);
        PoseBody();
    }

    /// <summary>Shows on the body what the states say by now.</summary>
    internal void PoseBody()
    {
        if (body == null)
            return;
        bool fades = fadeTime < fadeLength;
        var from = fades && fadesFromFrozen ? body.Frozen : Still(now);
        var to = fades ? Still(next.State == null ? now : next) : from;
        body.Set(from, to, fades ? ShareOfFade : 0);
    }

    // Whoever catches up is fast at first: a kick may have its ball already.
    private float ShareOfFade
    {
        get
        {
            float left = 1 - (float)(fadeTime / fadeLength);
            return 1 - (hurries ? left * left : left);
        }
    }

    private Still Still(in Playback playback)
    {
        var joints = controller.Clips!.Joints;
        if (playback.State.Movement is not { } clip)
            return new Still(joints.Rest);
        var (moment, share) = clip.At(playback.ClipTime);
        int size = joints.Rest.Length;
        return new Still(clip.Poses, moment * size, (moment + 1) * size, share);
    }

    /// <summary>Where the mesh's joints are, seen from this object: what its vertices are bent with.</summary>
    /// <param name="mesh">Of a model that was baked from the same skeleton as the clips.</param>
    internal void WritePalette(Mesh mesh, Span<Matrix4x4> into)
    {
        if (body == null)
            into[..mesh.Joints.Length].Fill(Matrix4x4.Identity);
        else
            body.WritePalette(mesh, into);
    }
}
