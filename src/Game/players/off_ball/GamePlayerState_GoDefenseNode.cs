/*
 * Steers a footballer to a point between his defensive position and the ball, then hands over to
 * GamePlayerState_AutoDefense. Enter gives GoNode to the mover, and GoNode recomputes refPoint
 * whenever it is asked for a direction. OnFrame uses the last refPoint to look for the nearest
 * opponent about once a second, and GoNode may turn towards him. A loose ball, arrival or the end
 * of the timer also ends the run.
 */
namespace Sevens.Players;

/// <summary>Runs back into his defensive zone.</summary>
public class GamePlayerState_GoDefenseNode : GamePlayerState
{
    /// <summary>Beyond this |z| in metres he steers back towards the middle.</summary>
    public const float LIMIT_Z = 36;

    private const float LongestRun = 5;

    // Squared distances: arrival at his target; then, with an opponent near, where he goes for the ball and where he
    // returns to zonal defence.
    private const float Arrives = 100;
    /// <summary>
    /// With an opponent near, a ball 8 m away (64) is followed, at 9 m (81) he hands over to zonal
    /// defence, and at 11 m (121) he turns to the opponent.
    /// </summary>
    private const float GoesForBall = 70;
    private const float LeavesOpponent = 100;

    // How far his target follows the ball, 0 to 1.
    public float interpolationXAttacker = 0.9f;
    /// <summary>
    /// With his position at x = -30 and the ball at x = 10, a defender aims at x = 0, an attacker
    /// at x = 6.
    /// </summary>
    public float interpolationXDefender = 0.75f;
    public float interpolationZ = 0.25f;

    /// <summary>Squared distance within which he turns towards an opponent.</summary>
    public float sqrEngageEnemyDistance = 100;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected Vector3 refPivotPoint;
    protected Vector3 refPoint;
    protected float timer;
    protected float counter;
    protected GamePlayer? closesAttaker;

    private readonly Func<Vector3> toNode;

    public GamePlayerState_GoDefenseNode() => toNode = GoNode;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);
        player.mover.MoveFunction = toNode;
        refPivotPoint = player.initialDefPosition;
        timer = LongestRun;
    }

    protected override void OnFrame()
    {
        counter -= Time.Delta;
        if (counter < 0)
        {
            closesAttaker = player.manager.GetClosetPlayerToPoint(player.otherteam, refPoint);
            counter = 1;
        }

        player.mover.UpdateAnimation();
        if (ball.CurrentState is BallState_Loose)
            GoDefend();
    }

    protected override void OnPhysicsStep() => player.mover.Step(1);

    private void GoDefend() => player.SetState<GamePlayerState_AutoDefense>(null);

    protected Vector3 GoNode()
    {
        Vector3 target = ball.Transform.Position, place = player.Transform.Position.Flat();
        float alongPitch = player.isDefender ? interpolationXDefender : interpolationXAttacker;
        refPoint = new Vector3(float.Lerp(refPivotPoint.X, target.X, alongPitch), 0, float.Lerp(refPivotPoint.Z, target.Z, interpolationZ));
        var way = refPoint - place;
        if (closesAttaker.Exists() && Vector3.DistanceSquared(closesAttaker.Transform.Position, place) < sqrEngageEnemyDistance)
        {
            float toBall = Vector3.DistanceSquared(target, player.Transform.Position);
            if (toBall is >= GoesForBall and < LeavesOpponent)
            {
                // The state has already changed here, so the zero vector only ends this steering
                // call.
                GoDefend();
                return Vector3.Zero;
            }

            way = toBall < GoesForBall ? player.mover.FollowBallMove() : (closesAttaker.Transform.Position - place).Flat();
        }

        timer -= Time.Delta;
        if (way.LengthSquared() < Arrives || timer < 0)
            GoDefend();
        // At z = 40 a way.Z of 5 becomes -35. This comes after the arrival test, so the correction
        // cannot affect it.
        if (MathF.Abs(place.Z) > LIMIT_Z)
            way.Z -= place.Z;
        return way;
    }
}
