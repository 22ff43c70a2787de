namespace Sevens.Match;

// Makes the footballers and the referee.
public sealed partial class SimpleGameManager
{
    public void InitializePlayersStructures(bool multiplayer) { }

    public void LoadPlayers() { }

    /// <param name="formation">The number of the formation as text.</param>
    public void LoadTeam(int team, string formation) { }

    public GamePlayer CreateNewPlayer(int team, int index) => throw new NotImplementedException();

    public void CreateReferee() { }
}
