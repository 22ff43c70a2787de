/*
 * Registers the result screen's two pieces and builds the main one. Build lays out the
 * footballers, score and flags, then assembles the "next" button from the components that it calls
 * when pressed.
 */
namespace Sevens.Menus;

/// <summary>Builds the pieces of "screen_vs_result", from the screen files "vs_result" and "result_mode_title". Each mode's handler fills them.</summary>
internal static class ResultScreen
{
    public static void Register()
    {
        MenuScene.AddPiece(ComponentUIID.vs_result, Build, FigureView.Models);
        MenuScene.AddPiece(ComponentUIID.result_mode_title, static piece =>
        {
            piece.Canvas.Order++; // over the footballers' raised arms
            // ResultTitle reads the Label from its own object, so it is added to the label and not
            // to the piece's root.
            piece.Layout("result_mode_title").Find<Label>("title").Object.Add<ResultTitle>();
        });
    }

    private static void Build(MenuPiece piece)
    {
        piece.Layout("vs_result");
        var left = FigureView.AddTo(piece.FindPlace("left footballer"), turn: -16, isCaptain: false);
        var right = FigureView.AddTo(piece.FindPlace("right footballer"), turn: 16, isCaptain: false);
        var send = ResultHandlers.AddTo(piece.Root, piece.Find<Label>("score"), piece.Find<Image>("left flag"), piece.Find<Image>("right flag"), left, right);

        // The button's four helpers are all called without a null check when the result is booked,
        // so each must be assigned here before the first click.
        var next = piece.Root.Add<VsScreenNextButton>(made =>
        {
            made.sendChallengeNotifications = send;
            made.resetCountry = piece.Root.Add<ResetCountry>();
        });
        next.earnCoins = piece.Root.Add<EarnCoins>();
        next.offers = piece.Root.Add<showPackAndSurprise>();
        piece.Find<Button>("next").Clicked.Bind(next, static next => next.OnClick());
    }
}
