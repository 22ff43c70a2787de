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
    public ScreenLayout layout = null!;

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
        var other = ConexionManager.instance?.Social.OtherCaptain;
        explanation.Key = copy == null ? "account/taken" : "account/two copies";
        ScreenLayout.Find<Label>(ownCard, "own text").Key = copy == null ? "account/mine text" : "account/mine copy";
        ScreenLayout.Find<Image>(otherCard, "unit").Sprite = Resources.Need<Sprite>(copy == null ? "Icons/experience" : "Icons/coins");
        ShowOther(otherCard, other);
        if (copy != null)
            ScreenLayout.Find<Label>(otherCard, "amount").Text = $"{copy.Record!.coins}";

        // One press too many after the password must not cost a player the captain who has achieved more.
        bool isOtherAhead = other != null && (other.lvl, other.win + other.draw + other.lose).CompareTo((save.lvl, save.win + save.draw + save.lose)) > 0;
        layout.First = layout.Find<Button>(isOtherAhead ? "account/other" : "account/mine");
    }

    /// <summary>Without a profile the card shows a question mark.</summary>
    private static void ShowOther(SceneObject card, PlayerInfoAux? profile)
    {
        var figure = ScreenLayout.Find<FigureView>(card, "captain");
        figure.Object.Active = ScreenLayout.FindPlace(card, "facts").Object.Active = profile != null;
        ScreenLayout.FindPlace(card, "unknown").Object.Active = profile == null;
        if (profile == null)
            return;
        figure.DressAs(profile);
        Fill(card, profile.displayName, profile.lvl);
        ScreenLayout.Find<Label>(card, "amount").Say("menu/level", $"{profile.lvl}");
    }

    private static void Fill(SceneObject card, string? name, int level)
    {
        ScreenLayout.Find<Label>(card, "name").ShowName(name);
        ScreenLayout.Find<Image>(card, "badge").Sprite = Divisions.Badge(level);
    }
}
