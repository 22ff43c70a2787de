namespace Sevens.Connection;

/// <summary>
/// The player's friends on the social network, with their public profiles. They are read at the start, after signing in, at each visit
/// to the challenges, and whenever their list opens.
/// </summary>
internal sealed class Friends(ConexionManager manager)
{
    public readonly List<KvFacebookPlayerWithProfileImage> fbFriends = [];
    public readonly List<PlayerInfoAux> fbFriendsToChallenge = [];

    /// <param name="onRead">Runs when the profiles have come.</param>
    public void FBGetFriends(Action? onRead = null)
    {
        BackLogger.Log("GetFBFriends");
        ConnectionStart.TrackLoadingProgress("hbl_get_fb_friends_start");
        ClearFBFriendsList();
        TavrelBack.Instance.GetFacebookFriends(answer =>
        {
            BackLogger.Log("GetFBFriends success - NumFriends: " + answer.Friends.Count);
            ClearFBFriendsList();
            answer.Friends.ForEach(AddFBFriendToList);
            if (fbFriends.Count == 0 && fbFriendsToChallenge.Count > 0)
                manager.Social.CheckSignIn(); // all friends gone at once: the backend may have ended the sign-in
            manager.Rivals.availablePlayersToChallenge = [];
            GetPlayersDataFromFBFriendsList(onRead);
        }, _ => BackLogger.Log("GetFBFriends error"));
    }

    public void ClearFBFriendsList() => fbFriends.Clear();

    private void AddFBFriendToList(KvFacebookPlayerWithProfileImage friend)
    {
        BackLogger.Log(" -> " + friend.HublineId);
        fbFriends.Add(friend);
    }

    private void GetPlayersDataFromFBFriendsList(Action? onRead)
    {
        const string Name = "[ConexionManager] - GetPlayersDataFromFBFriendsList";
        BackLogger.Log(Name);
        TavrelBack.Instance.GetPlayersData(ConexionManager.PLAYER_DATA_KEY_CUSTOMIZATION, fbFriends.ConvertAll(friend => friend.HublineId), answer =>
        {
            BackLogger.Log($"{Name} success: {answer.ValuesByPlayerId.Count}");
            fbFriendsToChallenge.Clear();
            foreach (var (id, value) in answer.ValuesByPlayerId)
            {
                BackLogger.Log($"Player ID: {id} - Key: {value.Key}");
                if (StrangerProfile.Read(value.JsonValue) is { } profile && profile.hublineID == id)
                    Add(profile);
            }

            onRead?.Invoke();
        }, error => error.Report(Name + " error: "));
    }

    // A friend who is among the rivals takes that place, with the ids and the name that the board has for him.
    private void Add(PlayerInfoAux friend)
    {
        var rivals = manager.Rivals.availablePlayersToChallenge;
        int index = Array.FindIndex(rivals, rival => rival.hublineID == friend.hublineID);
        if (index >= 0)
        {
            friend.fbId = rivals[index].fbId;
            friend.steamId = rivals[index].steamId;
            friend.qorId = rivals[index].qorId;
            friend.displayName = rivals[index].displayName;
            rivals[index] = friend;
        }

        fbFriendsToChallenge.Add(friend);
    }
}
