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

    /// <summary>From 1 on it sets the length of a physics step.</summary>
    public int physics_steps_per_second = -1;

    public bool show_interstitials_on_first_run;
    public int min_time_after_rewarded_video_to_allow_interstitial_seconds = 120;
}
