/*
 * Fills three pieces of the start screen and connects their buttons to screens, pop-ups and pages.
 * Register passes MenuScene one build callback for each piece. BuildCommands adds StartPages,
 * which switches between the main page and the page "Play"; the captain and the plate go through
 * OnMainPage, so that they hide while "Play" is shown.
 */
namespace Sevens.Menus;

/// <summary>Builds the pieces of "screen_start": the column of commands, the captain, and the plate with his name.</summary>
internal static class StartScreen
{
    public static void Register()
    {
        MenuScene.AddPiece(ComponentUIID.main_buttons, BuildCommands);
        MenuScene.AddPiece(ComponentUIID.player_player, BuildCaptain, FigureView.Models);
        MenuScene.AddPiece(ComponentUIID.player_stats, BuildPlate);
    }

    private static void BuildCommands(MenuPiece piece)
    {
        var page = piece.Layout("main_buttons").Object;
        var pages = piece.Root.Add<StartPages>(pages => pages.mainPage = page);
        piece.Root.Add<introVoice>(static title => title.introVoiceClips = [SoundClip.Find("voice/{lang}/title1")]);

        // "Play" turns a page within this screen, so it calls StartPages directly, while the
        // commands below lead to other screens or open a pop-up.
        piece.Find<Button>("menu/play").Clicked.Add(pages.Play);
        piece.LeadTo("menu/cup", ScreensUIID.screen_tournament_select, matchData.GameMode.tournament);
        piece.LeadTo("menu/league", ScreensUIID.screen_season_select, matchData.GameMode.seasson);
        piece.LeadTo("menu/challenges", ScreensUIID.screen_challenge, matchData.GameMode.challenge);
        piece.LeadTo("menu/locker", ScreensUIID.screen_character_customization_name);
        piece.Open("menu/shop", PopUpUIID.popupMoreCoins);

        // This shortcut and the next are given the main page as their object. "Back" is not,
        // because StartPages.Back serves both pages: it returns from "Play" to the commands, and
        // from the commands it asks whether to quit.
        piece.On("Options", static () => LoadMultipleScenes.Current!.OpenPopUp(PopUpUIID.popupSettings), page);
        piece.On("UINorth", static () => LoadMultipleScenes.Current!.GoToScreen(ScreensUIID.screen_team_management), page);
        piece.Back(pages.Back);
        piece.Root.Add<ShowAtStart>();
    }

    private static void BuildCaptain(MenuPiece piece)
    {
        OnMainPage(piece, "player_player");
        // CaptainGreeting looks for the FigureView on its own object, so it has to be added to the
        // object that AddTo returns.
        FigureView.AddTo(piece.FindPlace("captain"), "Waving 0", turn: 16).Object.Add<CaptainGreeting>();
    }

    private static void BuildPlate(MenuPiece piece)
    {
        // Lays out the file first; the lookups below need its parts.
        OnMainPage(piece, "player_stats");
        piece.Root.Add<PlayerStatsUI>(team =>
        {
            team.flag = piece.Find<Image>("flag");
            team.countryName = piece.Find<Label>("country");
            team.formation = piece.Find<Label>("formation");
        });
        piece.LeadTo("team", ScreensUIID.screen_team_management);

        ExperienceBarHandler.AddTo(piece.Place("plate place"));
        piece.Root.Add<DivisionHandler>();

        // The trophy room button lies behind the plate, so the plate stays when the button hides. With the focus it grows into a yellow rim.
        var door = piece.Find<Button>("trophy room");
        // Works on a copy of the look, so only the focused and pressed pictures change and the
        // other states keep theirs.
        door.Look = door.Look! with { Focused = Resources.Need<Sprite>("UI/card_focused"), Pressed = Resources.Need<Sprite>("UI/card_focused") };
        // These pictures lie over the button, so they must let the pointer through to it.
        foreach (string part in new[] { "plate", "experience track", "alert" })
            piece.Find<Image>(part).CatchesPointer = false;
        door.Object.Add<GoToScreenUI>(static change =>
        {
            change.gotoScreen = nameof(ScreensUIID.screen_player_progress);
            change.setGameMode = false;
        });
        var progress = piece.Root.Add<PlayerProgressButton>(it =>
        {
            it.button = door;
            it.alertImage = piece.Find<Image>("alert");
        });
        door.Clicked.Bind(progress, static it => it.OnClick());
    }

    /// <summary>
    /// The component sits on the piece's root and not on the part it hides, so it keeps running
    /// while the part is hidden and can show it again.
    /// </summary>
    private static void OnMainPage(MenuPiece piece, string file) => piece.Root.Add<MainPageOnly>(only => only.part = piece.Layout(file).Object);
}
