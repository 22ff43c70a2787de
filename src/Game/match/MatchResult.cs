using static Sevens.Match.matchData;

namespace Sevens.Match;

/// <summary>
/// The result of a match. It is made when the score is final and goes into the save record together with the coins that it pays.
/// There it stays until its competition has booked it, so closing the game loses nothing. Goals are listed by club: 0 is home, 1 is away.
/// </summary>
public sealed class MatchResult
{
    /// <summary>Coins for a match on the sofa, whatever its score.</summary>
    public const int LocalCoins = 50;

    public GameMode mode;

    /// <summary>The player's club.</summary>
    public int club;

    public int[] goals = [0, 0];

    /// <summary>Goals of the shoot-out; level if there was none.</summary>
    public int[] shootOut = [0, 0];

    /// <summary>The coins that the match cost.</summary>
    public int stake;

    /// <summary>Server time of the final whistle.</summary>
    public DateTime date;

    // ---- which match it was

    /// <summary>The screen of the league or cup, or the id of the challenge that the player answers.</summary>
    public string competition = "";

    /// <summary>The league's match day, the cup's stage or the tour's stop, from 0.</summary>
    public int round;

    // ---- only for a half of a challenge

    public PlayerInfoAux? rival;

    /// <summary>A friend's half always goes through the backend.</summary>
    public bool isFriend;

    /// <summary>The account that played it: see <see cref="CurrentAccount"/>.</summary>
    public string account = "";

    /// <summary>The logged-in account. Each backend has its own.</summary>
    public static string CurrentAccount => TavrelBack.Instance.KeyForBackend(TavrelBack.Instance.CurrentPlayer?.hublineID ?? "");

    public bool IsHalf => mode is GameMode.challenge or GameMode.challengeReceive;

    public int OwnGoals => goals[club];

    public int RivalGoals => goals[1 - club];

    public bool HasShootOut => shootOut[0] != shootOut[1];

    /// <summary>Above 0 if the home club has won, also in the shoot-out; below 0 if the away club has.</summary>
    public int HomeLead => goals[0] != goals[1] ? goals[0] - goals[1] : shootOut[0] - shootOut[1];

    /// <summary>Above 0 if the player has won, also in the shoot-out; below 0 if he has lost.</summary>
    public int Lead => club == 0 ? HomeLead : -HomeLead;

    /// <summary>A win pays the stake twice, a draw once.</summary>
    public int Coins => mode == GameMode.local ? LocalCoins : Lead > 0 ? 2 * stake : Lead == 0 ? stake : 0;

    /// <summary>
    /// Stores the result of the match that <see cref="matchData"/> describes, pays its coins and counts the match. Call it once for each match.
    /// The very first match only counts towards the medal for a win.
    /// </summary>
    public static MatchResult Store((int Home, int Away) goals, (int Home, int Away) shootOut = default)
    {
        var settings = matchData.Instance;
        var record = PlayerSaveData.Instance;
        var connection = ConexionManager.instance;
        if (settings.rematching)
        {
            record.unbooked.Remove(settings.result);
            record.addedCoins = 0;
        }

        var result = settings.result = new MatchResult
        {
            mode = settings.gameMode, club = settings.OwnClub, stake = settings.coinsMatchCost,
            goals = [goals.Home, goals.Away], shootOut = [shootOut.Home, shootOut.Away], date = TavrelBack.Instance.GetServerDateTimeNow(),
        };
        (result.competition, result.round) = result.mode switch
        {
            GameMode.seasson => (settings.seasonScreen, settings.seassonDay),
            GameMode.tournament => (settings.tournamentScreen, settings.tournamentStage),
            GameMode.worldtour => ("", record.worldTourProgress + 1),
            GameMode.challengeReceive => (settings.challengeID ?? "", 0),
            _ => ("", 0),
        };
        if (result.IsHalf)
        {
            result.rival = connection?.opponentInfo;
            result.isFriend = connection?.fbFriendChallenge ?? false;
            result.account = CurrentAccount;
        }

        if (!settings.IsTutorial)
        {
            record.matchCounterForPacksAndSurprise++;
            record.matchCounter++;
            record.AddCoins(result.Coins);
            if (result.IsHalf || result.mode is GameMode.seasson or GameMode.tournament or GameMode.worldtour)
                record.unbooked.Add(result);
        }

        if (result.mode != GameMode.local && result.OwnGoals > result.RivalGoals)
            PlayerProgressData.newWin();
        PlayerProgressData.Store(); // he may go on at another machine while this game is still open
        return result;
    }
}
