using static Sevens.Economy.LockerDataContainer;

namespace Sevens.Economy;

/// <summary>
/// The kit room. Its principal view shows five categories; each opens a strip of five slots that pages through a shelf.
/// Jerseys are only bought, and become extra kits of their countries. Of the other goods the player wears one each.
/// </summary>
public sealed class lockerMenu : PolledScreen
{
    private const float StampSeconds = 1.2f;

    /// <summary>The hat on show while the captain wears none.</summary>
    private const int ShowcaseHat = 10;

    /// <summary>From left to right.</summary>
    public Category[] categories = [];

    public SceneObject PrincipalContainer = null!, strip = null!;
    public buttonMenu ExitButton = null!;
    public lockerItem[] itemsContainers = [];
    public Button toLeftArrow = null!, toRightArrow = null!;
    public Label shelfTitle = null!;
    public LockerDataContainer lockerDataContainer = null!;
    public userStats userStatsProfile = null!;
    public MenuDialog buyConfirmation = null!;

    /// <summary>The stamp that pops up after a purchase.</summary>
    public RectTransform compradoAnimator = null!;

    /// <summary>The highlighted category, or the open one.</summary>
    private int category = 1;

    /// <summary>The entry in the strip's first slot.</summary>
    private int firstShown;

    /// <summary>The selected entry of the open shelf.</summary>
    public int selectedUpgrade { get; private set; }

    private Shelf OpenShelf => Shelves.Current.All[categories[category].Row];
    private bool ShowsJerseys => OpenShelf.Row == lockerJerseyID;
    private int FirstEntry => ShowsJerseys ? 0 : KitRoomTill.Regular;
    private KitRoomTill Till => field ??= new KitRoomTill(lockerDataContainer);

    /// <summary>The country whose kit the previews wear on every shelf but the jerseys.</summary>
    private static ScriptableCountry ShowCountry => OwnTeam.Country;

    protected override void OnFirstFrame()
    {
        compradoAnimator.Object.Active = false;
        ShowPrincipal();
    }

    protected override void OnPress(int seat, MenuKey key)
    {
        if (PrincipalContainer.Active)
            OnPrincipal(key);
        else
            OnStrip(key);
    }

    protected override void OnHover(Selectable control)
    {
        if (Array.FindIndex(categories, one => one.Button.Object == control.Object) is >= 0 and int hovered)
            Highlight(hovered);
        else if (Array.FindIndex(itemsContainers, slot => slot.Object == control.Object) is >= 0 and int slot)
            Select(firstShown + slot);
    }

    // ---- the principal view

    private void ShowPrincipal()
    {
        strip.Active = false;
        PrincipalContainer.Active = true;
        Highlight(category);
        updatePPal();
    }

    /// <summary>Each category's showcase shows what the player has of it.</summary>
    private void updatePPal()
    {
        lockerDataContainer.SetSnicker();
        lockerDataContainer.SetAccessory();
        foreach (var one in categories)
        {
            var shelf = Shelves.Current.All[one.Row];
            int worn = Array.LastIndexOf(lockerDataContainer.lockerData.type[one.Row].item, LockerData.Equipped);
            if (one.Row == lockerJerseyID)
            {
                var (country, kit) = lockerDataContainer.GetRandomJersey();
                one.Showcase.ShowJersey(country, kit, PoseFor(shelf, 0));
            }
            else
            {
                int entry = one.Row == lockerAccessoriesID && worn < 0 ? ShowcaseHat : worn;
                one.Showcase.ShowItem(shelf, entry, ShowCountry, 0, PoseFor(shelf, one.Row == lockerCheersID ? entry : KitRoomTill.Regular));
            }
        }
    }

    private static string PoseFor(Shelf shelf, int entry)
    {
        string[] poses = Shelves.Current.AccessoryAnimation;
        return shelf.Row switch
        {
            lockerCheersID => Shelves.Current.CheerAnimation[entry + 1],
            lockerJerseyID => poses[entry % poses.Length],
            lockerAccessoriesID => poses[(entry + 1) % poses.Length],
            _ => FigureView.StandingPose,
        };
    }

