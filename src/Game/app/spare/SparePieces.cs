namespace Sevens.App;

/// <summary>Builds the screen and the pop-up to which no button leads.</summary>
internal static class SparePieces
{
    public static void Register()
    {
        // The least that a screen needs: a heading, hints and a way back.
        MenuScene.AddPiece(ComponentUIID.template, static piece =>
        {
            piece.Layout("template");
            piece.Back(piece.LeadTo("menu/back", ScreensUIID.screen_start).Object.Get<Button>()!);
        });

        MenuScene.AddPopUp(PopUpUIID.popupMusicService, static popUp =>
        {
            popUp.Layout("popupOk");
            popUp.Find<Label>("message").Key = "settings/own music";
            foreach (string part in new[] { "coins", "amount", "cheering" })
                popUp.Place(part).Destroy();
            popUp.Close("ok");
        });
    }
}
