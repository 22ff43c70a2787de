/*
 * Forwards its properties straight to a material or to the engine and keeps no copy, so a read
 * returns the current value even after other code changed it. The Ground and Ball groups go
 * through groundPM and ballPM, so replacing either field redirects its properties to the new
 * material. Gravity is global, not per material: setting 9.8 stores (0, -9.8, 0), which also
 * clears any sideways part, and reading flips the sign back.
 */
namespace Sevens.Balls;

/// <summary>Exposes the physics materials of grass and ball, and gravity, as properties for live tuning.</summary>
public class PhysicsManager : Component
{
    public PhysicMaterial groundPM = new();
    public PhysicMaterial ballPM = new();

    public float GroundDynamicFriction { get => groundPM.DynamicFriction; set => groundPM.DynamicFriction = value; }
    public float GroundStaticFriction { get => groundPM.StaticFriction; set => groundPM.StaticFriction = value; }
    public float GroundBounciness { get => groundPM.Bounciness; set => groundPM.Bounciness = value; }
    public Combine GroundFrictionCombine { get => groundPM.FrictionCombine; set => groundPM.FrictionCombine = value; }
    public Combine GroundBounceCombine { get => groundPM.BounceCombine; set => groundPM.BounceCombine = value; }

    public float BallDynamicFriction { get => ballPM.DynamicFriction; set => ballPM.DynamicFriction = value; }
    public float BallStaticFriction { get => ballPM.StaticFriction; set => ballPM.StaticFriction = value; }
    public float BallBounciness { get => ballPM.Bounciness; set => ballPM.Bounciness = value; }
    public Combine BallFrictionCombine { get => ballPM.FrictionCombine; set => ballPM.FrictionCombine = value; }
    public Combine BallBounceCombine { get => ballPM.BounceCombine; set => ballPM.BounceCombine = value; }

    /// <summary>Gravity in m/s²; positive pulls down.</summary>
    public float Gravity { get => -Physics.Gravity.Y; set => Physics.Gravity = new Vector3(0, -value, 0); }
}
