namespace Sevens.Engine;

/// <summary>What a tween does to its target: 0 is the start, 1 the end of the way.</summary>
internal abstract class Motion
{
    public abstract bool IsAlive { get; }

    /// <summary>Notes where the target is now. Once only, so that the way back ends there.</summary>
    public abstract void Begin();

    public abstract void Apply(float share);
}

/// <param name="life">The tween ends with it.</param>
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
