namespace Sevens.Competitions;

/// <summary>The button "New challenge". It is enabled while a sent slot is free, and finds a random opponent or lets the player choose a friend.</summary>
public sealed class ChallengeButtonPlayHandler : Component
{
    /// <summary>Counts clicks and sent halves; at 0 a player who is not signed in is asked to sign in.</summary>
    private const string JoinKey = "joinfb";

    public Button button = null!;
    public ChallengeManager manager = null!;

    /// <summary>Says why the button is disabled.</summary>
    public Label fullNotice = null!;

    private bool isSearching;

    public void CheckPlayButton()
    {
        var store = ChallengeSingleton.GetInstance();
        bool hasFreeRow = store.GetFreeIndex() >= 0;
        button.Interactable = hasFreeRow && manager.IsRefreshed && !isSearching;
        fullNotice.Object.Active = !hasFreeRow;
        fullNotice.Key = store.SentSlots.Any(static slot => slot.IsFinished) ? "challenge/clear" : "challenge/full";
    }

    public void OnClick()
    {
        var connection = ConexionManager.instance!;
        int clicks = PrefsContainer.Instance.GetInt(JoinKey, 1);
        PrefsContainer.Instance.SetInt(JoinKey, clicks + 1);
        connection.fbFriendChallenge = connection.FbFriendsToChallenge.Count > 0;
        if (connection.fbFriendChallenge)
            LoadMultipleScenes.Current!.OpenPopUp(PopUpUIID.popupFacebookFriends);
        else if (clicks == 0 && !TavrelBack.Instance.IsLoggedInToAppleOrFacebook())
            LoadMultipleScenes.Current!.OpenPopUp(PopUpUIID.popupJoinFacebook);
        else
            FindChallenge();
    }

    public void FindChallenge()
    {
        isSearching = true;
        CheckPlayButton();
        ConexionManager.instance!.PrepareMatch(() => EndSearch(hasRival: true), () => EndSearch(hasRival: false));
    }

    private void EndSearch(bool hasRival)
    {
        isSearching = false;
        if (!IsAlive)
            return;
        CheckPlayButton();
        if (hasRival)
            manager.GoToVersus(matchData.GameMode.challenge);
    }
}
