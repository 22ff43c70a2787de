namespace Sevens.Connection;

/// <summary>The list of the friends pop-up: "Anybody at all", then every friend who is in no open challenge. It is built anew at each opening.</summary>
public sealed class FacebookFriendsHandler : ToolHandler
{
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
        friends = [.. ConexionManager.instance?.FbFriendsToChallenge ?? []];
        Log.Info("facebook friends total " + friends.Count);
        foreach (var slot in ChallengeSingleton.GetInstance().ChallengeData.Where(slot => slot.IsOpen))
            friends.RemoveAll(friend => friend.hublineID == slot.match?.GetOpponent()?.hublineID);
        Log.Info("facebook friends finish " + friends.Count);
        base.Start();
        Object.GetAbove<PopUpSelectButtonHandler>()!.Select = scroller!.ButtonAt(0);
    }
}
