/*
 * Asks physics about scenes in which no step is ever run, so each answer must come from the
 * present state of the colliders. The tests cover rays, sphere casts, overlaps and the bounds of a
 * collider that is switched off.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>Physics queries see changes at once, without waiting for a step.</summary>
public class QueryTests
{
    public QueryTests() => Game.Reset();

    [Fact]
    public void Rays_and_spheres_find_the_nearest_solid_of_their_layers()
    {
        Yard.Box("trigger", new Vector3(1, 0, 0), Vector3.One, isTrigger: true);
        // The ray starts inside this box and must pass out of it unnoticed, as it passes the
        // trigger. The first solid face is that of near, at 2.5.
        Yard.Box("around", Vector3.Zero, Vector3.One);
        var near = Yard.Box("near", new Vector3(3, 0, 0), Vector3.One);
        var far = Yard.Thing<SphereCollider>("far", new Vector3(6, 0, 0), it => it.Object.Layer = 3);

        // The direction has length 2, yet the distance comes back in world units and not in
        // multiples of it.
        Assert.True(Physics.Raycast(Vector3.Zero, new Vector3(2, 0, 0), 100, uint.MaxValue, out var hit));
        Assert.Equal((near, 2.5f), (hit.Collider, MathF.Round(hit.Distance, 2)));
        Assert.Equal(-1, hit.Normal.X, 0.001f);
        Assert.True(Physics.Raycast(Vector3.Zero, Vector3.UnitX, 100, 1 << 3, out hit));
        Assert.Equal((far, 5.5f), (hit.Collider, MathF.Round(hit.Distance, 2)));
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.UnitX, 2, uint.MaxValue, out _));
        // The sphere's middle passes 0.2 above the box, whose top is at 0.5. A ray would miss; a
        // radius of 0.25 does not.
        Assert.True(Physics.SphereCast(new Vector3(1, 0.7f, 0), 0.25f, Vector3.UnitX, 100, uint.MaxValue, out hit));
        Assert.Equal(near, hit.Collider);
    }

    [Fact]
    public void Spheres_gather_all_that_reaches_in()
    {
        List<Collider> found = [];
        var box = Yard.Box("box", new Vector3(2, 0, 0), Vector3.One, isTrigger: true);
        Yard.Box("off", new Vector3(2, 0, 0), Vector3.One).Enabled = false;
        var moved = Yard.Box("moved", new Vector3(9, 0, 0), Vector3.One);
        // From far away to a place where its lower face is at 1.5, just inside the radius of 1.6.
        moved.Transform.Position = new Vector3(0, 2, 0);

        Physics.OverlapSphere(Vector3.Zero, 1.6f, uint.MaxValue, found);

        // Triggers count here, unlike for rays, and a collider that is off does not. The lists are
        // compared in order.
        Assert.Equal([box, moved], found);
    }

    [Fact]
    public void Bounds_are_right_while_a_collider_is_off()
    {
        var box = Yard.Box("box", Vector3.Zero, new Vector3(2, 1, 4));
        box.Enabled = false;
        box.Transform.Position = new Vector3(5, 0, 0);
        box.Transform.EulerAngles = new Vector3(0, 90, 0);
        box.Transform.LocalScale = new Vector3(1, 2, 1);

        Assert.Equal(new Vector3(5, 0, 0), box.Bounds.Center);
        // Scaled, the box is 2 by 2 by 4; the quarter turn swaps x and z, which gives 4 by 2 by 2.
        // Around x = 5 it begins at 3, where the closest point lies.
        Assert.True(Vector3.Distance(new Vector3(4, 2, 2), box.Bounds.Size) < 0.001f);
        Assert.True(Vector3.Distance(new Vector3(3, 0.5f, 0), box.ClosestPoint(new Vector3(0, 0.5f, 0))) < 0.001f);
    }
}
