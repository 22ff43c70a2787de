/*
 * Copies the drag, friction and bounce figures in its fields onto the ball, the floor and the
 * posts. The first frame and each Welcome event both start Apply, which waits and then writes
 * every surface through Change. Runs may overlap, but they assign plain values and add nothing up,
 * so a repeat with unchanged fields gives the same result.
 */
namespace Sevens.Balls;

/// <summary>Drag, friction and bounciness of ball, grass and posts. They are applied shortly after the match begins.</summary>
public class BallPhysics : Component
{
    /// <summary>
    /// Without an initial value this is 0 unless set from outside, and Apply writes that 0 to the
    /// ball too.
    /// </summary>
    public float DragOnAir;
    public float AngularDragOnAir;
    public float DragOnGround = 0.5f;
    public float AngularDragOnGround;

    public float BallDynamicFriction = 1;
    public float BallStaticFriction = 0.25f;
    public float BallBounciness = 0.19f;
    public Combine BallFrictionCombine = Combine.Average;
    public Combine BallBouncinessCombine = Combine.Average;

    /// <summary>The ground's collider. If it is null, the collider tagged "Ground" is disabled.</summary>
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

    /// <summary>Null uses the match's ball.</summary>
    public Ball? ball;

    protected override void OnEnabled() => EventManager.StartListening(GameEvents.Welcome, OnWelcome);

    /// <summary>
    /// Names the same method as OnEnabled, so the two delegates compare equal; a lambda in each
    /// place would not.
    /// </summary>
    protected override void OnDisabled() => EventManager.StopListening(GameEvents.Welcome, OnWelcome);

    protected override void OnFirstFrame() => StartRoutine(Apply());

    private void OnWelcome(EventData data) => StartRoutine(Apply());

    /// <summary>Applies the values after half a second, so that they override what other components set at start-up.</summary>
    public IEnumerator<Wait> Apply()
    {
        // The fields are read only after this wait, so a change made during it still counts.
        yield return Wait.Seconds(0.5f);
        // Looked up once and then kept, so later runs reuse the same ball.
        ball ??= SimpleGameManager.Instance.ball;
        ball.DragOnAir = DragOnAir;
        ball.AngularDragOnAir = AngularDragOnAir;
        ball.DragOnGround = DragOnGround;
        ball.AngularDragOnGround = AngularDragOnGround;
        Change(ball.ownCollider.Material, BallDynamicFriction, BallStaticFriction, BallBounciness, BallFrictionCombine, BallBouncinessCombine);

        if (Floor != null)
            Change(Floor.Material, FloorDynamicFriction, FloorStaticFriction, FloorBounciness, FloorFrictionCombine, FloorBouncinessCombine);
        else
            Scenes.FindByTag("Ground")?.Get<Collider>()?.Enabled = false;

        var posts = new List<SceneObject>();
        Scenes.FindAllByTag("Post", posts);
        // Each object tagged "Post" needs a Collider: the ! checks nothing at run time, and a
        // missing one would throw here and leave the remaining posts unchanged.
        foreach (var post in posts)
            Change(post.Get<Collider>()!.Material, PostDynamicFriction, PostStaticFriction, PostBounciness, PostFrictionCombine, PostBouncinessCombine);
    }

    private static void Change(PhysicMaterial material, float dynamicFriction, float staticFriction, float bounciness, Combine frictionCombine, Combine bounceCombine)
    {
        material.DynamicFriction = dynamicFriction;
        material.StaticFriction = staticFriction;
        material.Bounciness = bounciness;
        material.FrictionCombine = frictionCombine;
        material.BounceCombine = bounceCombine;
    }
}
