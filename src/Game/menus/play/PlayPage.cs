/*
 * Ties each match card to its game mode, event, ground colour and opening action, and turns the
 * cards into the page's buttons. Register hands Build over as the callback for the main buttons'
 * piece, and Build fills a tabSelect from the card table. A card's position in that table is its
 * tab number throughout, so "nations cup" is tab 3. The opening actions either switch screens
 * within the current flow or leave for another scene.
 */
using static Sevens.Match.matchData;

namespace Sevens.Menus;

/// <summary>Builds the page "Play" of the start screen, from "content/Screens/screen_start_play.json", and registers the scenes that it leads to.</summary>
internal static class PlayPage
{
    /// <summary>From left to right.</summary>
    private static readonly PlayCard[] cards =
    [
        new("quick match", GameMode.quickMatch, GameEvents.TabQuickMatch, "#E9503A", QuickMatch.Begin),
        new("sofa", GameMode.local, GameEvents.TabChallenge, "#D8405C", () => GoTo(ScreensUIID.screen_local_select_side)),
        new("world tour", GameMode.worldtour, GameEvents.TabPractice, "#178FA8", () => GoTo(ScreensUIID.screen_world_tour)),
        new("nations cup", GameMode.intCup, GameEvents.TabIntCup, "#3567B5", () => GoAlone(NationsCupScenes.Choice)),
        new("ranking", GameMode.wRanking, GameEvents.TabWRanking, "#2B9B57", () => GoAlone(RankingScene.Name)),
        new("kit room", GameMode.Online, GameEvents.TabLocker, "#7A3E8E", () => StandAloneMenu.GoTo(KitRoomScene.Name)),
    ];

    public static void Register()
    {
        MenuScene.Extend(ComponentUIID.main_buttons, Build);
        TeamSelectScene.Register();
        PlayerSelectScene.Register();
        FormationScreens.Register();
    }

    private static void Build(MenuPiece piece)
    {
        var screen = piece.Layout("screen_start_play");
        // The piece's root must already carry StartPages, or the next line throws.
        var pages = piece.Root.Get<StartPages>()!;
        pages.playPage = screen.Object;
        // Suspends the shared focus navigation while no pop-up is open, so that one press is not
        // handled twice.
        screen.Object.Add<ReadsDevices>();
        screen.Object.Add<tabSelect>(tabs =>
        {
            tabs.cards = cards;
            tabs.lockerData = screen.Object.Add<LockerDataContainer>();
            // Keyed by mode, so two cards with the same mode would throw here.
            tabs.backgroundColorChanger = screen.Object.Add<menuColor>(tint => tint.Colors = cards.ToDictionary(card => card.Mode, card => Color.Parse(card.Ground)));
            tabs.tabs = [.. cards.Select((card, tab) => tabs.AddButton(screen, card.Name, () => tabs.Open(tab)))];
            // Read from the buttons made just above, so it must follow them and keeps their order.
            tabs.containers = Array.ConvertAll(tabs.tabs, tab => ScreenLayout.FindPlace(tab.Object, "glow").Object);
            tabs.RankingsScroll = RankingPreview.AddTo(screen);
            tabs.teamsButton = tabs.AddButton(screen, "team/teams", OpenTeams);
            tabs.exitButton = tabs.AddButton(screen, "exit", pages.Back);
        });
    }

    private static void OpenTeams()
    {
        QuickMatch.SetFreeMode(GameMode.quickMatch);
        GoAlone(TeamSelectScene.Name);
    }

    /// <summary>
    /// Needs a running screen flow; without one this throws.
    /// </summary>
    private static void GoTo(ScreensUIID screen) => LoadMultipleScenes.Current!.GoToScreen(screen);

    private static void GoAlone(string scene)
    {
        controllersManager.SeatAlone();
        StandAloneMenu.GoTo(scene);
    }
}
