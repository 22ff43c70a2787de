using Sevens.Service;

namespace Sevens.Backend;

// The leaderboard that serves as the list of possible rivals. A player's score is the hour in which he last played.
public sealed partial class TavrelBack
{
    public const string HUBLINE_LEADERBOARD_CHALLENGE_KEY = "CHALLENGE";
    public const bool LIMIT_CHECK_IN_AS_ACTIVE_PLAYER_TO_ONCE_PER_SESSION = true;

    private const int MostPages = 1700;

    private static readonly DateTime scoreEpoch = new(2019, 1, 1);

    private bool alreadyCheckedInAsActivePlayerThisSession;

    /// <summary>Posts the player's public profile. After one success in this run it answers inside the call and sends nothing.</summary>
    public void CheckInAsActivePlayer(
        string activePlayerDataJson, Action<KvCheckInAsActivePlayerResponse>? ptSuccessCallback, Action<KvCheckInAsActivePlayerError>? ptErrorCallback)
    {
        if (LIMIT_CHECK_IN_AS_ACTIVE_PLAYER_TO_ONCE_PER_SESSION && alreadyCheckedInAsActivePlayerThisSession)
        {
            ptSuccessCallback?.Invoke(new KvCheckInAsActivePlayerResponse());
            return;
        }

        int hours = (int)(GetServerDateTimeNow() - scoreEpoch).TotalHours;
        Send(new AddScoreRequest(HUBLINE_LEADERBOARD_CHALLENGE_KEY, hours, ConvertToMultiTypeValue(activePlayerDataJson)), _ =>
        {
            alreadyCheckedInAsActivePlayerThisSession = true;
            ptSuccessCallback?.Invoke(new KvCheckInAsActivePlayerResponse());
        }, error => Fail(ptErrorCallback, error));
    }

    /// <summary>One random page of the leaderboard.</summary>
    public void GetActivePlayers(Action<KvGetActivePlayersResponse>? ptSuccessCallback, Action<KvGetActivePlayersError>? ptErrorCallback)
    {
        CrashLog("GetActivePlayers");
        int page = Chance.Int(1, Math.Clamp(serverInfoData.num_scores / serverInfoData.scores_page_size - 1, 2, MostPages));
        BackLogger.Log($"GetActivePlayers - randomPage: {page}");
        Send(new GetScorePageRequest(HUBLINE_LEADERBOARD_CHALLENGE_KEY, page), answer =>
        {
            LogWithBreadcrumb("GetActivePlayers - success");
            ptSuccessCallback?.Invoke(ConvertToKvGetActivePlayersResponse(answer));
        }, error =>
        {
            LogWithBreadcrumb("GetActivePlayers - error: " + error.Description);
            Fail(ptErrorCallback, error);
        });
    }

    private static KvGetActivePlayersResponse ConvertToKvGetActivePlayersResponse(BoardEntries answer) =>
        new([.. answer.Entries.Select(ConvertToKvActivePlayerObject)]);

    // The name in the profile is the newer one: renaming the captain does not always reach the account.
    private static KvActivePlayerObject ConvertToKvActivePlayerObject(BoardEntry entry)
    {
        var profile = new PlayerInfoAux();
        try
        {
            profile.FromJsonOverwrite(IsText(entry.Data) ? TextOf(entry.Data) : "");
        }
        catch (FormatException unreadable)
        {
            BackLogger.Log("OOPS: " + unreadable.Message);
        }

        string name = GetPrettyDisplayName(profile.displayName, entry.Player.DisplayName, "", allowSpaces: true);
        return new KvActivePlayerObject(entry.Player.Id, entry.Player.UserName, name, entry.Score, MultiTypeValueToJson(entry.Data));
    }
}
