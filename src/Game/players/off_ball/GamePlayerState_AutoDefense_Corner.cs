namespace Sevens.Players;

/// <summary>Marks at the other side's corner, from the place he was given.</summary>
public class GamePlayerState_AutoDefense_Corner : GamePlayerState_AutoDefense
{
    /// <summary>Nobody follows the taker and whoever stands so far outside.</summary>
    private const float Outside = 30;

    /// <summary>Squared: so near the attacker he marks he may push him.</summary>
    private const float PushesFrom = 4;

    /// <summary>Squared: a cross that comes so near is headed away.</summary>
    private const float HeadsFrom = 500;

    /// <summary>Whether he pushes was decided for this corner.</summary>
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
            player.SetState<GamePlayerState_LooseBallStrike>(new FSMData("shot"));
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
