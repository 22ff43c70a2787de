namespace Sevens.Engine;

/// <summary>
/// Animation state machine. It also runs headless, because its timing decides when a kick hits the ball. During a cross-fade the
/// old state stays current until the fade ends.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>Seconds over which the pose blends to a state that was entered without a fade.</summary>
    private const double PoseBlendSeconds = 0.08;

    private AnimatorController controller = AnimatorController.None.Prepare();
    private double[] parameters = [];
    private StateBehaviour[]?[] behaviours = [null]; // this animator's copies, indexed by state number

    private BodyPose? body;

    private Playback now = new(AnimatorController.None.States[0], 0);
    private Playback next; // target of the cross-fade; its State is null while none runs
    private Playback ended; // state left in this frame; the end of its property clip still has to play
    private double fadeTime;
    private double fadeLength; // the blend starts from a snapshot of the pose, not from a playing clip
    private bool fadesFromSnapshot;
    private bool isPoseBlend; // the state is already current; only the pose is still blending

    private AnimatorState? lastLoop;
    private AnimatorState? entered; // last state whose behaviours got OnEnter

    /// <summary>Setting it restarts the animator in the controller's first state.</summary>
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

    /// <summary>Playback speed factor; 1 is normal.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Uses unscaled time, so it keeps playing while the game is paused.</summary>
    public bool RealTime { get; set; }

    // ---- current state

    /// <summary>Stable hash of the current state's name.</summary>
    public int StateId => now.State.Id;

    public string StateName => now.State.Name;

    /// <summary>Duration of one play-through in seconds, at the state's speed.</summary>
    public float StateLength => (float)now.State.RunLength;

    /// <summary>Normalized time: 1 is one play-through, and it keeps counting across loops.</summary>
    public float Progress => (float)now.Progress;

    public float ClipLength => ClipCount == 0 ? 0 : now.State.Length;
    public int ClipCount => now.State.ClipName == null ? 0 : 1;
    public string ClipName => now.State.ClipName ?? "";

    public bool HasTag(string tag) => now.State.Tag == tag;

    public bool IsIn(string state) => now.State.Name == state;

    /// <summary>
    /// Cross-fades to a state. The current or fading-in state is not restarted, unless it is a finished one-shot or
    /// <paramref name="startAt"/> is given.
    /// </summary>
    /// <param name="fade">Fade duration as a fraction of the outgoing state's length. 0 makes the new state current at once.</param>
    /// <param name="startAt">Start time as a fraction of the new state's length.</param>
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
            SetCurrent(next);
            BlendPose();
            if (startAt == null)
                return;
        }

        if (target != now.State)
        {
            StartTransition(fade, Playback.At(target, startAt ?? 0));
            return;
        }

        bool startsAgain = startAt != null || now.HasRunOut;
        if (next.State == null && !startsAgain)
            return;
        next = default;
        BeginFade(fade, isBlending: true);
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

    /// <summary>The trigger stays set until a transition consumes it or it is cleared.</summary>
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

        if (FindTransition() is { } transition)
            TakeTransition(transition, passed);
    }

    private AnimatorTransition? FindTransition()
    {
        foreach (var transition in controller.Any)
        {
            bool applies = transition.Tag == null || transition.Tag == now.State.Tag;
            if (applies && transition.Target != now.State && transition.Target != next.State && CanTake(transition))
                return transition;
        }

        if (next.State != null)
            return null;
        foreach (var transition in now.State.AllExits)
        {
            if (CanTake(transition))
                return transition;
        }

        return null;
    }

    private bool CanTake(AnimatorTransition transition)
    {
        if (transition.WaitsForTime && (next.State != null || now.Time < transition.ExitTime(now.State) - Clock.Tolerance))
            return false;
        foreach (var test in transition.Tests)
        {
            if (!test.Passes(parameters[test.Parameter]))
                return false;
        }

        return true;
    }

    private void TakeTransition(AnimatorTransition transition, double passed)
    {
        foreach (var test in transition.Tests)
        {
            if (controller.IsTrigger(test.Parameter))
                parameters[test.Parameter] = 0;
        }

        // Carry the overshoot into the next state, so that a wind-up takes as long at 20 fps as at 144.
        double late = transition.WaitsForTime ? Math.Clamp(now.Time - transition.ExitTime(now.State), 0, passed) : 0;
        var to = new Playback(transition.Target ?? lastLoop ?? controller.States[0], late);
        if (transition.Fade > 0)
        {
            StartTransition(transition.Fade, to);
            fadeTime = late;
            return;
        }

        ended = now;
        if (transition.WaitsForTime)
            SetCurrent(to);
        else
            StartTransition(0, to);
    }

    private void StartTransition(float fade, Playback to)
    {
        bool isBlending = fadeTime < fadeLength;
        if (next.State != null)
            EndFade();
        if (fade > 0)
        {
            next = to;
            BeginFade(fade, isBlending);
            return;
        }

        SetCurrent(to);
        BlendPose();
    }

    // The state switches at once for gameplay, but the pose blends briefly so that limbs do not pop.
    private void BlendPose()
    {
        body?.TakeSnapshot();
        fadeTime = 0;
        fadeLength = PoseBlendSeconds;
        fadesFromSnapshot = true;
        isPoseBlend = true;
    }

    // Switches state without blending: a follow-up clip starts in the pose in which the old one ends.
    private void SetCurrent(in Playback to)
    {
        now = to;
        next = default;
        if (now.State.Loop)
            lastLoop = now.State;
    }

    /// <param name="isBlending">A blend is already running, so the new fade must start from a snapshot of the pose.</param>
    private void BeginFade(float fade, bool isBlending)
    {
        fadeTime = 0;
        isPoseBlend = false;
        fadeLength = fade * now.State.RunLength;
        fadesFromSnapshot = isBlending && fadeLength > 0;
        if (fadesFromSnapshot)
            body?.TakeSnapshot();
    }

    private void EndFade()
    {
        SetCurrent(next);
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
        next = default;
        ended = default;
        fadeLength = 0;
        lastLoop = null;
        entered = null;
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
            CallBehaviours(left, static (behaviour, animator) => behaviour.OnLeave(animator));
        if (IsRunning)
            CallBehaviours(entered, static (behaviour, animator) => behaviour.OnEnter(animator));
    }

    private void CallBehaviours(AnimatorState state, Action<StateBehaviour, Animator> what)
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

    // ---- skeleton pose

    /// <summary>
    /// Returns (and creates if needed) the scene object of a bone, such as "rig:Head"; its children follow the animation.
    /// Afterwards it can also be found by path, "rig:Hips/rig:Spine/...".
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

    /// <summary>
    /// A state that the skeleton shows in place of the current one, and the seconds since it began. The state machine goes on as if nothing
    /// were shown.
    /// </summary>
    public (string State, float Time)? DrawnState { get; set; }

    /// <summary>Updates the skeleton pose from the current state and fade.</summary>
    internal void PoseBody()
    {
        if (body == null)
            return;
        if (DrawnState is { } drawn && controller.Find(drawn.State) is { } state)
        {
            var pose = SampleOf(new Playback(state, drawn.Time));
            body.Set(pose, pose, 0);
            return;
        }

        bool fades = fadeTime < fadeLength;
        var from = fades && fadesFromSnapshot ? body.Snapshot : SampleOf(now);
        var to = fades ? SampleOf(next.State == null ? now : next) : from;
        body.Set(from, to, fades ? FadeWeight : 0);
    }

    // Blend weight, 0 to 1. A catch-up blend eases out (fast at first), because the kick may already have hit the ball.
    private float FadeWeight
    {
        get
        {
            float left = 1 - (float)(fadeTime / fadeLength);
            return 1 - (isPoseBlend ? left * left : left);
        }
    }

    private PoseSample SampleOf(in Playback playback)
    {
        var joints = controller.Clips!.Joints;
        if (playback.State.SkeletalClip is not { } clip)
            return new PoseSample(joints.Rest);
        var (sample, weight) = clip.At(playback.ClipTime);
        int size = joints.Rest.Length;
        return new PoseSample(clip.Poses, sample * size, (sample + 1) * size, weight);
    }

    /// <summary>Writes the skinning matrices of the mesh's joints, in this object's local space.</summary>
    /// <param name="mesh">Must be baked from the same skeleton as the clips.</param>
    internal void WritePalette(Mesh mesh, Span<Matrix4x4> into)
    {
        if (body == null)
            into[..mesh.Joints.Length].Fill(Matrix4x4.Identity);
        else
            body.WritePalette(mesh, into);
    }
}
