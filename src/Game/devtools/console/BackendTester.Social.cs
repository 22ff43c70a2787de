/*
 * Handles the Facebook sign-in, links the account to the current player and lists his friends.
 * FBLogin leads to OnFBLoginSuccess, which tries an unforced link; if that fails, ShowLinkError
 * opens the error menu, from which the player can be switched or the link forced. Friends live in
 * a map from backend id to row, and they also become candidates for a match. Signing out clears
 * the rows but not those candidates.
 */
using MenuID = Sevens.DevTools.UIMenu.MenuID;

namespace Sevens.DevTools;

// The tabs "Facebook" and "FacebookError": the social sign-in, linking it to the player, and his friends.
public sealed partial class BackendTester
{
    public SceneObject FBLoggedInContainer = null!, FBNotLoggedInContainer = null!, fbFriendsListContainer = null!;
    public Label FBErrorTxt = null!;
    public SceneObject FBError_AccountLinkedToAnotherUserContainer = null!, FBError_UserLinkedToAnotherFBAccountContainer = null!;

    /// <summary>One row for each friend's backend id, in order of arrival.</summary>
    private readonly OrderedDictionary<string, FBFriendsListElement> fbFriendsListElementMap = [];

    /// <summary>
    /// Read from the rows at each enumeration, so it follows the list and is empty after
    /// ClearFBFriendsList.
    /// </summary>
    public IEnumerable<KvFacebookPlayerWithProfileImage> fbFriends => fbFriendsListElementMap.Values.Select(static row => row.Friend);

    // ---- sign-in and link

    public void FBLogin() => Run<KvFBLoginResponse>("FBLogin", Back.FBLogin, answer =>
    {
        Say("Response data: " + answer.ResponseData);
        OnFBLoginSuccess();
    });

    /// <summary>
    /// Resets the panels at once, without waiting for an answer. LoginPlayerUsingHubline passes
    /// false, because OnLoginComplete chooses the next menu there.
    /// </summary>
    public void FBLogOut(bool goToFBMenu)
    {
        Say("FBLogout");
        Back.FBLogOut();
        ShowSocialPanel(isSignedIn: false);
        ClearFBFriendsList();
        if (goToFBMenu)
            ShowMenu(MenuID.Facebook);
        HideProfileImage();
    }

    public void FBLogOutAndGoToFBMenu()
    {
        Say("FBLogOutAndGoToFBMenu");
        FBLogOut(goToFBMenu: true);
    }

    /// <summary>
    /// Changes the player and not the link: the current access token logs in whichever player the
    /// Facebook account is linked to. On an error the menu stays as it is.
    /// </summary>
    public void FBErrorLoadLinkedUser()
    {
        BackLogger.Log("FBErrorLoadLinkedUser");
        ShowLoadingOverlay();
        Back.LoginPlayerUsingFacebook(Back.FBAccessTokenString, Answered<KvLogInUsingFacebookResponse>(_ =>
        {
            BackLogger.Log("Successfully logged in linked Hubline account");
            UpdateUserTxt();
            ShowMenu(MenuID.Multiplayer);
        }), Answered<KvError>(static error =>
        {
            BackLogger.Log("Error logging in linked Hubline account");
            BackLogger.Log(error.ErrorData);
        }));
    }

    public void FBErrorLinkFBAccountOverride()
    {
        BackLogger.Log("FBErrorLinkFBAccountOverride");
        Link(isForced: true);
    }

    private void OnFBLoginSuccess()
    {
        BackLogger.Log("FB is logged in");
        BackLogger.Log("Trying to link Hubline account");
        ShowSocialPanel(isSignedIn: true);
        SetProfileImage();
        // Needed again although FBLogin showed the overlay: its answer has hidden it, and the link
        // is a second request.
        ShowLoadingOverlay();
        Link(isForced: false);
    }

    /// <summary>
    /// Hands isForced on to the error handler too, since a failed override is shown differently
    /// from a failed first try.
    /// </summary>
    private void Link(bool isForced) => Back.LinkFacebookAccount(Back.FBAccessTokenString, isForced, Answered<KvLinkFacebookAccountResponse>(link =>
    {
        BackLogger.Log($"Successfully linked Hubline account: {link.FacebookName} ({link.FacebookId})");
        UpdateUserTxt();
    }), Answered<KvLinkFacebookAccountError>(error => ShowLinkError(error, isForced)));

