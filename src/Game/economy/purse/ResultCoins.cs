namespace Sevens.Economy;

/// <summary>Adds the coins that a match has won, and "Double it!", to the result screen.</summary>
internal static class ResultCoins
{
    public static void Register() => MenuScene.Extend(ComponentUIID.vs_result, Build);

    private static void Build(MenuPiece piece)
    {
        var prize = piece.Layout("result_coins").Object;
        piece.Place("prize rays").Add<Spin>();
        piece.Root.Add<CoinsResultsText>(coins =>
        {
            coins.text = piece.Find<Label>("prize amount");
            coins.prize = prize;
        });
        var button = piece.Find<Button>("result/double");
        button.Clicked.Add(button.Object.Add<DuplicateCoins>().showAd);
    }
}
