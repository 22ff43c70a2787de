namespace Sevens.Balls;

/// <summary>Moves a carried ball: pulls it to a point in front of the feet, or holds it in the hands.</summary>
public sealed partial class BallPlayerFollow
{
    /// <summary>Squared distance from the dribbling point at which the carrier loses the ball.</summary>
    public const float EscapeDistance = 30;

    /// <summary>The current carry step, run once per physics step.</summary>
    public Action onUpdate;

    private static readonly Action nothing = static () => { };

    private readonly Ball ball;
    private readonly Vector3 initialBallScale;
    private readonly Action atFeet, inHands;
    private Transform? ballPoint;
    private bool followBall;

    public BallPlayerFollow(Ball ball)
    {
        this.ball = ball;
        initialBallScale = ball.Transform.Scale;
        onUpdate = nothing;
        atFeet = NormalUpdate;
        inHands = FollowHands;
        ball.SetVelocity(Vector3.Zero);
        ball.SetGravity(false);
    }

    /// <summary>The ball is in a goalkeeper's hands, not at somebody's feet.</summary>
    public bool IsBallGrabbed => ball.Dribbler.Exists() && onUpdate != atFeet;

    /// <param name="model">The carrier's model, which has a child "finalBall".</param>
    /// <param name="grabbing">True to hold it in the hands.</param>
    public void SetNewPlayer(Transform model, bool grabbing)
    {
        ballPoint = model.Object.Child("finalBall")?.Transform;
        var carrier = model.Parent!.Object.Get<Human>()!;
        carrier.OnPlayerTriggerEnter(ball.ownCollider);
        UnparentBall();
        if (grabbing)
        {
            ball.ownCollider.IsTrigger = true;
            HoldAt(((GamePlayer)carrier).rightHand);
            ball.rb.IsKinematic = true;
        }
        else
        {
            ball.SetGravity(false);
            onUpdate = atFeet;
        }
    }

    public void InitiateBallFollow()
    {
        if (ballPoint == null)
            Log.Error("No estaria agarrando el ball point del ghost ball si esta aca.");
        else
            followBall = true;
    }

    /// <summary>Releases the ball.</summary>
    public void NullUpdate()
    {
        UnparentBall();
        onUpdate = nothing;
    }

    public void UnparentBall()
    {
        if (ball.Transform.Parent != null)
            ball.Transform.SetParent(null);
        ball.Transform.LocalScale = initialBallScale;
        ball.rb.IsKinematic = false;
    }

    /// <summary>The ball follows the ball point of the carrier's animation.</summary>
    public void SetGrabbingByAnimation()
    {
        UnparentBall();
        HoldAt(ballPoint!);
    }

    // ---- flags for the ball areas of menus; no carry step reads them

    public bool followPlayer { get; private set; }
    public bool followPlayerWalking { get; private set; }

    public void StopFollow() => followPlayer = followPlayerWalking = false;

    /// <summary>Also ends the carry, at the feet or in the hands.</summary>
    public void StopAll()
    {
        StopFollow();
        followBall = false;
        NullUpdate();
    }

    // ---- carrying

    // Parent the ball to the bone, or it would lag behind the hands in frames between physics steps.
    private void HoldAt(Transform bone)
    {
        if (ball.Transform.Parent != bone)
            ball.Transform.SetParent(bone);
        onUpdate = inHands;
        FollowHands();
    }

    /// <summary>
    /// Moves the ball to the hands, but never below the grass, where a diving keeper's hands may reach, nor into the goal, where they swing back
    /// for a throw.
    /// </summary>
    private void FollowHands()
    {
        var hand = ball.Transform.Parent!.Position;
        float line = ball.manager!.courtBoundsTopRight.Position.X;
        ball.Transform.Position = new Vector3(Math.Clamp(hand.X, -line, line), MathF.Max(hand.Y, ball.initialPosition.Y), hand.Z);
    }

    /// <summary>Moves a held ball to the hands again after the animator has run, for drawing.</summary>
    public void UpdateLook()
    {
        if (onUpdate == inHands)
            FollowHands();
    }

    private void NormalUpdate()
    {
        if (!followBall)
            return;
        if (ballPoint == null || !ballPoint.Object.Exists())
        {
            followBall = false;
            return;
        }

        var way = ballPoint.Position - ball.Transform.Position;
        float distance = way.Flat().LengthSquared();
        if (distance > EscapeDistance)
        {
            ball.Dribbler!.SetState<GamePlayerState_Auto>(null);
            ball.Dribbler = null;
            NullUpdate();
            return;
        }

        if (distance < ball.dribblingCorrection)
            way = new Vector3(0, way.Y, 0);

        // Add the carrier's velocity, or the ball would lag and roll under his feet.
        var velocity = way * ball.speedDribblingCorrection + ball.Dribbler!.rb.Velocity.Flat();
        ball.SetVelocity(velocity);
        if (velocity.Flat() != Vector3.Zero)
            Roll(velocity.Flat() / ball.speedDribblingCorrection);
    }

    /// <param name="way">The ball's horizontal velocity divided by the follow gain; it sets the spin.</param>
    private void Roll(Vector3 way)
    {
        if (ball.menuBall)
            ball.SpinInMenu();
        else
            ball.RotateModel(way, way.LengthSquared() < ball.walkDistance ? ball.rotationSpeedWalking : ball.rotationSpeedDribbling, useMinRotation: false);
    }
}
