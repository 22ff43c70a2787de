namespace Sevens.Engine;

/// <summary>Applies a tween's progress (0 to 1) to its target.</summary>
internal abstract class Motion
{
    public abstract bool IsAlive { get; }

    /// <summary>Captures the start value. Called only once, so that playing backwards returns to it.</summary>
    public abstract void Begin();

    public abstract void Apply(float share);
}

/// <param name="life">The tween stops when this is destroyed.</param>
internal sealed class Change<TTarget, TValue>(
    TTarget target, IMortal? life, Func<TTarget, TValue> read, Action<TTarget, TValue> write, TValue to, Func<TValue, TValue, float, TValue> blend) : Motion
{
    private TValue from = default!;

    public override bool IsAlive => life is null or { IsAlive: true };

    public override void Begin() => from = read(target);

    public override void Apply(float share) => write(target, blend(from, to, share));
}

internal sealed class TurnMotion(Transform target, Vector3 by) : Motion
{
    private Quaternion from;

    public override bool IsAlive => target.Object.IsAlive;

    public override void Begin() => from = target.LocalRotation;

    public override void Apply(float share) => target.LocalRotation = from * Vectors.FromAngles(by * share);
}
