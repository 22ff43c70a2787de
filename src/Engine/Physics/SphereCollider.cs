namespace Sevens.Engine;

/// <summary>On the object of a <see cref="RigidBody"/> it makes that body a ball.</summary>
public sealed class SphereCollider : RoundCollider
{
    // A ball that its speed squashes for the eye stays as thick as it was: else it would touch the grass and end its own flight.
    private protected override Bounds Measure(Vector3 scale)
    {
        float smaller = MathF.Min(scale.X, scale.Y), larger = MathF.Max(scale.X, scale.Y);
        Thickness = Radius * Math.Clamp(scale.Z, smaller, larger);
        return Around();
    }
}
