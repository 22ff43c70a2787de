/*
 * Loads, saves and looks up clips. Rotations are stored for every joint and sample as 16-bit
 * integers, but positions only for the travellers, the joints that leave their rest position in
 * some clip. Load takes the other positions, and the scale, from the skeleton's rest pose. Save
 * and Load must keep the same field order, because the file does not name its fields.
 */
namespace Sevens.Engine;

/// <summary>The animation clips of one skeleton, baked at 30 poses per second.</summary>
public sealed class ClipSet
{
    public const int PosesPerSecond = 30;

    public required Skeleton Joints { get; init; }
    public required Clip[] Clips { get; init; }

    public Clip? Find(string name) => Array.Find(Clips, clip => clip.Name == name);

    public static ClipSet Load(ResourceFile file)
    {
        using var reader = BakedFile.Open(file);
        var joints = Skeleton.Read(reader);
        int[] travellers = reader.ReadArray<int>();
        var clips = new Clip[reader.ReadInt32()];
        // Arguments are evaluated left to right, which matches the order in which Save writes
        // them.
        for (int i = 0; i < clips.Length; i++)
            clips[i] = new Clip(reader.ReadString(), reader.ReadSingle(), Unpack(joints, travellers, reader.ReadArray<PackedTurn>(), reader.ReadArray<Vector3>()));
        return new ClipSet { Joints = joints, Clips = clips };
    }

    /// <summary>Writes the baked file. Scale is not stored, because no clip animates it.</summary>
    public void Save(Stream to)
    {
        using var writer = BakedFile.Create(to);
        Joints.Write(writer);
        int[] travellers = Enumerable.Range(0, Joints.Names.Length).Where(Travels).ToArray();
        writer.WriteArray(travellers);
        writer.Write(Clips.Length);
        foreach (var clip in Clips)
        {
            writer.Write(clip.Name);
            writer.Write(clip.Length);
            writer.WriteArray(clip.Poses.Select(pose => PackedTurn.From(pose.Rotation)).ToArray());
            writer.WriteArray(clip.Poses.Chunk(Joints.Names.Length).SelectMany(body => travellers.Select(joint => body[joint].Position)).ToArray());
        }
    }

    /// <summary>
    /// Poses are stored sample after sample, so the index modulo the joint count gives the joint.
    /// One differing position in any clip is enough.
    /// </summary>
    private bool Travels(int joint) =>
        Clips.Any(clip => clip.Poses.Where((_, i) => i % Joints.Names.Length == joint).Any(pose => pose.Position != Joints.Rest[joint].Position));

    private static Pose[] Unpack(Skeleton joints, int[] travellers, PackedTurn[] turns, Vector3[] places)
    {
        var poses = new Pose[turns.Length];
        int count = joints.Rest.Length;
        for (int i = 0; i < poses.Length; i++)
            poses[i] = joints.Rest[i % count] with { Rotation = turns[i].Rotation };
        // Without travellers Save writes no places, so the divisions by their count are not
        // reached.
        for (int i = 0; i < places.Length; i++)
        {
            // With 20 joints and travellers 0 and 5, place 3 belongs to sample 1 and joint 5, so
            // it goes to pose 25.
            int at = i / travellers.Length * count + travellers[i % travellers.Length];
            poses[at] = poses[at] with { Position = places[i] };
        }

        return poses;
    }

    /// <summary>A quaternion quantized to 16 bits per component (precise to 0.01 degrees), because clips are the largest model files.</summary>
    private readonly record struct PackedTurn(short X, short Y, short Z, short W)
    {
        /// <summary>
        /// Normalizing removes the factor 32767 as well as the rounding error.
        /// </summary>
        public Quaternion Rotation => Quaternion.Normalize(new Quaternion(X, Y, Z, W));

        public static PackedTurn From(Quaternion turn) => new(Part(turn.X), Part(turn.Y), Part(turn.Z), Part(turn.W));

        private static short Part(float part) => (short)MathF.Round(part * short.MaxValue);
    }
}
