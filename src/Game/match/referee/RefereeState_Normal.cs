namespace Sevens.Match;

/// <summary>The referee follows play from the side, some twelve metres from the ball. Tuned in "content/Match/tuning.json".</summary>
public class RefereeState_Normal : RefereeState
{
    /// <summary>Metres to his target at which he stops, and at which he starts again.</summary>
    private const float Arrives = 1;

    private const float SetsOff = 3;

    /// <summary>Metres by which he likes to stay away from the footballers and from the ball, and those that he needs to pass.</summary>
    private const float KeepsClear = 4;

    private const float KeepsClearOfBall = 10;
    private const float NeedsToPass = 1.5f;

    /// <summary>Metres across the pitch from the ball to his target.</summary>
    private const float WatchesFrom = 12;

    /// <summary>Metres from the middle of the pitch across it beyond which the ball is on a wing, and he watches it from inside.</summary>
    private const float Wing = 12;

    /// <summary>Metres in a physics step from which the ball has been placed elsewhere, behind the curtain before a restart.</summary>
    private const float Placed = 5;

    /// <summary>Seconds for which he foresees where everybody moves.</summary>
    private const float LooksAhead = 0.8f;

    /// <summary>Directions in which he may leave the way to his target.</summary>
    private const int Directions = 16;

    // What he weighs against leaving the way to his target: being near the others or the ball, within NeedsToPass, and a new direction.
    private const float CrowdWeight = 3;
    private const float BallWeight = 6;
    private const float BumpWeight = 12;
    private const float TurnWeight = 0.3f;

    /// <summary>Share of a new direction that he takes over in each physics step; lower is smoother.</summary>
    private const float Agility = 0.4f;

    /// <summary>Blend of his target: 0 is the point near his start position, 1 the point beside the ball.</summary>
    [Tuned] public float interpolation;

    /// <summary>Metres along x from the ball; the sign follows the side in possession.</summary>
    public float offset = 5;

    /// <summary>Metres along x from his start position; the sign is opposite to that of <c>offset</c>.</summary>
    [Tuned] public float inicialPointXOffset;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected Ball ball = null!;

    private Vector3 steering;
    private bool isOnHisWay;

    /// <summary>The side of the ball on which he runs: 1 is away from the camera.</summary>
    private int aside = 1;

    private Vector3 lastBallPlace;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        if (player == null)
        {
            player = Object.GetAbove<Referee>()!;
            ball = player.manager.ball;
        }

        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);
        player.mover.MoveFunction = SteerToTarget;
        lastBallPlace = new Vector3(float.MaxValue);
    }

    protected override void OnFrame() => player!.mover.UpdateAnimation();

    protected override void OnPhysicsStep()
    {
        player!.mover.Step(1);
        var place = ball.Transform.Position;
        if (Vector3.Distance(place, lastBallPlace) > Placed)
            player.Transform.Position += getWaipointDirection();
        lastBallPlace = place;
    }

    /// <summary>
    /// The vector to his target, a blend between a point near his start position and a point beside the ball, moved out of the way of play.
    /// </summary>
    protected virtual Vector3 getWaipointDirection()
    {
        var behind = (player!.initialPosition + new Vector3(inicialPointXOffset, 0, 0)).Flat();
        var beside = (ball.Transform.Position + new Vector3(offset, 0, 0)).Flat();
        return BesidePlay(Vector3.Lerp(behind, beside, interpolation)) - player.Transform.Position.Flat();
    }

    /// <summary>Moves a target across the pitch, out of the way of play.</summary>
    private Vector3 BesidePlay(Vector3 target)
    {
        float across = ball.Transform.Position.Z;
        if (MathF.Abs(across) > Wing)
            aside = -MathF.Sign(across);
        return (target.Z - across) * aside < WatchesFrom ? target with { Z = across + WatchesFrom * aside } : target;
    }

    // ---- steering around the ball and the footballers

    private Vector3 SteerToTarget()
    {
        var target = getWaipointDirection();
        isOnHisWay = target.Length() > (isOnHisWay ? Arrives : SetsOff);
        var way = isOnHisWay ? target.Normalized() : Vector3.Zero;
        var best = way;
        float least = CostOf(way, way);
        for (int i = 0; i < Directions; i++)
        {
            var (z, x) = MathF.SinCos(i * MathF.Tau / Directions);
            var direction = new Vector3(x, 0, z);
            float cost = CostOf(direction, way);
            if (cost < least)
            {
                best = direction;
                least = cost;
            }
        }

        return steering = Vector3.Lerp(steering, best, Agility);
    }

    private float CostOf(Vector3 direction, Vector3 way)
    {
        var velocity = direction * (player!.speed * player.jogAt);
        float cost = Vector3.Distance(direction, way) + TurnWeight * Vector3.Distance(direction, steering) + Closeness(ball.Transform, ball.rb, velocity, KeepsClearOfBall, BallWeight);
        foreach (var side in player.manager.players)
        {
            foreach (var footballer in side)
                cost += Closeness(footballer.Transform, footballer.rb, velocity, KeepsClear, CrowdWeight);
        }

        return cost;
    }

    /// <summary>How much he would come too close to something if both went on like this.</summary>
    private float Closeness(Transform other, RigidBody body, Vector3 velocity, float keepsClear, float crowdWeight)
    {
        var apart = (other.Position - player!.Transform.Position).Flat();
        var drift = (body.Velocity - velocity).Flat();
        float soon = Math.Clamp(-Vector3.Dot(apart, drift) / MathF.Max(drift.LengthSquared(), 1e-6f), 0, LooksAhead);
        float nearest = (apart + drift * soon).Length() + soon;
        float later = (apart + drift * (LooksAhead / 2)).Length();
        float crowd = MathF.Max(0, 1 - later / keepsClear), bump = MathF.Max(0, 1 - nearest / NeedsToPass);
        return crowdWeight * crowd * crowd + BumpWeight * bump;
    }
}
