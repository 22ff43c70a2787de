namespace Sevens.Competitions;

/// <summary>What a challenge carries from one player to the other. The names of the fields are fixed: both games read them.</summary>
public sealed class ChallengeMatchData : KvSerializable
{
    public int scoreChallenger;
    public int scoreChallenged;
    public string countryChallenger = "col";
    public string countryChallenged = "col";

    /// <summary>A <see cref="PlayerInfoAux"/> as text.</summary>
    public string challengerData = "";

    public string challengedDisplayName = "";
    public string challengedFbid = "";
    public string challengedSteamId = "";
    public string challengedQorId = "";
    public int challengedLvl = 1;

    public ChallengeMatchData() { }

    /// <summary>What the match says, and the challenged player's names where it says nothing.</summary>
    public ChallengeMatchData(KvMatch? match)
    {
        FromJsonOverwrite(match?.StateDataJson ?? "");
        if (match?.ChallengedPlayer is not { } challenged)
            return;
        challengedDisplayName = TavrelBack.GetPrettyDisplayName(challengedDisplayName, challenged.displayName, challenged.username, allowSpaces: true);
        challengedFbid = challengedFbid == "" ? challenged.fbID : challengedFbid;
        challengedSteamId = challengedSteamId == "" ? challenged.steamID : challengedSteamId;
        challengedQorId = challengedQorId == "" ? challenged.qorID : challengedQorId;
    }

    /// <summary>Writes who is challenged into this record, and returns it.</summary>
    public ChallengeMatchData Against(PlayerInfoAux rival)
    {
        challengedDisplayName = rival.displayName ?? "";
        challengedLvl = rival.lvl;
        challengedFbid = rival.fbId ?? "";
        challengedSteamId = rival.steamId ?? "";
        challengedQorId = rival.qorId ?? "";
        return this;
    }
}
