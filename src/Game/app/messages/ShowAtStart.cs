namespace Sevens.App;

/// <summary>
/// Opens the shop or a surprise, at random, the first time in a run that its screen is ready. A first run gets neither,
/// and while the store is closed it is always the surprise, since most of the shop is not for sale then.
/// </summary>
public sealed class ShowAtStart : Component, IUIStart
{
    public void OnMenuReady()
    {
        if (GlobalFlags.CheckFlag(GlobalFlags.flagtype.showedSurpriseOrCoins, ""))
            return;
        GlobalFlags.SetFlag(GlobalFlags.flagtype.showedSurpriseOrCoins, "");
        if (matchData.Instance.gameMode != matchData.GameMode.tutorialMatchInitial)
            LoadMultipleScenes.Current?.OpenPopUp(Chance.Int(0, 2) == 1 && Purchases.IsStoreOpen ? PopUpUIID.popupMoreCoins : PopUpUIID.popupSurprise);
    }
}
