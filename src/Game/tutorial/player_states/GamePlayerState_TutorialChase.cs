namespace Sevens.Tutorial;

/// <summary>The defender of the dodge lessons: runs straight at the learner, and pushes or slides as soon as the carried ball is within reach.</summary>
public class GamePlayerState_TutorialChase : GamePlayerState
{
    /// <summary>Seconds between two checks whether to attack.</summary>
    private const float CheckInterval = 0.1f;

    public string[] forwardAnimations = [];

    private SceneObject objectToChase = null!;

    // Squared distances from the ball at which he squares up and attacks.
    private float minDistToAttack;
    private float distanceToHit;

    private bool push;
    private float tick;

    /// <param name="data">From <see cref="FSMData.TutorialChase"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        minDistToAttack = distanceToHit = data!.floatData;
        push = data.boolData;
        objectToChase = data.gamePlayerData!.Object;
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, forwardAnimations, forwardAnimations, forwardAnimations);
        player.mover.MoveFunction = ChasePlayer;
        tick = CheckInterval;
    }

    public override void Leave()
    {
        base.Leave();
        if (IAManager.Instance.chaser == player)
            IAManager.Instance.chaser = null;
    }

    private Vector3 ChasePlayer() => (objectToChase.Transform.Position - player.Transform.Position).Flat();

    protected override void OnFrame() => player.mover.UpdateAnimation();

    protected override void OnPhysicsStep()
    {
        player.mover.Step(1);
        player.mover.SetRunning(true);
        tick -= Time.Delta;
        if (tick >= 0)
            return;
        tick = CheckInterval;

        float distance = Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position);
        if (!ball.Dribbler.Exists() || distance >= minDistToAttack)
            return;
        player.facingDirection = player.facingDirection.Flat().Normalized();
        if (distance >= distanceToHit)
            return;
        if (push)
            player.TryToPushHit();
        else
            player.SetState<GamePlayerState_SlideTackling>(null);
    }
}
