namespace Sevens.Players;

/// <summary>Runs on towards the goal, waiting for a deep pass; a person may strike the ball as it comes.</summary>
public class GamePlayerState_GoForwardAWhile : GamePlayerState_GoToBallAWhile
{
    protected override void OnFrame()
    {
        base.OnFrame();
        bool isNear = Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) < player.maxLooseKickingDistance;
        if (!Enabled || !isNear)
            return;
        if (Pressed("shot"))
            player.SetState<GamePlayerState_LooseBallStrike>(new FSMData("shot") { boolData = true });
        else if (Pressed("lob"))
            Lob();
        else if (Pressed("pass"))
            player.SetState<GamePlayerState_LoosePassing>(new FSMData("pass"));
        else if (Pressed("deeppass"))
            player.SetState<GamePlayerState_LooseDeepPass>(new FSMData("deeppass"));
    }

    private void Lob()
    {
        if (ball.shootingAllowed)
            player.SetState<GamePlayerState_LooseLobbing>(new FSMData("lob"));
    }

    private bool Pressed(string action) => player.PlayerInput.GetButtonDown(action);

    /// <summary>Forwards, and over to where the ball will pass.</summary>
    protected override Vector3 getBallDirection()
    {
        var rolls = ball.rb.Velocity.Flat();
        var way = (ball.Transform.Position - player.Transform.Position).Flat();
        float aside = ball.CurrentState is BallState_Loose && rolls != Vector3.Zero ? (way - rolls * (Vector3.Dot(way, rolls) / rolls.LengthSquared())).Z : 0;
        return new Vector3(player.courtSide, 0, Math.Clamp(aside, -1, 1));
    }
}
