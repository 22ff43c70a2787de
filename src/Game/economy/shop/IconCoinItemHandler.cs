namespace Sevens.Economy;

/// <summary>One offer of the coin shop, the offer of the day, or "No adverts".</summary>
public sealed class IconCoinItemHandler : CoinCard
{
    /// <summary>The <see cref="CoinCard.shopID"/> of the card "No adverts".</summary>
    public const string RemoveAds = "removeADS";

    /// <summary>Beside the amount: coins or bills.</summary>
    public Image? amountIcon;

    protected override string ProductId => shopID == RemoveAds ? Purchases.RemoveAdsProduct : base.ProductId;

    protected override string AdvertLocation => soft > 0 ? "store_free_sc" : "store_free_hc";

    protected override void FindParts(SceneObject it)
    {
        base.FindParts(it);
        amountIcon = Part(it, "amount icon")?.Get<Image>();
    }

    // Cards are made anew at each visit, and get their record after they are enabled.
    protected override void OnFirstFrame()
    {
        if (IsAdvert && soft > 0)
            RewardedAdvert.ReportOffered("store_free_currencies");
    }

    /// <summary>An offer of both shows only its bills.</summary>
    public override void setCuantityCoins(int soft, int hard)
    {
        this.soft = soft;
        this.hard = hard;
        cuantity?.Text = hard > 0 ? hard.ToString() : soft > 0 ? soft.ToString() : "";
        Show(amountIcon, Resources.Need<Sprite>(hard > 0 ? "Icons/bills" : "Icons/coins"));
    }

    // "No adverts" leaves the shop open; the grid drops its card.
    protected override void OnBought()
    {
        if (shopID != RemoveAds)
            base.OnBought();
    }
}
