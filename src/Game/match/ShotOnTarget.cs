namespace Sevens.Match;

/// <summary>
/// Remembers whose shot is flying into the goal. If an opponent only deflects it, or the goalkeeper cannot hold it, it is
/// still the shooter's goal and no own goal.
/// </summary>
public sealed class ShotOnTarget : Component
{
    private PitchPlan.Goal goal = null!;

    /// <summary>Null if no shot is on target.</summary>
    public GamePlayer? Shooter { get; private set; }

    protected override void OnCreated() => goal = PitchPlan.Read().goal;

    protected override void OnPhysicsStep()
    {
        var ball = SimpleGameManager.Instance.ball;
        var toucher = ball.LastPlayerTouched;
        if (ball.Dribbler.Exists() || !toucher.Exists())
            Shooter = null;
        else if (Shooter.Exists() && Shooter.team != toucher.team)
            Shooter = toucher.iidd == 0 || ball.rb.Velocity.X * Shooter.courtSide > 0 ? Shooter : null; // deflected: it must still fly towards the goal
        else
            Shooter = (ball.wasShoot || toucher == Shooter) && FliesIn(ball, toucher.courtSide) ? toucher : null;
    }

    private bool FliesIn(Ball ball, int side)
    {
        float speed = ball.rb.Velocity.X * side;
        if (speed <= 0)
            return false;
        var end = ball.getPositionToTime(MathF.Max(0, (goal.line - ball.Transform.Position.X * side) / speed));
        return MathF.Abs(end.Z) < goal.halfWidth && end.Y < goal.height;
    }
}
