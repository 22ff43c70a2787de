namespace Sevens.Menus;

/// <summary>Builds the pieces of "screen_start": the column of commands, the captain, and the plate with his name.</summary>
internal static class StartScreen
{
    public static void Register()
    {
        MenuScene.AddPiece(ComponentUIID.main_buttons, BuildCommands);
    }

    private static void BuildCommands(MenuPiece piece)
    {
        var page = piece.Layout("main_buttons").Object;
        var pages = piece.Root.Add<StartPages>(pages => pages.mainPage = page);
        piece.Root.Add<introVoice>(static title => title.introVoiceClips = [SoundClip.Find("voice/{lang}/title1")]);

        piece.Find<Button>("menu/play").Clicked.Add(pages.Play);
        piece.LeadTo("menu/cup", ScreensUIID.screen_tournament_select, matchData.GameMode.tournament);
        piece.LeadTo("menu/league", ScreensUIID.screen_season_select, matchData.GameMode.seasson);
        piece.LeadTo("menu/challenges", ScreensUIID.screen_challenge, matchData.GameMode.challenge);
        piece.LeadTo("menu/locker", ScreensUIID.screen_character_customization_name);
        piece.Open("menu/shop", PopUpUIID.popupMoreCoins);

        piece.On("Options", static () => LoadMultipleScenes.Current!.OpenPopUp(PopUpUIID.popupSettings), page);
        piece.On("UINorth", static () => LoadMultipleScenes.Current!.GoToScreen(ScreensUIID.screen_team_management), page);
        piece.Back(pages.Back);
    }
}
