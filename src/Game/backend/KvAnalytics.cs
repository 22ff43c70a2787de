/*
 * Fixes the event names that mark the tutorial match's start and completion.
 */
namespace Sevens.Backend;

/// <summary>Names of analytics events.</summary>
public static class KvAnalytics
{
    public const string TUTORIAL_MATCH_START = "tutorial_match_start";
    public const string TUTORIAL_MATCH_COMPLETE = "tutorial_match_complete";
}
