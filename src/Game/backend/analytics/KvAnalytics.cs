/*
 * Fixes the exact text that analytics lines carry. An event name goes to
 * TavrelBack.AnalyticsLogEvent, and a detail name becomes the Name of a KvEventParameter; both are
 * written unchanged into the analytics journal. Neither step checks its text against this list, so
 * a mistyped literal would be written like a valid name. Being constants, the values are also
 * compiled into the code that uses them, so an assembly built separately keeps the old text until
 * it is rebuilt.
 */
namespace Sevens.Backend;

/// <summary>Names of analytics events and of their details. Reports go by them, so they stay as they are, odd ones too.</summary>
public static class KvAnalytics
{
    public const string EVENT_AD_WATCHED = "ad_watched";
    public const string EVENT_INTERSTITIAL_AD_WATCHED = "interstitial_ad_watched";
    public const string EVENT_AD_OPPORTUNITY_PRESENTED = "ad_opportunity_presented";
    public const string EVENT_CHALLENGE_SENT = "challenge_sent";
    public const string EVENT_CHALLENGE_REPLIED = "challenge_replied";
    public const string EVENT_IAP_MADE = "iap_made";
    public const string EVENT_SEASON_STARTED = "season_started";
    public const string EVENT_SEASON_MATCH_PLAYED = "season_match_played";
    public const string EVENT_MENU_OPEN = "menu_open";
    public const string EVENT_BUTTON_CLICKED = "button_clicked";
    public const string EVENT_LINK_FACEBOOK_ACCOUNT = "link_facebook_account";
    public const string EVENT_LINK_APPLE_ACCOUNT = "link_apple_account";
    /// <summary>
    /// With a whole-number PARAM_LEVEL of 5 and no common parameters, the journal line reads "event
    /// level_up player_level = 5".
    /// </summary>
    public const string EVENT_LEVEL_UP = "level_up";
    public const string EVENT_TOURNAMENT_STARTED = "tournament_started";
    public const string EVENT_TOURNAMENT_WON = "tournament_won";
    public const string EVENT_INVITE_FRIENDS = "invite_friends_clicked";
    public const string EVENT_SHARE_PRESSED = "share_pressed";
    public const string EVENT_PLAYERPROGRESS_ENTER = "player_progress_enter";
    public const string EVENT_REMOVE_ADS_PURCHASED = "remove_ads_purchased";
    /// <summary>
    /// If sent before analytics is ready, an event waits in a queue of at most 1000; the common
    /// parameters are then read when it is written, not when it was sent.
    /// </summary>
    public const string EVENT_LOADING_PROGRESS = "loading_progress";
    public const string STARTER_PACK_OPEN = "starter_pack_open";
    public const string EVENT_TUTORIAL_PROGRESS = "tutorial_progress";
    public const string TUTORIAL_START = "tutorial_start";
    public const string TUTORIAL_EXIT = "tutorial_exit";
    public const string TUTORIAL_COMPLETE = "tutorial_complete";
    public const string TUTORIAL_MATCH_START = "tutorial_match_start";
    public const string TUTORIAL_MATCH_EXIT = "tutorial_match_exit";
    public const string TUTORIAL_MATCH_COMPLETE = "tutorial_match_complete";
    public const string RATING_SELECTED = "rating_selected";

    // ---- details

    public const string PARAM_AD_OPPORTUNITY_LOCATION = "ad_opportunity_location";
    public const string PARAM_AD_OPPORTUNITY_REWARD_TYPE = "ad_opportunity_reward_type";
    public const string PARAM_MATCH_RESULT = "match_result";
    public const string PARAM_SCORE_PLAYER = "score_team_1";
    public const string PARAM_SCORE_OPPONENT = "score_team_2";
    public const string PARAM_MATCH_MODE = "match_mode";
    public const string PARAM_PRODUCT_ID = "product_id";
    /// <summary>
    /// Separate from AnalyticsSetUserId, which writes a "user" line of its own and adds nothing to
    /// events.
    /// </summary>
    public const string PARAM_USER_ID = "player_id";
    public const string PARAM_HARD_CURRENCY = "hard_currency";
    public const string PARAM_SOFT_CURRENCY = "soft_currency";
    public const string PARAM_LEVEL = "player_level";
    public const string PARAM_XP = "xp";
    /// <summary>
    /// Given as a bool, a flag is stored as a long, so true is written as "uses_facebook = 1".
    /// </summary>
    public const string PARAM_USES_FACEBOOK = "uses_facebook";
    public const string PARAM_USES_APPLEID = "uses_appleid";
    public const string PARAM_TOTAL_MATCHES = "total_matches";
    /// <summary>
    /// Search the journal for "num_winds", since the constant's name never reaches it.
    /// </summary>
    public const string PARAM_NUM_WINS = "num_winds";
    public const string PARAM_NUM_LOSES = "num_loses";
    public const string PARAM_NUM_DRAWS = "num_draws";
    public const string PARAM_MENU_ID = "menu_id";
    public const string PARAM_CURRENT_SCREEN = "current_screen";
    public const string PARAM_OPEN_MODE = "open_mode";
    public const string PARAM_TUTORIAL_STEP = "tutorial_step";
    public const string PARAM_TOURNAMENT_NAME = "tournament_name";
    public const string PARAM_SEASON_NAME = "season_name";
    public const string PARAM_SCORE = "score";
    public const string PARAM_LOADING_STEP = "step";
}
