/*
 * Keeps a computer-controlled defender between one attacker, handed over on entry, and his own
 * goal. Enter installs getBlockPoint as the mover's function, and each physics step moves him,
 * then checks whether to go back to zonal defence. A random timer switches between closing in and
 * merely keeping level. Leave resets the mover.
 */
namespace Sevens.PlayerStates;

/// <summary>Blocking AI: stands between a given attacker and the goal.</summary>
public class GamePlayerState_AutoDefenseBlock : GamePlayerState
{
    /// <summary>Metres along z that the attacker may move before a waiting blocker follows him.</summary>
    private const float KeepsLevelWithin = 1.5f;

    /// <summary>Squared distance to the ball at which he returns to zonal defence.</summary>
    public float attackDistance = 200;

    /// <summary>Metres from the attacker towards his own goal.</summary>
    public float blockOffset = 2;

    /// <summary>
    /// Share of the way from his own defensive line (0) to the point just before the attacker (1).
    /// </summary>
    public float blockDistanceInterpolation = 0.8f;
    public float moveBlockOffsetX = 0.3f;
    /// <summary>
    /// Random offset along z, not height, in metres to either side.
    /// </summary>
    public float moveBlockOffsetY = 1;
    /// <summary>
    /// Upper limit in seconds of the random time between two switches of movingBlock.
    /// </summary>
    public float timeBlockMove = 1.5f;
    /// <summary>
    /// Squared distance to the ball above which he runs: 100 means 10 m.
    /// </summary>
    public float distanceToRun = 100;
    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    /// <summary>Alternates at random: move to the block point, or only keep level with the attacker.</summary>
    protected bool movingBlock;

    /// <summary>
    /// Starts below zero, so the first call of getBlockPoint draws a time. Enter does not reset it,
    /// so the rhythm carries over to the next entry.
    /// </summary>
    protected float timeCounter = -1;
    protected GamePlayer closesAttaker = null!;

    private readonly Func<Vector3> toBlock;

    public GamePlayerState_AutoDefenseBlock() => toBlock = getBlockPoint;

    /// <param name="data">From <see cref="FSMData.Attacker"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        closesAttaker = data!.gamePlayerData!;
        if (player.Transform.Position.Y < 0)
        {
            player.SetGravity(false);
            player.AdjustPosition();
        }

        // The return matters: the lines below would give a human's player the blocking movement.
        if (player.PlayerInput is Input_Human)
        {
            player.SetState<GamePlayerState_PlayerControlled>(null);
            return;
        }

        player.animationDemo.ModoAtk(false);
        AnimationMethod();
        player.mover.MoveFunction = toBlock;
    }

    public override void Leave()
    {
        base.Leave();
        player.ResetMover();
    }

    protected override void OnFrame()
    {
        player.RechargeStamina();
        player.mover.UpdateAnimation();
    }

    protected override void OnPhysicsStep()
    {
        player.mover.Step(1);
        float distance = Vector3.DistanceSquared(ball.Transform.Position, player.Transform.Position);
        player.mover.SetRunning(distance > distanceToRun);
        if (distance < attackDistance || ball.CurrentState is not BallState_Dribbling)
            player.SetState<GamePlayerState_AutoDefense>(null);
    }

    protected virtual void AnimationMethod() =>
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);

    /// <summary>
    /// Returns the way to go from where he stands, not a position; zero means stay.
    /// </summary>
    protected virtual Vector3 getBlockPoint()
    {
        timeCounter -= Time.Delta;
        if (timeCounter <= 0)
        {
            timeCounter = Chance.Float(0, timeBlockMove);
            movingBlock = !movingBlock;
            return Vector3.Zero;
        }

        Vector3 attacker = closesAttaker.Transform.Position, place = player.Transform.Position.Flat();
        if (!movingBlock && MathF.Abs(attacker.Z - place.Z) <= KeepsLevelWithin)
            return Vector3.Zero;
        var before = new Vector3(
            attacker.X - player.courtSide * blockOffset + Chance.Float(-moveBlockOffsetX, moveBlockOffsetX), 0,
            attacker.Z + Chance.Float(-moveBlockOffsetY, moveBlockOffsetY));
        var onOwnLine = new Vector3(player.initialDefPosition.X, 0, attacker.Z);
        // With his line at x = -30, the attacker at 0 and courtSide 1, the near point is -2 before
        // the random shift, and 0.8 of the way gives -7.6.
        var way = Vector3.Lerp(onOwnLine, before, blockDistanceInterpolation) - place;
        // Compares squared length, so that he does not jitter around a point he has nearly
        // reached.
        return way.LengthSquared() < player.manager.IAStopMovement ? Vector3.Zero : way;
    }
}
