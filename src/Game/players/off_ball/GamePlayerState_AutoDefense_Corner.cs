namespace Sevens.Players;

/// <summary>AI defender at a corner: marks an attacker, or holds the spot where he was placed. The one who stands best clears the cross.</summary>
public class GamePlayerState_AutoDefense_Corner : GamePlayerState_AutoDefense
{
    /// <summary>Attackers beyond this |z| in metres, the taker and who waits for a short corner, are not marked.</summary>
    private const float Outside = 22;

    /// <summary>Metres between an attacker and his marker, who stands on the side of the goal.</summary>
    private const float MarksFrom = 3;

    /// <summary>Dead zone for moving to his place, squared.</summary>
    private const float StaysWithin = 0.5f;

    // Metres to the cross from which he tries to clear it: one is wide awake, another sees it late.
    private const float LatestClearance = 8;
    private const float EarliestClearance = 17;

    /// <summary>The same at the computer's corners: its men run to the ball as soon as it is kicked.</summary>
    private const float ClearanceFromComputer = 40;

    /// <summary>Squared distance within which he may push the attacker he marks.</summary>
    private const float PushesFrom = 4;

    private float clearsFrom;

    /// <summary>The random push was already decided for this corner.</summary>
    private bool checkAttack;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.rb.Velocity = Vector3.Zero;
        player.animator.FadeTo("Standing Idle (1)");
        refPivotPoint = refPoint = player.Transform.Position.Flat();
        player.SetCannontTouchBall();
        checkAttack = false;
        clearsFrom = player.manager.IsTeamIA(player.otherteam) ? ClearanceFromComputer : Chance.Float(LatestClearance, EarliestClearance);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (closesAttaker.Exists() && MathF.Abs(closesAttaker.Transform.Position.Z) > Outside)
            closesAttaker = null;
        if (Vector3.Distance(ball.Transform.Position, player.Transform.Position) < clearsFrom && player.IsFirstAtCross())
            player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot());
        else if (!checkAttack && closesAttaker.Exists())
            DecideToPush(closesAttaker);
    }

    private void DecideToPush(GamePlayer attacker)
    {
        var way = attacker.Transform.Position - player.Transform.Position;
        if (player.manager.CurrentState is not GameManagerState_PlayOn || way.LengthSquared() >= PushesFrom)
            return;
        checkAttack = true;
        if (Chance.Float(0, 1) >= 0.5f)
            return;
        player.facingDirection = way.Flat().Normalized();
        player.TryToPushHit();
    }

    protected override Vector3 getWaipointDirection()
    {
        if (ball.Dribbler.Exists())
            return base.getWaipointDirection(); // after a short corner he would stand and watch

        var target = refPivotPoint;
        if (closesAttaker.Exists())
        {
            var place = closesAttaker.Transform.Position.Flat();
            target = place - MarksFrom * (place + player.goalPoint).Normalized(); // his own goal lies opposite the one he attacks
        }

        var way = target - player.Transform.Position.Flat();
        return way.LengthSquared() < StaysWithin ? Vector3.Zero : way;
    }
}
