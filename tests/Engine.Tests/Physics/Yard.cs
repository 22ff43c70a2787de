/*
 * Builds the objects that the physics tests play with. Ball, Man and Box go through Thing, which
 * makes a named object with one collider; Ball and Man then add a body to it. The sizes set here
 * are built into the numbers of many tests, so changing them shifts when and where things touch.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>Helpers that build balls, footballers and obstacles for physics tests.</summary>
internal static class Yard
{
    public static RigidBody Ball(Vector3 at, Vector3 velocity, float bounciness = 0)
    {
        // The collider is added before the body, and the returned body leads back to it through
        // its object.
        var ball = Thing<SphereCollider>("ball", at, it =>
        {
            it.Radius = 0.2f;
            it.Material.Bounciness = bounciness;
        });
        return ball.Object.Add<RigidBody>(it => it.Velocity = velocity);
    }

    public static RigidBody Man(string name, Vector3 at, Vector3 velocity)
    {
        var man = Thing<CapsuleCollider>(name, at, it =>
        {
            it.Radius = 0.4f;
            // Puts the position at the man's feet: placed at height -1, the capsule's middle is at
            // 0.
            it.Center = Vector3.UnitY;
        });
        return man.Object.Add<RigidBody>(it =>
        {
            it.Velocity = velocity;
            it.Mass = 70;
            it.UseGravity = false;
            // He cannot tip over, rise or sink, so tests without a floor can leave the default
            // gravity on.
            it.Frozen = Constraints.Rotation | Constraints.PositionY;
        });
    }

    /// <summary>
    /// The size is the full edge length: a size of 1 around x = 0 reaches from -0.5 to 0.5.
    /// </summary>
    public static BoxCollider Box(string name, Vector3 at, Vector3 size, bool isTrigger = false) => Thing<BoxCollider>(name, at, it =>
    {
        it.Size = size;
        it.IsTrigger = isTrigger;
    });

    /// <summary>Its top lies at height 0.</summary>
    public static BoxCollider Floor(float bounciness = 0)
    {
        var floor = Box("floor", new Vector3(0, -0.5f, 0), new Vector3(200, 1, 140));
        floor.Material.Bounciness = bounciness;
        return floor;
    }

    public static T Thing<T>(string name, Vector3 at, Action<T> setUp) where T : Collider, new()
    {
        var thing = new SceneObject(name);
        // Placed before the collider is added, so that it starts here and is not teleported from
        // the origin.
        thing.Transform.Position = at;
        return thing.Add(setUp);
    }

    public static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            Game.AdvanceStep();
    }
}
