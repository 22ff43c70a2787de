namespace Sevens.Tutorial;

/// <summary>A lesson without a ball: the learner has to move for some seconds in all. It cannot fail.</summary>
public abstract class MovementLesson : Lesson
{
    /// <summary>Squared speed above which he counts as moving.</summary>
    private const float MovingSpeed = 10;

    /// <summary>Also far from the pitch, where the ball's shadow would stay behind.</summary>
    private static readonly Vector3 outOfSight = new(0, -10000, -10000);

    /// <summary>Seconds of movement that the exercise asks for.</summary>
    public float walkCounter = 3;

    protected virtual bool IsDoingIt => Learner.rb.Velocity.LengthSquared() > MovingSpeed;

    protected override void SetUp()
    {
        Ball.rb.IsKinematic = true;
        Ball.SetPosition(outOfSight);
        Stand(Learner, 0, facing: 1);
        counter = walkCounter;
        Learner.SetState<GamePlayerState_PlayerControlled>(null);
        game.gameCamera.SetTargetObject(Learner.Transform);
    }

    protected override void Challenge()
    {
        if (Learner.mover.tired)
            Learner.RefillEnergy(); // two pushes tire him, and who holds the stick then crawls on for ever
        if (IsDoingIt && (counter -= Time.Delta) < 0)
            Succeed();
    }
}
