/*
 * On leaving, raises both area barriers, clears the players out and turns their colliders on;
 * GameManagerState_GoalKick switches barriers and colliders off again in its own Leave.
 */
namespace Sevens.Match;

/// <summary>The goalkeeper gets the ball, everybody else leaves the penalty areas.</summary>
public class GameManagerState_GoalKickPrepare : GameManagerState_PrepareFreeKick
{
    public SceneObject areaCollider1 = null!;
    public SceneObject areaCollider2 = null!;

    public override void Leave()
    {
        base.Leave();
        RemovePlayersFromAreas();
    }

    protected virtual void RemovePlayersFromAreas()
    {
        areaCollider1.Active = true;
        areaCollider2.Active = true;
        game.RemovePlayerFromAreas();
        game.EnablePlayersColliders(true);
    }
}
