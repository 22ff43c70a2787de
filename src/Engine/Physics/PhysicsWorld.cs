/*
 * Keeps a settable gravity vector; layer, ignore, step and overlap calls leave all state
 * unchanged, and sphere casts report no hit.
 */
namespace Sevens.Engine;

/// <summary>The simulation behind <see cref="Physics"/>.</summary>
internal sealed class PhysicsWorld
{
    /// <summary>
    /// An acceleration along negative y, independent of mass.
    /// </summary>
    public Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    public void SetLayers(int a, int b, bool collide) { }

    public void Ignore(Collider a, Collider b, bool ignore) { }

    public void Step(float dt) { }

    public bool SphereCast(Vector3 from, float radius, Vector3 direction, float max, uint mask, out RayHit hit)
    {
        // With false, callers get a default hit whose Collider is null.
        hit = default;
        return false;
    }

    public void OverlapSphere(Vector3 center, float radius, uint mask, List<Collider> into) { }
}
