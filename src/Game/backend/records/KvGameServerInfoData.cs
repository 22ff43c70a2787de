namespace Sevens.Backend;

/// <summary>What the server tells each game that starts. Without an answer these values hold.</summary>
public sealed class KvGameServerInfoData : KvSerializable
{
    public KvGameServerInfoDateData? server_date;

    /// <summary>Milliseconds since 1970; 0 for none.</summary>
    public long server_time_ms;

    /// <summary>Length of the list of active players, and of a page of it.</summary>
    public int num_scores = 30000;

    public int scores_page_size = 20;
    public int challenge_timeout_minutes = 720;

    /// <summary>Older games are asked to update.</summary>
    public int min_internal_version = -1;

    /// <summary>20 to 120 sets the length of a physics step; -1 leaves it.</summary>
    public int physics_steps_per_second = -1;

    public bool show_interstitials_on_first_run;
    public int min_time_after_rewarded_video_to_allow_interstitial_seconds = 120;

    /// <summary>Between the years 2019 and 2200. Dates far outside would overflow, or make every timer of the game run out.</summary>
    public static bool IsPossibleTime(long msSinceEpoch) => msSinceEpoch is >= 1_546_300_800_000 and <= 7_258_118_400_000;

    /// <summary>Puts the default in place of each value that would break the game.</summary>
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
