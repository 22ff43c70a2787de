namespace Sevens.Backend;

// Answers and errors of challenge matches and the list of active players.

public sealed record KvCreateMatchResponse(KvMatch Match);
public sealed record KvGetMatchResponse(KvMatch Match);
public sealed record KvSubmitTurnResponse(KvMatch UpdatedMatch);

public sealed record KvGetPlayerMatchesResponse(List<KvMatch> Matches)
{
    /// <summary>The list differs from the match cache: there is something that the player has not seen.</summary>
    public bool NewMatches { get; set; }
}

public sealed record KvCreateMatchError : KvError;
public sealed record KvGetMatchError : KvError;
public sealed record KvSubmitTurnError : KvError;
public sealed record KvGetPlayerMatchesError : KvError;

public sealed record KvCheckInAsActivePlayerResponse;
public sealed record KvGetActivePlayersResponse(List<KvActivePlayerObject> Players);

public sealed record KvCheckInAsActivePlayerError : KvError;
public sealed record KvGetActivePlayersError : KvError;
