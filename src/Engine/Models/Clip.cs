namespace Sevens.Engine;

/// <summary>One movement. Its poses are a 30th of a second apart, but the last one stands exactly at the end.</summary>
/// <param name="Length">In seconds.</param>
/// <param name="Poses">Moment by moment, in each the pose of every joint.</param>
public sealed record Clip(string Name, float Length, Pose[] Poses)
{
    private readonly int last = LastMoment(Length);

    /// <summary>At this time the body is between that moment and the next one, so far on the way.</summary>
    public (int Moment, float Share) At(float time)
    {
        float at = Math.Clamp(time, 0, Length) * ClipSet.PosesPerSecond;
        int moment = Math.Min((int)at, last - 1);
        float gap = moment == last - 1 ? Length * ClipSet.PosesPerSecond - moment : 1;
        return (moment, (at - moment) / gap);
    }

    /// <summary>Number of the last moment in a clip of that length; the first is 0, and there are always two.</summary>
    public static int LastMoment(float length) => Math.Max(1, (int)MathF.Ceiling(length * ClipSet.PosesPerSecond - 0.01f));
}
