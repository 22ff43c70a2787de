namespace Sevens.Competitions;

/// <summary>Builds the two screens with three cards each: leagues and cups.</summary>
internal static class SelectionScreens
{
    public static void Register()
    {
        MenuScene.AddPiece(ComponentUIID.seasons, BuildLeagues);
        MenuScene.AddPiece(ComponentUIID.tournaments, BuildCups);
        MenuScene.AddPiece(ComponentUIID.tournament_mode_select_title, static piece => CompetitionTitle.AddTo(piece, "menu/cup", Resources.Need<Sprite>("Icons/cup")));
    }

    private static void BuildLeagues(MenuPiece piece)
    {
        var leagues = CompetitionLists.Leagues;
        Build<HandleSeasonSelect>(piece, matchData.GameMode.seasson, [.. leagues.Select(static it => new Offer(it.NameKey, it.Icon, it.price, it.screen))],
            (card, i) => (card.seasonJsonName, card.seasonToUnlock, card.teams) = (leagues[i].seasonJsonName, leagues[i].seasonToUnlock, leagues[i].teams));
    }

    private static void BuildCups(MenuPiece piece)
    {
        var cups = CompetitionLists.Cups;
        Build<HandleTournamentSelect>(piece, matchData.GameMode.tournament, [.. cups.Select(static it => new Offer(it.cupNameCode, it.Icon, it.price, it.screen))],
            (card, i) => (card.tournamentJsonName, card.tournamentToUnlock, card.teams) = (cups[i].tournamentJsonName, cups[i].tournamentToUnlock, cups[i].teams));
    }

    private static void Build<T>(MenuPiece piece, matchData.GameMode mode, Offer[] offers, Action<T, int> setUp) where T : CompetitionCard, new()
    {
        var screen = piece.Layout("competition_cards");
        piece.Back(ScreensUIID.screen_start);
        for (int i = 0; i < offers.Length; i++)
        {
            var (offer, button) = (offers[i], screen.Find<Button>($"card {i + 1}"));
            var it = button.Object;
            it.Add<GoToScreenUI>(door => (door.gotoScreen, door.nextGameMode) = (offer.Screen, mode));
            var card = it.Add<T>(card =>
            {
                (card.price, card.priceText, card.progressText) = (offer.Price, ScreenLayout.Find<Label>(it, "price"), ScreenLayout.Find<Label>(it, "progress"));
                (card.fondoAzul, card.fondoVerde, card.lockImage) = (it.Child("unlocked")!, it.Child("locked")!, it.Child("lock")!);
                (card.precio, card.playing) = (it.Child("price tag")!, it.Child("playing")!);
                (card.hintText, card.previousNameKey) = (ScreenLayout.Find<Label>(it, "hint"), offers[Math.Max(0, i - 1)].NameKey);
                setUp(card, i);
            });
            foreach (var face in new[] { card.fondoAzul, card.fondoVerde })
            {
                ScreenLayout.Find<Image>(face, "icon").Sprite = offer.Icon;
                ScreenLayout.Find<Label>(face, "name").Key = offer.NameKey;
            }

            button.Clicked.Add(card.OnClick);
        }
    }

    private sealed record Offer(string NameKey, Sprite Icon, int Price, string Screen);
}
