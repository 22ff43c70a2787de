/*
 * Registers builders for the league and cup screens and for the cup heading. Each builder turns
 * its competition list into offers of one common shape and passes them to a shared routine, which
 * wires a door, a card and a click handler onto each button of the layout. What differs between
 * leagues and cups goes in through a callback that gets the card and its index, so offers and list
 * must keep the same order.
 */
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
        Build<HandleSeasonSelect>(piece, matchData.GameMode.seasson,
            [.. leagues.Select(static it => new Offer(it.NameKey, it.Icon, it.price, LigueManager.PrizeOf(it.Number), it.screen, MatchCost.OfLeague(it.Number)))],
            (card, i) =>
            {
                card.seasonJsonName = leagues[i].seasonJsonName;
                card.seasonToUnlock = leagues[i].seasonToUnlock;
                card.teams = leagues[i].teams;
            });
    }

    private static void BuildCups(MenuPiece piece)
    {
        var cups = CompetitionLists.Cups;
        Build<HandleTournamentSelect>(piece, matchData.GameMode.tournament,
            [.. cups.Select(static it => new Offer(it.cupNameCode, it.Icon, it.price, it.rewardHC, it.screen, MatchCost.OfCup(it.screen)))],
            (card, i) =>
            {
                card.tournamentJsonName = cups[i].tournamentJsonName;
                card.tournamentToUnlock = cups[i].tournamentToUnlock;
                card.teams = cups[i].teams;
            });
    }

    /// <summary>
    /// The layout must contain "card 1" up to "card N" for N offers, since the buttons are looked
    /// up by a number that counts from 1.
    /// </summary>
    private static void Build<T>(MenuPiece piece, matchData.GameMode mode, Offer[] offers, Action<T, int> setUp) where T : CompetitionCard, new()
    {
        var screen = piece.Layout("competition_cards");
        piece.Back(ScreensUIID.screen_start);
        for (int i = 0; i < offers.Length; i++)
        {
            var offer = offers[i];
            var button = screen.Find<Button>($"card {i + 1}");
            var it = button.Object;
            // The door sits on the same object as the card, because the card fetches it from there
            // when a click or a purchase leads into the competition.
            it.Add<GoToScreenUI>(door =>
            {
                door.gotoScreen = offer.Screen;
                door.nextGameMode = mode;
            });
            var card = it.Add<T>(card =>
            {
                card.price = offer.Price;
                card.priceText = ScreenLayout.Find<Label>(it, "price");
                card.progressText = ScreenLayout.Find<Label>(it, "progress");
                card.fondoAzul = it.Child("unlocked")!;
                card.fondoVerde = it.Child("locked")!;
                card.lockImage = it.Child("lock")!;
                card.precio = it.Child("price tag")!;
                card.playing = it.Child("playing")!;
                card.hintText = ScreenLayout.Find<Label>(it, "hint");
                // The hint names the card before this one: card 3 (i = 2) takes offers[1]. Max
                // keeps the first card inside the array, where it names itself.
                card.previousNameKey = offers[Math.Max(0, i - 1)].NameKey;
                // Belongs inside the initializer: the card needs its ids and team count when it
                // refreshes on being enabled.
                setUp(card, i);
            });
            // Prize and match costs hang under the price tag, so they disappear with it once the
            // card is locked or under way. They are written only here, unlike the price, which the
            // card rewrites at each refresh.
            ScreenLayout.Find<Label>(card.precio, "prize").Text = "+" + offer.Prize;
            ScreenLayout.Find<Label>(card.precio, "match energy").Text = $"-{offer.Match.Energy}";
            ScreenLayout.Find<Label>(card.precio, "match coins").Text = $"-{offer.Match.Coins}";
            // Both faces get the picture and name, since a refresh only switches between them.
            foreach (var face in new[] { card.fondoAzul, card.fondoVerde })
            {
                ScreenLayout.Find<Image>(face, "icon").Sprite = offer.Icon;
                ScreenLayout.Find<Label>(face, "name").Key = offer.NameKey;
            }

            button.Clicked.Add(card.OnClick);
        }
    }

    private sealed record Offer(string NameKey, Sprite Icon, int Price, int Prize, string Screen, MatchCost Match);
}
