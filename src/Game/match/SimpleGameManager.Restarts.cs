namespace Sevens.Match;

// What happens when play stops: who goes where, and which phase follows.
public sealed partial class SimpleGameManager
{
    public void MiddleKickOff(int scorer) { }

    public void MiddleKickOffPartTwo(int scorer) => HabilitarKickOff(GetEnemyTeam(scorer));

    public void RestartPositions() { }

    public void OnKickOff(int team) { }

    /// <summary>From now on the kick-off may be taken.</summary>
    public void HabilitarKickOff(int team) { }

    /// <summary>A throw-in.</summary>
    /// <param name="outPosition">Where the ball went out.</param>
    public void Lateral(Vector3 outPosition) { }

    public void OnFreeKick(Vector3 foulPosition, int victimTeam) { }

    public void OnPenalty(GamePlayer victim) { }

    /// <summary>The ball crossed a goal line beside the goal: a corner or a goal kick.</summary>
    /// <param name="right">The line at +x.</param>
    public void OnSideGoal(bool right) { }

    public void SetPositionsToCorner(int attackingTeam) { }

    public void RemovePlayerFromAreas() { }

    /// <summary>Outfielders run into each other and into walls only while they must keep their places.</summary>
    public void EnablePlayersColliders(bool enable) { }

    /// <summary>Wakes everybody who was told to stand.</summary>
    public void ActivatePlayers() { }

    public void StartSecondTime() { }

    public void SwapTeamSide() { }

    /// <summary>Everybody off the pitch: the shoot-out places only its two.</summary>
    public void ReUbicatePlayers() { }

    public void PenaltyPlayerSwap() { }

    public void SetPenaltiesUI() => PenaltiesBoard.Active = true;

    public penaltiesUI GetPenaltiesMgr() => PenaltiesBoard.Get<penaltiesUI>()!;

    private SceneObject PenaltiesBoard => Object.Parent!.Child("Canvas/BottomCenter/Penalties")!;
}
