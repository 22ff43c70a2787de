namespace Sevens.Backend;

/// <summary>Server time and settings, fetched at start-up. These defaults apply if the server does not answer.</summary>
public sealed class KvGameServerInfoData : KvSerializable
{
    public KvGameServerInfoDateData? server_date;

    /// <summary>Unix time in milliseconds; 0 if unknown.</summary>
    public long server_time_ms;

    /// <summary>Size of the list of active players; <c>scores_page_size</c> is the size of one page.</summary>
    public int num_scores = 30000;

    public int scores_page_size = 20;
    public int challenge_timeout_minutes = 720;

    /// <summary>Versions of the game below this are asked to update.</summary>
    public int min_internal_version = -1;

    /// <summary>Physics rate in Hz, 20 to 120; -1 keeps the game's own.</summary>
    public int physics_steps_per_second = -1;

    public bool show_interstitials_on_first_run;
    public int min_time_after_rewarded_video_to_allow_interstitial_seconds = 120;

    /// <summary>Whether a time lies between the years 2019 and 2200. Dates far outside would overflow or expire every timer in the game.</summary>
    public static bool IsPossibleTime(long msSinceEpoch) => msSinceEpoch is >= 1_546_300_800_000 and <= 7_258_118_400_000;

    /// <summary>Validates the server's values and resets each invalid one to its default.</summary>
    public void ResetImpossibleValues()
    {
        const int minutesInAYear = 365 * 24 * 60;
        var defaults = new KvGameServerInfoData();
        if (!IsPossibleTime(server_time_ms))
            server_time_ms = defaults.server_time_ms;
        if (num_scores < 0)
            num_scores = defaults.num_scores;
        if (scores_page_size < 1)
            scores_page_size = defaults.scores_page_size;
        if (challenge_timeout_minutes is < 1 or > minutesInAYear)
            challenge_timeout_minutes = defaults.challenge_timeout_minutes;
        if (physics_steps_per_second is < 20 or > 120)
            physics_steps_per_second = defaults.physics_steps_per_second;
    }
}
