namespace Sevens.Connection;

/// <summary>The list of the friends pop-up: "Anybody at all", then every friend who is in no open challenge. It is built anew at each opening.</summary>
public sealed class FacebookFriendsHandler : ToolHandler
{
    /// <summary>Says why somebody is missing.</summary>
    public Label busyNotice = null!;

    private List<PlayerInfoAux> friends = [];

    /// <summary>Does nothing: the list is built when it is enabled.</summary>
    public override void Start() { }

    public override int GetButtonsLength() => 1 + friends.Count;

    public override RectTransform HandleInstantiate(int i)
    {
        var row = Copy((RectTransform)window!.Card.Transform);
        row.Object.Name = window.Card.Name;
        instantiateButtons.Add(row);
        if (i > 0)
            row.Object.Get<FacebookFriendPlayerButton>()!.InitPlayer(friends[i - 1]);
        return row;
    }

    protected override void OnEnabled()
    {
        ClearAll();
        var connection = ConexionManager.instance;
        friends = [.. connection?.FbFriendsToChallenge ?? []];
        int all = friends.Count;
        Log.Info("facebook friends total " + friends.Count);
        foreach (var slot in ChallengeSingleton.GetInstance().ChallengeData.Where(slot => slot.IsOpen))
            friends.RemoveAll(friend => friend.hublineID == slot.match?.GetOpponent()?.hublineID);
        Log.Info("facebook friends finish " + friends.Count);
        busyNotice.Object.Active = friends.Count < all;
        base.Start();
        Object.GetAbove<PopUpSelectButtonHandler>()!.Select = scroller!.ButtonAt(0);
        if (TavrelBack.Instance.FBIsLoggedIn())
            connection?.Friends.FBGetFriends(UpdateRows); // they may have played since
    }

    // The rows stay, and with them the focus.
    private void UpdateRows()
    {
        if (!IsAlive || !Object.Shown)
            return;
        for (int i = 0; i < friends.Count; i++)
        {
            if (ConexionManager.instance!.FbFriendsToChallenge.Find(friend => friend.hublineID == friends[i].hublineID) is { } profile)
                instantiateButtons[i + 1].Object.Get<FacebookFriendPlayerButton>()!.InitPlayer(profile);
        }
    }
}
