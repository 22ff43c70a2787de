namespace Sevens.Players;

/// <summary>AI defender at a corner: marks from the spot where he was placed, and clears the cross.</summary>
public class GamePlayerState_AutoDefense_Corner : GamePlayerState_AutoDefense
{
    /// <summary>Attackers beyond this |z| in metres, such as the taker, are not marked.</summary>
    private const float Outside = 30;

    /// <summary>Squared distance within which he may push the attacker he marks.</summary>
    private const float PushesFrom = 4;

    /// <summary>Squared distance within which he tries to clear the cross.</summary>
    private const float HeadsFrom = 500;

    /// <summary>The random push was already decided for this corner.</summary>
    protected bool checkAttack;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.rb.Velocity = Vector3.Zero;
        player.animator.FadeTo("Standing Idle (1)");
        refPivotPoint = player.Transform.Position.Flat();
        player.SetCannontTouchBall();
        checkAttack = false;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (closesAttaker.Exists() && MathF.Abs(closesAttaker.Transform.Position.Z) > Outside)
            closesAttaker = null;
        if (Vector3.DistanceSquared(ball.Transform.Position, player.Transform.Position) < HeadsFrom && GamePlayerState_Kicking.IsThere(player))
            player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot());
        else if (!checkAttack && closesAttaker.Exists())
            DecideToPush(closesAttaker);
    }

    private void DecideToPush(GamePlayer attacker)
    {
        var place = attacker.Transform.Position;
        if (player.manager.CurrentState is not GameManagerState_PlayOn || Vector3.DistanceSquared(place, player.Transform.Position) >= PushesFrom)
            return;
        checkAttack = true;
        if (Chance.Float(0, 1) >= 0.5f)
            return;
        player.LookAtPoint(place);
        player.TryToPushHit();
    }
}