    /// <summary>
    /// Two error codes have a display of their own. If the account belongs to another player, the
    /// first container is shown; if the player has another account and the link was not forced, the
    /// second one replaces it. Any other failure still opens the menu, but the containers and the
    /// text keep what they had.
    /// </summary>
    private void ShowLinkError(KvLinkFacebookAccountError error, bool wasForced)
    {
        BackLogger.Log("Error linking Hubline account - Error code " + error.ErrorCode);
        BackLogger.Log(error.ErrorDataStr);
        ShowMenu(MenuID.FacebookError);

        bool belongsToAnother = error.ErrorCode == KvLinkError.Error.FacebookAccountLinkedWithAnotherPlayer;
        if (belongsToAnother || wasForced)
            UpdateUserTxt();
        if (belongsToAnother)
        {
            BackLogger.Log($"Account linked to another player ({error.ErrorData.HublineID})");
            FBError_AccountLinkedToAnotherUserContainer.Active = true;
            // After an unforced link this hides the container (true & false is false). After a
            // forced one it keeps its state (true & true is true), so both containers can then be
            // visible.
            FBError_UserLinkedToAnotherFBAccountContainer.Active &= wasForced;
            FBErrorTxt.Text = $"This Facebook account is already linked\nto another user ({error.ErrorData.HublineID})";
        }
        else if (error.ErrorCode == KvLinkError.Error.PlayerAlreadyLinkedWithFacebook && !wasForced)
        {
            BackLogger.Log("Current user already linked to another FB Account: )");
            FBError_AccountLinkedToAnotherUserContainer.Active = false;
            FBError_UserLinkedToAnotherFBAccountContainer.Active = true;
            FBErrorTxt.Text = $"This Hubline user is already linked\nto another FB account ({error.ErrorData.FacebookName} | {error.ErrorData.FacebookID})";
        }
    }

    /// <summary>
    /// Shows exactly one of the two panels. OnCreated hides both, so neither is visible until the
    /// sign-in state is known.
    /// </summary>
    private void ShowSocialPanel(bool isSignedIn)
    {
        FBLoggedInContainer.Active = isSignedIn;
        FBNotLoggedInContainer.Active = !isSignedIn;
    }

    // ---- the player's picture

    public void SetProfileImage()
    {
        BackLogger.Log("SetProfileImage");
        // Without a player, or without a Facebook id, there is no picture to load, so an earlier
        // one is hidden and no request goes out.
        if (Back.CurrentPlayer is not { } player || !player.HasFacebookId())
        {
            HideProfileImage();
            return;
        }

        BackLogger.Log("... From Facebook");
        Back.LoadPlayerAvatarFromFacebook(player, loaded =>
        {
            // Set before the image becomes visible, so that a hidden image does not come up with
            // the texture of the player before.
            currentUserProfileImage.Texture = loaded.GetAvatarTexture();
            ShowProfileImage();
        }, null, this);
    }

    public void ShowProfileImage()
    {
        BackLogger.Log($"ShowProfileImage - currentUserProfileImage.texture: {currentUserProfileImage.Texture}");
        currentUserProfileImage.Object.Active = true;
    }

    public void HideProfileImage() => currentUserProfileImage.Object.Active = false;

    // ---- friends

    public void FBGetFriends()
    {
        BackLogger.Log("GetFBFriends");
        ShowLoadingOverlay();
        // Emptied before the request, so after an error no friends are listed.
        ClearFBFriendsList();
        Back.GetFacebookFriends(Answered<KvGetFacebookFriendsResponse>(answer =>
        {
            BackLogger.Log($"GetFBFriends success - NumFriends: {answer.Friends.Count}");
            fbFriendsListContainer.Active = true;
            foreach (var friend in answer.Friends)
            {
                BackLogger.Log($" -> {friend}");
                AddFBFriendToList(friend);
            }

            // Adds to the candidates and does not replace them. A friend whose id is there already
            // keeps the older entry.
            AddCandidates(fbFriends.Select(ProfileOf));
        }), Answered<KvError>(static _ => BackLogger.Log("GetFBFriends error")));
    }

    /// <summary>
    /// Unlike GetPlayersDataFromFBFriendsList, it passes no ids, so it does not depend on the rows
    /// listed here.
    /// </summary>
    public void GetFBFriendsData() => Run<KvGetPlayerDataForFacebookFriendsResponse>("GetFBFriendsData",
        static (ok, fail) => Back.GetFBFriendsData(PLAYER_DATA_KEY_CUSTOMIZATION, ok, fail), static answer => LogValues(answer.ValuesByPlayerId));

    /// <summary>A friend who is listed already is replaced in his row.</summary>
    public void AddFBFriendToList(KvFacebookPlayerWithProfileImage friend)
    {
        // A new row has no friend yet, so Friend must be set before Render is called, as below.
        if (!fbFriendsListElementMap.TryGetValue(friend.HublineId, out var row))
            fbFriendsListElementMap[friend.HublineId] = row = FBFriendsListElement.AddTo(fbFriendsListContainer, this);
        row.Friend = friend;
        row.Render();
    }

    public void ClearFBFriendsList()
    {
        // The map is left alone during the loop and cleared in one go afterwards, so no copy is
        // needed as in ClearMatchesList.
        foreach (var row in fbFriendsListElementMap.Values)
            row.Object.Destroy();
        fbFriendsListElementMap.Clear();
    }

    public void PrepareFBFriendChallenge(KvFacebookPlayerWithProfileImage friend)
    {
        ShowMenu(MenuID.Multiplayer);
        AddCandidates([ProfileOf(friend)]); // a fetch of active players may have replaced the candidates
        // Looked up after the friend was added, when the id is sure to be found; earlier it could
        // give -1. With three candidates and a new friend the index is 3.
        opponentDD.Index = IndexOfCandidate(friend.HublineId);
    }

    /// <summary>
    /// A friend has one name here, which serves as user name and as display name; the opponent
    /// drop-down shows the latter.
    /// </summary>
    private static PlayerInfoAux ProfileOf(KvFacebookPlayerWithProfileImage friend) => new(friend.UserName, friend.HublineId, "", "", 1, friend.FacebookId, friend.UserName);
}
