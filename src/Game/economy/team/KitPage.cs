namespace Sevens.Economy;

/// <summary>The tab "Kit" of "My team": keeps the cards of his kits, the flag and the captain in step with the chosen country and kit.</summary>
public sealed class KitPage : Component
{
    public FigureView captain = null!;
    public Image flag = null!;
    public ChangeShirt changer = null!;

    /// <summary>One for each kit, 0 to 3. Only those of owned kits are shown, in the middle of the row.</summary>
    public RectTransform[] cards = [];

    /// <summary>On the cards: the kit's picture, and the mark of the one in use.</summary>
    public Image[] shirts = [];

    public SceneObject[] marks = [];

    private (ScriptableCountry?, int) shown;
    private float[] places = [];

    protected override void OnCreated() => places = Array.ConvertAll(cards, static card => card.AnchoredPosition.X);

    public void Choose(int kit)
    {
        if (OwnTeam.Kit == kit)
            return;
        changer.player = captain.dresser;
        changer.Choose(kit);
    }

    protected override void OnEnabled() => shown = default;

    protected override void OnLateFrame()
    {
        var country = OwnTeam.Country;
        int worn = OwnTeam.Kit;
        if (shown == (country, worn))
            return;
        shown = (country, worn);
        StoreCard.Show(flag, country.uiFlag);
        for (int kit = 0; kit < cards.Length; kit++)
        {
            cards[kit].Object.Active = LockerDataContainer.OwnsKit(country, kit);
            StoreCard.Show(shirts[kit], country.ShirtIcon(kit));
            marks[kit].Active = kit == worn;
        }

        var owned = Array.FindAll(cards, static card => card.Object.Active);
        foreach (var (i, card) in owned.Index())
            card.AnchoredPosition = card.AnchoredPosition with { X = places[0] + (i + (cards.Length - owned.Length) / 2f) * (places[1] - places[0]) };

        captain.DressAsCaptain();
    }
}
