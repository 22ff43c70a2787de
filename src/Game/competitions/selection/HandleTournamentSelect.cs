/*
 * Answers the base card's questions for a cup, which is told apart by its text name rather than by
 * a number. The fields must be filled before the card is enabled, because its refresh reads them
 * then.
 */
namespace Sevens.Competitions;

/// <summary>A cup's card. Its values come from "content/IconsData/tournaments.json".</summary>
public sealed partial class HandleTournamentSelect : CompetitionCard
{
    public string tournamentJsonName = "";
    public string tournamentToUnlock = "";
    public int teams;

    protected override string UnlockId => tournamentToUnlock;

    protected override bool IsUnlocked => PlayerSaveData.Instance.IsTournamentUnlocked(tournamentToUnlock);

    private protected override CompetitionFile File => CompetitionFile.OfCup(tournamentJsonName);

    protected override void Unlock() => PlayerSaveData.Instance.UnlockTournament(tournamentToUnlock);

    protected override void ShowProgress()
    {
        // A match left to play shows the stage; otherwise a player still in has won, and one who
        // is out was knocked out. Without a readable cup the label stays empty.
        if (File.Peek(text => TournamentData.Parse(text, teams)) is { } cup)
            progressText.Key = cup.HasMatchToPlay ? cup.StageKey : cup.IsPlayerIn ? "cup/won" : "cup/knocked out";
    }

    protected override void LogStart() =>
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_TOURNAMENT_STARTED, new KvEventParameter(KvAnalytics.PARAM_TOURNAMENT_NAME, tournamentJsonName));
}
