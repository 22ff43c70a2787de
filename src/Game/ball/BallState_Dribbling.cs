namespace Sevens.Balls;

/// <summary>The ball is carried at a footballer's feet or in his hands. Its callbacks run after his, so that it follows his new velocity.</summary>
[CallOrder(1)]
public class BallState_Dribbling : BallState
{
    protected override void OnCreated()
    {
        base.OnCreated();
        ball.ballPlayerFollow = new BallPlayerFollow(ball);
        ball.StopTrail();
    }

    /// <param name="data">From <see cref="FSMData.Carrier"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var carrier = (GamePlayer)data!.monoData!;
        ball.Dribbler = carrier;
        ball.LastPlayerTouched = carrier;
        ball.ballPlayerFollow.SetNewPlayer(carrier.modelTransform, grabbing: data.boolData);
        ball.ballPlayerFollow.InitiateBallFollow();
        carrier.enableAreaColliders(false);
        ball.NetOut();
        ball.SetGravity(false);
        ball.iaMan?.GoDribbling(carrier.team);
        ball.StopTrail();
        ball.SetOnGround();
    }

    public override void Leave()
    {
        base.Leave();
        ball.NetOut();
        var carrier = ball.Dribbler;
        if (carrier.Exists())
            carrier.animationDemo.SetBallPosession(false);

        // Shots and crosses use their own gravity; the kick has already set their flags.
        if (!ball.wasShoot && !ball.wasCenter)
            ball.SetGravity(true);

        // A carrier who is still in his dribbling state has lost the ball to somebody else.
        if (carrier.Exists() && carrier.CurrentState is GamePlayerState_Dribbling)
        {
            ball.Dribbler = null;
            carrier.GoOn();
        }

        ball.ballPlayerFollow.NullUpdate();
        ball.Dribbler = null;
        ball.ownCollider.IsTrigger = false;
    }

    protected override void OnFrame()
    {
        if (!ball.Dribbler.Exists())
            ball.SetState<BallState_Loose>(null);
    }

    protected override void OnPhysicsStep() => ball.ballPlayerFollow.onUpdate();

    protected override void OnLateFrame() => ball.ballPlayerFollow.UpdateLook();
}