    private void Highlight(int index)
    {
        category = index;
        ExitButton.active();
        Array.ForEach(categories, static one => one.Button.active());
        categories[index].Button.highlight();
    }

    private void OnPrincipal(MenuKey key)
    {
        bool isOnExit = ExitButton.isHighlighted();
        switch (key)
        {
            case MenuKey.Left or MenuKey.Right when !isOnExit && categories.ElementAtOrDefault(category + StepOf(key)) != null:
                Highlight(category + StepOf(key));
                EventManager.TriggerEvent(key == MenuKey.Left ? GameEvents.UIPrevious : GameEvents.UINext);
                break;
            case MenuKey.Up:
                categories[category].Button.active();
                ExitButton.highlight();
                break;
            case MenuKey.Down when isOnExit:
                Highlight(categories.Length - 1); // the card below the exit button
                break;
            case MenuKey.Select when !isOnExit:
                ShowUpgrades(category);
                break;
            case MenuKey.Select or MenuKey.Back:
                ExitButton.DoAction();
                break;
        }
    }

    // ---- a shelf

    public void ShowUpgrades(int index)
    {
        Highlight(index);
        EventManager.TriggerEvent(GameEvents.UISelect);
        EventManager.TriggerEvent(categories[index].Event);
        PrincipalContainer.Active = false;
        strip.Active = true;
        shelfTitle.Key = categories[index].TitleKey;
        firstShown = FirstEntry;
        updateItems();
        Select(FirstEntry);
    }

    private void updateItems()
    {
        var shelf = OpenShelf;
        foreach (var (i, slot) in itemsContainers.Index())
        {
            int entry = firstShown + i, state = Till.StateOf(shelf, entry);
            bool isTooDear = state == LockerData.NotBought && !KitRoomTill.CanPay(shelf, entry);
            slot.Fill(NameOf(entry), entry == KitRoomTill.Regular ? 0 : shelf.PriceOf(entry), isTooDear ? lockerItem.NotEnough : state);
            if (ShowsJerseys)
                slot.preview.ShowJersey(Shelves.Current.CountryOfJersey(entry), Shelves.Current.KitOfJersey(entry), PoseFor(shelf, entry));
            else
                slot.preview.ShowItem(shelf, entry, ShowCountry, 0, PoseFor(shelf, entry));
        }
    }

    private string NameOf(int entry) => entry == KitRoomTill.Regular ? Texts.Get(categories[category].DefaultKey!) : ParseLenguage(OpenShelf.Texts[entry]);

    /// <summary>The first word of a shelf's name is a text key; the rest stays as it is.</summary>
    public static string ParseLenguage(string name) => string.Join(' ', name.Split(' ').Select((word, i) => i == 0 ? Texts.Get(word) : word));

    private void Select(int entry)
    {
        selectedUpgrade = entry;
        Array.ForEach(itemsContainers, static slot => slot.button.active());
        itemsContainers[entry - firstShown].button.highlight();
        toLeftArrow.Object.Active = firstShown > FirstEntry;
        toRightArrow.Object.Active = entry < OpenShelf.Length - 1;
    }

    /// <summary>Beyond the first page the selected entry stays in the last slot.</summary>
    private void MoveBy(int steps)
    {
        int entry = Math.Clamp(selectedUpgrade + steps, FirstEntry, OpenShelf.Length - 1);
        if (entry == selectedUpgrade)
            return;
        int first = Math.Max(FirstEntry, entry - (itemsContainers.Length - 1));
        if (first != firstShown)
        {
            firstShown = first;
            updateItems();
        }

        Select(entry);
        Wobble.Blink(steps < 0 ? toLeftArrow : toRightArrow);
        EventManager.TriggerEvent(steps < 0 ? GameEvents.UIPrevTeam : GameEvents.UINextTeam);
    }

