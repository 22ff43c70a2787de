/*
 * Registers the builders of three pop-ups and assembles them from two layouts. Each builder loads
 * a layout and hands its controls to a PopUpYesHandler, which later fills in texts and actions.
 * The two yes/no versions share one layout and differ in which coach is removed.
 */
namespace Sevens.Menus;

/// <summary>Builds the pop-ups in which a coach tells or asks something.</summary>
internal static class QuestionPopUps
{
    public static void Register()
    {
        MenuScene.AddPopUp(PopUpUIID.popupOk, BuildOk);
        MenuScene.AddPopUp(PopUpUIID.popupYesNoLeft, static popUp => BuildYesNo(popUp, hiddenCoach: "coach right"));
        MenuScene.AddPopUp(PopUpUIID.popupYesNoRight, static popUp => BuildYesNo(popUp, hiddenCoach: "coach left"));
    }

    private static void BuildOk(MenuPiece popUp)
    {
        popUp.Layout("popupOk");
        var ok = popUp.Back(popUp.Find<Button>("ok"));
        // buttonNo stays null here, and PopUpYesHandler takes that as the sign of an OK pop-up:
        // the button says "ok" and the default question is empty.
        popUp.Root.Add<PopUpYesHandler>(handler =>
        {
            handler.buttonYes = ok;
            handler.areYousureCenter = popUp.Find<Label>("message");
        });
        // Has to sit on the same object as PopUpYesHandler, whose centre label it looks up there
        // to move it when an amount is shown.
        popUp.Root.Add<PopUpOkHandler>(handler =>
        {
            handler.coinsGained = popUp.Find<Label>("amount");
            handler.coinsImage = popUp.Find<Image>("coins");
            // The order is fixed by SetBackGround: index 0 is the plain message, 1 the gain of
            // coins.
            handler.background = [popUp.Place("coach"), popUp.Place("cheering")];
        });
    }

    private static void BuildYesNo(MenuPiece popUp, string hiddenCoach)
    {
        popUp.Layout("popupYesNo");
        popUp.Place(hiddenCoach).Destroy();
        popUp.Root.Add<PopUpYesHandler>(handler =>
        {
            handler.buttonYes = popUp.Find<Button>("yes");
            handler.buttonNo = popUp.Back(popUp.Find<Button>("no"));
            handler.yesIcon = popUp.Find<Image>("Icons/check");
            handler.noIcon = popUp.Find<Image>("Icons/cross");
            handler.hints = popUp.Find<Label>("hints");
            handler.areYousureCenter = popUp.Find<Label>("question");
            handler.areYousureDefault = popUp.Find<Label>("question beside card");
            handler.iconItemHandler = StoreCard.AddTo<IconItemHandler>(ScreenLayout.Build("item_card", popUp.Place("card")).Object);
        });
        // With the left coach gone the right one remains, and this version is mirrored around him.
        if (hiddenCoach == "coach left")
            Mirror.AddTo(popUp, popUp.Place("coach right"));
    }
}
