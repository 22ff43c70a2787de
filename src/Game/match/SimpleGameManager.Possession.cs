namespace Sevens.Match;

// Goals, tackles that win the ball, and what both teams do when it changes hands.
public sealed partial class SimpleGameManager
{
    /// <summary>A side was ordered to defend although it touched the ball last.</summary>
    public bool defenseForced;

    /// <summary>Seconds for which nobody has had the ball.</summary>
    public float looseTime = 0.2f;

    public float looseToDefenseInputTime = 1;

    /// <summary>The computer was made to try harder in this match.</summary>
    public bool iaDificultyIncremented;

    /// <param name="right">Into the goal at +x.</param>
    public void OnGoal(bool right) { }

    /// <summary>The computer tries harder, or less hard again, as the score develops.</summary>
    public void CheckDificulty(int grownElement) { }

    /// <summary>Hands the difficulty to every footballer.</summary>
    public void UpdateDificulty() { }

    /// <summary>The ball changed sides: whom no person drives thinks again.</summary>
    public void ChangeTeamPosetion() { }

    public void ForceTeamDefense(int team) { }

    public void SendTeamToAttack(int team) { }

    public void SendTeamToDefWaypoints(int team) { }

    public void OnBallStole(GamePlayer winner, GamePlayer loser) { }

    public void OnBallLost(GamePlayer player) { }

    /// <summary>Whether he may be hit or robbed where he is.</summary>
    public bool CheckGoalkeeperHit(GamePlayer player) => true;

    /// <summary>Whom a push hits.</summary>
    public GamePlayer? CheckHitCollition(int victimTeam, Vector3 hand, float sqrReach) => null;

    /// <summary>The person of that side takes over whoever gets the ball.</summary>
    public void OnPlayerReceiveBall(GamePlayer carrier) { }

    public bool CanUseLooseInput() => looseTime > looseToDefenseInputTime;
}
