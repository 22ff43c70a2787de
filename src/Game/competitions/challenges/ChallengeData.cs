using static Sevens.Competitions.ChallengeState;

namespace Sevens.Competitions;

/// <summary>One challenge slot. The fields numbered 1 are the challenger's, who plays the first half, whichever of the two looks at them.</summary>
public sealed class ChallengeData
{
    /// <summary>From the view of the player at this device.</summary>
    public ChallengeStatus status;

    public string country1 = "";
    public string country2 = "";
    public int score1;
    public int score2;

    /// <summary>Server time at which this record was made.</summary>
    public DateTime dateTime;

    public string challengerName = "";
    public string challengedName = "";
    public string challengedFbId = "";
    public string challengedSteamId = "";
    public string challengedQorId = "";
    public int challengedLvl;
    public KvMatch? match;
    public PlayerInfoAux? challengerData;
    public string matchID = "";

    /// <summary>False from the end of the match until its row has given the experience.</summary>
    public bool xpCollected = true;

    private int seconds;

    /// <summary>Time left to answer, by the server's clock; negative once it has run out.</summary>
    public int Seconds
    {
        get => seconds - (int)(TavrelBack.Instance.GetServerDateTimeNow() - dateTime).TotalSeconds;
        set => seconds = value;
    }

    public bool IsOpen => status is ChallengeStatus.send or ChallengeStatus.received;
    public bool IsFinished => status is ChallengeStatus.win or ChallengeStatus.draw or ChallengeStatus.lose;

    /// <summary>It can be cleared away: its experience is given, and no answer is still on its way to the backend.</summary>
    public bool IsSettled => IsFinished && xpCollected && match?.HasUnsentAnswer() != true;

    /// <summary>As much of the challenged player's profile as a challenge carries.</summary>
    public PlayerInfoAux ChallengedProfile() =>
        new() { displayName = challengedName, lvl = challengedLvl, fbId = challengedFbId, steamId = challengedSteamId, qorId = challengedQorId };
}
