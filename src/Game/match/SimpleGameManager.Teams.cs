/*
 * Fills the arrays that Wake has just allocated, so MakeRoomForPeople, the choice of formations
 * and the search for the ball must come first. InitializePlayersStructures runs LoadPlayers, which
 * sends each team through LoadTeam. That walks a formation template and has CreateNewPlayer build,
 * register and dress a footballer for each place. The index in the team decides the role: 0 is the
 * goalkeeper, the lowest outfield numbers are defenders.
 */
namespace Sevens.Match;

// Spawns the footballers and the referee.
public sealed partial class SimpleGameManager
{
    /// <summary>
    /// The order matters: a tag's position here is its index in goalKickPoints, so PenaltyLeft is 8
    /// and PenaltyRight is 9.
    /// </summary>
    private static readonly string[] setPieces =
    [
        "GoalKickUpRight", "GoalKickDownRight", "CornerKickUpRight", "CornerKickDownRight",
        "GoalKickUpLeft", "GoalKickDownLeft", "CornerKickUpLeft", "CornerKickDownLeft", "PenaltyLeft", "PenaltyRight",
    ];

    /// <param name="multiplayer">Skip spawning the teams: the caller does it.</param>
    public void InitializePlayersStructures(bool multiplayer)
    {
        if (!multiplayer)
            LoadPlayers();
        UpdateDificulty();
        gameInputIndex[0] = 0;
        goalKickPoints = Array.ConvertAll(setPieces, tag => Tagged(tag).Transform.Position);
        // OnDestroyed removes these three handlers; keep both lists in step.
        Controls.Connected += OnControllerConnected;
        Controls.Disconnected += OnControllerDisconnected;
        Controls.Disconnecting += OnControllerPreDisconnect;
    }

    public void LoadPlayers()
    {
        Log.Info("formation team 0 " + team1.formation);
        LoadTeam(0, team1.formation.ToString());
        Log.Info("formation team 0 " + team2.formation);
        LoadTeam(1, team2.formation.ToString());
        if (!tutorial)
            CreateReferee();
    }

    /// <param name="formation">The number of the formation as text.</param>
    public void LoadTeam(int team, string formation)
    {
        // The clone only supplies starting places and is destroyed once the team stands.
        var places = Resources.Need<Template>("Formation/formation" + formation).Clone();
        int flip = team == 0 ? 1 : -1;
        float speedFactor = team == 1 && cancelTeam2Speed ? 0 : 1;
        // The tutorial starts at 1, so element 0 stays null; with maxPlayer 3 it creates
        // footballers 1 and 2.
        for (int i = tutorial ? 1 : 0; i < Math.Min(places.Transform.ChildCount, maxPlayer); i++)
        {
            var player = CreateNewPlayer(team, i);
            // Applied after creation, so a factor of 0 also cancels the captain's bonus. The
            // goalkeeper keeps his running speed but not his dribbling speed.
            if (i > 0)
                player.speed *= speedFactor;
            player.dribblingSpeed *= speedFactor;
            player.SetInitialPosition(places.Transform.ChildAt(i), flip, 0);
            player.HideTeamColor();
        }

        places.Destroy();
    }

    public GamePlayer CreateNewPlayer(int team, int index)
    {
        var player = (index == 0 ? goalkeeperTemplate : playerTemplate).Clone().Get<GamePlayer>()!;
        if (index == 0)
        {
            player.SetStates("GoalKeeperStates");
        }
        else
        {
            player.SetStates("PlayerStates");
            // With formation 1, footballers 1 to 4 are defenders and 5 and 6 are not.
            player.isDefender = index <= DefendersIn((team == 0 ? team1 : team2).formation);
            AddCaptainsSpeed(player, team, index);
        }

        player.iidd = index;
        player.SetTeam(team, 0, setTeamGoals: true);
        players[team][index] = player;
        player.Init(this);
        Dress(player, team, index);
        player.SetAIInput();
        return player;
    }

    private static int DefendersIn(int formation) => formation switch { 1 => 4, 3 => 2, _ => 3 };

    private static void AddCaptainsSpeed(GamePlayer player, int team, int index)
    {
        var settings = matchData.Instance;
        if (index != settings.playerToCustomize)
            return;
        // In a received challenge team 1 takes the saved speed and team 0 the one from items[1];
        // otherwise it is the reverse.
        int own = settings.gameMode == matchData.GameMode.challengeReceive ? 1 : 0;
        float more = PlayerSaveData.Instance.GetPlayerSpeed(team == own ? PlayerSaveData.Instance.speed : settings.items[1].statsSpeed);
        player.speed += more;
        player.dribblingSpeed += more;
    }

    private static void Dress(GamePlayer player, int team, int index)
    {
        var settings = matchData.Instance;
        // OnCreated swaps home and away in a received challenge, so team 0 must wear the away kit
        // there.
        int side = settings.gameMode == matchData.GameMode.challengeReceive ? 1 - team : team;
        var club = side == 0 ? settings.homeTeam : settings.awayTeam;
        player.Object.GetBelow<skinner>()!.InitialSetup(club.country!, club.camiseta, club.camisetaArquero, null, index, side);
    }

    public void CreateReferee()
    {
        referee = refereeTemplate.Clone().Get<Referee>()!;
        referee.SetStates("RefereeStates");
        referee.Init(this);
        referee.Object.GetBelow<skinner>()!.SetupReferee(KitChoice.RefereeKit(team1, team2));
        referee.SetAIInput();
        referee.SetInitialPosition(ball.Transform, 1, 0);
        referee.SetState<RefereeState_Normal>(null);
    }
}
