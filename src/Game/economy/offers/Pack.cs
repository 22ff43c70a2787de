namespace Sevens.Economy;

/// <summary>The pop-up of one pack. It works only while its pack is the one on offer.</summary>
public sealed partial class Pack : Component
{
    /// <summary>The pack that this pop-up is made for.</summary>
    public string ThisPack = "";

    /// <summary>One for each line of the pack.</summary>
    public List<Image> images = [];

    public List<Label> texts = [];
    public Label priceText = null!, drinksAmount = null!, discountText = null!;
    public Countdown timeText = null!;
    public string resourcesJsonURL = PackContents.Folder, settingsJsonURL = PackSettings.List, drinksJsonURL = EnergyDrinkType.List;

    /// <summary>Null while another pack is on offer.</summary>
    private PackSettings? offer;

    /// <summary>Index of the offer in the list of packs.</summary>
    private int position;

    private bool priceInitialized;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    protected override void OnEnabled()
    {
        offer = PackSettings.Current(settingsJsonURL) is { } current && current.packID == ThisPack ? current : null;
        if (offer == null)
            return;
        priceInitialized = false;
        position = Record.actualPack;
        priceText.Say("shop/not available");
        discountText.Text = $"-{offer.discount} %";

        var lines = new PackContents(ThisPack, resourcesJsonURL).Lines;
        for (int i = 0; i < Math.Min(lines.Count, images.Count); i++)
        {
            StoreCard.Show(images[i], ItemId.Picture(lines[i].itemID));
            StoreCard.ShowText(texts[i], lines[i].description);
        }

        var drinks = UtilsTools.ReadItems<EnergyDrinkType>(drinksJsonURL);
        drinksAmount.Text = $"+{lines.Sum(line => EnergyDrinkType.HealOf(drinks, line.drinkID) * line.drinkCuantity)}";
        timeText.Show(Record.starterPackDate, offer.timeInMinutes);
        OnEnableButtonUpdateTime(null);
    }

    protected override void OnDestroyed() => EventManager.StopListening(GameEvents.ButtonPackOnEnable, UnactiveOnButtonPackEnabled);

    protected override void OnFrame()
    {
        UpdateLimited();
        UpdatePrice();
    }

    /// <summary>Hands this pack's rules to the <see cref="buttonPackChecker"/>, if that is shown. A hidden one reads them itself when it is enabled.</summary>
    public void OnEnableButtonUpdateTime(EventData? data)
    {
        if (offer != null)
            Scenes.Find<buttonPackChecker>()?.Learn(offer);
    }

    public void UpdateLimited()
    {
        if (offer == null)
            return;
        timeText.Show(Record.starterPackDate, offer.timeInMinutes);

        // The buttonPackChecker may have noticed first, and started the next pack's timer.
        bool isOver = Record.actualPack != position || buttonPackChecker.IsOver(offer.timeInMinutes);
        if (isOver && LoadMultipleScenes.Current is { TopPopUp: not null } menu)
        {
            offer = null;
            menu.CloseAllPoPUp(start: true);
        }
    }

    public void UpdatePrice()
    {
        if (priceInitialized || offer == null || !Purchases.IsStoreOpen)
            return;
        priceInitialized = true;
        if (Purchases.PriceOf(PackSettings.ProductOf(ThisPack)) is { } price)
            priceText.Text = price;
    }

    public void Buy()
    {
        if (offer != null)
            Purchases.Buy(PackSettings.ProductOf(ThisPack), BuyConfirm);
    }

    /// <summary>Ends the offer. <see cref="Purchases.Grant"/> has saved and shown the goods by then.</summary>
    public void BuyConfirm()
    {
        if (IsAlive)
            UnloadButton();
    }

    /// <summary>Takes the pack's button off the start screen and closes all pop-ups.</summary>
    public void UnloadButton()
    {
        UnactiveOnButtonPackEnabled(null);
        if (Scenes.Find<buttonPackChecker>() == null)
            EventManager.StartListening(GameEvents.ButtonPackOnEnable, UnactiveOnButtonPackEnabled);
        LoadMultipleScenes.Current?.CloseAllPoPUp(start: true);
    }

    public void UnactiveOnButtonPackEnabled(EventData? data)
    {
        Scenes.Find<buttonPackChecker>()?.SwitchOff();
        EventManager.StopListening(GameEvents.ButtonPackOnEnable, UnactiveOnButtonPackEnabled);
    }
}
