namespace Sevens.Connection;

/// <summary>A played half on its way to the backend. It is always sent unchanged: the backend takes the same text only once.</summary>
internal sealed class UnsentHalf
{
    /// <summary>The match that it answers; empty for a new challenge.</summary>
    public string matchId = "";

    /// <summary>Whom a new challenge goes to.</summary>
    public string rivalId = "";

    /// <summary>A <see cref="ChallengeMatchData"/> as text.</summary>
    public string state = "";

    public bool IsAnswer => matchId != "";

    /// <summary>The match shows that the backend has this half, even if its reply was lost.</summary>
    public bool IsIn(KvMatch match) => match.StateDataJson == state && (IsAnswer ? match.MatchId == matchId : match.ChallengedPlayer?.hublineID == rivalId);

    /// <summary>Stands in a sent slot until the backend has made the real match.</summary>
    public KvMatch AsMatch() => new()
    {
        State = KvMatch.InProgress,
        StateDataJson = state,
        CreatedBy = TavrelBack.Instance.CurrentPlayer,
        ChallengedPlayer = new KvPlayer { hublineID = rivalId },
    };
}
