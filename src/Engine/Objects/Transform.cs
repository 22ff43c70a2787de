namespace Sevens.Engine;

/// <summary>
/// Position, rotation and scale of an object, and its place in the hierarchy. World axes: x right, y up, z away from the viewer;
/// yaw 90 faces +x.
/// </summary>
public class Transform
{
    private readonly List<Transform> children = [];
    private Vector3 localPosition;
    private Vector3 localScale = Vector3.One;
    private Quaternion localRotation = Quaternion.Identity;

    // Cached world pose, computed lazily. If it is stale, so are those of all descendants.
    private Vector3 position;
    private Vector3 scale = Vector3.One;
    private Quaternion rotation = Quaternion.Identity;
    private bool stale = true;
    private int version;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    /// <summary>Set on bones: the animator that supplies the local pose.</summary>
    internal IPoser? Poser { get; set; }

    // ---- pose

    public Vector3 LocalPosition
    {
        get
        {
            Refresh();
            return localPosition;
        }
        set
        {
            Refresh();
            Track.Move(localPosition, HasBody);
            localPosition = value;
            Moved();
            Invalidate();
        }
    }

    public Quaternion LocalRotation
    {
        get
        {
            Refresh();
            return localRotation;
        }
        set
        {
            Refresh();
            Track.Turn(localRotation);
            localRotation = value;
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get
        {
            Refresh();
            return localScale;
        }
        set
        {
            localScale = value;
            Invalidate();
        }
    }

    /// <summary>World position. Setting it teleports a rigid body: the velocity is kept and nothing on the way is hit.</summary>
    public Vector3 Position
    {
        get
        {
            Refresh();
            return position;
        }
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    /// <summary>
    /// Sets the world position of a rigid body like <see cref="Position"/>, but it is not seen to jump: the renderer goes on
    /// interpolating from its place before the last physics step.
    /// </summary>
    public void Glide(Vector3 to)
    {
        if (Game.Current.Clock.InStep)
        {
            MoveInStep(to);
            return;
        }

        var track = Track;
        Position = to;
        Track = track;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return rotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>World rotation in degrees around x, y and z, applied as roll, then pitch, then yaw.</summary>
    public Vector3 EulerAngles { get => Vectors.ToAngles(Rotation); set => Rotation = Vectors.FromAngles(value); }

    public Vector3 LocalEulerAngles { get => Vectors.ToAngles(LocalRotation); set => LocalRotation = Vectors.FromAngles(value); }

    /// <summary>World scale. Only approximate for a rotated child of a non-uniformly scaled parent.</summary>
    public Vector3 Scale
    {
        get
        {
            Refresh();
            return scale;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>Transforms a point from local space to world space.</summary>
    public Vector3 ToWorld(Vector3 point)
    {
        Refresh();
        return position + Vector3.Transform(point * scale, rotation);
    }

    public Vector3 ToLocal(Vector3 point)
    {
        Refresh();
        return Vector3.Transform(point - position, Quaternion.Inverse(rotation)) / scale;
    }

    public Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return Compose(position, rotation, scale);
        }
    }

    /// <summary>Rotates it to face a world point, without roll.</summary>
    public void LookAt(Vector3 point) => Rotation = Vectors.LookRotation(point - Position);

    /// <summary>
    /// Smoothing rate of the drawn rotation, per second: lower is softer, and 20 shows most of a turn within 0.1 s. 0 turns
    /// smoothing off. Game code always sees the true rotation.
    /// </summary>
    public float TurningHaste { get; set; }

    /// <summary>Maximum angular speed of the drawn rotation, in radians per second, while smoothing is on.</summary>
    public float TurningLimit { get; set; } = float.PositiveInfinity;

    /// <summary>
    /// A local position and rotation at which the object and its children are drawn, in place of the true ones. Game code and
    /// physics always see the true pose.
    /// </summary>
    public (Vector3 At, Quaternion Turned)? DrawnPose { get; set; }

    // ---- tree

    public Transform? Parent { get; private set; }
    public int ChildCount => children.Count;
    public Transform Root => Parent?.Root ?? this;

    public Transform ChildAt(int i) => children[i];

    /// <summary>Its index among its siblings. On a canvas, higher indices are drawn on top.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.ChildrenChanged();
        }
    }

    /// <param name="parent">Null makes it a root of its scene.</param>
    /// <param name="keepWorld">True keeps the world pose, false the local pose.</param>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        for (var above = parent; above != null; above = above.Parent)
        {
            if (above == this)
                throw new ArgumentException($"{Object.Name} cannot hang on {parent!.Object.Name}, which is part of it.");
        }

        Refresh();
        var place = position;
        var turn = rotation;
        var size = scale;
        LeaveSiblings();
        Parent = parent;
        if (parent == null)
            Object.Home?.Roots.Add(Object);
        else
            parent.children.Add(this);
        Invalidate();
        if (keepWorld)
        {
            Position = place;
            Rotation = turn;
            LocalScale = parent == null ? size : size / parent.Scale;
        }

        parent?.ChildrenChanged();
        if (Object.Shown)
            Game.Current.Physics.HierarchyChanged();
        if (parent != null)
            Object.SetHome(parent.Object.Home);
        Object.UpdateShown();
    }

