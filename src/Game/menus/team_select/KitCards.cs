namespace Sevens.Menus;

/// <summary>
/// A centred row of a country's shirts: the one that is worn is lit, and those still for sale in the kit room are locked. Guests who have to change
/// may wear a shirt that nobody owns.
/// </summary>
public sealed class KitCards : Component
{
    public const int Kits = 4;
    private const float Step = 1.12f; // card widths from one card to the next
    private const float LockedAlpha = 0.3f;

    public List<Button> cards = [];

    /// <summary>More cards than this begin a second row.</summary>
    public int columns = Kits;

    /// <param name="row">Holds one card, which is copied for the other kits.</param>
    public static KitCards AddTo(RectTransform row, int columns = Kits) => row.Object.Add<KitCards>(kits =>
    {
        kits.columns = columns;
        var first = row.ChildAt(0).Object;
        kits.cards = [.. Enumerable.Range(0, Kits).Select(kit => (kit == 0 ? first : first.Clone(row.Object)).Get<Button>()!)];
    });

    /// <param name="onlyOwned">Leaves out the locked ones.</param>
    /// <param name="mayWear">The others are faded.</param>
    public void Show(ScriptableCountry country, int worn, bool onlyOwned = false, Predicate<int>? mayWear = null)
    {
        int[] shown = [.. Enumerable.Range(0, Kits).Where(kit =>
            kit == worn || kit < LockerDataContainer.KitCount(country) && (!onlyOwned || LockerDataContainer.OwnsKit(country, kit)))];
        float top = ((RectTransform)cards[0].Transform).AnchoredPosition.Y;
        for (int kit = 0; kit < Kits; kit++)
        {
            var card = cards[kit];
            bool isOwned = kit == worn || LockerDataContainer.OwnsKit(country, kit);
            var place = (RectTransform)card.Transform;
            card.Object.Active = shown.Contains(kit);
            var (row, column) = Math.DivRem(Math.Max(0, Array.IndexOf(shown, kit)), columns);
            var step = place.Size * Step;
            place.AnchoredPosition = new Vector2((column - (Math.Min(shown.Length, columns) - 1) / 2f) * step.X, top - row * step.Y);
            bool isFree = kit == worn || isOwned && mayWear?.Invoke(kit) != false;
            card.Interactable = isFree;
            card.Look = new ControlLook(Resources.Need<Sprite>(kit == worn ? "UI/card_focused" : isFree ? "UI/card" : "UI/card_locked"));
            var shirt = ScreenLayout.Find<Image>(card.Object, "shirt");
            shirt.Sprite = country.ShirtIcon(kit);
            shirt.Color = Color.White.Faded(isFree ? 1 : LockedAlpha);
            card.Object.Child("lock")!.Active = !isOwned;
        }
    }
}
