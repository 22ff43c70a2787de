namespace Sevens.Balls;

/// <summary>How the ball rolls and bounces on grass and posts. The figures are put in force when the match begins.</summary>
public class BallPhysics : Component
{
    public float DragOnAir;
    public float AngularDragOnAir;
    public float DragOnGround = 0.5f;
    public float AngularDragOnGround;

    public float BallDynamicFriction = 1;
    public float BallStaticFriction = 0.25f;
    public float BallBounciness = 0.19f;
    public Combine BallFrictionCombine = Combine.Average;
    public Combine BallBouncinessCombine = Combine.Average;

    /// <summary>Without one the ground is switched off.</summary>
    public Collider? Floor;

    public float FloorDynamicFriction = 1;
    public float FloorStaticFriction = 0.25f;
    public float FloorBounciness = 0.19f;
    public Combine FloorFrictionCombine = Combine.Average;
    public Combine FloorBouncinessCombine = Combine.Average;

    public float PostDynamicFriction = 1;
    public float PostStaticFriction = 0.25f;
    public float PostBounciness = 0.19f;
    public Combine PostFrictionCombine = Combine.Average;
    public Combine PostBouncinessCombine = Combine.Average;

    protected override void OnEnabled() { }

    protected override void OnDisabled() { }

    protected override void OnFirstFrame() { }
}