    private void OnStrip(MenuKey key)
    {
        switch (key)
        {
            case MenuKey.Left or MenuKey.Right:
                MoveBy(StepOf(key));
                break;
            case MenuKey.Previous or MenuKey.Next:
                // Measured from the last slot, so that a whole page turns wherever the cursor stood.
                MoveBy(firstShown + itemsContainers.Length - 1 - selectedUpgrade + StepOf(key) * itemsContainers.Length);
                break;
            case MenuKey.Select:
                Choose();
                break;
            case MenuKey.Back:
                EventManager.TriggerEvent(GameEvents.UICancel);
                ShowPrincipal();
                break;
        }
    }

    public void ClickSlot(int slot)
    {
        Select(firstShown + slot);
        Choose();
    }

    /// <summary>Offers what is for sale, puts on what he owns, takes off what he wears.</summary>
    private void Choose()
    {
        userStatsProfile.present.Object.Active = false; // it was about the choice before
        int state = Till.StateOf(OpenShelf, selectedUpgrade);
        if (state == LockerData.NotBought)
        {
            Offer();
            return;
        }

        if (!ShowsJerseys)
            Till.Wear(OpenShelf, state == LockerData.Bought ? selectedUpgrade : KitRoomTill.Regular);
        else
            TellWhereItIsWorn();
        if (!ShowsJerseys && state == LockerData.Bought)
            EventManager.TriggerEvent(GameEvents.LockerEquipado);
        updateItems();
    }

    private void Offer()
    {
        if (!KitRoomTill.CanPay(OpenShelf, selectedUpgrade))
        {
            EventManager.TriggerEvent(GameEvents.LockerNoSePuedeComprar);
            userStatsProfile.Announce("no enough coins");
            return;
        }

        var question = buyConfirmation.screen;
        question.Find<Label>("item").Text = NameOf(selectedUpgrade);
        lockerItem.ShowPrice(question.Find<Label>("price"), OpenShelf.PriceOf(selectedUpgrade));
        var country = ShowsJerseys ? Shelves.Current.CountryOfJersey(selectedUpgrade) : null;
        question.Find<Image>("picture").Sprite = country != null
            ? country.ShirtIcon(Shelves.Current.KitOfJersey(selectedUpgrade))
            : ItemId.Picture(OpenShelf.ItemIdOf(selectedUpgrade));

        // The player's own team puts a new shirt on at once.
        var where = question.Find<Label>("where");
        where.Object.Active = country != null && country != OwnTeam.Country;
        where.Say("kit room/where", country?.TranslatedName ?? "");
        compradoAnimator.Object.Active = false;
        buyConfirmation.Open(Buy);
    }

    private void Buy()
    {
        bool isBought = Till.Buy(OpenShelf, selectedUpgrade);
        EventManager.TriggerEvent(isBought ? GameEvents.LockerComprado : GameEvents.LockerNoSePuedeComprar);
        userStatsProfile.Refresh();
        updateItems();
        if (!isBought)
            return;
        if (ShowsJerseys)
            TellWhereItIsWorn();
        compradoAnimator.Object.Active = true;
        compradoAnimator.LocalScale = new Vector3(0.2f);
        Tweens.Scale(compradoAnimator, 1, StampSeconds / 6);
        CancelCalls(nameof(HideStamp));
        CallLater(StampSeconds, HideStamp);
    }

    /// <summary>A jersey belongs to its country: only who plays for it can put it on.</summary>
    private void TellWhereItIsWorn()
    {
        if (Till.StateOf(OpenShelf, selectedUpgrade) != LockerData.Equipped)
            userStatsProfile.Announce("kit room/where", Shelves.Current.CountryOfJersey(selectedUpgrade).TranslatedName);
    }

    private void HideStamp() => compradoAnimator.Object.Active = false;

    /// <summary>A card of the principal view.</summary>
    /// <param name="Row">Its row of the locker.</param>
    /// <param name="DefaultKey">The text key of its regular item; jerseys have none.</param>
    /// <param name="Event">Raised when it opens, for the announcer.</param>
    public sealed record Category(int Row, string TitleKey, string? DefaultKey, string Event, buttonMenu Button, LockerPreview Showcase);
}
