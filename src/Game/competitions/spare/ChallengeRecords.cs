/*
 * Groups challenge values without any logic; apart from ChallengeInfo, which keeps what its
 * constructor receives, the classes with fields start them as empty strings, arrays or objects,
 * not null.
 */
namespace Sevens.Competitions;

// Challenge types that only hold data and that nothing uses.

public sealed class ChallengeInfo(string matchId, ChallengeMatchData challengeData)
{
    public string matchId = matchId;
    public ChallengeMatchData challengeData = challengeData;
}

public sealed class PlayerChallengeInfo
{
    public string name = "";
    public string countryName = "";
}

public sealed class ScriptableChallenges
{
    public ChallengeData[] challengeData = [];
    public PlayerChallengeInfo enemyInfo = new();
}

public sealed class ChallengeComplete : Component;
