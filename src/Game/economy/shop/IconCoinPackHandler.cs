/*
 * Shows the one-time pack with two pictures and both amounts, and marks it as used when an advert
 * pays for it.
 */
namespace Sevens.Economy;

/// <summary>The pack of coins and bills that can be bought once. Its parent is the pack's panel.</summary>
public sealed class IconCoinPackHandler : CoinCard
{
    public Image? image1, image2;

    protected override string AdvertLocation => "pack_free";

    protected override void FindParts(SceneObject it)
    {
        base.FindParts(it);
        image1 = image;
        image2 = Part(it, "picture 2")?.Get<Image>();
    }

    public void SetImages(Sprite? first, Sprite? second)
    {
        Show(image1, first);
        Show(image2, second);
    }

    public override void setCuantityCoins(int soft, int hard)
    {
        this.soft = soft;
        this.hard = hard;
        // With 500 coins and no bills the second text is empty and is filtered out, so no stray
        // slash follows "500".
        string[] amounts = [soft > 0 ? $"{soft} <text=shop/coins>" : "", hard > 0 ? $"{hard} <text=shop/bills>" : ""];
        cuantity?.Text = string.Join(" / ", amounts.Where(static amount => amount != ""));
    }

    public override void Equip(int save)
    {
        // Only the advert path sets the flag here; for a purchase Purchases.WriteGoods does.
        PlayerSaveData.Instance.coinPackBuyed = true;
        base.Equip(save);
        Object.Parent!.Active = false;
    }
}
