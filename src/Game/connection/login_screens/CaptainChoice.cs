namespace Sevens.Connection;

/// <summary>
/// Fills the cards of a conflict screen: the captain on this device, and the other one. That is a stranger with the same account, known by his
/// public profile, or this captain's own copy in the cloud.
/// </summary>
internal sealed class CaptainChoice : Component
{
    public SceneObject ownCard = null!;

    /// <summary>Null on the screen for a captain who has another name already: there is no other captain.</summary>
    public SceneObject? otherCard;

    public Label explanation = null!;

    protected override void OnEnabled()
    {
        var save = PlayerSaveData.Instance;
        Fill(ownCard, TavrelBack.Instance.CurrentPlayer?.displayName, save.lvl);
        ScreenLayout.Find<Label>(ownCard, "amount").Text = $"{save.coins}";

        var conflict = ConexionManager.instance?.Social.Conflict?.ErrorData;
        if (otherCard == null)
        {
            explanation.Say("account/linked", StrangerProfile.Name(conflict?.FacebookName));
            return;
        }

        var copy = ConexionManager.instance?.Social.OtherCopy;
        explanation.Key = copy == null ? "account/taken" : "account/two copies";
        ScreenLayout.Find<Label>(ownCard, "own text").Key = copy == null ? "account/mine text" : "account/mine copy";
        ScreenLayout.Find<Image>(otherCard, "unit").Sprite = Resources.Need<Sprite>(copy == null ? "Icons/experience" : "Icons/coins");
        ShowOther(copy?.Profile);
        if (copy != null)
        {
            ScreenLayout.Find<Label>(otherCard, "amount").Text = $"{copy.Record!.coins}";
            return;
        }

        if (conflict?.HublineID is { Length: > 0 } id)
        {
            TavrelBack.Instance.GetPlayersData(ConexionManager.PLAYER_DATA_KEY_CUSTOMIZATION, [id],
                answer => ShowOther(StrangerProfile.Read(answer.ValuesByPlayerId.GetValueOrDefault(id)?.JsonValue)),
                error => error.Report("The other captain's profile cannot be read: "));
        }
    }

    /// <summary>Without a profile the card shows a question mark.</summary>
    private void ShowOther(PlayerInfoAux? profile)
    {
        if (!IsAlive || !Object.Shown)
            return;
        var figure = ScreenLayout.Find<FigureView>(otherCard!, "captain");
        figure.Object.Active = ScreenLayout.FindPlace(otherCard!, "facts").Object.Active = profile != null;
        ScreenLayout.FindPlace(otherCard!, "unknown").Object.Active = profile == null;
        if (profile == null)
            return;
        figure.DressAs(profile);
        Fill(otherCard!, profile.displayName, profile.lvl);
        ScreenLayout.Find<Label>(otherCard!, "amount").Say("menu/level", $"{profile.lvl}");
    }

    private static void Fill(SceneObject card, string? name, int level)
    {
        ScreenLayout.Find<Label>(card, "name").ShowName(name);
        ScreenLayout.Find<Image>(card, "badge").Sprite = Divisions.Badge(level);
    }
}
