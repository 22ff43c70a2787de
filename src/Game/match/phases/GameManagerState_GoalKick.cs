namespace Sevens.Match;

/// <summary>Waits for the goal kick; barriers keep outfielders out of the penalty areas.</summary>
public class GameManagerState_GoalKick : GameManagerState
{
    public SceneObject areaCollider1 = null!;
    public SceneObject areaCollider2 = null!;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        EventManager.TriggerEvent(GameEvents.GoalKick, intData: 1);
        game.videoInstance.PlayVideo(5, false);
        game.ball.StopBall();
    }

    public override void Leave()
    {
        base.Leave();
        areaCollider1.Active = false;
        areaCollider2.Active = false;
        game.EnablePlayersColliders(false);
    }
}
