namespace Sevens.Players;

/// <summary>Gives a footballer in a menu his number and side.</summary>
public class setPlayerIndex : Component
{
    public int index;

    /// <summary>He is the captain.</summary>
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
