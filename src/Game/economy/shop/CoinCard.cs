namespace Sevens.Economy;

/// <summary>A card of the coin shop. It sells coins and bills for money, or gives them for a rewarded advert.</summary>
public abstract class CoinCard : StoreCard
{
    /// <summary>Coins and bills that it gives.</summary>
    public int soft, hard;

    /// <summary>The end of the product id, or <see cref="IconCoinCustomization.Advert"/>.</summary>
    public string shopID = "";

    /// <summary>Shows the amount.</summary>
    public Label? cuantity;

    public Label? discount;

    private bool isForSale;

    protected bool IsAdvert => shopID == IconCoinCustomization.Advert;

    protected virtual string ProductId => TavrelBack.IAP_ROOT_PRODUCT + shopID;

    /// <summary>For analytics: where the advert was watched.</summary>
    protected abstract string AdvertLocation { get; }

    protected override void FindParts(SceneObject it)
    {
        base.FindParts(it);
        cuantity = Part(it, "amount")?.Get<Label>();
        discount = Part(it, "discount")?.Get<Label>();
    }

    public void SetShopID(string id) => shopID = id;

    public void setDiscount(int n) => discount?.Text = $"-{n} %";

    /// <summary>Shows a price text; the empty one reads "Free".</summary>
    public void SetCoins(string c)
    {
        if (c == "")
            SetCoins(0);
        else
            coins?.Text = c;
    }

    public abstract void setCuantityCoins(int soft, int hard);

    /// <summary>Shows everything of a record but its pictures and its price.</summary>
    public void Show(IconCoinCustomization offer)
    {
        itemID = offer.itemID;
        shopID = offer.shopID;
        SetDescription(offer.description);
        setDiscount(offer.discount);
        SetBackground(offer.background);
        SetExtraIcon(offer.extraIcon);
        SetCoinsIcon(offer.coinIcon);
        SetExtraState(offer.extraState);
        setCuantityCoins(offer.soft, offer.hard);
    }

    /// <summary>Shows the store's price, or "Not for sale" while the store is closed or lacks the product.</summary>
    public void LoadPrice()
    {
        string? price = IsAdvert ? "" : Purchases.PriceOf(ProductId);
        isForSale = price != null;
        if (price != null)
            SetCoins(price);
        else
            coins?.Say("shop/not available");
    }

    public override void OnClick()
    {
        if (IsAdvert)
            RewardedAdvert.Show(AdvertLocation, null, () => Equip(0));
        else if (isForSale)
            Purchases.Buy(ProductId, OnBought, afterError: static () => LoadMultipleScenes.Current?.ClosePopUp());
        else
            EventManager.TriggerEvent(GameEvents.UICancel);
    }

    /// <summary>Grants the offer after an advert. A purchase is granted by <see cref="Purchases.Grant"/>.</summary>
    /// <param name="save">Not read.</param>
    public virtual void Equip(int save)
    {
        if (soft > 0)
            Money.GiveCoins(soft);
        if (hard > 0)
            Money.GiveBills(hard);
        CloseShop();
    }

    protected virtual void OnBought()
    {
        animator?.Play();
        CloseShop();
    }

    // The answer comes later: by then the player may have left the shop.
    private void CloseShop()
    {
        if (IsAlive && LoadMultipleScenes.Current is { TopPopUp: nameof(PopUpUIID.popupMoreCoins) } menu)
            menu.ClosePopUp();
    }
}
