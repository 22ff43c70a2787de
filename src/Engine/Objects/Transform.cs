namespace Sevens.Engine;

/// <summary>
/// Where an object is, how it is turned and how large it is, seen from its parent.
/// World: x to the right, y up, z away from the viewer; yaw 90 faces +x.
/// </summary>
public class Transform
{
    private readonly List<Transform> children = [];
    private Vector3 localPosition;
    private Vector3 localScale = Vector3.One;
    private Quaternion localRotation = Quaternion.Identity;

    // The world's view of it, worked out when somebody asks. If it is stale, so is that of everything below.
    private Vector3 position;
    private Vector3 scale = Vector3.One;
    private Quaternion rotation = Quaternion.Identity;
    private bool stale = true;
    private int version;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    /// <summary>An animator that owns the local pose: this is one of its bones.</summary>
    internal IPoser? Poser { get; set; }

    // ---- place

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

    /// <summary>Setting it teleports a body: it keeps its velocity and meets nothing on the way.</summary>
    public Vector3 Position
    {
        get
        {
            Refresh();
            return position;
        }
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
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

    /// <summary>Degrees around x, y and z; roll first, then pitch, then yaw.</summary>
    public Vector3 EulerAngles { get => Vectors.ToAngles(Rotation); set => Rotation = Vectors.FromAngles(value); }

    public Vector3 LocalEulerAngles { get => Vectors.ToAngles(LocalRotation); set => LocalRotation = Vectors.FromAngles(value); }

    /// <summary>Size in the world. Right as long as turned things are not stretched.</summary>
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

    /// <summary>A point as seen from here, told in the world's terms.</summary>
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

    /// <summary>Turns it so that it looks at a point, upright.</summary>
    public void LookAt(Vector3 point) => Rotation = Vectors.LookRotation(point - Position);

    /// <summary>
    /// Makes sudden turns soft on the screen, the smaller the softer; at 20 a tenth of a second shows most of a turn.
    /// The game sees the true one. 0 shows it, too.
    /// </summary>
    public float TurningHaste { get; set; }

    // ---- tree

    public Transform? Parent { get; private set; }
    public int ChildCount => children.Count;
    public Transform Root => Parent?.Root ?? this;

    public Transform ChildAt(int i) => children[i];

    /// <summary>Its number among its siblings: those behind are drawn over it on a canvas.</summary>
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

    /// <param name="parent">None: it becomes a root of its scene.</param>
    /// <param name="keepWorld">It stays where it is seen, else it keeps its place relative to the parent.</param>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        for (var above = parent; above != null; above = above.Parent)
        {
            if (above == this)
                throw new ArgumentException($"{Object.Name} cannot hang on {parent!.Object.Name}, which is part of it.");
        }

        Refresh();
        var (place, turn, size) = (position, rotation, scale);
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
            Game.Current.Physics.TreeChanged();
        if (parent != null)
            Object.SetHome(parent.Object.Home);
        Object.UpdateShown();
    }

    /// <summary>Its former parent no longer lists it, but it can still tell who that was.</summary>
    internal void LeaveSiblings()
    {
        if (Parent == null)
            Object.Home?.Roots.Remove(Object);
        else if (Parent.children.Remove(this))
            Parent.ChildrenChanged();
    }

    /// <summary>One came, went, was hidden or shown: for layouts, which give each child its room.</summary>
    private protected virtual void ChildrenChanged() { }

    internal void TellParentOfChange() => Parent?.ChildrenChanged();

    // ---- inside the engine

    /// <summary>Setting the position of a body is a teleport, which is not drawn as a movement.</summary>
    internal bool HasBody { get; set; }

    /// <summary>Where the last physics step brought it from; only the renderer asks.</summary>
    internal StepTrack Track;

    /// <summary>Moves a body along its path, unlike <see cref="Position"/>.</summary>
    internal void MoveInStep(Vector3 to)
    {
        Refresh();
        Track.Move(localPosition, isTeleport: false);
        localPosition = Parent == null ? to : Parent.ToLocal(to);
        Invalidate();
    }

    /// <summary>Another number whenever it may stand elsewhere in the world than before. Asking works its place out.</summary>
    internal int Version
    {
        get
        {
            Refresh();
            return version;
        }
    }

    /// <summary>For the poser of a bone: no movement is noted.</summary>
    internal void SetPose(Vector3 at, Quaternion turned, Vector3 size) => (localPosition, localRotation, localScale) = (at, turned, size);

    internal virtual void CopyFrom(Transform other)
    {
        SetPose(other.LocalPosition, other.LocalRotation, other.LocalScale);
        Invalidate();
    }

    /// <summary>As <see cref="LocalToWorld"/>, but between the last two physics steps, as the moment of drawing wants it.</summary>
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
                    turned = seenTurn.Follow(turned, TurningHaste, clock.GameNow);
                drawn = Compose(Track.PositionAt(clock, localPosition), turned, localScale);
                if (Parent != null)
                    drawn *= Parent.Drawn;
            }

            return drawn;
        }
    }

    private Matrix4x4 drawn;
    private long drawnIn = -1;
    private SeenTurn seenTurn;

    internal void Invalidate()
    {
        if (stale)
            return;
        stale = true;
        foreach (var child in children)
            child.Invalidate();
    }

    /// <summary>Rectangles work out their local place from their parent's size here.</summary>
    private protected virtual void Arrange() { }

    /// <summary>Somebody set the local position: rectangles remember it as a distance from their anchors.</summary>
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

/// <summary>Gives bones their local pose when somebody asks for it.</summary>
internal interface IPoser
{
    /// <summary>Answers with <see cref="Transform.SetPose"/>.</summary>
    void Pose(Transform bone);
}
