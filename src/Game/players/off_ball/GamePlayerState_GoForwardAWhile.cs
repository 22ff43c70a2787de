namespace Sevens.Players;

/// <summary>Runs on towards the goal, waiting for a deep pass; a person may strike the ball as it comes.</summary>
public class GamePlayerState_GoForwardAWhile : GamePlayerState_GoToBallAWhile
{
    protected override void OnFrame() => base.OnFrame();

    protected override Vector3 getBallDirection() => new(player.goalPointTransform.Position.X - player.Transform.Position.X, 0, 0);
}
