namespace Sevens.Engine;

/// <summary>
/// A collision shape, either solid or a trigger. It belongs to the nearest <see cref="RigidBody"/> on its object or an ancestor,
/// and follows its own transform, which may be an animated bone.
/// </summary>
public abstract class Collider : Component, ISurface
{
    /// <summary>Metres of safety margin: how far animation may have moved a limb since its collider was last updated.</summary>
    private const float AnimationMargin = 3;

    private List<Collider>? ignored;

    /// <summary>Version of the transform for which the world shape was computed.</summary>
    private int shapeVersion = -1;

    /// <summary>Radius around the body's position that contains this collider; a ball farther away cannot hit it in this step.</summary>
    private float cullingRadius = float.MaxValue;

    public bool IsTrigger
    {
        get;
        set
        {
            if (value && !field)
                ContactsEndedInStep = World.StepNumber;
            field = value;
        }
    }

    public PhysicMaterial Material { get; set; } = new();

    /// <summary>Centre of the shape in local space.</summary>
    public Vector3 Center { get; set => SetShape(ref field, value); }

    /// <summary>The rigid body on its object or nearest ancestor; null for a static collider.</summary>
    public RigidBody? Body => Object.GetAbove<RigidBody>();

    /// <summary>World bounding box; also valid while the collider is disabled.</summary>
    public Bounds Bounds
    {
        get
        {
            UpdateWorldShape();
            return WorldBounds;
        }
    }

    /// <summary>The nearest point of the shape, or the given point itself if that is inside.</summary>
    public Vector3 ClosestPoint(Vector3 to)
    {
        UpdateWorldShape();
        float distance = Distance(to, out var normal);
        return distance > 0 ? to - normal * distance : to;
    }

    // ---- cached world state, for the simulation

    internal Vector3 WorldCenter;
    internal Vector3 AxisX, AxisY, AxisZ;
    internal Bounds WorldBounds;

    /// <summary>The colliders of its rigid body, or the group of all static ones.</summary>
    internal ColliderGroup Group { get; private set; } = null!;

    /// <summary>True for the sphere collider of a ball.</summary>
    internal bool IsBall { get; private set; }

    internal uint LayerBit;

    /// <summary>Bit mask of the layers that it collides with.</summary>
    internal uint CollisionMask;

    /// <summary>The simulation step in which it was disabled, which ends all its trigger overlaps.</summary>
    internal long DisabledInStep;

    /// <summary>The simulation step in which it was disabled or became a trigger, which ends its solid contacts.</summary>
    internal long ContactsEndedInStep;

    private static PhysicsWorld World => Game.Current.Physics;

    protected sealed override void OnEnabled() => World.Add(this);

    protected sealed override void OnDisabled()
    {
        DisabledInStep = World.StepNumber;
        ContactsEndedInStep = World.StepNumber;
        World.Remove(this);
    }

    /// <summary>
    /// Broad-phase culling: false if only a ball could hit it and no ball is near its body. It is then not updated, which saves
    /// posing its bones.
    /// </summary>
    /// <param name="nonBallLayers">Mask of the layers that hold colliders other than balls.</param>
    internal bool UpdateCulling(uint nonBallLayers) => PassedCulling = IsBall || (CollisionMask & nonBallLayers) != 0 || Group.BallDistance < cullingRadius;

    /// <summary>True if it was not culled in this step.</summary>
    internal bool PassedCulling { get; private set; }

    internal void UpdateLayer(LayerMatrix layers)
    {
        int layer = Object.Layer;
        LayerBit = 1u << layer;
        CollisionMask = layers[layer];
    }

    /// <summary>Joins the group of its rigid body, or the static group if there is no body or it is disabled.</summary>
    internal void UpdateGroup(ColliderGroup staticGroup)
    {
        var body = FindBody();
        var group = body?.Colliders ?? staticGroup;
        if (group != Group)
            cullingRadius = float.MaxValue;
        Group = group;
        IsBall = body?.BallSolver?.Ball == this;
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
    internal void UpdateWorldShape()
    {
        var transform = Transform;
        int version = transform.Version;
        if (version == shapeVersion)
            return;
        shapeVersion = version;
        WorldCenter = transform.ToWorld(Center);
        SetAxes(transform.Rotation);
        WorldBounds = ComputeBounds(Vector3.Abs(transform.Scale));
        if (Group?.Body is { } body)
            cullingRadius = Vector3.Distance(WorldBounds.Center, body.Transform.Position) + WorldBounds.Size.Length() / 2 + AnimationMargin;
    }

    /// <summary>Translates the cached shape along with its body, without reading the transform.</summary>
    internal void Translate(Vector3 offset)
    {
        WorldCenter += offset;
        WorldBounds = WorldBounds.Moved(offset);
    }

    internal bool MayCollideWith(Collider other) =>
        (CollisionMask & other.LayerBit) != 0 && Group != other.Group && (ignored == null || !ignored.Contains(other));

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
    private protected abstract Bounds ComputeBounds(Vector3 scale);

    /// <summary>Sets a shape property and invalidates the cached world shape.</summary>
    private protected void SetShape<T>(ref T value, T now)
    {
        value = now;
        shapeVersion = -1;
        cullingRadius = float.MaxValue;
    }

    private void SetAxes(Quaternion rotation)
    {
        var (x, y, z) = (rotation.X + rotation.X, rotation.Y + rotation.Y, rotation.Z + rotation.Z);
        float xx = rotation.X * x, yy = rotation.Y * y, zz = rotation.Z * z;
        float xy = rotation.X * y, xz = rotation.X * z, yz = rotation.Y * z;
        float wx = rotation.W * x, wy = rotation.W * y, wz = rotation.W * z;
        AxisX = new Vector3(1 - yy - zz, xy + wz, xz - wy);
        AxisY = new Vector3(xy - wz, 1 - xx - zz, yz + wx);
        AxisZ = new Vector3(xz + wy, yz - wx, 1 - xx - yy);
    }
}
