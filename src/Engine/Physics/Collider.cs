namespace Sevens.Engine;

/// <summary>
/// A collision shape, either solid or a trigger. It belongs to the nearest <see cref="RigidBody"/> on its object or an ancestor,
/// and follows its own transform, which may be an animated bone.
/// </summary>
public abstract class Collider : Component, ISurface
{
    /// <summary>Metres of safety margin: how far animation may have moved a limb since its collider was last updated.</summary>
    private const float Stretch = 3;

    private List<Collider>? ignored;
    private int followed = -1;
    private float span = float.MaxValue;

    public bool IsTrigger
    {
        get;
        set
        {
            if (value && !field)
                ContactBroken = World.Round;
            field = value;
        }
    }

    public PhysicMaterial Material { get; set; } = new();

    /// <summary>Centre of the shape in local space.</summary>
    public Vector3 Center { get; set => Reshape(ref field, value); }

    /// <summary>The rigid body on its object or nearest ancestor; null for a static collider.</summary>
    public RigidBody? Body => Object.GetAbove<RigidBody>();

    /// <summary>World bounding box; also valid while the collider is disabled.</summary>
    public Bounds Bounds
    {
        get
        {
            Follow();
            return Reach;
        }
    }

    /// <summary>The nearest point of the shape, or the given point itself if that is inside.</summary>
    public Vector3 ClosestPoint(Vector3 to)
    {
        Follow();
        float distance = Distance(to, out var normal);
        return distance > 0 ? to - normal * distance : to;
    }

    // ---- cached world state, for the simulation

    internal Vector3 Middle;
    internal Vector3 AxisX, AxisY, AxisZ;
    internal Bounds Reach;

    /// <summary>The colliders of its rigid body, or the group of all static ones.</summary>
    internal ColliderGroup Group { get; private set; } = null!;

    /// <summary>True for the sphere collider of a ball.</summary>
    internal bool IsBall { get; private set; }

    internal uint LayerBit;

    /// <summary>Bit mask of the layers that it collides with.</summary>
    internal uint Meets;

    /// <summary>The simulation step in which it was disabled, which ends all its trigger overlaps.</summary>
    internal long Broken;

    /// <summary>The simulation step in which it was disabled or became a trigger, which ends its solid contacts.</summary>
    internal long ContactBroken;

    private static PhysicsWorld World => Game.Current.Physics;

    protected sealed override void OnEnabled() => World.Join(this);

    protected sealed override void OnDisabled()
    {
        Broken = ContactBroken = World.Round;
        World.Leave(this);
    }

    /// <summary>
    /// Broad-phase culling: false if only a ball could hit it and no ball is near its body. It is then not updated, which saves
    /// posing its bones.
    /// </summary>
    /// <param name="others">Mask of the layers that hold colliders other than balls.</param>
    internal bool MayBeMet(uint others) => IsPresent = IsBall || (Meets & others) != 0 || Group.BallDistance < span;

    /// <summary>True if it was not culled in this step.</summary>
    internal bool IsPresent { get; private set; }

    internal void TakeLayer(LayerMatrix layers)
    {
        int layer = Object.Layer;
        LayerBit = 1u << layer;
        Meets = layers[layer];
    }

    /// <summary>Joins the group of its rigid body, or the static group if there is no body or it is disabled.</summary>
    internal void FindGroup(ColliderGroup still)
    {
        var body = FindBody();
        var group = body?.Colliders ?? still;
        if (group != Group)
            span = float.MaxValue;
        Group = group;
        IsBall = body?.Flight?.Ball == this;
    }

    // A faster Body that also returns null for a disabled body.
    private RigidBody? FindBody()
    {
        for (var at = Transform; at != null; at = at.Parent)
        {
            if (at.HasBody)
                return at.Object.Get<RigidBody>() is { IsRunning: true } body ? body : null;
        }

        return null;
    }

    /// <summary>Updates the cached world shape if the transform has changed.</summary>
    internal void Follow()
    {
        var transform = Transform;
        int version = transform.Version;
        if (version == followed)
            return;
        followed = version;
        Middle = transform.ToWorld(Center);
        TakeAxes(transform.Rotation);
        Reach = Measure(Vector3.Abs(transform.Scale));
        if (Group?.Body is { } body)
            span = Vector3.Distance(Reach.Center, body.Transform.Position) + Reach.Size.Length() / 2 + Stretch;
    }

    /// <summary>Translates the cached shape along with its body, without reading the transform.</summary>
    internal void Shift(Vector3 way)
    {
        Middle += way;
        Reach = Reach.Moved(way);
    }

    internal bool MayMeet(Collider other) => (Meets & other.LayerBit) != 0 && Group != other.Group && (ignored == null || !ignored.Contains(other));

    internal void Ignore(Collider other, bool ignore)
    {
        ignored ??= [];
        ignored.Remove(other);
        if (ignore)
            ignored.Add(other);
    }

    /// <summary>Signed distance from a point to the surface, negative inside. The normal points out of the shape.</summary>
    internal abstract float Distance(Vector3 point, out Vector3 normal);

    /// <summary>Whether the shape has a flat face with this normal.</summary>
    internal virtual bool HasFace(Vector3 normal) => false;

    float ISurface.Distance(Vector3 point, out Vector3 normal) => Distance(point, out normal);

    /// <summary>Computes the shape's world size for this scale and returns its bounding box.</summary>
    private protected abstract Bounds Measure(Vector3 scale);

    /// <summary>Sets a shape property and invalidates the cached world shape.</summary>
    private protected void Reshape<T>(ref T value, T now)
    {
        value = now;
        followed = -1;
        span = float.MaxValue;
    }

    private void TakeAxes(Quaternion turn)
    {
        var (x, y, z) = (turn.X + turn.X, turn.Y + turn.Y, turn.Z + turn.Z);
        float xx = turn.X * x, yy = turn.Y * y, zz = turn.Z * z;
        float xy = turn.X * y, xz = turn.X * z, yz = turn.Y * z;
        float wx = turn.W * x, wy = turn.W * y, wz = turn.W * z;
        AxisX = new Vector3(1 - yy - zz, xy + wz, xz - wy);
        AxisY = new Vector3(xy - wz, 1 - xx - zz, yz + wx);
        AxisZ = new Vector3(xz + wy, yz - wx, 1 - xx - yy);
    }
}
