/*
 * Keeps the two collections behind challenge matches: the candidates, an array in the same order
 * as the opponent drop-down, and the listed matches, a map from match id to row. Active players,
 * test accounts and friends feed the candidates, and the drop-down's index then picks the opponent
 * for CreateMatch. Requests go through Run, and the matches they bring back end in
 * UpdateMatchInfoInList, which redraws a row only if its id is listed. New rows therefore come
 * from AddMatchToList alone.
 */
namespace Sevens.DevTools;

// The tab "Multiplayer": challenge matches and the directory of active players.
public sealed partial class BackendTester
{
    public DropDown opponentDD = null!, newMatchChallengerScore = null!, newMatchChallengedScore = null!;
    public Label newMatchChallengerTxt = null!, newMatchChallengedTxt = null!;
    public SceneObject matchesListContainer = null!;

    /// <summary>One row for each match id, in order of arrival.</summary>
    private readonly OrderedDictionary<string, MatchesListElement> matchesListElementMap = [];

    /// <summary>
    /// Shares its index with opponentDD.Options, so whoever replaces this array must call
    /// UpdateOpponentDDValues afterwards, or the index would pick a different player than the one
    /// shown.
    /// </summary>
    private PlayerInfoAux[] availablePlayersToChallenge = [];

    public IEnumerable<KvMatch> matches => matchesListElementMap.Values.Select(static row => row.Match);

    /// <summary>
    /// An index outside the array, as with an empty list, yields no opponent instead of an
    /// exception. Callers have to handle that case.
    /// </summary>
    private PlayerInfoAux? ChosenOpponent => availablePlayersToChallenge.ElementAtOrDefault(opponentDD.Index);

    /// <summary>
    /// Both ends are included: Scores(0, 9) counts 9 - 0 + 1 = 10 entries, "0" to "9". For
    /// Scores(5, 3) the count would be -1, which Range rejects, so Max turns it into 0 and the
    /// result is empty.
    /// </summary>
    internal static string[] Scores(int lowest, int highest) => [.. Enumerable.Range(lowest, Math.Max(0, highest - lowest + 1)).Select(static score => score.ToString())];

    /// <summary>
    /// Parses the text of the chosen option and not its index, so the scores stay right for a range
    /// that does not start at 0. Both drop-downs need options that are whole numbers.
    /// </summary>
    internal static string ScoresAsJson(DropDown challenger, DropDown challenged) =>
        new ChallengeMatchData { scoreChallenger = int.Parse(challenger.Options[challenger.Index]), scoreChallenged = int.Parse(challenged.Options[challenged.Index]) }.ToJson();

    // ---- opponents

    public void CheckInAsActivePlayer() => Run<KvCheckInAsActivePlayerResponse>("CheckInAsActivePlayer",
        (ok, fail) => Back.CheckInAsActivePlayer(new ActivePlayerData { country = playerLoginDD.Index }.ToJson(), ok, fail));

    /// <summary>
    /// Replaces the candidates as a whole, so test accounts and friends added earlier are gone
    /// until they are added again.
    /// </summary>
    public void GetActivePlayers() => Run<KvGetActivePlayersResponse>("GetActivePlayers", Back.GetActivePlayers, answer =>
    {
        answer.Players.ForEach(static player => Say($"Player: {player}"));
        availablePlayersToChallenge = [.. answer.Players.Select(static player => new PlayerInfoAux(player.UserName, player.HublineID, "", "", 1, "", player.DisplayName))];
        UpdateOpponentDDValues();
    });

    /// <summary>Adds the test accounts that exist, since a random page of active players seldom holds them.</summary>
    public void OfferTestAccounts() => AddCandidates(availablePlayersToLogin.Where(static account => account.hublineID != ""));

    /// <summary>
    /// Present candidates keep their positions and new ones go to the end. Ids are compared with
    /// the array as it was before the call, so the players passed in must not repeat an id among
    /// themselves.
    /// </summary>
    private void AddCandidates(IEnumerable<PlayerInfoAux> players)
    {
        availablePlayersToChallenge = [.. availablePlayersToChallenge, .. players.Where(player => IndexOfCandidate(player.hublineID) < 0)];
        UpdateOpponentDDValues();
    }

    private int IndexOfCandidate(string? id) => Array.FindIndex(availablePlayersToChallenge, player => player.hublineID == id);

