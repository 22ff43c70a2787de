/*
 * Registers the ranking screen with the menu system and wires its parts together. Register sets up
 * two hooks: one builds the screen on the object of its menu, the other takes the result of a
 * ranking match, passes it to rankingOnline and leads to the main menu. Build fills public fields
 * of WRankingMenu that start as null, so they must be set before that screen's OnFirstFrame uses
 * them.
 */
namespace Sevens.Competitions;

/// <summary>Builds the ranking's scene, from the screen files "ranking", "ranking_choose" and "ranking_last_winner".</summary>
internal static class RankingScene
{
    public const string Name = "Ranking";

    // The chooser stands to the right of the table, a little smaller than in the team selection.
    private const float ChooserScale = 0.8f;
    private static readonly Vector2 chooserPlace = new(894, 12);

    /// <summary>Small enough that the footballer's jump stays below the plate with last week's winner.</summary>
    private const float FootballerScale = 0.85f;

    public static void Register()
    {
        StandAloneMenu.Register(Name, menu => menu.Object.Add<WRankingMenu>(ranking => Build(menu, ranking)));
        GameManagerState_End.TakeResults(matchData.GameMode.wRanking, static result =>
        {
            // PostResult only starts the request, so the main menu does not wait for the reply.
            rankingOnline.Instance.PostResult(result);
            return new(MenuScene.MainMenu);
        });
    }

    private static void Build(StandAloneMenu menu, WRankingMenu ranking)
    {
        menu.Layout("ground_blue");
        var chooser = ranking.chooser = CountryChooserPanel.AddTo(menu, 0);
        ((RectTransform)chooser.Transform).AnchoredPosition = chooserPlace;
        chooser.Transform.LocalScale = new Vector3(ChooserScale);
        chooser.panel.figure.picture.Transform.LocalScale = new Vector3(FootballerScale);
        // Passed as a function, because the answer changes while the screen is open.
        chooser.takesClicks = () => ranking.TakesClicks;
        chooser.confirm = ranking.Confirm;

        Purse.AddTo(menu);
        var screen = menu.Layout("ranking");
        ranking.list = RankingList.AddTo(screen);
        ranking.buttonPlayer1 = ranking.AddButton(screen, "play", ranking.button1Action);
        ranking.buttonCups = ranking.AddButton(screen, "league/table", ranking.button2Action);
        ranking.buttonExit = ranking.AddExitButton(screen);
        ranking.playText = screen.Find<Label>("play text");
        ranking.RemainingText = screen.Find<Label>("time left");

        ranking.confirmation = MenuDialog.AddTo(menu, "ranking_choose");
        // The index of a card is the number of its shirt, which ClickKit hands to the chooser.
        foreach (var (kit, card) in KitCards.AddTo(ScreenLayout.FindPlace(ranking.confirmation.Object, "kits")).cards.Index())
        {
            card.Object.Add<NoNavigableButton>();
            card.Clicked.Add(() => ranking.ClickKit(kit));
        }

        ranking.podium = menu.Object.Add<WeekPodium>(podium =>
        {
            podium.board = MenuDialog.AddTo(menu, "ranking_last_winner");
            podium.countriesMan = menu.countries;
        });
        ranking.podium.winnerPlate = ScreenLayout.FindPlace(screen.Object, "last winner").Object;
        // Stays hidden until WeekPodium.showWeekWinner has a winner to put on it.
        ranking.podium.winnerPlate.Active = false;
        screen.Find<Label>("Last Winner").WrapsIfTight = screen.Find<Label>("winner").WrapsIfTight = true;
    }
}
