/*
 * Shows one match as a three-line row and passes its buttons' operations on to the console. AddTo
 * builds the row with all its state panels, then the caller sets Match and calls Render, which
 * decides what is visible. Between renders OnFrame only updates the countdown and reports a turn
 * whose time is up. The row never changes the match itself: refresh, turn, deletion and timeout
 * all go through the BackendTester.
 */
namespace Sevens.DevTools;

/// <summary>The row of one match in the test console.</summary>
public sealed class MatchesListElement : Component
{
    private const int HighestScore = 19;

    public Label matchIdTxt = null!, stateTxt = null!, timeLeftTxt = null!, challengerScore = null!, challengedScore = null!;
    public Label[] challengerNameTxts = [], challengedNameTxts = [];
    public DropDown newScoreChallenger = null!, newScoreChallenged = null!;
    public Button updateDataBtn = null!;
    public SceneObject invalidDataContainer = null!, yourTurnContainer = null!, opponentTurnContainer = null!;
    public SceneObject matchCompleteContainer = null!, matchTimedOutContainer = null!, timeleftContainer = null!;

    private BackendTester console = null!;

    /// <summary>
    /// Starts as an empty match rather than null, because OnFrame reads its state and may run
    /// before the caller has set the real one.
    /// </summary>
    public KvMatch Match { get; set; } = new();

    internal static MatchesListElement AddTo(SceneObject list, BackendTester console)
    {
        var form = ConsoleScene.AddRow(list, "match", lines: 3, out var it);
        return it.Add<MatchesListElement>(row =>
        {
            row.console = console;
            row.matchIdTxt = form.Text("", 560);
            row.stateTxt = form.Text("", 270);
            row.timeleftContainer = form.Group("time left", () => row.timeLeftTxt = form.Text("", 230));
            row.challengerNameTxts = [form.NewLine().Text("", 440)];
            row.challengerScore = form.Text("", 80, "tomato");
            row.challengedNameTxts = [form.Text("", 440)];
            row.challengedScore = form.Text("", 80, "tomato");
            row.updateDataBtn = form.NewLine().Button(row.OnUpdateMatchClicked, 190, "Refresh");
            form.Button(row.OnDeleteMatchClicked, 190, "Delete");

            // The panels are returned in this order, and the assignments below rely on it. A new
            // state belongs at the end, or the indexes must move too.
            var states = form.Alternatives(
                ("your turn", () =>
                {
                    row.newScoreChallenger = form.DropDown("challenger's new score", 150);
                    row.newScoreChallenged = form.DropDown("challenged's new score", 150);
                    form.Button(row.OnSubmitTurnClicked, 240, "Submit turn");
                }),
                ("opponent's turn", () => form.Text("The opponent is to play.", 500)),
                ("complete", () => form.Text("The match is over.", 500)),
                ("timed out", () => form.Text("Timed out.", 500)),
                ("outdated", () => form.Text("Outdated: refresh it.", 500)));
            row.yourTurnContainer = states[0];
            row.opponentTurnContainer = states[1];
            row.matchCompleteContainer = states[2];
            row.matchTimedOutContainer = states[3];
            row.invalidDataContainer = states[4];
            // Hidden here because the first statement of Render leaves this container out; Render
            // sets it only for a match with both players.
            row.invalidDataContainer.Active = false;
        });
    }

    /// <summary>Such as "1h 0m 5s ": all units from the largest that is not 0.</summary>
    internal static string TimeLeftText(int seconds)
    {
        (int Count, char Unit)[] pieces = [(seconds / 86400, 'd'), (seconds % 86400 / 3600, 'h'), (seconds % 3600 / 60, 'm'), (seconds % 60, 's')];
        // For 86405 seconds the counts are 1, 0, 0 and 5, giving "1d 0h 0m 5s ": only leading
        // zeros are skipped. Zero seconds would give an empty text, but OnFrame passes 1 or more.
        return string.Concat(pieces.SkipWhile(static piece => piece.Count == 0).Select(static piece => $"{piece.Count}{piece.Unit} "));
    }

    public void Render()
    {
        // Everything that depends on the state goes off first, so both early returns below leave
        // no panel of an earlier state visible.
        yourTurnContainer.Active = opponentTurnContainer.Active = matchCompleteContainer.Active = matchTimedOutContainer.Active = timeleftContainer.Active = false;
        matchIdTxt.Text = "ID: " + Match.MatchId;
        stateTxt.Text = "State: " + Match.State;
        BackLogger.Log("Match.State: " + Match.State);
        // Both players must be present, since their names are read below. Otherwise the row shows
        // just the id and the state.
        if (Match is not { CreatedBy: { } challenger, ChallengedPlayer: { } challenged })
        {
            BackLogger.Log("[Invalid Match - No opponent]");
            return;
        }

        var scores = new ChallengeMatchData(Match);
        challengerScore.Text = scores.scoreChallenger.ToString();
        challengedScore.Text = scores.scoreChallenged.ToString();
        Array.ForEach(challengerNameTxts, name => name.Text = challenger.username);
        Array.ForEach(challengedNameTxts, name => name.Text = challenged.username);
        // An outdated match still shows names and scores, but returns before any turn controls
        // appear, so no turn can be submitted on old data.
        invalidDataContainer.Active = Match.IsOutdated();
        if (Match.IsOutdated())
            return;

        // While the match runs, exactly one of the two turn panels is visible, depending on
        // CanSubmitTurn.
        bool isRunning = Match.State == KvMatch.InProgress;
        yourTurnContainer.Active = isRunning && Match.CanSubmitTurn;
        opponentTurnContainer.Active = isRunning && !Match.CanSubmitTurn;
        timeleftContainer.Active = isRunning;
        matchCompleteContainer.Active = Match.HasEnded();
        // With 19 as the highest score, a score of 17 asks for the choices from 17 to 19, while 25
        // leaves "25" as the only option.
        Offer(newScoreChallenger, scores.scoreChallenger);
        Offer(newScoreChallenged, scores.scoreChallenged);
    }

    public void OnUpdateMatchClicked()
    {
        BackLogger.Log($"Update match {Match}");
        console.GetMatch(Match.MatchId);
    }

    /// <summary>Every turn from the console completes its match.</summary>
    public void OnSubmitTurnClicked()
    {
        BackLogger.Log("Submit turn");
        // Sends both scores, including the one that was left unchanged.
        console.SubmitTurn(Match, BackendTester.ScoresAsJson(newScoreChallenger, newScoreChallenged), complete: true);
    }

    public void OnDeleteMatchClicked()
    {
        BackLogger.Log("Delete match");
        console.DeleteMatch(Match);
    }

    protected override void OnFrame()
    {
        if (Match.State != KvMatch.InProgress)
            return;
        // A missing timeout counts as expired, just like one with less than a second left. The
        // console is then told in every frame for as long as the state remains InProgress.
        if (Match.TurnTimeout is { SecondsRemaining: >= 1 and var seconds })
            timeLeftTxt.Text = TimeLeftText(seconds);
        else
            console.SetMatchTimedOut(Match);
    }

    // A score never goes down. One beyond the highest can only stay.
    private static void Offer(DropDown chooser, int score) => chooser.Options = score is < 0 or > HighestScore ? [score.ToString()] : BackendTester.Scores(score, HighestScore);
}
