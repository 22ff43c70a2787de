namespace Sevens.Economy;

/// <summary>Brings back "No adverts", the one product that is not used up, if the store has reported it.</summary>
public sealed class RestorePurchases : Component
{
    public void OnClick()
    {
        bool isRestored = TavrelBack.Instance.ProcessedPurchases.Contains(Purchases.RemoveAdsProduct);
        if (isRestored)
        {
            PlayerSaveData.Instance.removeAdsPurchased = true;
            PlayerSaveData.Instance.Save();
            GlobalFlags.SetFlag(GlobalFlags.flagtype.removeAdsRestored, "");
        }

        TavrelBack.Instance.OnRestoredPurchasesConsumed();
        LoadMultipleScenes.Current?.Tell(Texts.Get(isRestored ? "purchases restored" : "no purchases to restore"));
    }
}
