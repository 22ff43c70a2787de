namespace Sevens.Match;

/// <summary>Keeps behind play and a few steps beside the ball.</summary>
public class RefereeState_Normal : RefereeState
{
    /// <summary>Where he runs to: 0 the point behind play, 1 the point beside the ball.</summary>
    [Tuned] public float interpolation;

    /// <summary>Along x from the ball; its sign follows the side that has the ball.</summary>
    public float offset = 5;

    /// <summary>Along x from where he began; its sign is the other one.</summary>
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

    /// <summary>Across the pitch he goes half way with the ball, along it he stays behind play.</summary>
    protected virtual Vector3 getWaipointDirection()
    {
        var behind = (player!.initialPosition + new Vector3(inicialPointXOffset, 0, 0)).Flat();
        var beside = (ball.Transform.Position + new Vector3(offset, 0, 0)).Flat();
        return Vector3.Lerp(behind, beside, interpolation) - player.Transform.Position.Flat();
    }
}
