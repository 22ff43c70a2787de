namespace Sevens.Service;

/// <summary>Sent again with the same rival and state, it answers the same match.</summary>
public sealed record CreateMatchRequest(string MatchType, string RivalId, JsonNode StateData) : IRequest<MatchView>;

/// <summary>
/// Open matches, and ended ones whose end the caller has not fetched yet. First those that he sent, oldest first;
/// then those that he received, with each challenger's oldest before anybody's second.
/// </summary>
public sealed record GetPlayerMatchesRequest : IRequest<MatchViews>;

/// <summary>Fetching an ended match takes it off the caller's list.</summary>
public sealed record GetMatchRequest(string MatchId) : IRequest<MatchView>;

/// <summary>The rival's answer, which ends the match. Sent again with the same state, it succeeds and changes nothing.</summary>
/// <param name="OutcomeData">Kept only with <paramref name="Completed"/>.</param>
public sealed record SubmitTurnRequest(string MatchId, JsonNode StateData, bool? Completed = null, JsonNode? OutcomeData = null) : IRequest<MatchView>;

public sealed record MatchViews(IReadOnlyList<MatchView> Matches);

/// <summary>A challenge as its two players see it. Dates are in UTC.</summary>
/// <param name="Turn">Null once the match has ended.</param>
public sealed record MatchView(
    string Id, string State, int TurnNumber, PlayerName Creator, PlayerName Rival, OpenTurn? Turn, JsonNode? StateData, JsonNode? OutcomeData, DateTime Created)
{
    public const string InProgress = "IN_PROGRESS";
    public const string Completed = "COMPLETED";
    public const string TimedOut = "TIMEOUT";

    /// <summary>
    /// The length of a half, with its pauses and replays. One that was begun in time still counts, so the backend ends a match only so long
    /// after its time-out.
    /// </summary>
    public const int MinutesToFinish = 15;
}

/// <param name="WaitsFor">Id of the player who may submit.</param>
public sealed record OpenTurn(string WaitsFor, int SecondsRemaining, DateTime Expires);
