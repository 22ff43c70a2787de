namespace Sevens.Economy;

/// <summary>The card of a ball, a stadium or a country. Balls and stadiums are bought and used; a press on a country only scrolls to it.</summary>
public sealed partial class IconManagementHandler : StoreCard
{
    /// <summary>The background of the card in use.</summary>
    public const int ChosenBackground = 3;

    /// <summary>The strip of countries.</summary>
    public Strip? scroll;

    public countriesMenuManager? countriesManager;

    /// <summary>The slot for a texture, such as a flag; sprites go into <see cref="StoreCard.image"/>.</summary>
    public RawImage? flag;

    public IconItemHandler.state_type state;

    private ManagItemCreator Grid => Object.GetAbove<ManagItemCreator>()!;

    protected override void FindParts(SceneObject it)
    {
        base.FindParts(it);
        flag = Part(it, "flag")?.Add<RawImage>(static picture => picture.CatchesPointer = false);
    }

    public void SetScroll(Strip? strip) => scroll = strip;

    public void SetCountriesManager(countriesMenuManager? manager) => countriesManager = manager;

    public void SetText(string text) => coins?.Text = text;

    public void SetImage(Texture? texture)
    {
        Show(image, null);
        flag?.Texture = texture;
    }

    public override void SetImage(Sprite? sprite)
    {
        base.SetImage(sprite);
        flag?.Texture = null;
    }

    /// <summary>The card in use shows no label and no plate.</summary>
    public override void SetCoins(int c)
    {
        base.SetCoins(c);
        if (c == Worn)
            SetText("");
        coins?.Object.Parent!.Active = c != Worn;
    }

    /// <summary>Takes on a state; a card for sale keeps the price that it shows.</summary>
    public void ShowState(IconItemHandler.state_type shown)
    {
        state = shown;
        SetBackground(shown == IconItemHandler.state_type.equipped ? ChosenBackground : -1);
        if (shown != IconItemHandler.state_type.toBuy)
            SetCoinsIcon(NoIcon);
        if (shown is IconItemHandler.state_type.owned or IconItemHandler.state_type.equipped)
            SetCoins(shown == IconItemHandler.state_type.owned ? Owned : Worn);
    }

    public override void OnClick()
    {
        int number = ItemId.Number(itemID);
        if (ItemId.Kind(itemID) == ManagItemCreator.Country)
        {
            scroll?.ScrollTo(number / MathF.Max(1, scroll.Count - 1) + ManagItemCreator.CountryLead(number));
        }
        else if (state != IconItemHandler.state_type.toBuy)
        {
            Equip();
        }
        else
        {
            AskToBuy(PopUpUIID.popupYesNoLeft, Buy, state, ItemId.Kind(itemID) == "stadiums" ? 2 : 0);
            Grid.ShowLarge(number);
        }
    }

    public void Buy()
    {
        animator?.Play();
        Money.Pay(coinsValue, isHardCurrency);
        Equip();
        PlayerProgressData.Store();
    }

    public void Equip()
    {
        int number = ItemId.Number(itemID);
        if (ItemId.Kind(itemID) == ManagItemCreator.Country)
        {
            if (countriesManager == null)
                return;
            OwnTeam.Country = countriesManager.countries[number];
            EventManager.TriggerEvent(GameEvents.UpdateNames);
            return;
        }

        Wardrobe.Wear(itemID);
        foreach (var card in Grid.items)
            card.ShowState(IconItemHandler.StateOf(card.itemID));
        Grid.ShowLarge(number);
    }
}
