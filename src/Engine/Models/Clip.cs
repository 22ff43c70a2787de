namespace Sevens.Engine;

/// <summary>A skeletal animation, sampled at 30 poses per second. The last sample is exactly at the end, so its interval may be shorter.</summary>
/// <param name="Length">In seconds.</param>
/// <param name="Poses">All samples in order; each holds one pose per joint.</param>
public sealed record Clip(string Name, float Length, Pose[] Poses)
{
    private readonly int last = LastMoment(Length);

    /// <summary>The index of the sample before a time, and the interpolation weight towards the next sample.</summary>
    public (int Moment, float Share) At(float time)
    {
        float at = Math.Clamp(time, 0, Length) * ClipSet.PosesPerSecond;
        int moment = Math.Min((int)at, last - 1);
        float gap = moment == last - 1 ? Length * ClipSet.PosesPerSecond - moment : 1;
        return (moment, (at - moment) / gap);
    }

    /// <summary>Index of the last sample in a clip of this length in seconds; at least 1.</summary>
    public static int LastMoment(float length) => Math.Max(1, (int)MathF.Ceiling(length * ClipSet.PosesPerSecond - 0.01f));
}
