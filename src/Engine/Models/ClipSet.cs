namespace Sevens.Engine;

/// <summary>Movements of one skeleton, baked to 30 poses a second.</summary>
public sealed class ClipSet
{
    public const int PosesPerSecond = 30;

    public required Skeleton Joints { get; init; }
    public required Clip[] Clips { get; init; }

    public Clip? Find(string name) => Array.Find(Clips, clip => clip.Name == name);

    public static ClipSet Load(ResourceFile file) => throw new NotImplementedException();
}

/// <param name="Length">In seconds; the last pose stands at this time.</param>
/// <param name="Poses">Moment by moment, in each the pose of every joint.</param>
public sealed record Clip(string Name, float Length, Pose[] Poses);
