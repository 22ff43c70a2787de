namespace Sevens.Service;

/// <summary>Replaces the caller's entry on a leaderboard.</summary>
/// <param name="Data">His public profile, as a JSON text value.</param>
public sealed record AddScoreRequest(string Board, int Score, JsonNode? Data) : IRequest<Done>;

/// <param name="Page">From 1. Pages wrap round the end of the board, so none is empty.</param>
public sealed record GetScorePageRequest(string Board, int Page) : IRequest<BoardEntries>;

public sealed record GetScoresOfPlayersRequest(string Board, IReadOnlyList<string> PlayerIds) : IRequest<BoardEntries>;

public sealed record BoardEntries(IReadOnlyList<BoardEntry> Entries);

public sealed record BoardEntry(PlayerName Player, int Score, JsonNode? Data);
