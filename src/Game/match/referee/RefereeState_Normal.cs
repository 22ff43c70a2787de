namespace Sevens.Match;

/// <summary>The referee follows play, staying a few metres from the ball. Tuned in "content/Match/tuning.json".</summary>
public class RefereeState_Normal : RefereeState
{
    /// <summary>Metres within which he steers around the ball and the footballers.</summary>
    private const float KeepsClear = 4;

    /// <summary>Seconds by which he foresees where they move.</summary>
    private const float LooksAhead = 0.2f;

    /// <summary>Weight of steering around something against the way to his target, at its very place.</summary>
    private const float EvadeStrength = 3;

    /// <summary>Share of a new direction that he takes over in each physics step; lower is smoother.</summary>
    private const float Agility = 0.3f;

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
    }

    protected override void OnFrame() => player!.mover.UpdateAnimation();

    protected override void OnPhysicsStep() => player!.mover.Step(1);

    /// <summary>
    /// The vector to his target, a blend between a point near his start position and a point beside the ball.
    /// </summary>
    protected virtual Vector3 getWaipointDirection()
    {
        var behind = (player!.initialPosition + new Vector3(inicialPointXOffset, 0, 0)).Flat();
        var beside = (ball.Transform.Position + new Vector3(offset, 0, 0)).Flat();
        return Vector3.Lerp(behind, beside, interpolation) - player.Transform.Position.Flat();
    }

    // ---- steering around the ball and the footballers

    private Vector3 SteerToTarget()
    {
        var target = getWaipointDirection();
        var way = target / MathF.Max(1, target.Length());
        var steered = way + Evade(ball.Transform, ball.rb, way);
        foreach (var side in player!.manager.players)
        {
            foreach (var footballer in side)
                steered += Evade(footballer.Transform, footballer.rb, way);
        }

        return steering = Vector3.Lerp(steering, steered, Agility);
    }

    /// <summary>Away from where something will be soon; if it is in his way, also past it on the nearer side.</summary>
    private Vector3 Evade(Transform other, RigidBody body, Vector3 way)
    {
        var apart = (player!.Transform.Position - other.Position - body.Velocity * LooksAhead).Flat();
        float distance = apart.Length();
        if (distance is 0 or >= KeepsClear)
            return Vector3.Zero;
        var away = apart / distance;
        var past = new Vector3(away.Z, 0, -away.X);
        if (Vector3.Dot(past, way) < 0)
            past = -past;
        float isInTheWay = MathF.Max(0, -Vector3.Dot(away, way));
        return EvadeStrength * (1 - distance / KeepsClear) * (away + past * isInTheWay);
    }
}
