namespace Sevens.Balls;

/// <summary>A goalkeeper's limb that blocks shots: it parries the ball, or lets his current state catch it.</summary>
public class GoalieBlockCollider : Component
{
    /// <summary>Whether this limb can catch the ball.</summary>
    public bool canGrab;

    public float bounceMultiplier = 1;

    /// <summary>Squared ball speed at which a parry keeps the most speed; faster balls are capped to it.</summary>
    private const float FullSpeed = 1400;

    protected GamePlayer? player;

    /// <summary>Called by the goalkeeper when this limb collides.</summary>
    public void OnContact(in Contact contact)
    {
        player ??= Object.GetAbove<GamePlayer>()!;
        var ball = player.manager.ball;
        if (contact.Other != ball.ownCollider || ball.CurrentState is not BallState_Loose)
            return;
        ball.LastPlayerTouched = player;
        player.manager.ForceTeamDefense(player.team);
        ball.SetNormal();
        SendNearestToBall(player, 0);
        SendNearestToBall(player, 1);

        if (canGrab)
        {
            player.OnPlayerTriggerEnter(ball.ownCollider);
        }
        else if (!player.ballTouched)
        {
            player.ballTouched = true;
            EventManager.TriggerEvent(GameEvents.GoalkeeperClear, player, floatData: ball.rb.Velocity.LengthSquared());
        }

        if (ball.CurrentState is BallState_Loose)
            Parry(player, ball);
        else
            EventManager.TriggerEvent(GameEvents.BallRecover, player);
    }

    private static void SendNearestToBall(GamePlayer keeper, int team)
    {
        var game = keeper.manager;
        if (!game.IsTeamIA(team))
            return;
        var nearest = game.GetClosetPlayerToPoint(team, game.ball.Transform.Position, excluded1: game.players[team][0], anyInput: true);
        if (nearest?.CurrentState is not GamePlayerState_AutoDefense)
            return;
        nearest.SetState<GamePlayerState_GoToBallAWhile>(FSMData.Seconds(20));
        nearest.mover.SetRunning(true);
    }

    /// <summary>Deflects the ball and adds part of the keeper's dive velocity, clamped per axis.</summary>
    private void Parry(GamePlayer keeper, Ball ball)
    {
        float[] carry = keeper.manager.goalieBallBounceMultiplier, most = keeper.manager.goalieBallBounceMultiplierMax;
        var velocity = ball.rb.Velocity;
        float speed = velocity.LengthSquared();
        if (speed > FullSpeed)
        {
            velocity *= 37 / MathF.Sqrt(speed);
            speed = FullSpeed;
        }

        var dive = keeper.rb.Velocity * new Vector3(Chance.Float(0, -carry[0]), carry[1], carry[2]);
        velocity = velocity * (bounceMultiplier * speed / FullSpeed) + dive;
        ball.SetVelocity(Vector3.Clamp(velocity, new Vector3(-most[0], -most[3], -most[2]), new Vector3(most[0], most[1], most[2])));
    }
}