    /// <summary>
    /// Calls the change handler itself, so that the label follows the new candidates even when the
    /// index keeps its number.
    /// </summary>
    public void UpdateOpponentDDValues()
    {
        opponentDD.Options = Array.ConvertAll(availablePlayersToChallenge, static player => player.displayName ?? "");
        BackLogger.Log("displaynames: " + string.Join(", ", opponentDD.Options));
        OnOpponentValueChanged();
    }

    public void OnOpponentValueChanged() => newMatchChallengedTxt.Text = ChosenOpponent?.displayName ?? "-";

    // ---- matches

    public void CreateMatch() => Run<KvCreateMatchResponse>("CreateMatch", (ok, fail) =>
    {
        // Run has shown the overlay by now, and a refused match calls neither ok nor fail, so
        // these branches must end through Refuse.
        if (ChosenOpponent is not { hublineID: { } opponent })
            Refuse("CreateMatch error: no opponent selected");
        else if (opponent == Back.CurrentPlayer?.hublineID)
            Refuse("CreateMatch error: you cannot challenge yourself");
        else
            Back.CreateMatch(opponent, ScoresAsJson(newMatchChallengerScore, newMatchChallengedScore), ok, fail);
    }, answer => AddMatchToList(answer.Match));

    public void GetPlayerMatches()
    {
        // Cleared before the request goes out, so after an error the list is empty and shows no
        // stale rows.
        ClearMatchesList();
        Run<KvGetPlayerMatchesResponse>("GetPlayerMatches", Back.GetPlayerMatches, answer =>
        {
            foreach (var match in answer.Matches)
            {
                Say($"Match: {match}");
                // A match that lacks its creator or its challenged player is logged but gets no
                // row.
                if (IsValidMatch(match))
                    AddMatchToList(match);
            }
        });
    }

    public void GetMatch(string matchId) => Run<KvGetMatchResponse>("GetMatch", (ok, fail) => Back.GetMatch(matchId, ok, fail), answer => UpdateMatchInfoInList(answer.Match));

    public void SubmitTurn(KvMatch match, string stateJson, bool complete) => Run<KvSubmitTurnResponse>("SubmitTurn",
        (ok, fail) => Back.SubmitTurn(match.MatchId, stateJson, complete, ok, fail), answer => UpdateMatchInfoInList(answer.UpdatedMatch));

    /// <summary>From the local cache only.</summary>
    public void DeleteMatch(KvMatch match)
    {
        Say("DeleteMatch");
        Back.DeleteMatch(match.MatchId, deleteFromServer: false);
        DeleteMatchFromList(match);
    }

    /// <summary>
    /// Does not wait for an answer: the row is redrawn at once from the same match object that the
    /// backend call was given.
    /// </summary>
    public void SetMatchTimedOut(KvMatch match)
    {
        Say("SetMatchTimedOut");
        Back.SetMatchTimedOut(match);
        UpdateMatchInfoInList(match);
    }

    private void Refuse(string line)
    {
        Say(line);
        HideLoadingOverlay();
    }

    // ---- the list

    /// <summary>A match that is listed already is replaced in its row.</summary>
    public void AddMatchToList(KvMatch match)
    {
        // The new row has no match yet; the update below sets and draws it, so the two steps
        // belong together.
        if (!matchesListElementMap.ContainsKey(match.MatchId))
            matchesListElementMap[match.MatchId] = MatchesListElement.AddTo(matchesListContainer, this);
        UpdateMatchInfoInList(match);
    }

    /// <summary>
    /// Null and unlisted matches are ignored, so an answer that arrives after its row was deleted
    /// does not bring the row back.
    /// </summary>
    public void UpdateMatchInfoInList(KvMatch? match)
    {
        if (match == null || !matchesListElementMap.TryGetValue(match.MatchId, out var row))
            return;
        row.Match = match;
        row.Render();
    }

    public void DeleteMatchFromList(KvMatch? match)
    {
        if (match != null && matchesListElementMap.Remove(match.MatchId, out var row))
            row.Object.Destroy();
    }

    /// <summary>
    /// ToList takes a copy first, because matches reads the map lazily and each deletion changes
    /// that map, which would break the enumeration.
    /// </summary>
    public void ClearMatchesList() => matches.ToList().ForEach(DeleteMatchFromList);

    public bool IsValidMatch(KvMatch? match) => match is { CreatedBy: not null, ChallengedPlayer: not null };
}
