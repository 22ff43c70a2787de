namespace Sevens.Engine;

/// <summary>
/// Continuous collision detection for a ball: moves it from impact to impact within a step, so that it never tunnels through a
/// post. Other bodies count as moving at constant velocity; their colliders are still at the step's start.
/// </summary>
internal sealed class BallFlight(RigidBody body, SphereCollider ball)
{
    private const int MostImpacts = 8;

    /// <summary>Bounce threshold in m/s. Slower impacts do not bounce, so that a ball can come to rest.</summary>
    private const float SlowestBounce = 2;

    /// <summary>Maximum depenetration speed in m/s.</summary>
    private const float FastestEscape = 10;

    private readonly SmoothGround ground = new();
    private readonly List<Collider> near = [];
    private Vector3 place;

    private readonly record struct Impact(Collider Other, Vector3 Normal, float Time);

    public SphereCollider Ball => ball;

    /// <summary>The ball's path during the last step.</summary>
    public BallPath Path { get; } = new();

    public void Fly(List<ColliderGroup> groups, ContactBook contacts, float dt)
    {
        Path.Begin(ball.Thickness);
        place = ball.Middle;
        float now = 0;
        if (body.IsLed || !ball.IsRunning || ball.IsTrigger)
        {
            Path.Add(0, dt, place, body.Colliders.Pace);
            return;
        }

        LookAround(groups, now, dt, FastestEscape * dt);
        Escape(contacts, dt);
        for (int i = 0; i < MostImpacts && now < dt; i++)
        {
            bool hits = FindImpact(now, dt, out var impact);
            if (impact.Time > now)
                Path.Add(now, impact.Time, place, body.Velocity);
            place += body.Velocity * (impact.Time - now);
            now = impact.Time;
            if (!hits)
                break;
            Bounce(impact, contacts);
            LookAround(groups, now, dt, Sweep.Skin);
        }

        if (now < dt)
            Path.Add(now, dt, place, Vector3.Zero); // out of impacts (wedged in): stay here until the next step
        body.Colliders.Pace = (place - ball.Middle) / dt;
    }

    /// <summary>Broad phase: lists the solid colliders that the ball could reach in the rest of the step.</summary>
    private void LookAround(List<ColliderGroup> groups, float now, float end, float margin)
    {
        near.Clear();
        var reach = new Bounds(place, place).Swept(body.Velocity * (end - now)).Grown(ball.Thickness + margin);
        foreach (var group in groups)
        {
            var way = group.Pace * end;
            if ((ball.Meets & group.Solids.Layers) == 0 || !reach.Overlaps(group.Solids.Reach.Swept(way)))
                continue;
            foreach (var collider in group.Solids.Items)
            {
                if (reach.Overlaps(collider.Reach.Swept(way)) && ball.MayMeet(collider))
                    near.Add(collider);
            }
        }
    }

    /// <summary>Pushes the ball out of overlapping colliders without entering others. Static colliders are resolved last, so they win.</summary>
    private void Escape(ContactBook contacts, float dt)
    {
        for (int i = near.Count - 1; i >= 0; i--)
        {
            float depth = ball.Thickness - near[i].Distance(place, out var normal);
            if (depth < Sweep.Skin)
                continue;
            contacts.Touch(ball, near[i], place - normal * ball.Thickness, normal); // counts as a contact: an animated hand has no velocity, so no sweep would hit it
            var way = new Sweep(place, normal * MathF.Min(depth, FastestEscape * dt), ball.Thickness);
            float share = 1;
            foreach (var obstacle in near)
                way.Meets(obstacle, ref share, out _);
            place += way.Velocity * share;
        }
    }

    private bool FindImpact(float now, float end, out Impact first)
    {
        first = new Impact(ball, default, end);
        foreach (var other in near)
        {
            var pace = other.Group.Pace;
            var sweep = new Sweep(place - pace * now, body.Velocity - pace, ball.Thickness, ground);
            float time = first.Time - now;
            if (sweep.Meets(other, ref time, out var normal))
                first = new Impact(other, normal, now + time);
        }

        return first.Other != ball;
    }

    /// <summary>Applies the bounce impulse, and friction that turns sliding into rolling.</summary>
    private void Bounce(Impact impact, ContactBook contacts)
    {
        var (other, normal, time) = impact;
        var otherBody = other.Group.Body;
        var arm = normal * -ball.Thickness;
        contacts.Touch(ball, other, place + arm, normal, time);

        var slip = body.Velocity + Vector3.Cross(body.AngularVelocity, arm) - other.Group.Pace;
        float approach = -Vector3.Dot(slip, normal);
        float bounciness = approach > SlowestBounce ? PhysicMaterial.BouncinessOf(ball.Material, other.Material) : 0;
        float lightness = 1 / body.Mass + Vector3.Dot(normal * normal, other.Group.Lightness);
        float push = MathF.Max(0, (1 + bounciness) * approach / lightness);
        slip += normal * approach;
        var rub = Friction(slip, push, other.Material);

        body.Velocity += (normal * push + rub) / body.Mass;
        if (body.Turns)
            body.AngularVelocity += Vector3.Cross(arm, rub) / Inertia;
        if (otherBody != null)
            otherBody.Velocity -= normal * other.Group.Lightness * push;
        else if (other.HasFace(normal))
            ground.Remember(normal, place + arm);
    }

    private float Inertia => 0.4f * body.Mass * ball.Thickness * ball.Thickness;

    /// <summary>The tangential impulse: enough to stop the slip if static friction allows it, otherwise sliding friction.</summary>
    private Vector3 Friction(Vector3 slip, float push, PhysicMaterial surface)
    {
        float speed = slip.Length();
        if (speed < 1e-6f)
            return Vector3.Zero;
        float lightness = 1 / body.Mass + (body.Turns ? ball.Thickness * ball.Thickness / Inertia : 0);
        float wanted = speed / lightness;
        float sliding = PhysicMaterial.DynamicFrictionOf(ball.Material, surface) * push;
        float grip = MathF.Max(sliding, PhysicMaterial.StaticFrictionOf(ball.Material, surface) * push);
        return slip * (-(wanted <= grip ? wanted : sliding) / speed);
    }
}
