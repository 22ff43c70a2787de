namespace Sevens.Engine;

/// <summary>
/// A shape that others run into, or, as a trigger, only notice.
/// It belongs to the nearest <see cref="RigidBody"/> above it and follows its own transform, an animated bone too.
/// </summary>
public abstract class Collider : Component, ISurface
{
    /// <summary>A limb that nobody asked for its place may have moved that far from where it was on its body.</summary>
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

    /// <summary>Middle of the shape, as seen from its object.</summary>
    public Vector3 Center { get; set => Reshape(ref field, value); }

    /// <summary>The nearest body above; none for what stands still.</summary>
    public RigidBody? Body => Object.GetAbove<RigidBody>();

    /// <summary>Right while it is switched off, too.</summary>
    public Bounds Bounds
    {
        get
        {
            Follow();
            return Reach;
        }
    }

    /// <summary>The point of the shape that lies nearest; the asked one itself when it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 to)
    {
        Follow();
        float distance = Distance(to, out var normal);
        return distance > 0 ? to - normal * distance : to;
    }

    // ---- its place in the world, as the simulation sees it

    internal Vector3 Middle;
    internal Vector3 AxisX, AxisY, AxisZ;
    internal Bounds Reach;

    /// <summary>Those it moves with.</summary>
    internal ColliderGroup Group { get; private set; } = null!;

    /// <summary>The sphere of a ball.</summary>
    internal bool IsBall { get; private set; }

    internal uint LayerBit;

    /// <summary>One bit for each layer that it notices.</summary>
    internal uint Meets;

    /// <summary>The round of the simulation in which it was switched off, which ends all that it touched.</summary>
    internal long Broken;

    /// <summary>The same for solid contacts alone.</summary>
    internal long ContactBroken;

    private static PhysicsWorld World => Game.Current.Physics;

    protected sealed override void OnEnabled() => World.Join(this);

    protected sealed override void OnDisabled()
    {
        Broken = ContactBroken = World.Round;
        World.Leave(this);
    }

    /// <summary>
    /// False for what only a ball could touch while none comes near its body. It is not asked where it is then, which spares posing the bones it hangs on.
    /// </summary>
    /// <param name="others">Layers on which there is more than balls.</param>
    internal bool MayBeMet(uint others) => IsPresent = IsBall || (Meets & others) != 0 || Group.BallDistance < span;

    /// <summary>The simulation knows where it is in this step.</summary>
    internal bool IsPresent { get; private set; }

    internal void TakeLayer(LayerMatrix layers)
    {
        int layer = Object.Layer;
        LayerBit = 1u << layer;
        Meets = layers[layer];
    }

    /// <summary>Joins the nearest body above, unless that is switched off, or else what stands still.</summary>
    internal void FindGroup(ColliderGroup still)
    {
        var body = FindBody();
        var group = body?.Colliders ?? still;
        if (group != Group)
            span = float.MaxValue;
        Group = group;
        IsBall = body?.Flight?.Ball == this;
    }

    // As Body, but quick.
    private RigidBody? FindBody()
    {
        for (var at = Transform; at != null; at = at.Parent)
        {
            if (at.HasBody)
                return at.Object.Get<RigidBody>() is { IsRunning: true } body ? body : null;
        }

        return null;
    }

    /// <summary>Goes where its transform has gone since it last looked.</summary>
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

    /// <summary>Moves along with its body, whose transform tells the same when it is asked next.</summary>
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

    /// <summary>How far a point is from the surface, negative inside; the normal leads from the surface to the point or out of the shape.</summary>
    internal abstract float Distance(Vector3 point, out Vector3 normal);

    /// <summary>Whether a flat part of it looks in that direction.</summary>
    internal virtual bool HasFace(Vector3 normal) => false;

    float ISurface.Distance(Vector3 point, out Vector3 normal) => Distance(point, out normal);

    /// <summary>Works out its size in the world, where it is stretched like this, and tells the box around it.</summary>
    private protected abstract Bounds Measure(Vector3 scale);

    /// <summary>For whatever decides its place and size.</summary>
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
