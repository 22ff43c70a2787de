/*
 * Assembles the friends pop-up: Register hands Build to the menu, and Build lays out the screen,
 * attaches the list handler and turns the list's card into a row. That card is the template which
 * FacebookFriendsHandler copies for each entry, so whatever AddRow sets up is the starting state
 * of every row.
 */
namespace Sevens.Connection;

/// <summary>Builds the pop-up in which the player chooses whom to challenge.</summary>
internal static class FriendsPopUp
{
    public static void Register() => MenuScene.AddPopUp(PopUpUIID.popupFacebookFriends, Build);

    private static void Build(MenuPiece popUp)
    {
        var screen = popUp.Layout("friends").Object;
        popUp.Canvas.Object.Add<ShowsPurse>();
        var list = ToolHandler.AddTo<FacebookFriendsHandler>(screen, "rows", list => list.busyNotice = popUp.Find<Label>("busy"));
        list.scroller!.pagesWithTriggers = true;
        AddRow(list.window!.Card);

        var invite = popUp.Find<Button>("friends/invite");
        invite.Object.Active = FriendsInviteButton.IsAvailable;
        // Without a store address the hints name only choosing and going back, and the early
        // return leaves UIWest without an action.
        if (!FriendsInviteButton.IsAvailable)
        {
            popUp.Find<Label>("hints").Text = "<sprite=Select>  <text=menu/choose>     <sprite=Back>  <text=menu/back>";
            return;
        }

        var share = invite.Object.Add<FriendsInviteButton>();
        // One press does both: it logs the invitation event, then copies the text. UIWest goes
        // through the same button.
        invite.Clicked.Add(share.InviteFriendsAnalytics);
        invite.Clicked.Add(share.OnClick);
        popUp.On("UIWest", invite.Press);
    }

    private static void AddRow(SceneObject card)
    {
        var row = card.Add<FacebookFriendPlayerButton>(row =>
        {
            row.random = ScreenLayout.FindPlace(card, "random").Object;
            row.friend = ScreenLayout.FindPlace(card, "friend").Object;
            row.image = ScreenLayout.Find<Image>(card, "avatar");
            row.division = ScreenLayout.Find<Image>(card, "badge");
            row.userName = Text("name");
            row.win = Text("won");
            row.draw = Text("drawn");
            row.lose = Text("lost");
            // The template starts as the random opponent. Copy 0 stays so; for the others
            // InitPlayer swaps the looks.
            row.friend.Active = false;
        });
        card.Get<Button>()!.Clicked.Bind(row, static row => row.OnClick());

        Label Text(string name) => ScreenLayout.Find<Label>(card, name);
    }
}
