namespace Sevens.Engine;

/// <summary>
/// The skeleton pose of one animator as of the last animation update. Colliders, attachments and the renderer all read it, even
/// if the state changes later in the frame. Joints are evaluated lazily, because a headless match needs few of them.
/// </summary>
internal sealed class BodyPose(Skeleton joints)
{
    private readonly List<Transform> limbs = []; // bones that are direct children of the animator's object
    private readonly Pose[] snapshot = new Pose[joints.Rest.Length];
    private readonly Matrix4x4[] jointMatrices = new Matrix4x4[joints.Rest.Length];
    private PoseSample from = new(joints.Rest);
    private PoseSample to = new(joints.Rest);
    private float weight;
    private long matricesVersion = -1;

    /// <summary>Incremented on every pose change; invalidates cached joint matrices.</summary>
    public long Version { get; private set; }

    public PoseSample Snapshot => new(snapshot);

    /// <param name="weight">Blend weight between the two poses, 0 to 1.</param>
    public void Set(in PoseSample from, in PoseSample to, float weight)
    {
        this.from = from;
        this.to = to;
        this.weight = weight;
        Version++;
        foreach (var limb in limbs)
            limb.Invalidate();
    }

    /// <summary>Takes a snapshot of the pose, so that a new fade can start from an interrupted one.</summary>
    public void TakeSnapshot()
    {
        for (int joint = 0; joint < snapshot.Length; joint++)
            snapshot[joint] = Of(joint);
        from = Snapshot;
        weight = 0;
    }

    public Pose Of(int joint) => weight <= 0 ? from.Of(joint) : weight >= 1 ? to.Of(joint) : PoseSample.Mix(from.Of(joint), to.Of(joint), weight);

    public void WritePalette(Mesh mesh, Span<Matrix4x4> into)
    {
        if (matricesVersion != Version)
            ComputeJointMatrices();
        for (int i = 0; i < mesh.Joints.Length; i++)
            into[i] = mesh.Joints[i].FromMesh * jointMatrices[mesh.Joints[i].Node];
    }

    // Joints are sorted parents first. The root stays at identity: it is the animator's own object, which the game moves.
    private void ComputeJointMatrices()
    {
        matricesVersion = Version;
        for (int joint = 0; joint < jointMatrices.Length; joint++)
        {
            int parent = joints.Parents[joint];
            var pose = parent < 0 ? Pose.Identity : Of(joint);
            var matrix = Transform.Compose(pose.Position, pose.Rotation, pose.Scale);
            jointMatrices[joint] = parent < 0 ? matrix : matrix * jointMatrices[parent];
        }
    }

    // ---- bones that are scene objects

    /// <summary>Binds every descendant that is named after a bone to that joint.</summary>
    public void Bind(Transform parent, int parentJoint = -1)
    {
        for (int i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.ChildAt(i);
            int joint = joints.IndexOf(child.Object.Name);
            if (joint >= 0 && (parentJoint < 0 ? IsLimb(joint) : joints.Parents[joint] == parentJoint))
            {
                Bind(joint, child);
                Bind(child, joint);
            }
        }
    }

    /// <summary>Returns the scene object of a bone, creating it and its ancestors if needed.</summary>
    /// <param name="isAlive">False for a template, whose bones are not animated.</param>
    public SceneObject ObjectOf(int joint, SceneObject root, bool isAlive)
    {
        if (joints.Parents[joint] < 0)
            return root;
        var parent = ObjectOf(joints.Parents[joint], root, isAlive);
        if (parent.Child(joints.Names[joint]) is { } known)
            return known;
        var made = new SceneObject(joints.Names[joint], parent);
        var rest = joints.Rest[joint];
        made.Transform.SetPose(rest.Position, rest.Rotation, rest.Scale);
        if (isAlive)
            Bind(joint, made.Transform);
        return made;
    }

    private void Bind(int joint, Transform bone)
    {
        bone.Poser = new Bone(this, joint);
        bone.Invalidate();
        if (IsLimb(joint))
            limbs.Add(bone);
    }

    private bool IsLimb(int joint) => joints.Parents[joint] >= 0 && joints.Parents[joints.Parents[joint]] < 0;

    private sealed class Bone(BodyPose body, int joint) : IPoser
    {
        private long version = -1;

        public void Pose(Transform bone)
        {
            if (version == body.Version)
                return; // only an ancestor moved; the local pose is unchanged
            version = body.Version;
            var pose = body.Of(joint);
            bone.SetPose(pose.Position, pose.Rotation, pose.Scale);
        }
    }
}

/// <summary>A sample of a clip: an interpolation between two baked poses.</summary>
internal readonly struct PoseSample(Pose[] poses, int before = 0, int after = 0, float weight = 0)
{
    public Pose Of(int joint) => weight == 0 ? poses[before + joint] : Mix(poses[before + joint], poses[after + joint], weight);

    public static Pose Mix(in Pose a, in Pose b, float weight) =>
        new(Vector3.Lerp(a.Position, b.Position, weight), Quaternion.Lerp(a.Rotation, b.Rotation, weight), a.Scale);
}
