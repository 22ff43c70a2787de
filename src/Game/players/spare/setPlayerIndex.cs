namespace Sevens.Players;

/// <summary>Sets the index and side of a footballer shown in a menu.</summary>
public class setPlayerIndex : Component
{
    public int index;

    /// <summary>Use the captain's index instead of <c>index</c>.</summary>
    public bool setFromMatchData;

    public bool setTeam;
    public int team;

    protected override void OnCreated()
    {
        if (setFromMatchData)
            index = matchData.Instance.playerToCustomize;
        var player = Object.Get<GamePlayer>()!;
        player.iidd = index;
        if (setTeam)
            player.SetTeam(team, 0, setTeamGoals: false);
    }
}
