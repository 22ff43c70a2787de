namespace Sevens.Engine;

/// <summary>
/// The skeleton pose of one animator as of the last animation update. Colliders, attachments and the renderer all read it, even
/// if the state changes later in the frame. Joints are evaluated lazily, because a headless match needs few of them.
/// </summary>
internal sealed class BodyPose(Skeleton joints)
{
    private readonly List<Transform> limbs = []; // bones that are direct children of the animator's object
    private readonly Pose[] frozen = new Pose[joints.Rest.Length];
    private readonly Matrix4x4[] places = new Matrix4x4[joints.Rest.Length];
    private Still from = new(joints.Rest);
    private Still to = new(joints.Rest);
    private float share;
    private long placed = -1;

    /// <summary>Incremented on every pose change; invalidates cached joint matrices.</summary>
    public long Version { get; private set; }

    public Still Frozen => new(frozen);

    /// <param name="share">Blend weight between the two poses, 0 to 1.</param>
    public void Set(in Still from, in Still to, float share)
    {
        (this.from, this.to, this.share) = (from, to, share);
        Version++;
        foreach (var limb in limbs)
            limb.Invalidate();
    }

    /// <summary>Takes a snapshot of the pose, so that a new fade can start from an interrupted one.</summary>
    public void Freeze()
    {
        for (int joint = 0; joint < frozen.Length; joint++)
            frozen[joint] = Of(joint);
        (from, share) = (Frozen, 0);
    }

    public Pose Of(int joint) => share <= 0 ? from.Of(joint) : share >= 1 ? to.Of(joint) : Still.Mix(from.Of(joint), to.Of(joint), share);

    public void WritePalette(Mesh mesh, Span<Matrix4x4> into)
    {
        if (placed != Version)
            PlaceJoints();
        for (int i = 0; i < mesh.Joints.Length; i++)
            into[i] = mesh.Joints[i].FromMesh * places[mesh.Joints[i].Node];
    }

    // Joints are sorted parents first. The root stays at identity: it is the animator's own object, which the game moves.
    private void PlaceJoints()
    {
        placed = Version;
        for (int joint = 0; joint < places.Length; joint++)
        {
            int parent = joints.Parents[joint];
            var pose = parent < 0 ? Pose.Identity : Of(joint);
            var place = Transform.Compose(pose.Position, pose.Rotation, pose.Scale);
            places[joint] = parent < 0 ? place : place * places[parent];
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
internal readonly struct Still(Pose[] poses, int before = 0, int after = 0, float share = 0)
{
    public Pose Of(int joint) => share == 0 ? poses[before + joint] : Mix(poses[before + joint], poses[after + joint], share);

    public static Pose Mix(in Pose a, in Pose b, float share) =>
        new(Vector3.Lerp(a.Position, b.Position, share), Quaternion.Lerp(a.Rotation, b.Rotation, share), a.Scale);
}