    /// <summary>Removes it from its parent's children, but leaves <see cref="Parent"/> readable.</summary>
    internal void LeaveSiblings()
    {
        if (Parent == null)
            Object.Home?.Roots.Remove(Object);
        else if (Parent.children.Remove(this))
            Parent.ChildrenChanged();
    }

    /// <summary>Called when a child is added, removed, reordered, shown or hidden; UI layouts override it.</summary>
    private protected virtual void ChildrenChanged() { }

    internal void TellParentOfChange() => Parent?.ChildrenChanged();

    // ---- inside the engine

    /// <summary>True if a rigid body is attached. Setting the position is then a teleport and is not interpolated.</summary>
    internal bool HasBody { get; set; }

    /// <summary>The previous pose, for render interpolation.</summary>
    internal StepInterpolation Track;

    /// <summary>Moves it as part of a physics step, with render interpolation, unlike <see cref="Position"/>.</summary>
    internal void MoveInStep(Vector3 to)
    {
        Refresh();
        Track.Move(localPosition, isTeleport: false);
        localPosition = Parent == null ? to : Parent.ToLocal(to);
        Invalidate();
    }

    /// <summary>Changes whenever the world pose may have changed. Reading it updates the cached pose.</summary>
    internal int Version
    {
        get
        {
            Refresh();
            return version;
        }
    }

    /// <summary>Sets the local pose without invalidation or interpolation; for bones and UI layout.</summary>
    internal void SetPose(Vector3 at, Quaternion turned, Vector3 size) => (localPosition, localRotation, localScale) = (at, turned, size);

    internal virtual void CopyFrom(Transform other)
    {
        SetPose(other.LocalPosition, other.LocalRotation, other.LocalScale);
        Invalidate();
    }

    /// <summary>The world matrix for rendering: <see cref="LocalToWorld"/> interpolated between the last two physics steps.</summary>
    internal Matrix4x4 Drawn
    {
        get
        {
            var clock = Game.Current.Clock;
            if (drawnIn != clock.Picture)
            {
                drawnIn = clock.Picture;
                Refresh();
                var turned = Track.RotationAt(clock, localRotation);
                if (TurningHaste > 0)
                    turned = smoothedRotation.Follow(turned, TurningHaste, TurningLimit, clock.GameNow);
                var (at, turn) = DrawnPose ?? (Track.PositionAt(clock, localPosition), turned);
                drawn = Compose(at, turn, localScale);
                if (Parent != null)
                    drawn *= Parent.Drawn;
            }

            return drawn;
        }
    }

    private Matrix4x4 drawn;
    private long drawnIn = -1;
    private SmoothedRotation smoothedRotation;

    internal void Invalidate()
    {
        if (stale)
            return;
        stale = true;
        foreach (var child in children)
            child.Invalidate();
    }

    /// <summary>Layout hook: UI transforms compute their local pose here.</summary>
    private protected virtual void Arrange() { }

    /// <summary>Called after the local position was set; UI transforms update their anchored position here.</summary>
    private protected virtual void Moved() { }

    private protected void Refresh()
    {
        if (!stale)
            return;
        Parent?.Refresh();
        stale = false;
        version++;
        Poser?.Pose(this);
        Arrange();
        if (Parent == null)
        {
            (position, rotation, scale) = (localPosition, localRotation, localScale);
            return;
        }

        position = Parent.position + Vector3.Transform(localPosition * Parent.scale, Parent.rotation);
        rotation = Parent.rotation * localRotation;
        scale = Parent.scale * localScale;
    }

    internal static Matrix4x4 Compose(Vector3 at, Quaternion turned, Vector3 size)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(turned);
        matrix.M11 *= size.X; matrix.M12 *= size.X; matrix.M13 *= size.X;
        matrix.M21 *= size.Y; matrix.M22 *= size.Y; matrix.M23 *= size.Y;
        matrix.M31 *= size.Z; matrix.M32 *= size.Z; matrix.M33 *= size.Z;
        matrix.Translation = at;
        return matrix;
    }
}

/// <summary>Supplies the local pose of bones on demand.</summary>
internal interface IPoser
{
    /// <summary>Must call <see cref="Transform.SetPose"/> if the pose has changed.</summary>
    void Pose(Transform bone);
}
