namespace Sevens.Balls;

/// <summary>
/// The trigger of a body part that receives the ball: the footballer controls it, catches it, is knocked over, or steals it by
/// walking into it. Checked in every step while the ball overlaps.
/// </summary>
public class CollideDetect : Component, ITriggerListener
{
    /// <summary>"Feet", "Chest", "Head", "HandsDown", "HandsMiddle" or "HandsUp".</summary>
    public string Where = "";

    /// <summary>Squared ball speed from which no body part can receive it.</summary>
    public float snapingVelocity = 1100;

    // Squared distance from the kicker within which a shot knocks a footballer over.
    private const float PointBlank = 200;
    private const float KeepersKickSpeed = 20;

    protected GamePlayer? player;

    /// <summary>True while he turns towards a ball that he has just received.</summary>
    protected bool rotationAllowed;

    void ITriggerListener.OnTriggerEnter(Collider other) => OnContact(other);

    void ITriggerListener.OnTriggerStay(Collider other) => OnContact(other);

    protected override void OnLateFrame()
    {
        if (!rotationAllowed)
            return;
        var way = (player!.manager.ball.Transform.Position - Transform.Position).Flat();
        player.modelTransform.Rotation = Quaternion.Slerp(Transform.Rotation, Vectors.LookRotation(way), 12 * Time.Delta);
    }

    /// <summary>The footballer also calls this for collisions of his solid body parts.</summary>
    public void OnContact(Collider other)
    {
        if (Where == "" || other.Object.Tag != "Ball")
            return;
        player ??= Object.GetAbove<GamePlayer>()!;
        var ball = player.manager.ball;
        if (ball.rb.Velocity.LengthSquared() >= snapingVelocity || player.CurrentState is GamePlayerState_WaitAnimation or GamePlayerState_Saving
            || player.canTouchBall && ball.CurrentState is BallState_OutOfBounds)
            return;

        // A jumping footballer cannot receive the ball.
        if (ball.CurrentState is BallState_Loose && !player.rb.UseGravity)
            Receive(player, ball);
        else
            StealByWalking(player, ball);
        ball.CurrentState!.CheckShoot();
    }

    // ---- loose ball

    private void Receive(GamePlayer player, Ball ball)
    {
        rotationAllowed = true;
        CallLater(0.2f, StopRotation);
        if (Where.StartsWith("Hands") && player.manager.IsOnArea(ball.Transform.Position, right: player.courtSide == -1, center: false))
            Catch(player, ball);
        else if (!ball.wasShoot || !MeetShot(player, ball))
            Control(player);
    }

    protected void StopRotation() => rotationAllowed = false;

    private void Catch(GamePlayer player, Ball ball)
    {
        Animate(player, Where);
        ball.SetState<BallState_Dribbling>(FSMData.Carrier(player, inHands: true));
        ball.rb.IsKinematic = true;
        player.RecibeBall(() => player.SetState<GamePlayerState_GoalKeeperGrabbing>(null), canCancel: true, moving: false);
    }

    private void Control(GamePlayer player)
    {
        // Outside his area a goalkeeper may not use his hands.
        string part = Where switch { "HandsDown" => "Feet", "HandsMiddle" => "Chest", "HandsUp" => "Head", _ => Where };
        if (part == "Feet")
            Animate(player, Chance.Float(0, 1) < 0.5f ? "Feet2" : part);
        else
            Animate(player, player.rb.Velocity.LengthSquared() > 2 ? part + "Speed" : part);
        player.RecibeBall(null, canCancel: Where == "Feet", moving: false);
    }

    private static void Animate(GamePlayer player, string part)
    {
        player.mover.SetAnimationMethod(-1);
        player.animationDemo.ForceAnimation("Receive" + part);
    }

    /// <summary>Handles being hit by a shot: at close range it knocks him over; from further away it bounces off.</summary>
    /// <returns>False if the shot is slow or far enough for him to control it.</returns>
    private bool MeetShot(GamePlayer player, Ball ball)
    {
        float speed = ball.rb.Velocity.LengthSquared();
        var place = ball.Transform.Position;
        if (IsKnockedOver(player, ball.LastPlayerTouched, speed, place))
        {
            ball.rb.Velocity *= 0.5f;
            EventManager.TriggerEvent(GameEvents.HitByBall, player);
            if (Where == "Feet")
                player.GetHit("getting Hit");
            else
                player.GetHitByBall(Where);
            ball.SetLastPlayerTouchOnly(player);
            return true;
        }

        if (speed > player.ballSpeedControl && Vector3.DistanceSquared(ball.lastKickPoint, place) < player.ballDistanceControl)
        {
            ball.rb.Velocity *= ball.playerBounceMultiplier;
            ball.SetLastPlayerTouchOnly(player);
            player.GetHit("Receive_03");
            return true;
        }

        return false;
    }

    private static bool IsKnockedOver(GamePlayer player, GamePlayer? kicker, float speed, Vector3 place)
    {
        if (!kicker.Exists() || Vector3.DistanceSquared(kicker.Transform.Position, place) >= PointBlank)
            return false;
        return speed > player.ballSpeedResistance || kicker.iidd == 0 && kicker.team != player.team && speed > KeepersKickSpeed;
    }

    // ---- carried ball

    private static void StealByWalking(GamePlayer player, Ball ball)
    {
        var carrier = ball.Dribbler;
        if (!player.allowWalkSteal || !carrier.Exists() || carrier.team == player.team
            || carrier.CurrentState is GamePlayerState_DodgeAir or GamePlayerState_Dodge || !player.manager.CheckGoalkeeperHit(carrier))
            return;
        var way = ball.Transform.Position - player.Transform.Position;
        if (way.LengthSquared() >= player.manager.walkStealSqrDistance || Vector3.Dot(player.rb.Velocity.Normalized(), way.Normalized()) <= 0.3f)
            return;
        carrier.GetHit("getting Hit");
        ball.SetState<BallState_Loose>(null);
    }
}
