/*
 * Answers the base card's questions for a league: unlock id, saved unlock flag, file and start
 * event. The fields must be filled before the card is enabled, because its refresh reads them
 * then.
 */
namespace Sevens.Competitions;

/// <summary>A league's card. Its values come from "content/IconsData/seasons.json".</summary>
public sealed partial class HandleSeasonSelect : CompetitionCard
{
    /// <summary>The league's number.</summary>
    public string seasonJsonName = "";

    public string seasonToUnlock = "";
    public int teams;

    protected override string UnlockId => seasonToUnlock;

    protected override bool IsUnlocked => PlayerSaveData.Instance.IsSeasonUnlocked(seasonToUnlock);

    /// <summary>
    /// The league number must be a whole number as text; int.Parse throws on anything else,
    /// including the empty default.
    /// </summary>
    private protected override CompetitionFile File => CompetitionFile.OfLeague(int.Parse(seasonJsonName));

    protected override void Unlock() => PlayerSaveData.Instance.UnlockSeason(seasonToUnlock);

    protected override void ShowProgress() => File.Peek(text => LigueData.Parse(text, teams))?.ShowMatchDay(progressText);

    protected override void LogStart() =>
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_SEASON_STARTED, new KvEventParameter(KvAnalytics.PARAM_SEASON_NAME, seasonJsonName));
}
