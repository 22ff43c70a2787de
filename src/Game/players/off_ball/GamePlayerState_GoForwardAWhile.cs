namespace Sevens.Players;

/// <summary>Runs towards the goal line for a through ball; a human may kick it first time.</summary>
public class GamePlayerState_GoForwardAWhile : GamePlayerState_GoToBallAWhile
{
    protected override void OnFrame()
    {
        base.OnFrame();
        bool isNear = Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) < player.maxLooseKickingDistance;
        if (!Enabled || !isNear)
            return;
        if (Pressed("shot"))
            player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot(showsBar: true));
        else if (Pressed("lob"))
            Lob();
        else if (Pressed("pass"))
            player.SetState<GamePlayerState_LoosePassing>(FSMData.Pass());
        else if (Pressed("deeppass"))
            player.SetState<GamePlayerState_LooseDeepPass>(FSMData.DeepPass());
    }

    public override void OnPlayStopped() => player.GoOn();

    private void Lob()
    {
        if (ball.shootingAllowed)
            player.SetState<GamePlayerState_LooseLobbing>(FSMData.Lob());
    }

    private bool Pressed(string action) => player.PlayerInput.GetButtonDown(action);

    /// <summary>
    /// Along x only, so a through ball aimed to the side can miss him; this is kept on purpose. He stops at the goal
    /// line.
    /// </summary>
    protected override Vector3 getBallDirection() => new(player.goalPointTransform.Position.X - player.Transform.Position.X, 0, 0);
}
