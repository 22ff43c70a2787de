namespace Sevens.Engine;

/// <summary>On the object of a <see cref="RigidBody"/> it makes that body a ball.</summary>
public sealed class SphereCollider : RoundCollider
{
    // Uses the median of the three scales, so that visual squash and stretch does not grow the ball and make it touch the grass in flight.
    private protected override Bounds ComputeBounds(Vector3 scale)
    {
        float smaller = MathF.Min(scale.X, scale.Y), larger = MathF.Max(scale.X, scale.Y);
        WorldRadius = Radius * Math.Clamp(scale.Z, smaller, larger);
        return SegmentBounds();
    }
}
