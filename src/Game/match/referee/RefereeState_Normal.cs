namespace Sevens.Match;

/// <summary>The referee follows play, staying a few metres from the ball.</summary>
public class RefereeState_Normal : RefereeState
{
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

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        if (player == null)
        {
            player = Object.GetAbove<Referee>()!;
            ball = player.manager.ball;
        }

        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);
        player.mover.MoveFunction = getWaipointDirection;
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
}
