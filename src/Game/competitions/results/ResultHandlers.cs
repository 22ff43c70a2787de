/*
 * Equips the result screen for the match just played. Register extends its menu piece with the
 * rematch button and the shoot-out score; AddTo attaches one handler per group of modes, and all
 * of them share the same label, flags and figures.
 */
namespace Sevens.Competitions;

/// <summary>Adds the competitions' components to the result screen.</summary>
internal static class ResultHandlers
{
    public static void Register() => MenuScene.Extend(ComponentUIID.vs_result, static piece =>
    {
        var button = piece.Layout("rematch_button").Find<Button>("rematch");
        // RematchChallenge looks for this component on its own object once the advert is watched,
        // so both must sit on the button.
        button.Object.Add<GoToPlayScene>();
        button.Clicked.Add(button.Object.Add<RematchChallenge>().rematch);

        // The menu is built anew after every match.
        var result = matchData.Instance.result;
        // The score below is written even while hidden, so shootOut needs two entries after every
        // match.
        piece.Place("shoot-out").Active = result.HasShootOut;
        piece.Find<Label>("shoot-out score").Text = $"{result.shootOut[0]} - {result.shootOut[1]}";
    });

    /// <returns>The step that the screen's "Next" button runs.</returns>
    public static SendChallengeNotifications AddTo(SceneObject piece, Label score, Image flagLeft, Image flagRight, FigureView left, FigureView right)
    {
        piece.Add<LocalResultHandler>(Connect);
        piece.Add<SeassonResultHandler>(Connect);
        piece.Add<ChallengeResultHandler>(Connect);
        piece.Add<WorldTourResultHandler>(Connect);
        return piece.Add<SendChallengeNotifications>();

        // Show uses these fields unchecked on the first frame, so they must be set before then.
        void Connect(ResultView view)
        {
            view.result = score;
            view.flag1 = flagLeft;
            view.flag2 = flagRight;
            view.figure1 = left;
            view.figure2 = right;
        }
    }
}
